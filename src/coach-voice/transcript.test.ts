/*
 * Feeds hand-made realtime events into a fresh Transcript and checks the messages, the status and
 * the save signal that come out. Small builders make the events, play applies them in argument
 * order and returns what apply answered, and shown reads the messages without createdAt, which
 * differs from run to run. No connection or sound takes part.
 */
import { beforeEach, expect, test } from "vitest";
import type { RealtimeEvent } from "../realtime/protocol/realtime-event";
import { NOT_CAUGHT, realtimeItemId, Transcript } from "./transcript";

let talk: Transcript;
beforeEach(() => {
  talk = new Transcript();
});

const message = (id: string, role: string, ...content: object[]) => ({ type: "message", id, role, content });
const heard = (id: string, transcript: string): RealtimeEvent => ({
  type: "conversation.item.input_audio_transcription.completed",
  item_id: id,
  transcript,
});
const said = (id: string, transcript: string): RealtimeEvent => ({
  type: "response.output_audio_transcript.done",
  item_id: id,
  transcript,
});
const partOf = (response: string, id: string): RealtimeEvent => ({
  type: "response.output_item.added",
  response_id: response,
  item: message(id, "assistant"),
});
const play = (...events: RealtimeEvent[]) => events.map((event) => talk.apply(event));
const shown = () => talk.messages.map(({ createdAt, ...rest }) => rest);

test("a learner's take shows at once and gets its words, whatever order they come in", () => {
  play({ type: "input_audio_buffer.committed", item_id: "u1" });
  expect(shown()).toEqual([{ id: "u1", role: "user", content: "", delivery: "transcribing", spoken: true }]);
  // The transcription trims its words, settles u1 and removes the delivery mark, so the text
  // "late" of the third event finds a settled id and is ignored.
  play(
    { type: "conversation.item.added", item: message("u1", "user", { type: "input_audio" }) },
    heard("u1", "  I went home. "),
    { type: "conversation.item.created", item: message("u1", "user", { type: "input_text", text: "late" }) },
  );
  expect(shown()).toEqual([{ id: "u1", role: "user", content: "I went home.", spoken: true }]);
  // Blank words are refused and change nothing. Real ones replace even settled words, because
  // being settled holds off item texts and not another final wording.
  expect([talk.finalizeModelTranscript("u1", " "), talk.finalizeModelTranscript("u1", "I go home.")]).toEqual([
    false,
    true,
  ]);
  play(heard("u1", "I went home."));
  expect(talk.find("u1")?.content).toBe("I went home.");
});

test.for(["", "  ", NOT_CAUGHT])(
  "a take that was not understood (%j) leaves nothing, and nothing brings it back",
  (words) => {
    // Discarding also settles the id, which is why the item that is added afterwards can't create
    // the message anew.
    play({ type: "input_audio_buffer.committed", item_id: "u1" }, heard("u1", words));
    play({ type: "conversation.item.added", item: message("u1", "user", { type: "input_audio" }) });
    expect(talk.messages).toEqual([]);
  },
);

test("a reply in several items is one message, also when a later item came first", () => {
  play(partOf("r1", "a1"), said("a1", "alpha"));
  // Nothing has tied a2 to r1 yet, so it stands as a message of its own for now.
  play({ type: "response.output_audio_transcript.delta", item_id: "a2", delta: "be" });
  expect(talk.messages).toHaveLength(2);
  // Joining moves "be" into a1 as a part, "beta" then replaces that part, and the blank a3 is
  // skipped: "alpha" and "beta" give "alpha beta".
  play(partOf("r1", "a2"), partOf("r1", "a3"), said("a2", "beta"), said("a3", " "));
  expect(shown()).toEqual([{ id: "a1", role: "assistant", content: "alpha beta", spoken: true }]);
  play({ type: "conversation.item.truncated", item_id: "a2" });
  expect(talk.find("a1")?.interrupted).toBe(true);
});

test("the status follows the sound, and a learner who speaks interrupts it", () => {
  const states = ["response.created", "output_audio_buffer.started"].map((type) => {
    play({ type });
    return talk.status;
  });
  play({ type: "response.output_audio_transcript.delta", item_id: "a1", delta: "So " });
  expect([states, talk.playingId]).toEqual([["thinking", "speaking"], "a1"]);
  // The order counts: the interruption marks the message that playingId names, and the cleared
  // buffer then forgets that id.
  play({ type: "input_audio_buffer.speech_started" }, { type: "output_audio_buffer.cleared" });
  expect([talk.status, talk.playingId, talk.find("a1")?.interrupted]).toEqual(["listening", undefined, true]);
});

test("what settles words is worth saving", () => {
  const worth = play(
    { type: "response.created" },
    { type: "input_audio_buffer.committed", item_id: "u1" },
    heard("u1", "Yes."),
    said("a1", "Good."),
    { type: "conversation.item.truncated", item_id: "a1" },
    { type: "response.done" },
  );
  expect(worth).toEqual([false, false, true, true, true, true]);
});

test("an id of our own fits the speech model", () => {
  // The UUID has 32 digits without its hyphens; 27 of them stay, which makes 32 characters with
  // "item_".
  const id = realtimeItemId("0f8fad5b-d9cb-469f-a165-70867728950e");
  expect(id).toMatch(/^item_[0-9a-f]{27}$/);
});
