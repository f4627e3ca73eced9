import { expect, test } from "vitest";
import { StandardTextClient } from "../../src/activities/text-client";
import { randomUuid } from "../../src/platform/ids";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";

test("a recording that never arrived can be made again after a look at what is saved", async () => {
  const { ask, say, state, email } = await chattingLearner(createBackend());
  await say("Can we do something short?");
  const { sessionId } = state;
  const cardId = "activity:shadowing";
  const { selectionId } = await ask("chat2/action", { sessionId, action: "select", cardId });
  let online = true;
  const client = new StandardTextClient({
    parentSessionId: sessionId,
    selectionId: String(selectionId),
    kind: "shadowing",
    account: email,
    id: randomUuid,
    current: () => true,
    request: (body) => ask("chat2/activity-text", { ...body, expectedAccount: email }),
    async requestAudio(body) {
      if (!online) throw new Error("Can't connect.");
      return ask("chat2/activity-audio", { ...body, expectedAccount: email });
    },
    returnToParent: async () => {},
    publish: () => {},
  });
  const recording = { audio: "a".repeat(200), durationMs: 1000, mimeType: "audio/mp4" };
  await client.send("start");
  online = false;
  await client.upload(recording);
  expect(client.state).toMatchObject({ audioUnknown: true, error: "Can't connect." });
  online = true;
  await client.checkSavedProgress();
  expect(client.state).toMatchObject({ audioUnknown: false, error: "" });
  await client.upload(recording);
  expect(client.snapshot).toMatchObject({ index: 1 });
});
