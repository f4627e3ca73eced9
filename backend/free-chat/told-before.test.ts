/*
 * Holds one chat with a backend and checks the replies to questions about the learner. Facts are
 * told first, asked for by subject, and one is then deleted and asked for again, so each
 * expectation rests on the turns before it.
 */
import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "./chatting-learner.fixture";

const backend = createBackend({ log: () => {} });
afterAll(() => backend.close());

test("the coach tells what the account shows on a subject, as it stands there now", async () => {
  const { ask, say } = await chattingLearner(backend);
  await say("I am a nurse in a hospital.");
  await say("I have two cats.");
  expect(await say("What did I tell you about my job?")).toMatch(
    /^Your account shows this: "Work and study: I am a nurse in a hospital"\. .*\?$/,
  );
  expect(await say("Do you know my name?")).toMatch(/^I have kept nothing about that\. .*\?$/);
  // Mentions "my work" but asks for a word, so the reply must take up that word and not list the
  // job.
  expect(await say("I am very agobiada with my work, how do you say that?")).toMatch(/"agobiada"/);
  const question = (reply = "") => reply.split(". ").at(-1);
  const asked = question(await say("Do you know my name?"));
  // Only the closing question is compared: the same gap must not bring the same question twice.
  expect(question(await say("With my sister. Do you know my name?"))).not.toBe(asked);
  expect(await say("What do you know about me?")).toMatch(/nurse.*; Pets: I have two cats"/);

  const { revision: expectedRevision } = await ask("chat2/profile");
  await ask("chat2/profile", { action: "forget", dimension: "work_study", expectedRevision });
  expect(await say("What did I tell you about my job?")).toMatch(/^I have kept nothing about that\./);
});
