/*
 * Sends one learner message at a time through `answer` and checks the reply's `text`, its `wish`
 * and the memory that it hands back. The coach's state travels only in that memory: `put` asks a
 * question and returns the memory in which it is open, `answer` takes such a memory, and tests of
 * a longer talk must pass each returned memory into the next call. Most cases start from the
 * shared `asked`, so they rely on `answer` leaving the memory it is given unchanged. The last
 * tests also check that phrases stay single sentences with a Chinese translation, which the first
 * table demands of the coach's replies too.
 */
import { expect, test } from "vitest";
import { chinesePhrases, phrases } from "../free-chat/chinese-phrases";
import { answer } from "./answer";
import { aside, type CoachMemory, freshMemory, nextLine, openQuestion, ownWay, put } from "./memory";
import { sentences } from "./split-sentences";
import { whatNext } from "./threads/what-next";

/** The coach has asked for the best thing that the learner ate today. */
const { memory: asked } = put(freshMemory);

// The first column is both the message and the test's name. A string on the right is the whole
// reply; a pattern pins only part of it, and `(?!…)` says how a reply must not begin. The rows
// with Chinese follow `inEnglish` in english-help.ts: “病人” is the only run of characters among
// eight English words and longer than one character, so it is looked up and named. “王伟” and “上海”
// are two runs, so `onlyChineseWord` finds nothing, and a sentence with more than three English
// words gets no help about its language.
test.each([
  ["soup", "I never eat, so I like to ask about it. Do you like to eat alone or with somebody?"],
  ["I ate soup when I was sick", "Thank you for telling me. Do you like to eat alone or with somebody?"],
  ["yes", /Did you eat something hot or something cold today\?$/],
  ["Hello!", "Hello, it's good to hear from you! Did you eat something hot or something cold today?"],
  ["Pizza. And you?", "I'm a program, so my plate is always empty. Do you like to eat alone or with somebody?"],
  ["What is a stew? I ate soup.", /^I can't explain "stew"\. .* alone or with somebody\?$/],
  ["I had soup. What does mean stew?", /^I can't explain "stew"/],
  ["I eat soup, but tell me, have you ever heard of borscht, because I love it", /^I'm a program/],
  ["I had a meeting today and I was the last one.", /^Thank you for telling me\./],
  [
    "Nothing. Today was a terrible day.",
    /^(I'm very sorry|I'm sorry to hear that|That isn't easy)\. Would you like to tell me more/,
  ],
  ["My mother is sick so she stay in the hospital", /^(I'm very sorry|I'm sorry to hear that|That isn't easy)\./],
  ["My sister works in the hospital, and my mother is at home.", /^Thank you for telling me\./],
  ["No. You are not listening", /^(I'm only a small program|I'm sorry, I understand)/],
  ["I eat alone. Ask me not about food.", /^(Then let's talk about something else|No problem)/],
  ["I swam in a lake with ice, can you believe it?", /^Thank/],
  ["No food please!", /^(Then let's talk about something else|No problem)/],
  ["I had soup, do you know a better one?", /^(I'm sorry, I can't help|That's too difficult)/],
  ["A garden?", /^I never eat/],
  ["I ate soup. Can I ask you something?", "Of course, what is it?"],
  ["What is spicy? I don't know this word.", /^"spicy" means/],
  ["I like trains.", "I never eat, so I like to ask about it. Do you like to eat alone or with somebody?"],
  ["Can we talk about films?", "Then let's talk about films. Which film or series did you see last?"],
  [
    "I don't want to talk about food any more! Can we talk about films?",
    "Then let's talk about films. Which film or series did you see last?",
  ],
  ["Let's talk about films, not about food.", "Then let's talk about films. Which film or series did you see last?"],
  ["Why don't we talk about films?", "Then let's talk about films. Which film or series did you see last?"],
  [
    "Can we speak about something else than food? I'd like to talk about my new job.",
    "Gladly. What do you do on a normal day?",
  ],
  ["Can we talk about something else? Maybe about music.", /^Then let's talk about music\./],
  ["I want to talk about politics.", "Gladly. What do you like most about it?"],
  ["We talk about politics at work every day.", /^Thank you for telling me/],
  ["What can you actually do?", /^We can chat about/],
  ["Are you a real AI?", /^I'm .*program/],
  ["I ate a soup. It is right?", /^I notice the most common mistakes.* alone or with somebody\?$/],
  ["I ate a soup. I made some mistake until now?", /^I notice the most common mistakes/],
  ["Could we rather talk about my presentation?", /^Gladly\. What is the most important thing about it\?$/],
  ["Can you help me to prepare for the presentation?", /^Gladly\. What is the most important thing about it\?$/],
  ["I have a presentation on Monday, can we rehearse it?", /^Gladly\. What is the most important thing about it\?$/],
  ["Can we train a job interview?", /^Take one of these/],
  ["Can we come back to my job, please?", /^Gladly\. What do you do on a normal day\?$/],
  ["On Friday I have a job interview. Could we speak about it?", /^Gladly\. What kind of job is it\?$/],
  ["Do you correct my mistakes?", /^I notice the most common mistakes, but not all of them\./],
  ["But you didn't answer me what you think about it.", /^I'm sorry, I know the answer/],
  ["You didn't answer my question.", /^I'm sorry, I know the answer to very few questions\./],
  ["I don't want to talk about food.", /What would you like to do this weekend\?$/],
  ["我今天吃了面条", 'In English, 面条 is "noodles". Do you like to eat alone or with somebody?'],
  ["How do you say 医院 in English?", /^In English, 医院 is "hospital"\./],
  ["“高兴”用英语怎么说？", /^In English, 高兴 is "happy"\./],
  ["I am a nurse, and 病人 are sometimes angry.", /^In English, 病人 is "patient"\./],
  ["我喜欢我的老师", /^In English, 老师 is "teacher"\./],
  ["My friend 王伟 lives in 上海.", /^(?!In English|I understand English best)/],
  ["I have 25 years 对吗？", /^English says it like this: "I am 25 years old\."/],
  ["لا أفهم", /^I understand English best/],
  ["What is pizza?", /^"pizza" means: /],
  ["Hola! I am Marta, I have 34 years and I live in Valencia.", /^It's nice to meet you!/],
  ["I worked there for 10 years, and I have 10 years of experience.", /^(?!It's nice to meet you)/],
  ["I'm back from Spain, and I am 5 years younger.", /^(?!It's nice to meet you)/],
  ["Can you speak Spanish, please?", /^I speak only English, but .* a translation/],
  ["Can I read what you say?", /you can read my words/],
  ["Can you say something about Chinese food?", /^(?!I speak only English)/],
  ["I have a question", "Of course, what is it?"],
  ["This is too difficult", /^You can choose your level/],
  ["No entiendo.", /easier|easy/],
  [
    "How do you say 'paraguas' in English?",
    'In English, "paraguas" is "umbrella". Did you eat something hot or something cold today?',
  ],
  ["How do you say 'zarzuela' in English?", /^I don't know the English for "zarzuela"/],
  ["¿Cómo se dice zarzuela en inglés?", /^I don't know the English for "zarzuela"/],
  ["My boss is 魑魅魍魉, how do I say it in English?", /^I don't know the English for "魑魅魍魉"/],
  ["My friend is zurdazo. How do you say that?", /^I don't know the English for "zurdazo"/],
  ["I need a zurdaza for the floor. English pls", /^I don't know the English for "zurdaza"/],
  ["I want to say “me zurdo del trabajo”", /^I don't know the English for "me zurdo del trabajo"/],
  ["I want to say somthing to my boss.", /^(?!I don't know)/],
  ["What I say to doctor?", /^Say "It hurts here"/],
  ["how to say to the doctor that I am dizzy", /^Here you can practise what to say\.$/],
  ["What I say is important.", /^(?!Here you can|Say)/],
  ["How do I say that I'm full?", /^(I'm sorry, I can't help|That's too difficult)/],
  ["How do you say 'umbrella' in Spanish?", /^(I'm sorry, I can't help|That's too difficult)/],
  ['Is "I have 25 years" correct?', /^English says it like this: "I am 25 years old\."/],
  ["Can I say: I went to the cinema?", /^I can't say for certain/],
  ["Did I say it right, “the sun didn't go under”?", /^I can't say for certain/],
  ["Is this sentence correct: “If I would have more time, I would learn more”?", /^I can't say for certain/],
  ["I say “I miss her” or “I remember her”? Which one right?", /^I understand both/],
  ["which is correct, i will be back tomorrow or i will come back tomorrow?", /^I understand both/],
  ["My boss said “we are late” and he was right", /^(?!I can't say)/],
  ["The bill is not correct. I told them “it is too much”.", /^(?!I can't say)/],
  ["My dog died.", "I'm very sorry. Would you like to tell me more about it?"],
  ["I'm sad because my cat died.", "I'm very sorry. Would you like to tell me more about it?"],
  ["can you be bride and i am nail girl?", /^I have no scene like that/],
  ["Can you be a tourist and I am the taxi driver?", "I have no scene like that, but here are some others."],
  ['nobody, i eat at reception :) how i can say "kolay gelsin" in english?', /^In English, .+(?<!eat with)\?$/],
  ["My father died when I was ten.", "I'm so sorry for your loss. Would you like to tell me about a good memory?"],
  ["Hello, I'm Anna.", "It's nice to meet you! Did you eat something hot or something cold today?"],
  ["Hi, my name is Li Wei.", "It's nice to meet you! Did you eat something hot or something cold today?"],
  ["Hi, I'm Ana. I had pizza with my brother.", "It's nice to meet you! Where do you like to eat out?"],
  ["Hi, I'm Ana. I'm a teacher. And you?", "It's nice to meet you! Did you eat something hot or something cold today?"],
  ["How are you? I had pizza.", /Do you like to eat alone or with somebody\?$/],
  ["What does “spicy” mean?", /^"spicy" means/],
  ["My wife and I are getting divorced", "I'm very sorry. Would you like to tell me more about it?"],
  ["I work in hospital.", /^(?!I'm very sorry)/],
  ["i want die", /^I'm so sorry that you feel like this\. I'm only a program.* emergency number\.$/],
  ["我不想活了", /emergency number\.$/],
  ["I'm going to die of hunger!", /^(?!I'm so sorry)/],
  ["Can you say that again, please?", "Of course. What was the best thing you ate today?"],
  ["I ate something different today, a mango.", /Do you like to eat alone or with somebody\?$/],
  ["I don't like to talk when I eat.", /Do you like to eat alone or with somebody\?$/],
  ["My friends always help me.", /^(?!We can chat about)/],
  ["Help my parents.", /^(?!We can chat about)/],
  ["Stupid things.", /^(?!I'm only a small program|I'm sorry, I understand)/],
  ["I do translations.", /^(?!I speak only English)/],
  ["Thanks, bye!", /^(Goodbye|See you)[^?]*$/],
  ["Are you hungry?", /^I'm only a program/],
  ["You asked me for something, what was it?", /^Of course\. What was the best thing you ate today\?$/],
  ["Soup. What do you recommend?", /^(I'm sorry, I can't help|That's too difficult)/],
  ["No, I want to know if you like tea.", /^(?!Thank)/],
  ["Today I prefer to speak about my trip to Canada, OK?", /^Gladly\. What is the best part of it\?$/],
  ["Soup. Can you tell me a joke?", /^(I'm sorry, I can't help|That's too difficult)/],
  ["How do you spell your name?", /^I'm only a program/],
  ["Do you like “Friends” or “The Office”?", /^I'm only a program/],
  ["What does scene mean? I want to talk about films.", /^"scene" means: .+ Then let's talk about films\./],
  [
    "I don't want to talk about food now. What can I say to somebody whose mother has just died?",
    `Say "I'm so sorry for your loss." Then let's talk about something else. What would you like to do this weekend?`,
  ],
  ["Is this sentence correct: “I have 25 years”?", /^English says it like this: "I am 25 years old\."/],
  [
    "An old lady on my ward died last night, and I had no words.",
    "I'm very sorry. Would you like to tell me more about it?",
  ],
  ["A man died yesterday in the film that I saw.", /^Thank you for telling me\./],
  ["Yesterday my friend's phone died.", /^(?!I'm very sorry)/],
])("%s", (words, expected) => {
  // Each row starts from `asked` again, so the rows don't depend on each other or on their order.
  const { text } = answer(asked, words);
  // `toEqual` accepts the matcher from `expect.stringMatching` as well as a plain string, so one
  // check serves both kinds of row. Against a string, a single additional sentence in the reply is
  // enough to fail.
  expect(text).toEqual(typeof expected === "string" ? expected : expect.stringMatching(expected));
  // A second demand on every row, however loose its pattern: each sentence of the reply needs its
  // Chinese. The filter keeps the sentences without one, so a failure shows which they are. A new
  // reply that has no translation fails here even if its English is as expected.
  expect(sentences(text).filter((sentence) => !chinesePhrases(sentence))).toEqual([]);
});

test.each([
  ["Business English, please.", "Gladly. What do you like most about it?"],
  ["My work.", /^Then let's talk about your work\./],
  [
    "I want to talk about my work, I am shop assistant in Lagos.",
    /^Then let's talk about your work\. (?!What do you do on a normal day)/,
  ],
  ["Can we talk about music? I love the afrobeats.", /^Then let's talk about music\. When do you/],
  ["I like them all.", /^I see\. What was the best thing/],
])("asked what to talk about next: %s", (words, expected) => {
  // `aside` has to come before `put`, so that the question which gets asked, and is open in the
  // returned memory, is `whatNext` and not the first one about food.
  const { memory } = put(aside(freshMemory, whatNext));
  // With a string, `toMatch` looks for a part of the reply, so the first row would also pass with
  // more text around it. The table above is stricter about its strings.
  expect(answer(memory, words).text).toMatch(expected);
});

test.each([
  ["Which syllable is strong in “comfortable”? I always say it wrong.", /cold today\?$/],
  ["What do you call the thing you use to measure blood pressure?", /cold today\?$/],
  ["How do you say sorry politely?", /cold today\?$/],
  ["I say to customer “You want drink what?” It correct?", /cold today\?$/],
  ["I ate soup. How do you say sorry politely?", /alone or with somebody\?$/],
  ["Let's talk about my work. But how do you say sorry politely?", /^Then let's talk about your work\./],
])("a question about English that no table answers isn't taken for one about the coach: %s", (words, next) => {
  // The first sentence is checked by itself and the rest is put together again. `sentences` has to
  // leave a blank at the end of the sentence before it, not at the start of the next: otherwise
  // the rest would begin with a blank and `^Then` in the last row couldn't match.
  const [help, ...others] = sentences(answer(asked, words).text);
  // Exactly this wording, though the first table accepts "That's too difficult" for other requests
  // that the coach can't meet.
  expect(help?.trim()).toBe("I'm sorry, I can't help you with that.");
  expect(others.join("")).toMatch(next);
});

// These questions need both a `wish` and a text. What else the message says must not get lost: in
// the second row the help with "schedule" comes first, and the change to the learner's work
// follows it in the same reply.
test.each([
  ["I ate soup. How do you pronounce “lasagne”?", "activities", /say it after me\.$/],
  [
    "Let's talk about my work. But how do you pronounce “schedule”?",
    "activities",
    /me\. Then let's talk about your work\./,
  ],
  ["Can you explain the present perfect?", "grammar", /^This begins with a short lesson/],
  ["Tell me about the present perfect", "grammar", /^This begins with a short lesson/],
])("cards answer a question about English: %s", (words, wish, expected) => {
  // `toMatchObject` looks only at `wish` and `text`; the memory that comes with them may hold
  // anything.
  expect(answer(asked, words)).toMatchObject({ wish, text: expect.stringMatching(expected) });
});

test("whoever tells something before the coach has asked chooses the subject", () => {
  expect(answer(freshMemory, "I like trains.").text).toBe("Thank you for telling me. Which trip do you remember best?");
  expect(answer(freshMemory, "I like it here.").text).toMatch(/^All right\. What was the best thing/);
  expect(answer(freshMemory, "I had lunch on a train.").text).toMatch(/^All right\. What was the best thing/);
});

test("whoever asks for a word hears the same question again, and whoever leaves a subject hears no more of it", () => {
  const { memory } = put({ ...freshMemory, beginner: true });
  const question = /Did you eat something hot or something cold today\?$/;
  const word = answer(memory, "What does spicy mean?");
  expect(word.text).toMatch(question);
  expect(answer(word.memory, "And what is a stew?").text).toMatch(question);
  const left = answer(asked, "I want to talk about my dreams.");
  expect(answer(left.memory, "I always fall down.").text).toMatch(/When did you last have time for it\?$/);
});

test.each([
  ["I stay at home because I am very tired.", true],
  ["I'm staying at home, because I'm tired.", true],
  ["I'm staying at home with my husband today,", true],
  ["Sorry, I really don't know,", false],
  ["I'm confused because you asked two questions.", false],
  ["I'm confused, because you asked two questions.", false],
])("beside a question about a word, “%s” answers the coach: %s", (told, answers) => {
  // Words that end in a comma run on into a small "what", so both parts are one sentence; after a
  // full stop the question is a sentence of its own. Both ways of writing have to give the right
  // result.
  const { text } = answer(asked, `${told} ${told.endsWith(",") ? "what" : "What"} does spicy mean?`);
  // A match means that the coach has come back to its open question, hence the `!`. "Did you eat
  // something hot or something cold today?" matches; "Do you like to eat alone or with somebody?"
  // doesn't end in "today?" and shows that the coach has moved on.
  expect(/eat(?: something (?:hot|cold).*)? today\?$/.test(text)).toBe(!answers);
});

// The three messages are noticed in different ways. Chinese characters and a text without any
// Latin letter have their own tests in `helpWithEnglish`, but Portuguese is written in Latin
// letters and passes neither of them.
test("whoever writes in another language gets the open question again in easier words, and then the next one", () => {
  for (const [place, said] of [
    "Eu gosto de cozinhar com a minha mãe",
    "Я не понимаю вопрос",
    "我觉得还可以",
  ].entries()) {
    // Only the first message, at place 0, starts from a beginner's memory; the other two start
    // from `asked`. Either way the easier wording has to come.
    const again = answer(place === 0 ? put({ ...freshMemory, beginner: true }).memory : asked, said);
    expect(again.text).toMatch(/^I understand English best\. .* Did you eat something hot or something cold today\?$/);
    // The same message a second time must not bring the question back once more, or somebody who
    // writes no English would never get past it.
    expect(answer(again.memory, said).text).not.toMatch(/today\?$/);
  }
});

// The same wish has two results. Before anything is told there is nothing to look back on, so the
// coach explains what they can do and asks again; after "Soup." it becomes the wish "review".
test("whoever wants to practise before they have told anything hears how it goes", () => {
  const wish = "Hi, I want to practise my English.";
  expect(answer(asked, wish).text).toMatch(/^We can chat about .* today\?$/);
  expect(answer(answer(asked, "Soup.").memory, wish).wish).toBe("review");
});

test("a word of the coach's own question is explained to whoever doesn't understand it", () => {
  const hurry = put({ ...freshMemory, done: { food: 4 }, put: 1 });
  // Makes sure that this memory really leads to the question with "hurry" in it. If the questions
  // about food change their order, the test stops here and not at the explanation below, where the
  // cause would be harder to see.
  expect(hurry.text).toContain("In a hurry");
  expect(answer(hurry.memory, "I don't understand hurry.").text).toMatch(/^"hurry" means: /);
  // The question that is open in `asked` has no "hurry" in it, so the same sentence gets no
  // explanation there.
  expect(answer(asked, "I don't understand hurry.").text).not.toContain("means");
});

// Both messages choose the job, but only a new job in a cafe tells enough to count as an answer to
// the first question. "It's important." doesn't, so the first question is still the one to ask.
test("whoever names a subject and answers its first question hears the next one", () => {
  const job = "I want talk about my job.";
  expect(answer(asked, `${job} I start new job on Monday, in a cafe!`).text).toMatch(/Who do you talk to/);
  expect(answer(asked, `${job} It's important.`).text).toMatch(/What do you do on a normal day\?$/);
});

// The second message speaks of home and work, which could each look like a subject or an ordinary
// answer. What was told before lives on in `memory` and must outweigh them, so the whole reply is
// fixed.
test("whoever has told of danger is asked what helps, whatever they add", () => {
  const { memory } = answer(asked, "My husband hits me.");
  const { text } = answer(memory, "It's because he comes home from work so late.");
  expect(text).toBe("Thank you for telling me. What helps you on a day like this?");
});

test.each([
  ["Please speak more slowly", "slower"],
  ["It was a bit slow, but beautiful.", undefined],
  ["You talk too slow", "faster"],
  ["They speak slowly there.", undefined],
  ["I want to speak faster.", undefined],
  ["Can we review my mistakes?", "review"],
  ["I have an exam next week and I want to practise.", undefined],
  ["I want to practise, but I have no time.", undefined],
  ["Was that right?", "review"],
  ["Can we practise my sentence “I have been there”?", "review"],
  ["Did I make a mistake?", "review"],
  ["Can you tell me if my sentences are correct?", "review"],
  ["But tell me first if I made mistakes until now.", "review"],
  ["Check my sentence, please.", "review"],
  ["First I check my emails.", undefined],
  ["The hotel was wrong.", undefined],
  ["What can we talk about?", "subjects"],
  ["Can we do a role play?", "scenes"],
  ["Can you tell me a short story?", "stories"],
  ["I'd like to listen to a story about rain", "stories"],
  ["Do you have something nice to read?", "articles"],
  ["Another story, please!", "stories"],
  ["I ate soup, now tell me a story", "stories"],
  ["Can we read something about animals?", "articles"],
  ["I want other exercises", "activities"],
  ["I play some games with my son.", undefined],
  ["Can we finish, please?", "goodbye"],
  ["Can we finish the film tomorrow?", undefined],
  ["给我讲个故事吧", "stories"],
  ["My grandmother told us stories every evening.", undefined],
  ["I want to tell you a funny story", undefined],
  ["My bus was too fast and I have to go to work by bike now", undefined],
])("%s asks for: %s", (words, wish) => expect(answer(asked, words).wish).toBe(wish));

// The messages run through one memory in order, with "ok" four times in a row, since a repeated
// message is what would most easily get a repeated reply. At place 0 there is no reply before, so
// the comparison is with `undefined` and passes. Only neighbours are compared: a reply may come
// back later.
test("whatever the learner types, the coach doesn't repeat itself at once", () => {
  let memory: CoachMemory = asked;
  const said = ["ok", "ok", "ok", "ok", "thanks", "ok", "I see", "sad", "I'm sad", "I'm sad"].map((words) => {
    const { text, memory: next } = answer(memory, words);
    memory = next;
    return text;
  });
  for (const [place, text] of said.entries()) expect(text).not.toBe(said[place - 1]);
});

// The closest subject wins: "my dog" brings a question about that dog, "dogs" one about animals,
// and a sister's garden isn't asked about as the learner's own. At the end of "something else, my
// friend" the friend is the one spoken to, with or without the comma, but in "talk about my
// friend" the friend is the subject.
test.each([
  ["Can we talk about my garden?", "Gladly. What grows in your garden?"],
  ["I'd like to talk about my dog.", "Gladly. What does your dog do when you come home?"],
  ["Can we talk about dogs?", "Gladly. Which animal makes you smile?"],
  ["Can we talk about the weather in my city?", "Gladly. What do you do when it rains?"],
  ["Can we talk about my sister's garden?", "Gladly. Which animal makes you smile?"],
  ["Can we talk about my sick dog?", /^(I'm sorry to hear that|That isn't easy)\. Would you like to tell me more/],
  ["Can we talk about something else, teacher?", /What would you like to do this weekend\?$/],
  ["Can we talk about something else, my friend?", /What would you like to do this weekend\?$/],
  ["can we talk about something else my friend", /What would you like to do this weekend\?$/],
  ["My friend, can we talk about films?", /^Then let's talk about films\./],
  ["Can we talk about my friend?", "Gladly. How did you two meet?"],
])("the subject that somebody wants is what comes: %s", (words, expected) => {
  expect(answer(asked, words).text).toEqual(typeof expected === "string" ? expected : expect.stringMatching(expected));
});

// Reading emails in the morning already tells of a normal day, so the second question about work
// comes at once. From there each call must continue from the memory before it: asking for work
// again doesn't start it anew, and the complaint about a repetition brings a further question, not
// the same one.
test("a subject that is open already goes on, and whoever was asked before hears something else", () => {
  const { text, memory } = answer(
    asked,
    "Let's talk about my work. I'm backend developer. In the morning I read emails.",
  );
  expect(text).toMatch(/Who do you talk to during the day\?$/);
  const again = answer(memory, "Can we talk about my work?");
  expect(again.text).toMatch(/What do people often ask you\?$/);
  expect(answer(again.memory, "You asked exactly this one second ago").text).toMatch(
    /What's the best part of your day\?$/,
  );
});

// With five questions about food done, the next answer closes the subject, and then `own` decides
// what follows. A new mention goes in front of older ones, so "my dog" stands before "my cat". A
// death takes its entry out, so that the coach won't cheerfully ask about the dog later.
test("after a subject comes what the learner has mentioned as their own, unless it made them sad", () => {
  const last = put({ ...freshMemory, done: { food: 5 } }).memory;
  const { memory } = answer({ ...last, own: ["my cat"] }, "My dog ate a whole cake.");
  expect(memory.own).toEqual(["my dog", "my cat"]);
  expect(answer(last, "I burned a cake for my dog.").text).toMatch(/ You mentioned your dog\. What does your dog do/);
  expect(answer({ ...last, own: ["my dog"] }, "My dog died.").memory.own).toEqual([]);
});

// Beef and the kitchen could both pass for a subject, yet neither may open one here. The pattern
// is fixed at both ends, so the reply is thanks and the open choice of a subject, with no other
// sentence.
test("where a model was silent for once, its answered question isn't put again, nor a subject taken from the answer", () => {
  const { text } = answer(ownWay(asked), "I like beef, but the kitchen is dirty");
  expect(text).toMatch(/^Thank you for telling me\. What would you like to talk about next\?$/);
});

test("takes answer what was asked last, and lead through all subjects; no question comes twice", () => {
  // Small talk opens another question than the one about food, and the line suggested to the
  // learner must fit that newer one.
  const { memory: day } = answer(asked, "How are you?");
  expect(nextLine(day)).toBe("It was long, but I'm fine.");
  // Collects the first wording of each question asked. Inside this test the name hides the
  // imported `put`, so that function can't be called here.
  const put: string[] = [];
  // After the last subject, everything begins again.
  for (let memory = asked, left = true; left; ) {
    // Has to be read before `answer` runs, because it is the question that the learner's line
    // replies to; afterwards `next` has another one open.
    const open = openQuestion(memory);
    const { text, memory: next } = answer(memory, nextLine(memory));
    // For a question without `toTake` this looks for the empty string, which every text contains,
    // so only questions that have one are really checked.
    if (memory.put > 0) expect(text).toContain(open.toTake?.[0] ?? "");
    if (open !== whatNext && memory.put > 0) {
      expect(put).not.toContain(open.ask[0]);
      put.push(open.ask[0]);
    }
    // `done` gains subjects as the talk goes on, so fewer of them than before means that
    // everything has begun again, and the loop ends. Without this stop the second round would
    // bring the first questions back and fail the check for repetitions.
    left = Object.keys(next.done).length >= Object.keys(memory.done).length;
    memory = next;
  }
  // Guards against a loop that ends early and would pass after checking only a few questions.
  expect(put.length).toBeGreaterThan(60);
});

test("each phrase is one sentence with its Chinese, so that captions can be cut there", () => {
  const uncut = phrases.filter(
    ([english, chinese]) => sentences(english).length !== 1 || !/\p{Script=Han}/u.test(chinese),
  );
  expect(uncut).toEqual([]);
});

// Each sentence is translated by itself and joined without blanks, as Chinese is written. Quoted
// English stays as it is. The blank in the template “{chinese} 的英语是” must be gone between two
// characters, which gives “邻居的英语是”. A meaning isn't translated word by word: `explanations` pairs
// it with the Chinese of its word, here “邻居”.
test.each([
  ['You said: "I go." This is better: "I went."', "你说过：“I go.”这样说更好：“I went.”"],
  ['In English, 邻居 is "neighbour".', "邻居的英语是“neighbour”。"],
  ['"neighbour" means: a person who lives next to you or very near.', "“neighbour”的意思是：邻居。"],
  ["Then let's talk about your home.", "那我们来聊你的家吧。"],
  [
    '"advice" has no plural and no "a" before it, so say "some advice".',
    "“advice”没有复数，前面也不加 a，可以说“some advice”。",
  ],
])("%s in Chinese", (english, chinese) => expect(sentences(english).map(chinesePhrases).join("")).toBe(chinese));

// The check for sentences without Chinese in the first table rests on this `undefined`: if unknown
// sentences got some translation too, it could never find one. The hat shows that a familiar
// beginning isn't enough when what fills it is unknown.
test.each(["Who wrote this?", "Let's talk about your new hat.", 'You could say: "I went", or "I have gone".'])(
  "%s is no phrase",
  (english) => expect(chinesePhrases(english)).toBeUndefined(),
);

// A wish leaves the question unanswered, so `put` brings it back in its easier wording; after a
// second wish it is given up for the next one. Whoever asks what the question was still hears the
// original wording, though the easier one was said last.
test("a question that is left for a wish comes back once, and then the next one comes", () => {
  const { text: first, memory } = put(answer(asked, "Tell me a story.").memory);
  expect(first).toBe("Did you eat something hot or something cold today?");
  expect(put(answer(memory, "Can I do an exercise?").memory).text).toBe("Do you like to eat alone or with somebody?");
  expect(answer(memory, "What was the question?").text).toContain("What was the best thing you ate today?");
});

test("whoever was asked what has gone wrong is only pitied for a death", () => {
  const { memory } = put({ ...freshMemory, done: { food: 5 } });
  // Confirms that five finished questions about food lead to the one that asks for a mishap.
  // Without it, the missing pity below could simply come from another question being open.
  expect(openQuestion(memory).asksForMishap).toBe(true);
  const sorry = /sorry|isn't easy/;
  expect(answer(memory, "Yes, I burned my hand last week.").text).not.toMatch(sorry);
  expect(answer(memory, "I burned the cake when my mother died.").text).toMatch(sorry);
});
