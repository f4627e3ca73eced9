import type { ChatMessage } from "../chat/chat-message";
import { playParts, playUri } from "./file-player";
import { type Playback, playAlone } from "./playback";
import type { PlaybackKind } from "./playback-timing";
import { ReplySpeech } from "./reply-speech";

/**
 * Speaks a coach's reply: true when it was heard to its end, false when it was silenced before. What was heard is kept,
 * and spoken from the device the next time.
 */
export function playTextReply(message: ChatMessage, kind: PlaybackKind = "reply"): Promise<boolean> {
  return playAlone(message.id, kind, async (playback) => {
    const speech = new ReplySpeech(message);
    const kept = await speech.kept();
    await (kept ? playParts(playback, kept) : speak(playback, speech));
  });
}

/** The first piece is heard as it arrives, each further one is fetched while the one before it is heard. */
async function speak(playback: Playback, speech: ReplySpeech): Promise<void> {
  const { signal, show } = playback;
  const { texts } = speech;
  const fetchAhead = (index: number) =>
    index < texts.length ? speech.fetch(index, signal).catch(() => undefined) : undefined;

  let next = fetchAhead(1);
  await speech.stream(playback).catch((error) => {
    // A reply of one piece is worth keeping even when the learner cut it short.
    if (!signal.aborted || texts.length > 1) throw error;
  });
  void keepFirst(speech);
  for (let index = 1; index < texts.length; index++) {
    show("loading");
    const answer = await next;
    next = fetchAhead(index + 1);
    if (!answer) throw new Error("This story segment could not be prepared.");
    const part = await speech.keep(index, answer, signal);
    if (!part) throw new Error("The voice did not match this story segment.");
    await playUri(playback, part);
  }
}

/** A stream leaves nothing behind. Nobody waits for its copy, or misses it. */
async function keepFirst(speech: ReplySpeech): Promise<void> {
  try {
    const answer = await speech.fetch(0);
    // The learner may be listening to an earlier copy by now.
    if (!(await speech.kept())) await speech.keep(0, answer);
  } catch {}
}
