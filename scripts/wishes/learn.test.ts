import { expect, test } from "vitest";
import { digestOfExamples } from "../../backend/wishes/examples";
import { heard } from "../../backend/wishes/heard";
import { readLearnt } from "../../backend/wishes/learnt";
import { type AnyWish, inClause } from "../../backend/wishes/wishes";
import { expectedAnswers } from "./ordinary-talk";

test("what has been learnt is up to date: else, run `npm run wishes:learn`", () => {
  expect(readLearnt().digest).toBe(digestOfExamples());
});

test("each kind of example is a wish for which a room can listen", () => {
  const kinds = readLearnt().kinds.filter((kind) => kind !== "talk");
  expect(kinds.filter((kind) => !Object.hasOwn(inClause, kind))).toEqual([]);
});

test("the answers that the coach expects want nothing: else, run `npm run wishes:learn`", () => {
  const kinds = readLearnt().kinds.filter((kind) => kind !== "talk") as AnyWish[];
  expect(expectedAnswers().filter((said) => heard(said, kinds))).toEqual([]);
});
