/*
 * Checks speechChunks on two tables: one gives the exact pieces of short texts, the other only the
 * lengths of long ones, where the growing windows decide the cut.
 */
import { expect, test } from "vitest";
import { speechChunks } from "./speech-chunks";

/**
 * 21 characters, so a window of 300 holds 14 sentences (294), 600 holds 28 (588) and 1100 holds 52
 * (1092).
 */
const sentence = "I like my new home. ".padEnd(21);

// "First." ends in the letters of "St." and still ends a sentence; "I." looks like an initial, so
// that text stays whole.
test.each([
  ["Hello. World.", ["Hello. ", "World."]],
  ["Dr. Smith arrived. He sat down.", ["Dr. Smith arrived. ", "He sat down."]],
  ["First. Then second.", ["First. ", "Then second."]],
  ["He is as tall as I. Then he grew.", ["He is as tall as I. Then he grew."]],
  ["It costs 3.5 euros. Really!", ["It costs 3.5 euros. ", "Really!"]],
  ["你好。今天怎么样？", ["你好。", "今天怎么样？"]],
  ['She said "Stop!" and left. Good.', ['She said "Stop!" ', "and left. Good."]],
  ["See you at 5 p.m. tomorrow", ["See you at 5 p.m. tomorrow"]],
  ["", []],
])("%s", (text, chunks) => {
  expect(speechChunks(text)).toEqual(chunks);
});

test.each([
  ["letters without a pause", "a".repeat(200), [150, 50]],
  ["words without a sentence", "word ".repeat(60), [150, 150]],
  ["a pair that the window would split", `${"a".repeat(149)}😀b`, [149, 3]],
  ["many sentences", sentence.repeat(20), [21, 294, 105]],
  ["a very long text", sentence.repeat(200), [21, 294, 588, 1092, 1092, 1092, 21]],
])("%s: pieces grow, and nothing is lost", (_name, text, lengths) => {
  const chunks = speechChunks(text);
  expect(chunks.map(({ length }) => length)).toEqual(lengths);
  expect(chunks.join("")).toBe(text);
});
