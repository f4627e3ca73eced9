/*
 * A real backend gets scripted eyes that know a single mistake, to check that a question about a
 * sentence is answered with what they saw in it.
 */
import { expect, test } from "vitest";
import { createBackend } from "../backend";
import type { Eyes } from "../eyes/eyes";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";

const eyes: Eyes = {
  areAwake: true,
  async see(text) {
    const from = text.indexOf("have fixed");
    if (from < 0) return { edits: [], right: [] };
    // The edit alone isn't enough: `practisable` drops it unless a range in `right` encloses it,
    // so the whole text is given as right below.
    const edit = { from, to: from + "have fixed".length, better: "fixed", lessons: ["past_simple" as const] };
    return { edits: [edit], right: [{ from: 0, to: text.length }] };
  },
};

test("eyes look at a sentence of which somebody asks whether it is right, before the coach answers", async () => {
  const learner = await chattingLearner(createBackend({ eyes }));
  const better = /^English says it like this: "Yesterday I fixed the login bug\."/;
  expect(await learner.say("Is it right to say “Yesterday I have fixed the login bug” in a meeting?")).toMatch(better);
  expect(await learner.say("Yesterday I have fixed the login bug. Is it correct?")).toMatch(better);
  expect(await learner.say("Did I say it right, “the sun didn't go under”?")).toMatch(/^I can't say for certain/);
});
