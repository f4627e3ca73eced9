import { expect, test } from "vitest";
import { heard } from "./heard";
import { type AnyWish, alone, inClause } from "./wishes";

const all = Object.keys({ ...inClause, ...alone }) as AnyWish[];

test.each<[AnyWish, string]>([
  [
    "goodbye",
    "I have go now, sorry.|My dinner is ready, I must go.|i’ve gotta go|Thanks, bye!|Thank you teacher, now I go to work|Hello teacher I go now|Goodbye teacher!|Good night my friend!|Thank you for today, I will come again.|Thank you and goodbye.|I have to stop here.|Ok bye bye, until tomorrow!|I have to go now bye bye see you tomorrow|好的，再见",
  ],
  [
    "stop",
    "I am tired, I want to stop.|I'm done.|Can we continue tomorrow?|i dont want talk more|OK, stop, please.|No more for today, please.|That's it for today, thank you!|今天就到这里吧",
  ],
  [
    "another_topic",
    "Let's change theme.|Could we talk about something else, please?|I'd prefer to talk about something different.|我们换个话题吧",
  ],
  ["yes", "Yes, we can.|Yes, that would be great!|OK, thanks."],
  ["not_now", "No, thanks.|I don't want to practise now."],
  ["subjects", "About what we can talk?|Give me a topic.|聊什么呢？"],
  ["pause_invitations", "Stop inviting me.|Please don't ask me to practise again."],
  [
    "stories",
    "Another story, please!|No, a story please.|Have you a story for me?|You have stories?|Great tell me a story|I ate soup, now tell me a story|给我讲个故事吧",
  ],
  ["articles", "I want read an article.|Do you have article about food?|Another article, please.|给我一篇文章"],
  [
    "grammar",
    "Can we do some grammar?|I want to learn grammar, please.|Let's practise English grammar!|A grammar lesson, please.|Do you have a short lesson for me?|Teach me grammar.|我想学语法",
  ],
  ["activities", "Can I do a exercise?|Do you have games?"],
  ["pictures", "I want to see a picture.|Can we talk about a picture?|Show me pictures, please.|Another picture!"],
  [
    "scenes",
    "Can we do a role play?|I want to play a scene.|Let's play a dialogue in a restaurant.|I have a job interview next week. Can we practise it?|I must call the doctor tomorrow. Can we practise that?",
  ],
  [
    "review",
    "I want to practise.|Can we practise now?|Let's practise now.|I'd like to practise it, please.|Can we practise the other sentences?|Can we practise my own sentences?|Could we practise what I said?|I'd like to practise my sentences, the ones from today|Let's do some practice|How can I train my mistakes?|But I want practise my sentences, please|Could we go back to what I said wrong and work on it?|Loud! Can we practise what I say wrong?|In a hotel. Can we practise something, please?|Can we go on with the practice?|Let's practise again!|Prep ties my sentences.|Could we go over the things I wrote badly?|Could we look back at what I've said so far?|Can I try again my sentences?|Sorry, I meant could you go over my mistakes?|Listen, dear: I wish to train one sentence of mine!|我想练习我的句子",
  ],
  ["help", "What can you do actually?|Which things can I do with you here?|What is there in this app?"],
  ["time", "Give me a second.|One second, please.|Just a moment."],
  ["question", "Yes, one question.|I have one more question."],
  [
    "correction",
    "What errors did I make?|Could you please fix my English?|How can I see the mistakes which you have noticed?|Could you correct my last sentence?|Can you correct me?|Be a good friend and show me my mistakes, please.|Is “I has a dog” right?",
  ],
  ["slower", "You are too fast for me.|More slow please.|请说慢一点"],
  ["repeat", "Sorry, can you say that again?|Again, please.|I didn't hear you.|再说一遍好吗"],
  ["meaning", "I no understand.|What you mean?|这句话什么意思"],
  ["next_question", "Ask me another question.|I don't want to answer this question."],
  ["hello", "Hi there!|你好"],
  ["thanks", "Thanks a lot!|Thank you so much for your help.|Thanks, that is nice of you."],
  ["chat", "I want go back to chat.|No games, let's just talk!|Can we continue our conversation?|我想和你聊聊"],
  ["go_on", "We go on here.|I'm ready for the next part.|Please go on with the story.|Keep reading, please."],
  ["loss", "My grandmother died last week.|Yesterday my cat died.|We broke up yesterday."],
  ["sad", "I'm worried about my exam."],
])("a clause of its own says it: %s", (wish, texts) => {
  expect(texts.split("|").map((text) => heard(text, all))).toEqual(texts.split("|").map(() => wish));
});

test.each([
  [
    "about something else",
    "I want to stop smoking.|You have to stop.|I'd like to do something new.|I need a new topic for my thesis.|I must do more exercise.|I want to practise piano.",
  ],
  [
    "about others",
    "My son must go to bed.|I don't understand the teacher.|The teacher speak fast.|Take care of yourself, my mother says.|“Let's stop here”, said my husband.|See you later, alligator, my kids sing.",
  ],
  [
    "about habits and conditions",
    "When it's late, I have to go.|On Sundays, I need to sleep.|I usually stop, because I have to go.",
  ],
  ["that praises", "Great story!|Great article.|Great practice!"],
  [
    "that refuses",
    "No stories, please.|No articles!|No practice today.|Could we stop practising my sentences?|No question, thanks.|No hints.",
  ],
  ["that chooses", "The second.|The second, please."],
  ["about things", "My old phone died.|My car battery is dead.|My car is old, it is too slow."],
  [
    "about practice elsewhere",
    "I practise my sentences on the bus.|My teacher must correct my mistakes.|My son repeats my sentences.|I don't want to repeat my mistakes.|I see my mistakes too late.|I want to fix my car.|My sentences are too long.",
  ],
  ["that lists", "I like stories.|We sing, dance, tell stories.|In the evening we cook, play games, and talk."],
  [
    "that answers the coach",
    "Play games.|Funny stories.|I like pictures.|I take photos.|Old pictures.|Grammar.|English grammar is difficult.|I have an English lesson.",
  ],
  ["that asks for a yes", "You live in London, is that right?"],
  [
    "that answers a question",
    "I need to sleep!|I have no time now, I have a baby.|No more stories, please.|Next, she cooks.",
  ],
  [
    "at the end of a story",
    "I had two slices. Enough.|I cook pasta, add cheese and I'm done.|It was bad. Stop.|Yes, he is a good man.",
  ],
])("talk %s wants nothing", (_kind, texts) => {
  expect(texts.split("|").filter((text) => heard(text, all))).toEqual([]);
});

test("a room hears only what it listens for, the first wish first", () => {
  expect(heard("Tell me a story.", ["goodbye", "slower"])).toBeUndefined();
  expect(heard("I'm tired. Bye!", ["goodbye", "tired"])).toBe("goodbye");
  expect(heard("I'm tired. Bye!", ["tired", "goodbye"])).toBe("tired");
});

test("no text takes long, however often it repeats itself", () => {
  for (const said of ["yes", "yes yes sure", "bye bye", "I want it"]) {
    expect(heard(`${`${said} `.repeat(200)}and she likes it`, all)).toBeUndefined();
  }
});
