/*
 * Holds the English lessons as plain data, so that a language point can be added or reworded
 * without touching any logic. An entry joins a catalogue record, the teaching text and a set of
 * exercises whose answers are checked by pattern. `lesson-on.ts` turns a learner's words or
 * mistakes into an `id`, searches the array for it and hands back the catalogue record alone. The
 * ids are therefore keys shared by the two files, and the compiler doesn't compare them. The
 * patterns are strings too, so a slip in one compiles and shows up only when the pattern is used.
 */
import type { KnowledgeCourse, KnowledgeNode } from "../../src/lessons/lesson-records";

type Exercise = {
  prompt: string;
  /** What is practised: each of these patterns stands somewhere in a right answer. `judge-answer.ts` tells how. */
  shows: readonly string[];
  /**
   * One right answer among several, and it has to fit every pattern in `shows` itself, so try it
   * again after changing either. It is written as people write, but the patterns are in small
   * letters with short forms spelt out: “didn't call” has to become “did not call” before it can
   * fit. The “…” in a pattern is a gap, not regular expression syntax. It bridges “exit” in “where
   * (the … is”, yet nothing at all in “do (u|you) … play” for “Do you play the guitar?”, so it
   * must be given that meaning before the pattern is used.
   */
  model: string;
  why: string;
};

/**
 * Everything about one language point, kept in one entry so that its rule, examples and exercises
 * change together. `lesson-on.ts` takes the first entry with a given `node.id`, so a second one
 * with the same id would not be found there. If an id is renamed here but not in its `subjects`
 * table, the search quietly gives undefined. “Explain the present perfect” would then still count
 * as a question about grammar, because `otherRules` knows the term, but `ruleAsked` would return
 * it without a lesson. A point that has no row in that table, such as “agreeing”, is not found by
 * rule or by mistake.
 */
export type LessonContent = {
  /**
   * The part that `lesson-on.ts` hands out, as the very object stored here and not a copy, so a
   * caller that changed it would change it for everyone. `level` decides whether `lessonAgainst`
   * offers it: the learner's own level and the next one up are within reach. If the list of levels
   * starts A1, A2, B1, a learner at A2 gets the first three, and “perfect-or-past” at B1 can be
   * offered; at A1 the list ends with A2, and the result is undefined. No easier point is tried
   * instead. `lessonOnRule` does not look at the level, so whoever asks for a rule by name gets
   * it.
   */
  node: KnowledgeNode;
  /**
   * Follows the course's own lesson type, so a required field added there must be filled in for
   * every entry here before the code compiles. `independentPractice` is left out, and an entry
   * that writes it in is refused by the compiler. What a learner does with `guidedPractice` has a
   * hint and a sample answer but no patterns, because the tasks are open: no pattern could list
   * what people do first in the morning. `quickCheck` has no answer beside it, so the explanation
   * must contain it. “Which word needs a verb with ‘s’” is answered by the sentence about “he”,
   * “she” or “it”.
   */
  lesson: Omit<KnowledgeCourse["lesson"], "independentPractice">;
  exercises: [Exercise, Exercise, Exercise, Exercise];
};

/** The language points, easiest first. */
export const languagePoints: LessonContent[] = [
  {
    node: {
      id: "daily-routine",
      title: "What you do every day",
      description: "The present simple for habits: “I get up”, “she gets up”.",
      level: "A1",
      domain: "grammar",
      estimatedMinutes: 5,
      objectives: ["Say what you and other people usually do"],
      active: true,
    },
    lesson: {
      explanation:
        "For things that happen again and again, use the plain verb: “I work”, “you work”, “they work”. With “he”, “she” or “it” the verb takes an “s”: “she works”. To say no, put “don't” or “doesn't” before the plain verb.",
      examples: ["I start work at nine.", "My sister starts at ten.", "We don't eat meat.", "He doesn't drink coffee."],
      guidedPractice: {
        prompt: "Tell someone when your day begins and what you do first.",
        hint: "Use “I” and the plain verb: “I get up at …, then I …”",
        sampleAnswer: "I get up at seven, then I make tea.",
      },
      quickCheck: "Which word needs a verb with “s”: “I”, “she” or “they”?",
    },
    exercises: [
      {
        prompt: "Put the verb in the right form: My brother (work) in a hospital.",
        shows: ["(?<!brothers )works"],
        model: "My brother works in a hospital.",
        why: "“My brother” is the same as “he”, so the verb takes an “s”.",
      },
      {
        prompt: "Put the verb in the right form: They (go) home at six.",
        shows: ["^go|they (all )?go"],
        model: "They go home at six.",
        why: "With “they” the verb stays plain.",
      },
      {
        prompt: "Say that this is not true: She likes tea.",
        shows: ["does not (care|drink|enjoy|like|love|want|she|[.])"],
        model: "She doesn't like tea.",
        why: "“Doesn't” has the “s” already, so “like” stays plain.",
      },
      {
        prompt: "Correct the sentence: I doesn't have a car.",
        shows: ["do not (have|own|[.])|i have (not (got )?(a|any)|(got )?no) car"],
        model: "I don't have a car.",
        why: "“Doesn't” goes with “he”, “she” and “it”; “I” needs “don't”.",
      },
    ],
  },
  {
    node: {
      id: "do-questions",
      title: "Questions with “do” and “does”",
      description: "Ask about habits and likes: “Do you …?”, “Where does she …?”",
      level: "A1",
      domain: "questions",
      estimatedMinutes: 5,
      objectives: ["Ask people about their life and their likes"],
      active: true,
    },
    lesson: {
      explanation:
        "Start with “do” or “does”, then say who, then the plain verb: “Do you live here?” With “he”, “she” or “it” use “does”, and the verb loses its “s”. A question word such as “where” or “when” goes to the very front.",
      examples: [
        "Do you like spicy food?",
        "Does he speak Spanish?",
        "Where do they live?",
        "What time does the shop open?",
      ],
      guidedPractice: {
        prompt: "You meet someone new. Ask where they work.",
        hint: "“Where”, “do”, “you”, and then the plain verb.",
        sampleAnswer: "Where do you work?",
      },
      quickCheck: "What happens to the “s” of “she works” when you ask a question?",
    },
    exercises: [
      {
        prompt: "Make a question: you / play / the guitar",
        shows: ["do (u|you) … play"],
        model: "Do you play the guitar?",
        why: "“Do” comes before “you”, and the verb stays plain.",
      },
      {
        prompt: "Make a question: your mother / like / dogs",
        shows: ["(?<!mother )does (she|your|ur) … (like|love)"],
        model: "Does your mother like dogs?",
        why: "“Your mother” is the same as “she”, so the question starts with “does”.",
      },
      {
        prompt: "Ask for the time with “does”: The train leaves at …",
        shows: ["(what time|when) does (it|our|the|this) … (depart|go|leave)"],
        model: "What time does the train leave?",
        why: "The question word comes first, then “does”, then the train, then the plain verb.",
      },
      {
        prompt: "Correct the question: Where you live?",
        shows: ["(where|which city) (do you … live|are you living)"],
        model: "Where do you live?",
        why: "A question about a habit or a fact needs “do” before “you”.",
      },
    ],
  },
  {
    node: {
      id: "ordering",
      title: "Ordering politely",
      description: "“I'd like …” and “Could I have …?” in a café or a shop.",
      level: "A1",
      domain: "speaking",
      estimatedMinutes: 4,
      objectives: ["Order food and drinks without sounding rude"],
      active: true,
    },
    lesson: {
      explanation:
        "“I want” sounds like an order. “I'd like” is softer, and “Could I have …?” is a polite question. Add “please” at the end. To ask for one more thing, say “Could I also have …?”",
      examples: [
        "I'd like a coffee, please.",
        "Could I have the soup, please?",
        "Could I also have some water?",
        "That's all, thank you.",
      ],
      guidedPractice: {
        prompt: "You are in a café. Order a tea and something to eat.",
        hint: "Begin with “I'd like” or “Could I have”.",
        sampleAnswer: "I'd like a green tea and a sandwich, please.",
      },
      quickCheck: "Which is more polite: “I want” or “I'd like”?",
    },
    exercises: [
      {
        prompt: "Say it more politely with “I'd like”: I want a coffee.",
        shows: ["^(?!.*i want).*i would like … (coffees?|one)"],
        model: "I'd like a coffee, please.",
        why: "“I'd like” says what you want without giving an order.",
      },
      {
        prompt: "Ask for the menu. Begin with “Could I”.",
        shows: ["could i (ask for|borrow|check|get|have|look at|read|see|take) … menu"],
        model: "Could I have the menu, please?",
        why: "“Could I have …?” asks and leaves the other person free to answer.",
      },
      {
        prompt: "You have ordered soup. Now ask for some bread, too. Begin with “Could I also”.",
        shows: ["could i also (ask for|get|have|order|take|try) … bread"],
        model: "Could I also have some bread, please?",
        why: "“Also” shows that this comes on top of your order, and “have” stays plain after “could”.",
      },
      {
        prompt: "Correct the sentence: I'd like have a salad.",
        shows: ["i would like … salad"],
        model: "I'd like a salad.",
        why: "After “I'd like” comes a thing, or “to” and a verb.",
      },
    ],
  },
  {
    node: {
      id: "past-events",
      title: "Telling what happened",
      description: "The past simple: regular verbs and the ones you need most, such as “went”, “had” and “saw”.",
      level: "A2",
      domain: "grammar",
      estimatedMinutes: 6,
      objectives: ["Tell a short story about yesterday or last week"],
      active: true,
    },
    lesson: {
      explanation:
        "For something finished at a time in the past, most verbs take “ed”: “I walked”. Many common verbs have a form of their own: “go” becomes “went”, “have” becomes “had”, “see” becomes “saw”. To say no, use “didn't” and the plain verb: “I didn't go”.",
      examples: [
        "Yesterday I walked to work.",
        "We went to the sea last summer.",
        "She saw a fox in the garden.",
        "I didn't sleep well.",
      ],
      guidedPractice: {
        prompt: "What did you do last weekend? Say two things.",
        hint: "Think of the forms “went”, “had”, “saw”, “made” and “watched”.",
        sampleAnswer: "I went to the market and made dinner for my friends.",
      },
      quickCheck: "Why do we say “I didn't go” and not “I didn't went”?",
    },
    exercises: [
      {
        prompt: "Put the verb in the past: We (go) to a concert on Friday.",
        shows: ["went"],
        model: "We went to a concert on Friday.",
        why: "The past of “go” is “went”.",
      },
      {
        prompt: "Put the verb in the past: I (have) a long talk with my boss.",
        shows: ["^had|(i|we) had (an?|it|long|my|one|the)"],
        model: "I had a long talk with my boss.",
        why: "The past of “have” is “had”.",
      },
      {
        prompt: "Say that this did not happen: He called me.",
        shows: ["did not (call|give|phone|ring|[.])|he never (called|phoned|rang)"],
        model: "He didn't call me.",
        why: "“Didn't” shows the past already, so “call” stays plain.",
      },
      {
        prompt: "Correct the sentence: Last night I have watched a film.",
        shows: ["(i|we|husband|wife|friends?) (saw|watched|was watching)|^watched"],
        model: "Last night I watched a film.",
        why: "“Last night” names a finished time, so the verb is in the past simple.",
      },
    ],
  },
  {
    node: {
      id: "did-questions",
      title: "Asking about the past",
      description: "“Did you …?” and “Where did you …?” keep a conversation going.",
      level: "A2",
      domain: "questions",
      estimatedMinutes: 5,
      objectives: ["Ask a friend about their weekend or a trip"],
      active: true,
    },
    lesson: {
      explanation:
        "“Did” turns a sentence about the past into a question, whoever it is about: “Did you sleep well?” The verb goes back to its plain form. With “be” there is no “did”: “Was it good?”, “Were you tired?”",
      examples: [
        "Did you have a good weekend?",
        "Where did you stay?",
        "Was the food good?",
        "Who did you meet there?",
      ],
      guidedPractice: {
        prompt: "A friend is back from a trip. Ask two questions about it.",
        hint: "One with “did”, one with “was”.",
        sampleAnswer: "Where did you go? Was the weather nice?",
      },
      quickCheck: "Which verb needs no “did” in a question?",
    },
    exercises: [
      {
        prompt: "Ask about it: She bought … (what?)",
        shows: ["(what|which) … did (she|your \\S+) buy|what was it that she bought"],
        model: "What did she buy?",
        why: "“Did” shows the past, so “bought” goes back to “buy”.",
      },
      {
        prompt: "Make a question about last night: you / enjoy / the party",
        shows: ["did you … (enjoy|have fun|like)"],
        model: "Did you enjoy the party?",
        why: "“Did” comes first, then “you”, then the plain verb.",
      },
      {
        prompt: "Make a question about last summer: the hotel / be / expensive",
        shows: ["was (it|that|the|your) … expensive|how expensive was"],
        model: "Was the hotel expensive?",
        why: "“Be” makes its own questions: “was” comes to the front.",
      },
      {
        prompt: "Correct the question: When did you arrived?",
        shows: ["(what day|what time|when) did (you|your) … (arrive|get)"],
        model: "When did you arrive?",
        why: "After “did” the verb stays plain.",
      },
    ],
  },
  {
    node: {
      id: "making-plans",
      title: "Making plans with someone",
      description: "Suggest, accept and say no kindly: “How about …?”, “I'd love to”, “I'm afraid I can't”.",
      level: "A2",
      domain: "speaking",
      estimatedMinutes: 5,
      objectives: ["Suggest something and react to a suggestion"],
      active: true,
    },
    lesson: {
      explanation:
        "Suggest with “How about” and a verb in “-ing”, or with “Let's” and a plain verb. Accept with “I'd love to”. When you can't, say “I'm afraid I can't” and give a short reason, so that it doesn't sound cold. For a plan that is already decided use “going to”.",
      examples: [
        "How about having lunch on Sunday?",
        "Let's meet at the station.",
        "I'd love to, thanks!",
        "I'm afraid I can't. I'm going to visit my parents.",
      ],
      guidedPractice: {
        prompt: "Invite a colleague to do something after work.",
        hint: "“How about”, and then a verb in “-ing”.",
        sampleAnswer: "How about going for a walk by the river after work?",
      },
      quickCheck: "What makes a “no” sound friendly?",
    },
    exercises: [
      {
        prompt: "Suggest it with “How about”: go to the cinema",
        shows: ["(how|what) about (us )?going|how about we go"],
        model: "How about going to the cinema?",
        why: "After “How about” the verb ends in “-ing”.",
      },
      {
        prompt: "Suggest it with “Let's”: take a taxi",
        shows: ["(?<!we )let us (all )?(call|catch|get|go by|grab|order|share|take)"],
        model: "Let's take a taxi.",
        why: "After “Let's” the verb stays plain.",
      },
      {
        prompt: "Make the “no” kinder with “I'm afraid”: I can't come.",
        shows: ["i am afraid … i (am|can|could|will) not"],
        model: "I'm afraid I can't come.",
        why: "“I'm afraid” makes the “no” softer. Add a short reason, and it sounds friendly.",
      },
      {
        prompt: "Correct the sentence: Tomorrow I going to cook for us.",
        shows: ["(am|are) (cooking|(going to|gonna) (be cooking|cook|make))|(i|we) will (cook|make)"],
        model: "Tomorrow I'm going to cook for us.",
        why: "A plan needs “am”, “is” or “are” before “going to”.",
      },
    ],
  },
  {
    node: {
      id: "perfect-or-past",
      title: "I have seen it, I saw it",
      description: "When a past event still matters now, and when it is simply over.",
      level: "B1",
      domain: "grammar",
      estimatedMinutes: 7,
      objectives: ["Choose between the present perfect and the past simple"],
      active: true,
    },
    lesson: {
      explanation:
        "Use “have” with the third form of the verb when the time is open or the result counts now: “I've lost my keys.” As soon as you name a finished time, change to the past simple: “I lost them yesterday at the gym.” “Ever”, “never”, “already” and “yet” like the present perfect.",
      examples: [
        "Have you ever been to Lisbon?",
        "Yes, I went there in 2019.",
        "I haven't finished the report yet.",
        "She has worked here since May.",
      ],
      guidedPractice: {
        prompt: "Name a country that you have visited, then say when you went.",
        hint: "First “I've been to …”, then “I went there …”",
        sampleAnswer: "I've been to Peru. I went there two years ago.",
      },
      quickCheck: "Which words in a sentence tell you that the time is finished?",
    },
    exercises: [
      {
        prompt: "Choose the form: I (never / try) sushi.",
        shows: ["have (never|not) (once )?(eaten|had|tried)"],
        model: "I've never tried sushi.",
        why: "“Never” speaks of your whole life up to now, which is still open.",
      },
      {
        prompt: "Choose the form: We (move) here in 2020.",
        shows: ["(?<!(are|been|did|had|has|have|not|was|were) )moved"],
        model: "We moved here in 2020.",
        why: "“In 2020” names a finished time.",
      },
      {
        prompt: "Choose the form: He (live) in Rome since 2015.",
        shows: ["has (been (in|living)|lived)"],
        model: "He has lived in Rome since 2015.",
        why: "“Since” names the start of something that still goes on.",
      },
      {
        prompt: "Correct the sentence: I know her since ten years.",
        shows: ["(i|we) have known \\S+(?! \\S+ years ago)"],
        model: "I've known her for ten years.",
        why: "It began in the past and goes on; “for” counts the time, “since” names its start.",
      },
    ],
  },
  {
    node: {
      id: "indirect-questions",
      title: "Softer questions",
      description: "“Could you tell me where …?” and the word order that polite questions need.",
      level: "B1",
      domain: "questions",
      estimatedMinutes: 6,
      objectives: ["Ask strangers and colleagues without being direct"],
      active: true,
    },
    lesson: {
      explanation:
        "“Could you tell me” or “Do you know” makes a question softer. What follows is no longer a question, so it keeps the order of a statement and needs no “do”: “Could you tell me where the station is?” Without a question word use “if”.",
      examples: [
        "Could you tell me where the lift is?",
        "Do you know what time the bank closes?",
        "I was wondering if you had a minute.",
        "Do you know if this seat is free?",
      ],
      guidedPractice: {
        prompt: "Ask a stranger for the way to the museum.",
        hint: "“Could you tell me how I …?”",
        sampleAnswer: "Excuse me, could you tell me how I can get to the museum?",
      },
      quickCheck: "Where does the verb go after “Could you tell me where”?",
    },
    exercises: [
      {
        prompt: "Make it softer with “Could you tell me”: Where is the exit?",
        shows: ["could you tell me … where (the … is(?! it)|the … exits are|it is(?! the)|i (can )?find|to find)"],
        model: "Could you tell me where the exit is?",
        why: "The second part keeps the order of a statement: “the exit is”.",
      },
      {
        prompt: "Make it softer with “Do you know”: When does the shop open?",
        shows: [
          "do you … know … (when|what time) (it|that|the|this|your) … (opens|is open|will open)|know when (the shops|they) open",
        ],
        model: "Do you know when the shop opens?",
        why: "“Does” disappears, and its “s” goes back to the verb.",
      },
      {
        prompt: "Make it softer with “Do you know”: Is the bus late?",
        shows: [
          "do you … know (if|whether) (or not )?(it|(our|the|this) … bus) (has been|is|is going to be|is running|will be) (late|delayed)(?! (the )?bus)",
        ],
        model: "Do you know if the bus is late?",
        why: "Without a question word, “if” joins the two parts.",
      },
      {
        prompt: "Correct the question: Could you tell me what does this word mean?",
        shows: ["could you (explain|tell me) … (the meaning of|what (it|that|the|this) … means|what these words mean)"],
        model: "Could you tell me what this word means?",
        why: "After “Could you tell me” there is no “does”.",
      },
    ],
  },
  {
    node: {
      id: "agreeing",
      title: "Disagreeing without a fight",
      description: "Show that you listened, then add your own view.",
      level: "B1",
      domain: "speaking",
      estimatedMinutes: 6,
      objectives: ["Give another opinion and keep the talk friendly"],
      active: true,
    },
    lesson: {
      explanation:
        "A plain “I don't agree” can stop a conversation. First take up what the other person said: “I see your point”, or “That's true”. Then add “but” and your view. Words such as “a bit”, “not sure” and “maybe” make it softer.",
      examples: [
        "I see your point, but it takes a lot of time.",
        "That's true, although it isn't cheap.",
        "I'm not sure about that.",
        "Maybe, but I'd still rather walk.",
      ],
      guidedPractice: {
        prompt: "A friend says, “Big cities are horrible.” You like them. What do you answer?",
        hint: "Begin with “I see your point, but …”",
        sampleAnswer: "I see your point, but there's always something going on.",
      },
      quickCheck: "What do you say before “but”, and why?",
    },
    exercises: [
      {
        prompt: "Make it softer with “I'm not sure about”: This plan is bad.",
        shows: ["i am not sure about (it|that|the|this|your)(?! (this )?plan (it )?(be|is) )"],
        model: "I'm not sure about this plan.",
        why: "You speak of your own doubt, and the other person can still explain the plan.",
      },
      {
        prompt: "Someone says, “Email is faster.” You find that a call is clearer. Begin with “That's true, but”.",
        shows: ["that is true … but … (are|be|find|is|makes|seems) … (clearer|more clear)", "call|calls|calling|phone"],
        model: "That's true, but a call is clearer.",
        why: "The first half shows that you listened; “but” brings in your view.",
      },
      {
        prompt: "Say with “I'd rather” that you prefer to stay at home.",
        shows: ["i would rather (be|not go|stay)"],
        model: "I'd rather stay at home.",
        why: "After “I'd rather” the verb stays plain, without “to”.",
      },
      {
        prompt: "Correct the sentence: I am agree with you.",
        shows: ["^agree|i (do )?agree"],
        model: "I agree with you.",
        why: "“Agree” is a verb of its own and needs no “am”.",
      },
    ],
  },
  {
    node: {
      id: "unreal-past",
      title: "If I had known",
      description: "Talk about a past that went another way, and about regrets.",
      level: "B2",
      domain: "grammar",
      estimatedMinutes: 8,
      objectives: ["Say what would have happened, and what you should have done"],
      active: true,
    },
    lesson: {
      explanation:
        "To imagine another past, step one tense back after “if”: “If I had left earlier, …” The result takes “would have” and the third form of the verb: “… I would have caught the train.” “Should have” and the third form say what would have been the better choice.",
      examples: [
        "If I'd known, I would have helped you.",
        "We wouldn't have got lost if we had taken the map.",
        "I should have called first.",
        "What would you have done?",
      ],
      guidedPractice: {
        prompt: "Think of a small mistake you made. What would have been better?",
        hint: "“I should have …” or “If I had …, I would have …”",
        sampleAnswer: "If I had read the email twice, I wouldn't have sent it to everyone.",
      },
      quickCheck: "Which half of the sentence takes “would have”?",
    },
    exercises: [
      {
        prompt: "Join them with “if”: I didn't set an alarm. I was late.",
        shows: [
          "(if i had|had i) set",
          "(could|might|would) (not have (?!be )\\S+|have (arrived|been|woken)(?! late))",
        ],
        model: "If I had set an alarm, I wouldn't have been late.",
        why: "Both halves turn round: “didn't set” becomes “had set”, and “was” becomes “wouldn't have been”.",
      },
      {
        prompt: "Express regret with “should have”: I didn't ask for help.",
        shows: ["(?<!not think i )should have asked"],
        model: "I should have asked for help.",
        why: "“Should have” and the third form of the verb name the better choice.",
      },
      {
        prompt: "Put in the right form: She (come) if you had invited her.",
        shows: ["(could|might|would) have come"],
        model: "She would have come if you had invited her.",
        why: "The result of an unreal past takes “would have”.",
      },
      {
        prompt: "Correct the sentence: If I would have had time, I would have cooked.",
        shows: ["(if i had|had i) had|if there had been", "would have (cooked|made)"],
        model: "If I had had time, I would have cooked.",
        why: "“Would have” belongs to the result only, never to the half with “if”.",
      },
    ],
  },
  {
    node: {
      id: "careful-claims",
      title: "Careful claims",
      description: "“Seem”, “tend to”, “might well”: say what you think without claiming too much.",
      level: "B2",
      domain: "speaking",
      estimatedMinutes: 7,
      objectives: ["Present an opinion or a result with the right amount of caution"],
      active: true,
    },
    lesson: {
      explanation:
        "In meetings and in writing, a claim without any caution invites a quick no. “Seem to”, “tend to” and “might” leave room: “Customers tend to read only the first line.” The more certain you are, the fewer of these you need; two in one sentence are usually too many.",
      examples: [
        "It seems to work better in the morning.",
        "People tend to forget the second step.",
        "That might well be the reason.",
        "As far as I can tell, nobody noticed.",
      ],
      guidedPractice: {
        prompt: "Sales fell in July. Give a possible reason, carefully.",
        hint: "Use “might”, “could” or “seems to”.",
        sampleAnswer: "It might be because many customers were on holiday.",
      },
      quickCheck: "What is the difference between “He is late” and “He tends to be late”?",
    },
    exercises: [
      {
        prompt: "Make it more careful with “tend to”: Young people read the news on their phones.",
        shows: ["(people|they|young) … tend to (follow|get|prefer|read|use)"],
        model: "Young people tend to read the news on their phones.",
        why: "“Tend to” says that it is common, not that everyone does it.",
      },
      {
        prompt: "Make it more careful with “seem to”: The new plan works.",
        shows: [
          "(does seem|seems) to (be working|function|have worked|work)|seems (like|that) (it|the) … (works|working)",
        ],
        model: "The new plan seems to work.",
        why: "“Seems to” shows that this is how it looks so far.",
      },
      {
        prompt: "Make it more careful with “might”: This is the reason.",
        shows: ["(it|that|this) might (well )?(be(?! not)|have been)"],
        model: "This might be the reason.",
        why: "“Might” leaves other reasons open.",
      },
      {
        prompt: "Correct the sentence: He seems being tired.",
        shows: [
          "seems (to be )?(a bit |a little |kind of |rather )?(exhausted|sleepy|tired)|seems (like |that )?he is … tired",
        ],
        model: "He seems to be tired.",
        why: "After “seem” comes “to” and the plain verb, or an adjective alone.",
      },
    ],
  },
  {
    node: {
      id: "emphasis",
      title: "Putting the weight where you want it",
      description: "“What I need is …”, “It was … that …”: give the important part a place of its own.",
      level: "C1",
      domain: "speaking",
      estimatedMinutes: 8,
      objectives: ["Stress one part of a sentence through its order"],
      active: true,
    },
    lesson: {
      explanation:
        "English words keep their order, so to stress one part you split the sentence. “What” at the front builds up to the point: “What I need is a break.” “It was … that” sets one thing against others: “It was the sound that woke me, not the light.”",
      examples: [
        "What surprised me was the silence.",
        "It was Anna who found the mistake.",
        "What we should do is ask them.",
        "All I want is an answer.",
      ],
      guidedPractice: {
        prompt: "What do you like most about your city? Build up to it.",
        hint: "“What I like most is …”",
        sampleAnswer: "What I like most is how quiet it gets after ten.",
      },
      quickCheck: "Which form would you use to correct someone who blames the wrong person?",
    },
    exercises: [
      {
        prompt: "Build up to it with “What”: I miss the food.",
        shows: ["what i (am missing|(do |have )?miss(ed)?) … is \\w+"],
        model: "What I miss is the food.",
        why: "“What I miss” prepares the listener for the point at the end.",
      },
      {
        prompt: "Pick out the person with “It was”: Tom called the doctor.",
        shows: ["it was tom … (that|who) (had )?(called|phoned|rang)"],
        model: "It was Tom who called the doctor.",
        why: "“It was Tom” sets him apart from everyone else.",
      },
      {
        prompt: "Begin with “All”: I only want a quiet evening.",
        shows: ["all (that )?i … (need|want) … is \\w+"],
        model: "All I want is a quiet evening.",
        why: "“All” at the front says “only” with more weight.",
      },
      {
        prompt: "Correct the sentence: What I like it is the view.",
        shows: ["(what|thing) i (enjoy|like|love) … is \\w+"],
        model: "What I like is the view.",
        why: "“What” already stands for the thing that you like, so the sentence needs no “it”.",
      },
    ],
  },
];
