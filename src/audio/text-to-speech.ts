import { api } from "../api/client";
import { answeredSound, type Sound } from "./answered-sound";
import { playParts, playUri } from "./file-player";
import { type Playback, playAlone } from "./playback";
import { savedReplyParts, saveReplyPart } from "./reply-cache";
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

  const speak = async (chunk: string) =>
    answeredSound(await api("voice/speak", { text: chunk }, undefined, signal), "mp3");
  const chunks = speechChunks(text);
  let next: Promise<Sound | undefined> | undefined;
  for (const [index, chunk] of chunks.entries()) {
    show("loading");
    // A piece that failed ahead of its time gets a second try.
    const sound = (await next) ?? (await speak(chunk));
    const following = chunks[index + 1];
    next = following ? speak(following).catch(() => undefined) : undefined;
    const place = { index, count: chunks.length, words: text };
    await playUri(playback, await saveReplyPart(id, place, sound, signal), { textPart: true });
  }
}
