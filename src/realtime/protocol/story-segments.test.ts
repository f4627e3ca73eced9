/*
 * Checks where a list of timed words is cut: by word count, by sentence end and by seconds. The
 * helpers lay words end to end from second 0, so a case needs just a length, a few marked places
 * and perhaps a pace.
 */
import { expect, test } from "vitest";
import { storySegments } from "./story-segments";

const words = (texts: string[], seconds = 0.4) =>
  texts.map((text, place) => ({ text, start: place * seconds, end: (place + 1) * seconds }));
/**
 * Marks are keyed from 1, so `20: "then?"` is the twentieth word.
 */
const filled = (length: number, marks: Record<number, string> = {}, seconds?: number) =>
  words(
    Array.from({ length }, (_, place) => marks[place + 1] ?? "word"),
    seconds,
  );
const lengths = (list: ReturnType<typeof words>) => storySegments(list).map(({ text }) => text.split(" ").length);

// In the first case the end at word 19 comes too early, word 20 cuts, word 41 is the 21st of its
// segment and cuts again, and nine words remain.
test.each([
  ["the first sentence end from 20 words on", filled(50, { 19: "end.", 20: "then?", 41: "Done." }), [20, 21, 9]],
  ["quotes and brackets after the end", filled(42, { 20: "end.”", 40: "end.)" }), [20, 20, 2]],
  ["no end inside a word, nor after a title", filled(30, { 20: "v1.2", 21: "dr.", 22: "end." }), [22, 8]],
  ["at most 45 words", filled(46), [45, 1]],
  ["at most 25 seconds", filled(4, {}, 12.5), [2, 2]],
  ["one long word", filled(2, {}, 25), [1, 1]],
  ["no words", [], []],
])("%s", (_name, list, expected) => {
  expect(lengths(list)).toEqual(expected);
});

test("marks stand at their words, and a segment has the times of its words", () => {
  const [segment] = storySegments(words(["Hello", ",", "world", "!"], 1));
  expect(segment).toEqual({ index: 0, text: "Hello, world!", start: 0, end: 4 });
});

// An end equal to the start is accepted; an end before it, or one that is not a number, throws.
test("a word without sound stops the cut", () => {
  expect(storySegments([{ text: "a", start: 1, end: 1 }])).toHaveLength(1);
  for (const end of [0, Number.NaN])
    expect(() => storySegments([{ text: "a", start: 1, end }])).toThrow("Story audio alignment is unavailable");
});
