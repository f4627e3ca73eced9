import { expect, test } from "vitest";
import { SentencesToSay } from "./sentences-to-say";

const long =
  "the people who live there have been waiting for a new bridge over the river for a good deal more than twenty years now";

test.each([
  [["Hi! Good to see you. ", "How are you?"]],
  [["Yesterday I met Dr. Lee. ", "He says hello."]],
  [["Shall we meet at 7 p.m. tomorrow? ", "Or at 8?"]],
  [["You can do two things: 1. Read a little. ", "2. Tell me what you think. ", "I live at number 7. ", "And you?"]],
  [["你好，很高兴今天又见到你！", "你好吗？"]],
  // A first sentence that takes long begins with a part of it, and so does one after very few words.
  [["Well, it's nice to hear from you again, ", "and I would love to know how your weekend was."]],
  [["I see, thank you. ", "In the town where I live, ", `${long}.`]],
  [[`${long}, `, "which is a very long time. ", "What do you think?"]],
  [[`${long}. `, "In my town, it was the same."]],
])("%j is said in these parts, however its text comes", (parts) => {
  const text = parts.join("");
  for (const pieces of [[text], text.split(/(?<=\s)/), [...text]]) {
    const sentences = new SentencesToSay();
    const said = pieces.flatMap((piece) => [...sentences.add(piece)]);
    expect([...said, sentences.rest()]).toEqual(parts);
  }
});
