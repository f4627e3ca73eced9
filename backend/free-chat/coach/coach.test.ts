/*
 * Checks the scripted coach from outside: what it answers to typed words, how its memory moves
 * through the subjects, and whether its phrases have usable Chinese. The coach keeps no state of
 * its own, so each test passes the memory from one answer to the next.
 */
import { expect, test } from "vitest";
import { translated } from "../translations";
import { phrases } from "./chinese-phrases";
import { answer, type CoachMemory, freshMemory, nextLine } from "./coach";
import { sentences } from "./sentences";
import { threads } from "./threads/all-threads";

/** The answers to one line after another. */
function answers(lines: readonly string[], memory: CoachMemory = freshMemory): string[] {
  // Each answer's memory has to feed the next line; starting afresh every time, the same “ok”
  // would get the same reply.
  let now = memory;
  return lines.map((line) => {
    const { text, memory: next } = answer(now, line);
    now = next;
    return text;
  });
}

// A string must match the whole answer, as the wording is settled; a regular expression checks
// only the part that matters, since the question after it may vary.
test.each([
  ["Hello!", "Hello, it's good to read you! What was the best thing you ate today?"],
  ["I went to the park yesterday", "How was your visit to the park?"],
  ["My brother have a new car", "What else should I know about your brother?"],
  ["I want to learn to swim", "What will be the first step, if you want to learn to swim?"],
  ["I bought a new bike.", "Tell me more about your new bike."],
  ["Can we talk about films?", /^Gladly\. /],
  ["Please speak more slowly", /^Of course, I'll speak more slowly\./],
  ["I don't understand", /^Let me ask you something easier\./],
  ["我喜欢面条", 'In English, 面条 is "noodles". Can you use it in a sentence?'],
  ["Goodbye!", "Goodbye, and thank you for the talk!"],
  ["Xyzzy", /\?$/],
])("%s", (words, expected) => {
  const { text } = answer(freshMemory, words);
  if (typeof expected === "string") expect(text).toBe(expected);
  else expect(text).toMatch(expected);
});

test("whatever the learner types, the coach doesn't repeat itself at once", () => {
  const said = answers(["ok", "ok", "ok", "ok", "thanks", "ok", "I see", "ok"]);
  // The first answer is compared with nothing (place -1 is undefined), so it passes.
  for (const [place, text] of said.entries()) expect(text).not.toBe(said[place - 1]);
});

// The scripts are laid end to end in the order of the threads, so this also requires that a fresh
// memory begins with the first thread.
test("takes lead through all subjects and back to the first", () => {
  let memory = freshMemory;
  const subjects = new Set<string>();
  const lines = threads.flatMap(({ script }) => script);
  for (const { learner } of lines) {
    expect(nextLine(memory)).toBe(learner);
    subjects.add(memory.thread);
    memory = answer(memory, learner).memory;
  }
  expect(subjects.size).toBe(threads.length);
  // After the last line of the last thread the position wraps round to where it began; the count
  // of answers isn't compared, because it keeps growing.
  expect(memory).toMatchObject({ thread: freshMemory.thread, line: 0 });
});

test("each phrase is one sentence with its Chinese, so that captions can be cut there", () => {
  // Collecting the offenders instead of checking one by one makes a failure show all of them.
  const uncut = phrases.filter(
    ([english, chinese]) => sentences(english).length !== 1 || !/\p{Script=Han}/u.test(chinese),
  );
  expect(uncut).toEqual([]);
});

test.each([
  ["How was your visit to the park?", "the park 之行怎么样？"],
  ['You said: "I go." This is better: "I went."', "你说过：“I go.”这样说更好：“I went.”"],
  ["Who wrote this?", "〔中文〕Who wrote this?"],
])("%s in Chinese", (english, chinese) => expect(translated(english, "zh")).toBe(chinese));
