import { expect, test } from "vitest";
import { phrases } from "../../chinese-phrases";
import { threads } from "../threads/all-threads";
import { corrected, mistakesIn } from "./mistakes";

test.each([
  ["I go to the park yesterday.", "I went to the park yesterday."],
  ["yesterday i watch a film with my brother", "Yesterday I watched a film with my brother"],
  ["Two days ago we buy a car.", "Two days ago we bought a car."],
  ["I am very tired yesterday.", "I was very tired yesterday."],
  ["Last night they're at home.", "Last night they were at home."],
  ["She like pizza.", "She likes pizza."],
  ["My brother always watch football.", "My brother always watches football."],
  ["I like him because he help me.", "I like him because he helps me."],
  ["He don't like fish.", "He doesn't like fish."],
  ["I didn't went to school.", "I didn't go to school."],
  ["Did you saw the film?", "Did you see the film?"],
  ["I can to swim.", "I can swim."],
  ["I want buy a new phone.", "I want to buy a new phone."],
  ["We enjoyed to swim in the sea.", "We enjoyed swimming in the sea."],
  ["I live here since two years.", "I have lived here for two years."],
  ["I have two brother and one sister.", "I have two brothers and one sister."],
  ["There is many people in the city.", "There are many people in the city."],
  ["I have many homework today.", "I have a lot of homework today."],
  ["She gave me an advice.", "She gave me some advice."],
  ["I am student.", "I am a student."],
  ["We have dog and a cat.", "We have a dog and a cat."],
  ["I went to cinema with Anna.", "I went to the cinema with Anna."],
  ["I ate a apple.", "I ate an apple."],
  ["I listen music every day.", "I listen to music every day."],
  ["I go to home at six.", "I go home at six."],
  ["We meet in Friday.", "We meet on Friday."],
  ["I'm agree with you.", "I agree with you."],
  ["This one is more better.", "This one is better."],
  ["I very like your idea.", "I really like your idea."],
  ["Yesterday I eated a apple and drinked milk.", "Yesterday I ate an apple and drank milk."],
  ["I am go to school every day.", "I go to school every day."],
  ["My sister have 25 years old.", "My sister is 25 years old."],
  ["He is more tall than me.", "He is taller than me."],
  ["i like cat", "I like cats"],
  ["Can you explain me this word?", "Can you explain this word to me?"],
  ["i am good in english", "I am good at English"],
  ["How to say 你好?", "How do you say 你好?"],
  ["She don't likes coffee.", "She doesn't like coffee."],
  ["He work as a engineer.", "He works as an engineer."],
  ["We was very tired.", "We were very tired."],
  ["It is very funny story.", "It is a very funny story."],
  ["I am here for to learn English.", "I am here to learn English."],
  ["Yesterday I went to school and study English.", "Yesterday I went to school and studied English."],
])("%s", (said, better) => {
  expect(mistakesIn(said)).toMatchObject([{ said, better }]);
});

test.each([
  "I think I saw him yesterday.",
  "I am like my father.",
  "We have five years of experience.",
  "There are more old people than before.",
  "I am still tired from yesterday.",
  "I'm reading the book I bought yesterday.",
  "Yesterday I read a book.",
  "I go to work every day, but yesterday I stayed at home.",
  "Does she like pizza?",
  "My friend and I go swimming on Fridays.",
  "She let him go.",
  "I saw my friend play football.",
  "It was a two day trip.",
  "I have a two year old son.",
  "I have cold hands.",
  "I want help.",
  "I need water.",
  "He can help you.",
  "She used to live in a small village.",
  "The information is on the website.",
  "It depends on the weather.",
  "We went to school together.",
  "What he said made her think.",
  "My mother told me that she works too much.",
  "I like it very much.",
  'She said, "I go home yesterday."',
  "They went home and he made dinner.",
  "I have lived here for two years.",
  "Last year's party was better.",
  "I was in hospital last week.",
  "I work at night and sleep in the morning.",
  "When I was young, I wanted to be a doctor.",
  "I'd like to go to the cinema tomorrow.",
  "There is a lot of traffic in the morning.",
  "The people is a word that I don't understand, but I like your country and its long history very much.",
  "My sister like chocolat.",
  "I studied medicine and work in a hospital.",
  "I have two years.",
  "I love work.",
  "We enjoy travel.",
  "I met her in the station.",
  "I live near to the station.",
  "My mother went to the school yesterday.",
  "He speaks very good English.",
  "Me and my brother play tennis.",
  "My favourite season is the autumn.",
  "There are less apples now.",
  "She plays good football.",
  "I have new car keys.",
  "I saw TV crews in my street.",
  "I went home with a taxi driver.",
  "I work in hospital kitchens.",
  "I have never seen him.",
  "I have worked here since last year.",
  "He has finished the book I gave him last week.",
  "I was late because the traffic was bad.",
  "What you do is your problem.",
  "Why not play chess?",
  "I was tired, not happy.",
  "She gave my sister and me a book.",
  "I know him for his music.",
  "He has hungry children.",
  "She made my homework easier.",
])("nothing is taught about: %s", (said) => {
  expect(mistakesIn(said)).toEqual([]);
});

test("a sentence said twice is mended twice", () => {
  expect(corrected("I like cat. I like cat")).toBe("I like cats. I like cats");
});

test("every answer of a take is taught as it is written there, and the coach makes no mistakes", () => {
  for (const { take, mistake } of threads.flatMap(({ questions }) => questions)) {
    expect(mistakesIn(take)).toEqual(mistake ? [mistake] : []);
    if (mistake) expect(mistakesIn(mistake.better)).toEqual([]);
  }
  for (const [english] of phrases) expect(mistakesIn(english)).toEqual([]);
});
