import { afterAll, expect, test, vi } from "vitest";
import { createBackend } from "../../backend";
import { chattingLearner } from "../chatting-learner.fixture";

vi.mock("../../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const backend = createBackend({ log: () => {} });
backend.clock.advanceToNoon();
afterAll(() => backend.close());

/** What the coach may bring up by itself, in its own words. */
const leads = /Shall we practi[cs]e/;

test("whoever always says no is asked twice in a chat, whatever it is about, and never twice within five exchanges", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister have a car.");
  const asked: number[] = [];
  for (let turn = 2; turn <= 28; turn++) {
    const wasAsked = asked.at(-1) === turn - 1;
    const question = turn % 3 === 0 ? "Who wrote Hamlet?" : "I like trains.";
    if (leads.test((await learner.say(wasAsked ? "No, thanks." : question)) ?? "")) asked.push(turn);
  }
  expect(asked).toHaveLength(2);
  expect(asked[1]! - asked[0]!).toBeGreaterThan(5);
});
