/*
 * Plays a typed introduction and a profile proposal through a fake connection, then reads what the
 * turn keeps of the proposal. The question depends on the backend's answer, while the facts stay
 * whatever that answer is.
 */
import { expect, test, vi } from "vitest";
import type { ProfileProposal } from "../../../learning/learner-profile";
import { freeChat, plainTool, settled } from "../played-connection.fixture";
import type { FreeChatProfilePlan } from "../turn-client-types";

const question = { dimension: "city" as const, text: "Which city do you live in?" };
const facts = [{ dimension: "name" as const, value: "Lin", scope: "durable" as const, quote: "I'm Lin" }];

async function propose(prepareProfile: () => Promise<FreeChatProfilePlan>, profile: ProfileProposal) {
  const chat = freeChat(
    {
      freeChatPolicyMode: () => undefined,
      dispatchRecognition: undefined,
      profileGuidance: () => true,
      prepareProfile,
    },
    [plainTool],
  );
  chat.client.sendText("I'm Lin");
  chat.call("set_reading_extensions", { extensions: [], requested: false, unseenOnly: false, profile });
  await settled();
  // The spoken reply is requested in the rejected case too, so a failed approval doesn't hold up
  // the turn.
  expect(chat.request().output_modalities).toEqual(["audio"]);
  return chat.client.turns[0]?.profile;
}

test.each([
  ["approves it", async () => ({ question: { ...question } }), question],
  ["words it otherwise", async () => ({ question: { ...question, text: "Where do you live?" } }), null],
  ["can't be asked", () => Promise.reject(new Error("offline")), null],
])("a question about the learner is asked only when the backend %s", async (_case, prepareProfile, asked) => {
  // Approval compares the serialised questions, so the same dimension with another text counts as
  // a different question and leaves null.
  expect(await propose(prepareProfile, { question, response: null, facts })).toEqual({
    question: asked,
    response: null,
    facts,
  });
});

test("what the learner tells about themselves needs no approval", async () => {
  const prepareProfile = vi.fn();
  expect(await propose(prepareProfile, { question: null, response: null, facts })).toMatchObject({ facts });
  // Without a question the lookup ends before it reaches the port.
  expect(prepareProfile).not.toHaveBeenCalled();
});
