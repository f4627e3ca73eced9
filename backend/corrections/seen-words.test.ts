/*
 * Both tests talk to a backend with mocked eyes and count their looks, once with eyes that don't
 * answer and once with eyes that begin to fail.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type Backend, createBackend } from "../backend";
import type { Eyes } from "../eyes/eyes";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";

let backend: Backend;
afterEach(() => backend.close());

async function learnerBefore(eyes: Eyes) {
  const log = vi.fn();
  backend = createBackend({ eyes, log });
  const learner = await recordedLearner(backend);
  await learner.ask("preferences", { correctionMode: "immediate_and_review" });
  return { ...learner, complaints: () => log.mock.calls.flat().filter((line) => /look for mistakes/.test(line)) };
}

const wrong = "My uncle don't like jazz.";

test("nobody in a talk waits for eyes that have yet to wake", async () => {
  let asked = 0;
  // This promise stays pending, so a correction can come only from the rules. `asked` starts anew
  // with each look.
  const see = vi.fn<Eyes["see"]>(() => {
    asked = performance.now();
    return new Promise(() => {});
  });
  const { chat, open, type } = await learnerBefore({ areAwake: false, see });
  const sinceAsked = () => performance.now() - asked;
  expect(await chat.say(wrong)).toMatch(/^You could say: "My uncle doesn't like jazz\."/);
  expect(sinceAsked()).toBeLessThan(2500);
  await open({ topicId: "lost-luggage" });
  expect((await type("My aunt don't like jazz.")).userMessage?.correction).toBeDefined();
  expect(sinceAsked()).toBeLessThan(2500);
  expect(see).toHaveBeenCalledTimes(2);
});

test("eyes see each message once, and rest after they have failed", async () => {
  // Three messages hold two different texts, hence two looks. The rest after a failure belongs to
  // this eyes object and can't reach the other test.
  const see = vi.fn<Eyes["see"]>(async () => ({ edits: [], right: [] }));
  const { chat, complaints } = await learnerBefore({ areAwake: true, see });
  for (const words of ["I ate soup.", wrong, "I ate soup."]) await chat.say(words);
  await vi.waitFor(() => expect(see).toHaveBeenCalledTimes(2));
  see.mockRejectedValue(new Error("The process ended"));
  for (const words of ["I like tea.", "I like trains."]) await chat.say(words);
  expect(see).toHaveBeenCalledTimes(3);
  expect(complaints()).toHaveLength(1);
});
