import { expect, test } from "vitest";
import { refusal, StandardTextClient } from "../../src/activities/text-client";
import { ApiError } from "../../src/api/api-error";
import { randomUuid } from "../../src/platform/ids";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { earsFor } from "../hearing/named-words.fixture";
import { ModelFailure } from "../mind/model-failure";
import { scriptedMind } from "../mind/scripted-mind";
import { recording as audio } from "../text-voice/recorded-learner.fixture";

/** A learner who has opened the card on which sentences are repeated. */
async function repeatingLearner() {
  const ears = earsFor("I like green tea.");
  const backend = createBackend({ mind: { ...scriptedMind, ears } });
  const { ask, request, say, state, email } = await chattingLearner(backend);
  await say("Can we do something short?");
  const { sessionId } = state;
  const cardId = "activity:shadowing";
  const { selectionId } = await ask("chat2/action", { sessionId, action: "select", cardId });
  const phone = { online: true };
  const client = new StandardTextClient({
    parentSessionId: sessionId,
    selectionId: String(selectionId),
    kind: "shadowing",
    account: email,
    id: randomUuid,
    current: () => true,
    request: (body) => ask("chat2/activity-text", { ...body, expectedAccount: email }),
    async requestAudio(body) {
      if (!phone.online) throw new Error("Can't connect.");
      const response = await request("chat2/activity-audio", { ...body, expectedAccount: email });
      const answer = await response.json();
      return response.ok ? answer : refusal(new ApiError(answer.error, response.status, answer.code));
    },
    returnToParent: async () => {},
    publish: () => {},
  });
  await client.send("start");
  const upload = (sound = audio) => client.upload({ audio: sound, durationMs: 1000, mimeType: "audio/mp4" });
  return { client, phone, ears, upload };
}

test("a recording that never arrived can be made again after a look at what is saved", async () => {
  const { client, phone, upload } = await repeatingLearner();
  phone.online = false;
  await upload();
  expect(client.state).toMatchObject({ audioUnknown: true, error: "Can't connect." });
  phone.online = true;
  await client.checkSavedProgress();
  expect(client.state).toMatchObject({ audioUnknown: false, error: "" });
  await upload();
  expect(client.snapshot).toMatchObject({ index: 1 });
});

test("a recording in which nobody is heard doesn't count, and can be made again at once", async () => {
  const { client, ears, upload } = await repeatingLearner();
  const { hear } = ears;
  ears.words = [""];
  await upload();
  expect(client.state).toMatchObject({ audioUnknown: false, error: expect.stringContaining("didn't catch any words") });
  ears.hear = () => Promise.reject(new ModelFailure("Nobody hears you here."));
  await upload();
  expect(client.state).toMatchObject({ audioUnknown: false, error: "Nobody hears you here." });
  ears.hear = hear;
  await upload(btoa("Not a sound."));
  expect(client.state).toMatchObject({ audioUnknown: false, error: expect.stringContaining("can't be read") });
  expect(client.snapshot).toMatchObject({ index: 0 });
  ears.words = ["I like green tea."];
  await upload();
  expect(client.snapshot).toMatchObject({ index: 1 });
});
