/*
 * Feeds hand-made realtime events to a ReadingProgress and reads the result back from the note
 * meant for the model. A sentence counts once its reply has both a complete transcript and an
 * ended sound, in whichever order they come. Each test starts with a fresh instance and must set a
 * source first, since events are ignored without one.
 */
import { beforeEach, expect, test } from "vitest";
import type { RealtimeEvent } from "../../realtime/protocol/realtime-event";
import { ReadingProgress } from "./reading-progress";

let reading: ReadingProgress;
beforeEach(() => {
  reading = new ReadingProgress();
});

const type = (name: string) => reading.handle({ type: name });
const say = (id: string, transcript: string) =>
  reading.handle({ type: "response.output_audio_transcript.done", item_id: id, transcript });
const hear = (id: string, transcript: string) => {
  type("response.created");
  say(id, transcript);
  type("output_audio_buffer.stopped");
};
/**
 * The note's second line is the JSON; line breaks inside its strings are escaped, so splitting is
 * harmless.
 */
const place = () => JSON.parse((reading.contextEvent() as RealtimeEvent).item!.content![0]!.text!.split("\n")[1]!);

test("only sentences that were heard whole and in order count", () => {
  expect(reading.contextEvent()).toBeUndefined();
  reading.setSource("Ann’s cat slept. It woke up!\nWhere did it go?");
  expect(place()).toEqual({
    completedSentences: 0,
    heardExcerpt: "",
    nextExcerpt: "Ann’s cat slept. It woke up!",
    finished: false,
  });
  // Case and the shape of the apostrophe don't matter. The third sentence is said too, but the
  // second is missing, so counting stops at 1.
  hear("a1", "Listen: ann's CAT slept... Where did it go?");
  expect(place()).toMatchObject({ completedSentences: 1, heardExcerpt: "Ann’s cat slept." });
  hear("a2", "It woke up. And now: where did it go?");
  expect(place()).toMatchObject({ completedSentences: 3, nextExcerpt: "", finished: true });
  // The place before a2 was 1, so cutting it off takes the count from 3 back to 1.
  reading.handle({ type: "conversation.item.truncated", item_id: "a2" });
  expect(place()).toMatchObject({ completedSentences: 1 });
});

test("a reply counts once its sound has ended, and not at all when it is cut off", () => {
  reading.setSource("One. Two. Three.");
  type("response.created");
  say("a1", "One.");
  expect(place().completedSentences).toBe(0);
  type("output_audio_buffer.stopped");
  expect(place().completedSentences).toBe(1);
  // Here the sound ends before the transcript arrives, so the transcript itself triggers the
  // count.
  type("response.created");
  type("output_audio_buffer.stopped");
  say("a2", "Two.");
  expect(place().completedSentences).toBe(2);
  for (const cut of [() => type("output_audio_buffer.cleared"), () => reading.interrupt()]) {
    type("response.created");
    say("a3", "Three.");
    cut();
    // A stop after a cut counts nothing: suppression lasts until the next response.created.
    type("output_audio_buffer.stopped");
    expect(place().completedSentences).toBe(2);
  }
});

test("a quotation mark that stands alone holds nothing up", () => {
  // The closing mark becomes a run of its own without letter or digit and is dropped, which leaves
  // two sentences.
  reading.setSource("She said: “Come in.”\nHe did.");
  hear("a1", "She said: Come in. He did.");
  expect(place().finished).toBe(true);
});
