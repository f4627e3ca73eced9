import { expect, test } from "vitest";
import { digestOfExamples } from "../../backend/eyes/examples";
import { readLearnt } from "../../backend/eyes/learnt";

test("what eyes have learnt from the examples is up to date: else, run `npm run eyes:learn`", () => {
  expect(readLearnt().digest).toBe(digestOfExamples());
});
