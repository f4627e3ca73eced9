/*
 * Pins down what the correction rules teach, with sentences grouped by the learners' language.
 * Three outcomes are told apart: a sentence is corrected, praised as right, or left without a
 * verdict. Further tests cover the short note that shows just the changed words, and other
 * spellings that count as the same answer. A rule that becomes bolder shows up here as soon as it
 * touches a sentence that should stay without a verdict.
 */
import { expect, test } from "vitest";
import { changedWords, isRight, mistakesIn } from "./mistakes";
import { sameAnswers } from "./same-answers";

/** What learners of different languages really say, and what may be taught about it: rather nothing than a wrong model. */
const said: Record<string, readonly (readonly [said: string, better?: string])[]> = {
  Spanish: [
    ["It depend on the weather.", "It depends on the weather."],
    ["people was laughing", "People were laughing"],
    ["People is friendly in my city.", "People are friendly in my city."],
    ["My friends was very happy.", "My friends were very happy."],
    ["I like it because is easy.", "I like it because it is easy."],
    ["Sometimes is cold in my city.", "Sometimes it is cold in my city."],
    ["Is very important for me.", "It is very important for me."],
    ["I wanted to go but is very expensive."],
    ["He works in a hospital and live in Madrid.", "He works in a hospital and lives in Madrid."],
    ["I am here for learn English.", "I am here to learn English."],
    ["I have 25 years.", "I am 25 years old."],
    ["I have cold."],
    ["I have hungry."],
    ["I make sport every day."],
    ["I did a mistake.", "I made a mistake."],
    ["Yesterday I went to a party and I knew a lot of people."],
    ["She explained me the problem.", "She explained the problem to me."],
    ["I like very much the music.", "I like music very much."],
    ["I want that you help me.", "I want you to help me."],
    ["I watched a film very interesting.", "I watched a very interesting film."],
    ["My sister works like a teacher.", "My sister works as a teacher."],
    ["The life in my country is difficult."],
    ["I stay in my house yesterday."],
    ["I have two dogs and cat.", "I have two dogs and a cat."],
  ],
  Chinese: [
    ["He go to school by bike everyday.", "He goes to school by bike every day."],
    ["I very like Chinese food.", "I really like Chinese food."],
    ["I very like play basketball.", "I really like playing basketball."],
    ["She very beautiful.", "She is very beautiful."],
    ["My mother she is a teacher.", "My mother is a teacher."],
    ["There have many people in the park.", "There are many people in the park."],
    ["I have been to Beijing last year.", "I was in Beijing last year."],
    ["I go to work by the bus.", "I go to work by bus."],
    ["I have two dog.", "I have two dogs."],
    ["I help she with the homework.", "I help her with the homework."],
    ["Yesterday I go to supermarket buy some vegetables."],
    ["Although it was raining, but we went out."],
    ["I open the TV after dinner."],
    ["I think he is not come today."],
  ],
  Japanese: [
    ["I went to shopping with my friend.", "I went shopping with my friend."],
    ["My hobby is listen to music.", "My hobby is listening to music."],
    ["I'm looking forward to see you.", "I'm looking forward to seeing you."],
    ["I can't speak English good.", "I can't speak English well."],
    ["Yesterday I went to home late.", "Yesterday I went home late."],
    ["I ate a lunch with my colleague.", "I ate lunch with my colleague."],
    ["I don't know how say this.", "I don't know how to say this."],
    ["I played with my friends at yesterday."],
    ["I enjoyed very much."],
    ["Almost Japanese people like rice."],
    ["I am belong to the tennis club."],
  ],
  Arabic: [
    ["I born in Cairo.", "I was born in Cairo."],
    ["My father he is engineer.", "My father is an engineer."],
    ["I went to the Egypt last year.", "I went to Egypt last year."],
    ["My house is near from the station.", "My house is near the station."],
    ["I want to buy a car new.", "I want to buy a new car."],
    ["I go to the school every day.", "I go to school every day."],
    ["I studying English now."],
    ["The weather very hot in my country."],
    ["My brother work in the Dubai."],
    ["He were at home yesterday.", "He was at home yesterday."],
  ],
  Russian: [
    ["I am student.", "I am a student."],
    ["I have cat.", "I have a cat."],
    ["I go to cinema with my girlfriend.", "I go to the cinema with my girlfriend."],
    ["I live in Madrid since 2010.", "I have lived in Madrid since 2010."],
    ["I don't know nothing about it.", "I don't know anything about it."],
    ["I feel myself good."],
    ["How do you think?"],
    ["On the last week I was ill."],
    ["I have many works today.", "I have a lot of work today."],
  ],
  Hindi: [
    ["I am understanding you.", "I understand you."],
    ["My son is having two cars.", "My son has two cars."],
    ["I am working here since three years.", "I have been working here for three years."],
    ["We discussed about the plan.", "We discussed the plan."],
    ["My wife works as a accountant.", "My wife works as an accountant."],
    ["Does she likes tea?", "Does she like tea?"],
    ["He can plays the guitar.", "He can play the guitar."],
    ["She is my cousin sister."],
    ["I did my graduation in 2015."],
    ["I readed a book yesterday.", "I read a book yesterday."],
    ["It costed ten euros.", "It cost ten euros."],
    ["I will return back tomorrow."],
    ["Myself Raj and I am from Mumbai."],
  ],
};

test.each(Object.entries(said))("what is taught to speakers of %s", (_language, sentences) => {
  // Builds rows of the same shape as the table: the sentence, followed by every correction found.
  // Two faults in one sentence must come back as a single correction: “He go to school by bike
  // everyday.” has to give one sentence with both “goes” and “every day”, since two separate
  // corrections would make the row three entries long.
  const taught = sentences.map(([sentence]) => [sentence, ...mistakesIn(sentence).map(({ better }) => better)]);
  // Compares the whole group at once, so a failure lists all the differing sentences of that
  // language together.
  expect(taught).toEqual(sentences);
  // Silence isn't praise: even the sentences that get no correction must not count as right.
  expect(sentences.filter(([sentence]) => isRight(sentence))).toEqual([]);
});

// The right sentences include one without a capital and a full stop and one with a curly
// apostrophe, so careless typing alone must not cost the praise.
test("simple English is praised, and what can't be judged is neither praised nor corrected", () => {
  const right = [
    "I usually get up at seven and have breakfast.",
    "Last weekend my friend and I saw a film.",
    "My brother lives in Turkey with his family.",
    "There is a lot of traffic in the morning.",
    "It rained all day, so we stayed at home.",
    "we don't have much time",
    "She’s taller than me.",
    "Do you like tea?",
  ];
  expect(right.filter((sentence) => !isRight(sentence))).toEqual([]);
  // None of these is a plain English sentence that the rules should decide on: an inverted
  // condition, an unexpected capital, a mere sound and a Chinese sentence.
  const unknown = ["Had I known, I would have stayed.", "I went to Cinema.", "Hmm", "我喜欢猫。"];
  // A sentence is caught here if it is praised or corrected, so the empty list proves that neither
  // happened.
  expect(unknown.filter((sentence) => isRight(sentence) || mistakesIn(sentence).length > 0)).toEqual([]);
});

// The note is narrower than the correction, which is a whole sentence. Where a word is only added
// or dropped, its neighbour comes along, so that neither side is empty: “cinema” against “the
// cinema”, “the bus” against “bus”.
test.each([
  ["She don't like it.", "don't", "doesn't"],
  ["I go to cinema with my girlfriend.", "cinema", "the cinema"],
  ["He doesn't has a car.", "has", "have"],
  ["I have a work", undefined, undefined],
  ["I go to work by the bus.", "the bus", "bus"],
])("a note on %s", (sentence, wrong, right) => {
  // Only the first mistake is looked at; a sentence without any leaves this undefined.
  const [mistake] = mistakesIn(sentence);
  expect(mistake && changedWords(mistake)).toEqual(wrong && { wrong, right });
});

// The list must begin with the sentence itself and hold exactly one other form. The rows cover a
// short form written out, a full form shortened, and a comma after an opening word of time.
test.each([
  ["He doesn't like fish.", "He does not like fish."],
  ["I am 25 years old.", "I'm 25 years old."],
  ["Yesterday I went home late.", "Yesterday, I went home late."],
])("%s may be written otherwise, too", (sentence, other) => expect(sameAnswers(sentence)).toEqual([sentence, other]));
