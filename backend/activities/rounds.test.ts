import { expect, test } from "vitest";
import { type ActivityMode, newRound, resultLine } from "./rounds";

const modes: ActivityMode[] = ["number_listening", "news_listening", "sentence_listening", "shadowing", "dictation"];

test.each(modes)("whoever leaves %s early isn't told of a result", (mode) => {
  const left = newRound(mode, [1]);
  expect(resultLine(left)).toBe(resultLine({ ...left, status: "stopped" }));
  expect(resultLine(left)).not.toBe(resultLine({ ...left, status: "completed" }));
});
