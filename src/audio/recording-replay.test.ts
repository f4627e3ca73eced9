import { afterEach, expect, test, vi } from "vitest";
import { phone } from "./phone.fixture";
import { replayFreeChatAudio } from "./recording-replay";

vi.mock("../platform/audio-player", () => import("./phone.fixture"));
vi.mock("../platform/audio-session", () => import("./phone.fixture"));
vi.mock("./local-voice-files", () => ({
  waitForLocalAudio: async (id: string) => (id === "reply" ? { uri: "file:///reply.wav", owner: "ann" } : undefined),
}));

vi.spyOn(console, "info").mockReturnValue();
afterEach(phone.reset);

test("the coach's own recording is heard again, by its owner and only while it is wanted", async () => {
  const reply = { id: "reply", owner: "ann" };
  expect(await replayFreeChatAudio(reply, () => false)).toBe(false);
  for (const other of [
    { ...reply, owner: "ben" },
    { ...reply, id: "lost" },
  ]) {
    await expect(replayFreeChatAudio(other, () => true)).rejects.toThrow("Original recording is unavailable.");
  }
  expect(phone.heard).toEqual([]);
  expect(await replayFreeChatAudio(reply, () => true)).toBe(true);
  expect(phone.heard).toEqual(["file:///reply.wav"]);
});
