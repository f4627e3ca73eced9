import { expect, test } from "vitest";
import { articles } from "../library/library";
import { allTopics } from "../topics/all-topics";
import { helpWithWords } from "./english-help";
import { threads } from "./threads/all-threads";

test.each([
  // What a word means, as learners of several languages ask, and as the ears write it.
  ["What does argue mean?", /^"argue" means: /],
  ["what means stubborn", /^"stubborn" means: /],
  ["Hammock what is?", /^"hammock" means: /],
  ["Hammock? What is that?", /^"hammock" means: /],
  ["I don't know the word nap.", /^"nap" means: /],
  ["i dont know what is a pillow", /^"pillow" means: /],
  ["Can you explain me the word patience, please?", /^"patience" means: /],
  ["What is spicy? I don't know this word.", /^"spicy" means: /],
  ["What means actually?", /^"actually" means: /],
  ["My friend said “break a leg”. What does it mean?", /^"break a leg" means: /],
  ["What does “it's raining cats and dogs” mean?", /^"rain cats and dogs" means: /],
  ["colleague是什么意思？", /^"colleague" means: /],
  ["What does paprika mean?", 'I can\'t explain "paprika".'],
  // The easiest words are those that beginners ask about; what merely goes along with a question isn't meant.
  ["What means nobody?", /^"nobody" means: /],
  ["My boss wrote “bbq”. What does it mean?", /explain "bbq"/],
  ["What does “I'm up” mean?", /explain "i'm up"/],
  ["Yesterday a guest said me “I'm starving”. What he wanted to say?", /^"starving" means: /],
  ["How do you say Kantine in English, is canteen correct?", /^"canteen" means: /],
  ["What does rather mean in I would rather stay?", /^"would rather" means: /],
  ["What does “run” mean in “run out of milk”?", /^"run out(?: of)?" means: /],
  ["In Spanish we say “sensible”. Is it the same in English?", /^"sensible" means: /],
  // What is right, and what the difference is.
  ["Is it “look my phone” or “look at my phone”?", /^Before a thing or a person, say "look at"/],
  ["what is the difference between shop and store", /^They mean the same/],
  ["shop and store is the same?", /^They mean the same/],
  ["I look forward to meet or to meeting you?", /^After "look forward to" comes the form with "-ing"/],
  ["Which is correct? I wait you or I wait for you?", /^Before a thing or a person, say "wait for"/],
  ["When do I use since and when for?", /^"Since" tells when something began/],
  ["When should I use “whom”?", /^"Who" is nearly always right/],
  ["Is “hurted” correct?", 'It\'s "hurt", not "hurted".'],
  ["goed or went?", 'It\'s "went", not "goed". After "have" it\'s "gone".'],
  ["What's the plural of child?", 'The plural of "child" is "children".'],
  ["I didn't went or I didn't go?", 'After "didn\'t" the verb stays plain: "go".'],
  ["Is it live or lives?", 'Say "lives" with "he", "she" and "it", and "live" with all others.'],
  ["I lay on the bed or I lie on the bed?", /^You "lay" something down/],
  ["neighbor or neighbour?", /^Both are right: "neighbour" is the British spelling/],
  ["What is the difference between stubborn and lazy?", /^"stubborn" means: .+ "lazy" means: /],
  ["Is it right to say it depends of the weather?", /^It's "depend on"/],
  ["Yes, I broke a glass yesterday. Is “I broke” correct?", /^The past of "break" is "broke"/],
  ["Do I make or do a reservation?", 'Say "make a reservation".'],
  ["I did a photo. Is this correct?", /"take a photo"/],
  ["“I wait here since one hour” is correct?", /"for"/],
  ["How do you write the past of stop?", /"stopped"/],
  ["Is it “he can” or “he cans”?", /^"can" never takes an "s"/],
  ["woman or women?", /^The plural of "woman" is "women"/],
  ["Is it “make a presentation” or “hold a presentation”?", /"give a presentation"/],
  ["I always answer “until Friday”. Is until right or must I say by?", /^"Until" means all the time up to then/],
  ["Do I say much cheese or a lot of cheese?", /^Say "a lot of"/],
  ["It's in sunday or on sunday?", /^Before a day, say "on"/],
  ["in july or on july?", /^Before a month or a season, say "in"/],
  ["What is different help and advice?", /^"help" means: .+ "advice" means: /],
  ["What is another word for big?", /^You can also say "large"/],
  ["What's the opposite of early?", /"late"/],
  ["Which preposition comes after “depend”?", /^It's "depend on"/],
  // What to say when.
  ["How do I say to customer “what you want”? I want be polite.", /"What would you like\?"$/],
  ["What do I say when I'm late?", /"I'm sorry I'm late\."$/],
  ["How do I ask for the bill?", /"Could I have the bill, please\?"$/],
])("%s", (question, expected) => expect(helpWithWords(question)).toMatch(expected));

test.each([
  "What's happening?",
  "What is free?",
  "What's included?",
  "What's on sale?",
  "What is the meaning of life?",
  "What does your name mean?",
  "What does family mean to you?",
  "What is that noise?",
  "I don't know what is wrong.",
  "I understand what you mean.",
  "Can you explain the rules?",
  "Which colleague do you like?",
  "Do you live in a city or a town?",
  "Do you study English or teach English?",
  "Is it the same price in the shop and in the store?",
  "Did you went to Paris or London?",
  "Do you have informations about the museum?",
  "What's better, this or that?",
  "What is the difference between your job and mine?",
  "Are cats the same as dogs?",
  "How do I say that my birthday is in May?",
  "How do I tell my boss that my son is ill?",
  "What can I say if a customer is late?",
  "Do you do sport or do you make music?",
  "Do you have a child or children?",
  "Do we meet at six on Monday or on Tuesday?",
  "I don't understand football.",
  "I don't understand it. Can you help?",
  "What do you want to eat?",
  "The bill is not correct.",
  "How do I pay the bill with my phone?",
  "What is different in your new job?",
  "How do I use this?",
  "Do you like “Friends” or “The Office”?",
])("%s asks nothing about English", (question) => expect(helpWithWords(question)).toBe(undefined));

test("neither the stories nor the answers that the coach expects ask about English", () => {
  const questions = [...threads.flatMap((thread) => thread.questions), ...allTopics.flatMap(({ plan }) => plan)];
  const said = [
    ...questions.map((step) => ("practise" in step ? step.practise[0] : step.take)),
    ...articles.flatMap(({ sentences }) => sentences.map(({ english }) => english)),
  ];
  expect(said.filter((text) => helpWithWords(text))).toEqual([]);
});
