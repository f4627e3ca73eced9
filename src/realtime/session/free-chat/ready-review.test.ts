/*
 * Checks when the coach may speak unasked. The fake backend answers two seconds after it is asked,
 * which leaves time for the learner to speak or start a replay in between. The tests then count
 * the requests and look at the turns to see whether the answer was taken up or dropped.
 */
import { expect, test } from "vitest";
import { backend, network, requests } from "../../../../backend/test-device";
import { publishReplay, stopReplay } from "../../../audio/replay-store";
import { pause } from "../../../common/pause";
import type { JsonRecord } from "../../../common/read-json";
import { FREE_CHAT_CARD_REVIEW_REQUEST } from "../../../learning/review/review-records";
import { line } from "../played-line.fixture";
import { freeChatVoice, pass } from "../played-voice.fixture";

const asked = () => requests.filter(({ url }) => url.endsWith("chat2/review-ready")).length;

/** A quiet conversation whose backend has this ready, two seconds after it is asked. */
async function quietChat(ready: JsonRecord) {
  const chat = await freeChatVoice();
  network.answer = async (request) => {
    if (!request.url.endsWith("chat2/review-ready")) return backend.fetch(request);
    await new Promise((resolve) => setTimeout(resolve, 2000));
    return Response.json({ account: chat.accountId, ...ready });
  };
  void chat.connect();
  await chat.reach("ready");
  return chat;
}

test("a review that is ready begins in a quiet moment, an invitation is said aloud", async () => {
  const invited = await quietChat({ id: "invitation", text: "Shall we practise?" });
  void invited.checkReadyReview();
  // The second check joins the first one still under way, so the backend is asked once.
  void invited.checkReadyReview();
  await invited.reach("speaking");
  await invited.reach("ready");
  expect(asked()).toBe(1);
  // An invitation is said aloud without becoming a turn.
  expect(invited.state().turns).toEqual([]);
  await invited.hold(1);
  await pass(1);
  // Though it made no turn, the invitation must appear among the assistant's words in a later
  // request, or the learner's reply would lack its context.
  const heard = line.sent.find(({ response }) => response?.metadata?.free_chat_phase === "metadata");
  expect(heard?.response?.instructions).toContain('{"assistant":"Shall we practise?"}]');
  await invited.reach("ready");
  await invited.disconnect();

  const started = await quietChat({ start: true, card: true });
  void started.checkReadyReview();
  await started.reach("speaking");
  // A review that starts at once does make a turn, with the card's request standing as the user's
  // words.
  expect(started.state().turns).toMatchObject([{ user: FREE_CHAT_CARD_REVIEW_REQUEST, inputType: "extension" }]);
  await started.disconnect();
});

test("whoever says something first is heard first", async () => {
  const chat = await quietChat({ start: true });
  void chat.checkReadyReview();
  // Taken while it is still quiet; once the learner has spoken, it must no longer send.
  const action = chat.prepareTextAction();
  // At 1.7 of two seconds the answer is still on its way, so it arrives when the learner has
  // already begun.
  await pass(1.7);
  // The phone takes a while to open the microphone.
  line.step = () => pause(250);
  await chat.hold(1);
  line.step = async () => {};
  void chat.checkReadyReview();
  expect(asked()).toBe(1);
  await chat.reach("ready");
  expect(action?.send("Skip this")).toBe(false);
  // The one turn is the learner's own: neither the review nor the typed text added another.
  expect(chat.state().turns).toHaveLength(1);
  await chat.disconnect();
});

test("nobody speaks over what is heard again", async () => {
  const chat = await quietChat({ id: "invitation", text: "Shall we practise?" });
  const replay = () => publishReplay({ status: "playing", id: "reply" });
  replay();
  // A replay that is already playing stops the check before it asks.
  await chat.checkReadyReview();
  expect(asked()).toBe(0);

  stopReplay();
  void chat.checkReadyReview();
  await pass(1);
  // This replay begins between question and answer, so the request has been counted but its answer
  // must be left unused.
  replay();
  await pass(5);
  expect([asked(), chat.state().status]).toEqual([1, "ready"]);
  stopReplay();
  await chat.disconnect();
});
