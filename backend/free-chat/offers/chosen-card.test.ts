import { expect, test } from "vitest";
import { withoutMarks } from "../../../scripts/wishes/learner";
import { allPieces } from "../../library/all-pieces";
import { allTopics } from "../../topics/all-topics";
import { cardWords } from "./card-words";
import { chosenAmong } from "./chosen-card";

const cards = [
  { id: "topic:hotel-room", title: "A hotel room for two nights", practiceMode: "role_play" },
  { id: "library:blue-umbrella", title: "The blue umbrella" },
  { id: "library:stone-money", title: "The coin at the bottom of the sea" },
];

const chosen = (words: string, asked = false) => chosenAmong(cards, words, { asked }).map(({ id }) => id.split(":")[1]);

test.each([
  [
    "hotel-room",
    "The one with sleeping|First one. When somebody tells me numbers I am lost|The hotel, because I travel in June",
  ],
  [
    "blue-umbrella",
    "The umbrella one sounds funny, I choose it.|The one in the middle|2 pls|the rainy one please|第二个",
  ],
  [
    "stone-money",
    "Fine, the coin at the bottom of the sea.|The island!|Not the first, the last|Something with money, please",
  ],
  [
    "",
    "My umbrella broke yesterday|Is it long?|What is the hotel about?|My first job was in a hotel|I have two umbrellas",
  ],
])("among three cards, learners choose “%s”", (card, texts) => {
  const said = texts.split("|").flatMap((text) => [text, withoutMarks(text)]);
  expect(said.map((text) => [text, ...chosen(text)])).toEqual(said.map((text) => (card ? [text, card] : [text])));
});

test("where two cards fit, both come", () => {
  expect(chosen("The umbrella or the hotel").sort()).toEqual(["blue-umbrella", "hotel-room"]);
});

test("once the coach has asked something else, only who insists on a card gets it", () => {
  const texts = ["The first one.", "The sea.", "I said the hotel!", "Can you open the umbrella?"];
  expect(texts.map((text) => chosen(text, true))).toEqual([[], [], ["hotel-room"], ["blue-umbrella"]]);
  const ownLife = [
    "I want to open a hotel one day.",
    "I want to work in a hotel.",
    "We can open the window in the room.",
  ];
  expect(ownLife.flatMap((text) => chosen(text, true))).toEqual([]);
});

test("all words for cards belong to one that there is", () => {
  const ids = [...allPieces, ...allTopics].map(({ id }) => id);
  expect(
    Object.keys(cardWords).filter((name) => !ids.includes(name) && !name.match(/listening|shadowing|dictation/)),
  ).toEqual([]);
});
