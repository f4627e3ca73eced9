import { expect, test } from "vitest";
import { plain } from "../../backend/wishes/by-example";
import { digestOfExamples, type ExampleSet, exampleSets, examplesIn } from "../../backend/wishes/examples";
import { heard } from "../../backend/wishes/heard";
import { readLearnt } from "../../backend/wishes/learnt";
import { type AnyWish, inClause } from "../../backend/wishes/wishes";
import { expectedAnswers } from "./ordinary-talk";

test.each(Object.keys(exampleSets) as ExampleSet[])(
  "what has been learnt from %s is up to date: else, run `npm run wishes:learn`",
  (set) => {
    expect(readLearnt(set).digest).toBe(digestOfExamples(set));
  },
);

test.each(Object.keys(exampleSets))("no text stands in two files of %s", (set) => {
  const kindsOf = new Map<string, Set<string>>();
  for (const { kind, text } of examplesIn(set))
    kindsOf.set(plain(text), (kindsOf.get(plain(text)) ?? new Set()).add(kind));
  expect([...kindsOf].filter(([, kinds]) => kinds.size > 1)).toEqual([]);
});

test("each kind of example is a wish for which a room can listen", () => {
  const kinds = readLearnt("examples").kinds.filter((kind) => kind !== "talk");
  expect(kinds.filter((kind) => !Object.hasOwn(inClause, kind))).toEqual([]);
});

test("the answers that the coach expects want nothing: else, run `npm run wishes:learn`", () => {
  const kinds = readLearnt("examples").kinds.filter((kind) => kind !== "talk") as AnyWish[];
  expect(expectedAnswers().filter((said) => heard(said, kinds))).toEqual([]);
});
