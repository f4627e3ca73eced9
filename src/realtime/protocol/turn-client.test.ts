import { expect, test } from "vitest";
import { freeChat, NO_RECOGNITION, settled } from "./played-connection.fixture";

test("a take is recognised in silence, answered aloud and saved once", async () => {
  const chat = freeChat();
  chat.take();
  expect(chat.request()).toMatchObject({ output_modalities: ["text"], metadata: { free_chat_phase: "metadata" } });
  chat.call("set_reading_extensions", {
    recognition: NO_RECOGNITION,
    latestLearnerText: " I go. ",
    flow: "continuing",
  });
  await settled();
  expect(chat.outputs()).toMatchObject([{ ok: true }]);
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"], metadata: { free_chat_phase: "answer" } });
  chat.speak("You went.");
  expect(chat.saved).toMatchObject([{ user: "I go.", assistant: "You went." }]);
  expect(chat.reports).toEqual(["thinking", "speaking", "ready"]);
});
