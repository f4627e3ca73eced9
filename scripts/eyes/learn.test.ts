import { expect, test } from "vitest";
import { readLearnt } from "../../backend/eyes/learnt";
import { digestOfExamples } from "./digest";

test("what eyes have learnt from the examples is up to date: else, run `npm run eyes:learn`", () => {
  expect(readLearnt().digest).toBe(digestOfExamples());
});
