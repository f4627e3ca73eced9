import { api } from "../api/client";
import { answeredSound } from "./answered-sound";
import { playParts, playUri } from "./file-player";
import { type Playback, playAlone } from "./playback";
import { keepReplyPart, savedReplyParts } from "./reply-cache";
import { speechChunks } from "./speech-chunks";

/** Reads a text aloud. Under the same id, the same text is spoken from the device the next time. */
export async function speakLocalText(id: string, text: string): Promise<void> {
  await playAlone(id, "read_text", (playback) => readText(playback, text));
}

/** Each piece is spoken while the speech of the next one is on its way. */
export async function readText(playback: Playback, text: string): Promise<void> {
  const { id, signal, show } = playback;
  const saved = await savedReplyParts(id, text);
  if (saved) return playParts(playback, saved, { textPart: true });

  const chunks = speechChunks(text);
  await playSpeechChunks({
    chunks,
    current: () => !signal.aborted,
    fetch: async (chunk) => answeredSound(await api("voice/speak", { text: chunk }, undefined, signal), "mp3"),
    async play(sound, index) {
      const place = { index, count: chunks.length, words: text };
      await playUri(playback, await keepReplyPart(id, place, sound, signal), { textPart: true });
      // The next piece may take its time.
      if (index + 1 < chunks.length) show("loading");
    },
  });
}

type SpeechChunks<Speech> = {
  chunks: readonly string[];
  /** Somebody still listens. */
  current(): boolean;
  fetch(chunk: string, index: number): Promise<Speech>;
  play(speech: Speech, index: number): Promise<void>;
};

/** Plays one piece after another, and fetches the next one meanwhile; true when all were heard to the end. */
export async function playSpeechChunks<Speech>({
  chunks,
  current,
  fetch,
  play,
}: SpeechChunks<Speech>): Promise<boolean> {
  let next: Promise<Speech | undefined> | undefined;
  try {
    for (const [index, chunk] of chunks.entries()) {
      const ahead = await next;
      if (!current()) return false;
      // A piece that failed ahead of its time gets a second try.
      const speech = ahead ?? (await fetch(chunk, index));
      if (!current()) return false;
      const following = chunks[index + 1];
      next = following === undefined ? undefined : fetch(following, index + 1).catch(() => undefined);
      await play(speech, index);
    }
  } catch (error) {
    if (current()) throw error;
  }
  return current();
}
