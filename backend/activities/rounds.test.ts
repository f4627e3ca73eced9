import { expect, test } from "vitest";
import { sentences } from "../coach/split-sentences";
import { chinesePhrases } from "../free-chat/chinese-phrases";
import { type ActivityMode, newRound, resultLine } from "./rounds";

const modes: ActivityMode[] = ["number_listening", "news_listening", "sentence_listening", "shadowing", "dictation"];

test.each(modes)("whoever leaves %s early isn't told of a result", (mode) => {
  const left = newRound(mode, [1]);
  expect(resultLine(left)).toBe(resultLine({ ...left, status: "stopped" }));
  expect(resultLine(left)).not.toBe(resultLine({ ...left, status: "completed" }));
});

test.each(modes)("what the coach says after %s has its Chinese", (mode) => {
  const round = newRound(mode, [1]);
  const rounds = [
    round,
    { ...round, status: "completed" },
    { ...round, status: "completed", matched: { correct: 9, total: 12 } },
  ] as const;
  const lines = rounds.flatMap((ended) => sentences(resultLine(ended)));
  expect(lines.filter((line) => /[a-z]/.test(chinesePhrases(line) ?? line))).toEqual([]);
});
