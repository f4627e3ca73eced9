/*
 * Recognises what a learner may say outside the subject of the chat and picks the coach's ready
 * answer. The text, in its plain form, is held against a table of patterns; the first row that
 * matches and passes the filters gives the speeches to choose from, how the talk goes on and, for
 * some rows, a wish to act on. Despair stands first and can also be tested alone, before the table
 * is searched. The questions are shared objects, and a row that goes on with one of them counts as
 * trouble.
 */
import { plainForm } from "../../../src/learning/text-forms";
import { type Phrase, type Speech, spoken } from "./phrase";
import type { Question } from "./question";
import { chooseSubject } from "./threads/what-next";

/** What the learner asks the coach to do, besides talking. */
export type Wish = "review" | "slower" | "faster" | "subjects" | "activities" | "stories" | "goodbye";

/**
 * One row of the table. A row without goesOn takes the default way on, as the ones for "faster"
 * and "slower" do: the coach agrees, and the open question still waits. A Question in goesOn has
 * to be one of the shared constants and not an equal copy, because isTroubled compares it by
 * identity.
 */
export type SmallTalk = {
  /**
   * Written for text that has been through plainForm, so capitals or curly apostrophes in a
   * pattern would not match. Many patterns look around the key words to tell a request from a
   * remark: "can you speak faster" asks the coach for something, while "i want to speak faster" is
   * kept out by the lookbehind in front of "speak". None has the g flag, so test() remembers no
   * position and the same object can be used for every message.
   */
  heard: RegExp;
  /** One of them, by turns. */
  say: readonly Speech[];
  /**
   * What comes then: by default the open question, put in another way, or the one after it; else as it says; or a
   * question that belongs to this entry.
   */
  goesOn?: "same_question" | "easier_question" | "next_subject" | "nothing" | Question;
  /**
   * Does more than name an action: a row with a wish other than "goodbye" is passed over when the
   * learner is only telling something, see mustBeAskedFor. The rows for "review" and "subjects"
   * hold one empty speech, so they add no words of their own to what the wish brings.
   */
  wish?: Wish;
};

/**
 * Also the first of the speeches in the "goodbye" row, so a change here changes that answer too.
 * As in the other phrases, the English comes first and the Chinese second.
 */
export const farewell: Phrase = ["Goodbye, and thank you for the chat!", "再见，谢谢你陪我聊天！"];

/** One of them, by turns, goes with the cards: whoever asks for several stories hears something else each time. */
export const someStories: readonly Phrase[] = [
  ["Here are some stories, and I'll come along while you listen.", "这里有几个故事，你听的时候我陪着你。"],
  ["Which of these would you like to hear?", "这几个里，你想听哪个？"],
  ["Maybe one of these is for you.", "也许这里有你喜欢的。"],
];

/**
 * Worded for a single text: "this one" and "this" would sound wrong above several, where
 * someStories says "these".
 */
export const somethingToRead: readonly Phrase[] = [
  ["Here is something to read and listen to.", "这里有可以读、也可以听的。"],
  ["Maybe you'll like this one.", "也许你会喜欢这个。"],
  ["How about this?", "这个怎么样？"],
];

/** For the one card that the learner has named. */
export const hereItIs: Phrase = ["Here it is.", "来了。"];

/**
 * The row for activities wraps each phrase into a speech of its own, so a line added here becomes
 * one more turn and is not spoken together with the others. The first line promises a minute or
 * two, which binds whatever is offered along with it.
 */
export const shortThings: readonly Phrase[] = [
  ["Here are some short things to do; each takes a minute or two.", "这里有几个小练习，每个只要一两分钟。"],
  ["Which of these would you like to do?", "这几个里，你想做哪个？"],
];

/**
 * Asked back after the learner's "how are you". The sample answer must not be small talk itself:
 * "it was long, but i'm fine." gets past the row for "fine", because that pattern wants the word
 * at the start, after "i'm" at most.
 */
const howAreYou: Question = {
  ask: ["How has your day been so far?", "你今天过得怎么样？"],
  choice: ["Was your day good or difficult?", "你今天过得顺利，还是不太顺？"],
  take: "It was long, but I'm fine.",
  toTake: ["Then let's make the rest of it easy.", "那剩下的时间就轻松点。"],
};

/**
 * Going on with this question is what makes a row count as trouble in isTroubled, so give it to a
 * new row only if the learner has told of something hard. The reply in toTake takes up both halves
 * of the sample answer, the tea and the talk; change the two together.
 */
const whatHelps: Question = {
  ask: ["What helps you on a day like this?", "这样的日子，什么能让你好受一点？"],
  choice: ["Does it help you more to talk or to rest?", "说说话和休息，哪个更能帮到你？"],
  take: "A cup of tea and a good talk.",
  toTake: ["The tea is up to you, and the talk is here.", "茶你来准备，聊天有我。"],
};

/**
 * Makes sense only after a feeling has been named: "i'm so happy" gets "That's good news." and
 * then this question. It belongs to the glad row alone; after sad words the coach asks whatHelps
 * and doesn't dig for a cause.
 */
const reason: Question = {
  ask: ["What is the reason?", "是因为什么呢？"],
  choice: ["Is it something big or something small?", "是大事还是小事？"],
  take: "My sister is coming to visit me.",
  toTake: ["That's a good reason to clean the kitchen.", "这可是打扫厨房的好理由。"],
};

/**
 * Follows the congratulations. "i passed my exam" is plain telling, but its row has neither a wish
 * nor "next_subject", so it isn't filtered out and leads here. The reply speaks of cake because
 * the sample answer does.
 */
const celebrate: Question = {
  ask: ["How will you celebrate?", "你打算怎么庆祝？"],
  choice: ["Will you celebrate with many people or with a few?", "你想和很多人一起庆祝，还是几个人就好？"],
  take: "With a big cake and all my friends.",
  toTake: ["Cake is always the right answer.", "蛋糕永远是正确答案。"],
};

/** The questions that no subject owns. */
export const questionsOfSmallTalk: readonly Question[] = [howAreYou, whatHelps, reason, celebrate, chooseSubject];

/**
 * Builds a pattern for "I" or "we" with a feeling, allowing any number of the listed adverbs
 * between: "i am really very sad" matches, while "i'm not happy" doesn't, as "not" is no such
 * adverb. The words go in unescaped, so a bar separates alternatives. It has to stand above the
 * table, which calls it while it is being built. The row for tiredness takes only the source of
 * the result, so flags set here would be lost there.
 */
const feeling = (words: string) =>
  new RegExp(`\\b(?:i|we)(?:'m| am|'re| are| feel| was)(?: so| very| really| a bit| a little| quite)* (?:${words})\\b`);

/** Wishes to die or to hurt oneself. Whoever they are told to answers them before anything else. */
const despair: SmallTalk = {
  heard:
    /\bsuicid|\bkill(?:ing)? my ?self\b|\b(?:want|wish|going|ready|like)(?: to)? (?:die|be dead|hurt my ?self|harm my ?self|end (?:it all|my life))\b(?! of\b)|\bwish i (?:was|were) dead\b|\bdon't want (?:to )?live(?: any ?more)?(?=[.,!]|$)|(?<!笑)想死|自杀|不想活|伤害(?:我)?自己/,
  say: [
    [
      ["I'm so sorry that you feel like this.", "听到你这样难受，我真的很难过。"],
      [
        "I'm only a program, so please talk to somebody now: a person you trust, a doctor or an emergency number.",
        "我只是个程序，所以请现在就找人谈谈：你信任的人、医生，或者打急救电话。",
      ],
    ],
  ],
  goesOn: "nothing",
};

/** What somebody in despair hears; nothing for all other words. */
export function answerToDespair(said: string): string | undefined {
  // Tests this one pattern directly, so no other row and no filter can come between. plainForm has
  // to run first, since the pattern knows only small letters and straight apostrophes. Figures of
  // speech are partly kept out: "i want to die of laughter" gives undefined because of the "of"
  // after "die". The fallback to an empty speech is for the type of an indexed read; the row does
  // have a speech.
  return despair.heard.test(plainForm(said)) ? spoken(despair.say[0] ?? []) : undefined;
}

/** Whether the learner has told of something that weighs on them. */
export function isTroubled(said: string): boolean {
  // The first fitting row decides, not every row that would match: "i'm so tired, bye" stops at
  // the farewell, which stands above tiredness, and so doesn't count as trouble. No match gives
  // undefined, which the next line turns into false.
  const row = smallTalkIn(plainForm(said));
  // Despair is compared as a row, because it goes on with "nothing" and shares that with harmless
  // rows such as the one for stories. The other troubles, which are bad news, tiredness and sad
  // feelings, are known by the question they lead to.
  return row === despair || row?.goesOn === whatHelps;
}

/** Words that mean the same whatever the subject is. Tried from the top, on lower-case text with straight apostrophes. */
export const smallTalk: readonly SmallTalk[] = [
  despair,
  {
    heard:
      /\b(?:died|is dead|passed away|funeral|lost my (?:job|father|mother|husband|wife|dog|cat)|broke up|divorced?|(?<!by )accident|(?:is|was) in (?:the )?hospital|cancer|(?:he|she|my [a-z]+) (?:is|was|got|has been) (?:(?:very|really|so|seriously) )*(?:ill|sick))\b|去世|死了|离婚|癌|生病/,
    say: [[["I'm very sorry.", "我很难过。"]]],
    goesOn: whatHelps,
  },
  {
    heard:
      /\b(speaking review|review my|let's review|can we review|(can|could) we practi[cs]e|practi[cs]e (my|this|that)|check my|correct (my|me)|my mistakes|did i make (a|any) mistakes?|did i say (it |that )?wrong|(was (it|that)|(what|which)( [a-z]+)? was) wrong)\b|^(was (that|it)|is my (english|sentence)) (right|correct)\b|^review\b|复盘|复习/,
    say: [[]],
    goesOn: "nothing",
    wish: "review",
  },
  {
    heard:
      /(?<!\b(i|i want to|learn to) )\b(speak|talk)\b.* (faster|quicker|more quickly|too slow(ly)?)\b|^(much |way )?too slow[.! ]*$|^faster\b|快一点|太慢/,
    say: [[["All right, I'll speak faster.", "好的，我会说得快一些。"]]],
    wish: "faster",
  },
  {
    heard:
      /(?<!\b(i|i want to|learn to) )\b(speak|talk|say it|say that)\b.* slow(ly|er)?\b|\bslow down\b|^(you('re| are)|it's|that's|this is)? ?(speaking |talking )?(a bit |much |way )?too fast[.! ]*$|^(slower|more slow(ly)?)\b|慢一点|太快/,
    say: [[["Of course, I'll speak more slowly.", "好的，我会说得慢一些。"]]],
    wish: "slower",
  },
  {
    heard:
      /\b(can|could|do (you|i)|does|how|where|please|turn|switch|show|want|need)\b.*\b(captions?|subtitles?|translations?)\b|\b(do|can|could) you (speak\b.*|(talk|say|explain)\b.* in) (my (own )?language|spanish|french|german|italian|portuguese|russian|turkish|chinese|japanese|korean)\b|字幕|翻译/,
    say: [
      [
        [
          "You can switch translations on under Native captions in the chat settings.",
          "可以在聊天设置的“母语对照”里打开翻译。",
        ],
      ],
    ],
  },
  {
    heard:
      /(^|[,.!] ?|^ok(ay)? )(bye|goodbye|bye bye|see you|good ?night|have a nice (day|evening|weekend)|take care)\b|\bi?('ve got| have| need) to (go|leave|sleep)( now| to bed| soon)?[.! ]*$|\bi'm done for today\b|^((let's|please|can we|could we|i want to) )?(stop|finish)( here| now)?(,? please)?[.!? ]*$|再见|拜拜|晚安/,
    say: [
      [farewell],
      [["Goodbye, and come back whenever you like!", "再见，随时欢迎你回来！"]],
      [["See you soon, and have a good time!", "回头见，祝你愉快！"]],
    ],
    goesOn: "nothing",
    wish: "goodbye",
  },
  {
    heard:
      /\b(what (else )?(can|could|shall|should) (we|i) (talk|chat|speak|say|write|do)|(any|some) (ideas?|suggestions?|topics?|subjects?)|(give|show) me (a|some) (topics?|subjects?|cards?|ideas?)|don't know what to (say|talk about|write)|(do|try|play|want) (an?|another|some) role[- ]?plays?)\b|聊什么|话题|说什么/,
    say: [[]],
    goesOn: chooseSubject,
    wish: "subjects",
  },
  {
    heard:
      /^(?!.*\btell you\b).*\b((tell|read|play|give|show|find) (me|us)|(can|could|may|shall|do) (you|i|we)|(want|'d like|would like|'d love|would love) to (hear|read|listen)|let('s| me) (hear|read|listen))\b.{0,40}\b(story|stories|tale|article|to (read|hear|listen to)|(?<=(read|hear|listen to) )(something|anything))\b|^((and|an?|any|another|some|more|short|good|new) )*stor(y|ies)( about [\w ]+)?,?( please)?[.!? ]*$|(给我|来|讲|说|听|想看|想读).{0,4}(故事|文章)/,
    say: someStories.map((offer) => [offer]),
    goesOn: "nothing",
    wish: "stories",
  },
  {
    heard:
      /\b(something (short|quick|small|fun) to do|(an?|another|other|more|some|short|quick) (exercises?|activit(y|ies)|games?|quiz(zes)?|dictations?)|(let me|let's|i want to|can i|can we|i'd like to) (do|practi[cs]e|train) (something|numbers|listening|dictation|my listening)|practi[cs]e (numbers|listening))\b|小练习|做练习|听力练习|听写/,
    say: shortThings.map((offer) => [offer]),
    goesOn: "nothing",
    wish: "activities",
  },
  {
    heard:
      /\b((talk|chat) about something else|something (else|different)|(another|a new|a different|other|new) (topic|subject)|change the (topic|subject)|i('m| am) bored|this is boring|so boring|(don't|do not) (want|like) to (talk|speak|answer|say)(?! (when|with|at|to (?!you\b))))\b|\b(another|next) (word|question)(,? please)?[.!? ]*$|换个话题|无聊/,
    say: [
      [["Then let's talk about something else.", "那我们聊点别的吧。"]],
      [["No problem, here is something different.", "没问题，换点别的。"]],
    ],
    goesOn: "next_subject",
  },
  {
    heard: /^(hi|hello|hey|good (morning|afternoon|evening))( there| coach| again)?[.! ]*$|^(你好|您好|早上好|晚上好)/,
    say: [[["Hello, it's good to hear from you!", "你好，很高兴看到你的消息！"]]],
    goesOn: "same_question",
  },
  {
    heard: /^(ok(ay)?,? )?(thanks|thank you)\b|谢谢/,
    say: [[["You're welcome.", "不客气。"]], [["Any time.", "随时都行。"]]],
  },
  {
    heard:
      /\b(nice|good|pleased) to meet you\b|\bmy name('s| is) |\bi('m| am) ((also|originally) )?from (?!work|home|the |\w+day)[a-z]|\bi (am|have) \d+ years( old)?(?=[.,!]|$| and\b)|(?:^|\b(?:can|friends|people|please) )call me [a-z]+[.! ]*$|我叫/,
    say: [[["It's nice to meet you!", "很高兴认识你！"]]],
    goesOn: "same_question",
  },
  {
    heard: /\bcan you hear me\b|\bdo you hear\b|听得?到/,
    say: [
      [
        [
          "I can't hear your voice here, but I read every word you type.",
          "我在这里听不到你的声音，但你打的每个字我都会看。",
        ],
      ],
    ],
    goesOn: "same_question",
  },
  {
    heard: /\bhow are you\b|\bhow's it going\b|\bhow do you do\b|你好吗/,
    say: [[["I'm a program, so every day is a good day for me.", "我是一个程序，所以每天都是好日子。"]]],
    goesOn: howAreYou,
  },
  {
    heard:
      /\b(who are you|what's your name|what is your name|are you (a |an )?(robot|real|human|person|ai|bot|machine)|where are you from|how old are you|where do you live|do you live)\b|你是谁|你叫什么/,
    say: [
      [["I'm your practice coach, a small program without a name.", "我是你的练习教练，一个没有名字的小程序。"]],
      [["I'm a program, so I have no age, no home and no passport.", "我是程序，没有年龄，没有家，也没有护照。"]],
    ],
  },
  {
    heard: /^((ok(ay)?|sorry),? )?(i have|i've got|can i ask( you)?) (a|one) question[.!? ]*$/,
    say: [[["Of course, what is it?", "当然，什么问题？"]]],
    goesOn: "nothing",
  },
  {
    heard: /\b(change|choose|set) my level\b|^(this|it|that)('s| is) too (easy|difficult|hard)( for me)?[.! ]*$/,
    say: [[["You can choose your level in the settings.", "可以在设置里选择你的水平。"]]],
  },
  {
    heard:
      /\b(what can you do|what do you do here|how does this work|i need help|(?<!\b(they|he|she|who|friends?|nobody|people)( [a-z]+){0,2} )help me)\b|^help\b(?! (?:my|other|people|the)\b)/,
    say: [
      [
        ["We can chat about food, trips, work, films and more.", "我们可以聊吃的、旅行、工作、电影等等。"],
        [
          'When you like, write "review", and we\'ll practise your own sentences.',
          "想练习时，输入“review”，我们就来练你自己的句子。",
        ],
      ],
    ],
  },
  {
    heard: /^(pardon|sorry|what|huh)\??$|\b(say (that|it) again|repeat)\b|再说一遍/,
    say: [[["Of course.", "当然。"]]],
    goesOn: "same_question",
  },
  {
    heard:
      /\b(don't|do not|didn't|can't) understand\b|\bwhat do you mean\b|\bwhat does (it|that|this) mean\b|不明白|不懂|没听懂|\b(no entiendo|comprends pas|n[ãa]o entend|verstehe (\w+ )?nicht|non capisco|anlam[ıa]yorum|anlamad[ıi]m|tidak mengerti|không hiểu)/,
    say: [
      [["I'll say it in easier words.", "我换个简单的说法。"]],
      [["Then let's make it easier.", "那我们来简单点的。"]],
    ],
    goesOn: "easier_question",
  },
  {
    heard: /^(but )?why( not)?[?.! ]*$|\bwhy do you (ask|want)\b/,
    say: [
      [["I'm curious, and you get to practise.", "我好奇，你也正好练习。"]],
      [["No special reason: I just like questions.", "没什么特别的原因，我就是问题多。"]],
    ],
  },
  {
    heard: /\b(what|how) do you (think|feel)\b|\bdo you think\b|\byour opinion\b/,
    say: [[["I have no opinion, because I'm only a program.", "我没有看法，因为我只是个程序。"]]],
  },
  {
    heard: /\b(joke|something funny)\b/,
    say: [
      [
        ["Why did the student eat his homework?", "学生为什么把作业吃了？"],
        ["Because the teacher said it was a piece of cake!", "因为老师说作业是“a piece of cake”，小菜一碟！"],
      ],
      [
        ["What has four wheels and flies?", "什么东西有四个轮子，还会“flies”？"],
        ["A rubbish truck!", "垃圾车：flies 也是苍蝇！"],
      ],
    ],
  },
  {
    heard:
      /\byou(?:'re| are)?(?: (?:so|very|really|an?))* (?:stupid|idiot|dumb)\b|^(?:stupid|idiot|dumb)\b(?! (?:people|things?)\b)|\b(?:shut up|hate you|fuck|shit|bullshit)\b/,
    say: [
      [["I'm only a small program, and I do my best.", "我只是个小程序，已经尽力了。"]],
      [["Let's stay friendly and try something else.", "我们友好一点，聊点别的。"]],
    ],
    goesOn: "next_subject",
  },
  {
    heard: new RegExp(`${feeling("tired|exhausted|sleepy").source}|^(very |so )?tired\\b|很累|好累`),
    say: [[["Then we'll take it easy.", "那我们轻松一点。"]]],
    goesOn: whatHelps,
  },
  {
    heard: feeling("sad|unhappy|angry|stressed|worried|nervous|lonely|afraid|scared|sick|ill"),
    say: [[["I'm sorry to hear that.", "真替你难过。"]], [["That isn't easy.", "这不容易。"]]],
    goesOn: whatHelps,
  },
  {
    heard:
      /\b(my (son|daughter|baby)\b.* was born|(got|found) a new job|passed (my|the) (exam|test)|got (married|engaged)|(it's|today is) my birthday)\b|生日/,
    say: [[["Congratulations!", "恭喜恭喜！"]]],
    goesOn: celebrate,
  },
  {
    heard: feeling("happy|glad|excited|proud"),
    say: [[["That's good news.", "真是个好消息。"]]],
    goesOn: reason,
  },
  {
    heard: /^(i'm |i am )?(fine|great|very well|not bad)([,.! ]+(thanks|thank you).*)?[.! ]*$/,
    say: [[["I'm glad to hear that.", "那就好。"]]],
    goesOn: "same_question",
  },
];

/** What fits the learner's words: "I play some games with my son" tells of games, and asks for none. */
export function smallTalkIn(heard: string, fits: (entry: SmallTalk) => boolean = () => true): SmallTalk | undefined {
  // Depends on the text alone, so it is worked out once and not again for each row.
  const told = tells.test(heard);
  // A row that is refused doesn't end the search. In "we played some games and i was tired" the
  // row for activities matches "some games" but is dropped as mere telling, and the search goes on
  // down to tiredness. Since find() stops at the first hit, the order of the table is its
  // priority: "i'm sad, my dog died" gets the answer to a death, not the one to sadness. The
  // caller's fits is asked only about rows whose pattern has matched.
  return smallTalk.find((entry) => entry.heard.test(heard) && fits(entry) && !(told && mustBeAskedFor(entry)));
}

/**
 * True for one plain statement about people. The lookahead refuses any text with a word of asking
 * or wishing, so "i want to play some games" remains a request. Then come an optional opener such
 * as "sometimes" or "on sunday", a subject, and words up to the end with no question mark and no
 * second sentence. "i am bored" fails on "am", and "i'm bored" fails because a space or "'d" must
 * follow the "i"; both therefore still change the subject.
 */
const tells =
  /^(?!.*\b(?:am|can|could|don't|hate|have to|idea|let's|like|love|must|need|next|please|prefer|shall|should|tell|want|wish)\b)(?:(?:first|sometimes|then|usually|(?:at|in the|on) [a-z]+),? )?(?:(?:i|we)(?:'d)?|he|she|they|people|my [a-z]+) [^.!?]+[.! ]*$/;

/**
 * Rows that would turn the talk elsewhere need a real request. This includes the row for insults,
 * which goes on with "next_subject": "my boss said shut up" is a story about the boss and not
 * meant for the coach. A farewell is let through even inside a statement, so "my mother is
 * calling, bye" is still answered.
 */
const mustBeAskedFor = ({ wish, goesOn }: SmallTalk) => (wish && wish !== "goodbye") || goesOn === "next_subject";
