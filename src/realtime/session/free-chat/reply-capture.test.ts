/*
 * Feeds lists of realtime events to the capture and compares the ids it saves. The fake recorder
 * counts how many are running, so a case fails not only when a wrong reply is kept but also when a
 * recorder is left on.
 */
import { expect, test } from "vitest";
import { pause } from "../../../common/pause";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import { FreeChatAudioCapture } from "./reply-capture";

const reply = (id: string, turn?: string) =>
  ({
    type: "response.created",
    // The model says null where a request had none.
    response: { id, metadata: turn ? { free_chat_phase: "answer", free_chat_turn: turn } : null },
  }) as RealtimeEvent;
/**
 * Without a response id the capture has to fall back on the last reply, as it does for the second
 * of the two replies.
 */
const sound = (type: string, response_id?: string): RealtimeEvent => ({
  type: `output_audio_buffer.${type}`,
  response_id,
});
const done = (id: string, status: string): RealtimeEvent => ({ type: "response.done", response: { id, status } });

test.each<[string, RealtimeEvent[], string[]]>([
  [
    "two replies",
    [
      reply("r1", "t1"),
      sound("started", "r1"),
      done("r1", "completed"),
      sound("stopped", "r1"),
      reply("r2", "t2"),
    ].concat([sound("started"), sound("stopped")]),
    ["fc_s__a_t1", "fc_s__a_t2"],
  ],
  ["a greeting", [reply("r1"), sound("started", "r1"), sound("stopped", "r1")], []],
  [
    "a cancelled reply",
    [
      reply("r1", "t1"),
      sound("started", "r1"),
      done("r1", "cancelled"),
      sound("started", "r1"),
      sound("stopped", "r1"),
    ],
    [],
  ],
  ["a silenced reply", [reply("r1", "t1"), sound("started", "r1"), sound("cleared"), sound("stopped", "r1")], []],
])("the replies to turns are kept whole: %s", async (_case, events, kept) => {
  const saved: string[] = [];
  // Starts add one and stops take one away, so it must be back at zero after each case, discarded
  // replies included.
  const recorders = { running: 0 };
  const capture = new FreeChatAudioCapture({
    sessionId: "s",
    current: () => true,
    recorder: () => ({
      start: () => void recorders.running++,
      stop: async () => {
        recorders.running--;
        return new Uint8Array(2);
      },
    }),
    save: async (id) => saved.push(id),
  });
  for (const event of events) capture.handle(event);
  // Keeping a reply goes on after handle returns; this lets the stop and the save finish first.
  await pause(0);
  expect(saved).toEqual(kept);
  expect(recorders.running).toBe(0);
});
