/*
 * Checks which messages count towards the praise, and that a single English word earns none.
 */
import { expect, test } from "vitest";
import { talkInWords } from "./talk-in-words";

// The first row gives 4 + 2 words, because the apostrophe keeps "It's" in one piece.
test.each([
  [["I lost my bag.", "It's blue!"], "You said 6 words in English."],
  [["I lost my bag.", "Eu gosto muito da minha mala", "我的包是蓝色的"], "You said 4 words in English."],
  [["Não entendo essa pergunta", "Yes."], undefined],
])("the praise for %j counts English words alone", (said, praise) => {
  const messages = said.map((content, place) => ({ id: String(place), role: "user" as const, content, createdAt: "" }));
  expect(talkInWords(messages)).toBe(praise);
});
