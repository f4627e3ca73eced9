/*
 * Checks with fake ports that `replayFreeChatAudio` plays only a restored recording, and only
 * while the learner wants it.
 */
import { expect, test } from "vitest";
import { replayFreeChatAudio } from "./recording-replay";

test("the coach's own recording is heard again, and only while it is wanted", async () => {
  const heard: unknown[] = [];
  let wanted = true;
  const reply = { accountId: "ann", sessionId: "s", turnId: "t", text: "Hello.", current: () => wanted };
  // `recorded` is merged into the restored message; without an `audioUri` in it the replay has to
  // fail.
  const replay = (recorded: object, wait = async () => {}) =>
    replayFreeChatAudio(reply, {
      wait,
      restore: async (owner, messages) =>
        owner === "ann" ? messages.map((message) => ({ ...message, ...recorded })) : [],
      play: async ({ id, content, audioUri }) => heard.push([id, content, audioUri]),
    });
  await expect(replay({})).rejects.toThrow("Original recording is unavailable.");
  expect(await replay({ audioUri: "file:///reply.wav" })).toBe(true);
  // The wish ends during the wait, so the check after it returns false before anything is restored
  // or played.
  const leave = async () => {
    wanted = false;
  };
  expect(await replay({ audioUri: "file:///reply.wav" }, leave)).toBe(false);
  expect(heard).toEqual([["fc_s__a_t", "Hello.", "file:///reply.wav"]]);
});
