import { api, authenticatedAudioSource } from "../api/client";
import type { ChatMessage } from "../chat/chat-message";
import { base64OfBytes, bytesOfBase64 } from "../common/base64";
import { failureText } from "../common/failure-text";
import type { JsonRecord } from "../common/read-json";
import { wavFile } from "../common/wav-file";
import { pcmStreamPlayer } from "../platform/pcm-stream-player";
import { answeredSound } from "./answered-sound";
import { playUri } from "./file-player";
import { playPcmStream } from "./pcm-stream";
import type { Playback } from "./playback";
import { keepReplyPart, replyStorageId, savedReplyParts } from "./reply-cache";
import { speechRequestTarget, spokenTexts } from "./speech-messages";

const longestFile = 4 * 1024 * 1024;

/** The speech that the backend makes for one reply: raw where the device can stream that, else MP3. */
export class ReplySpeech {
  /** What is spoken, piece by piece. */
  readonly texts: readonly string[];
  readonly #message: ChatMessage;
  readonly #raw = (pcmStreamPlayer.implementationVersion ?? 0) >= 2;
  readonly #fileFormat = this.#raw ? "wav" : "mp3";

  constructor(message: ChatMessage) {
    this.#message = message;
    this.texts = spokenTexts(message);
  }

  /** The files of the whole reply, once it was kept. */
  kept(): Promise<string[] | undefined> {
    return savedReplyParts(replyStorageId(this.#message), this.#message.content);
  }

  /** Plays the first piece while it arrives. */
  async stream(playback: Playback): Promise<void> {
    const { index, ...target } = this.#request(0);
    const attempt = () => {
      const source = authenticatedAudioSource("text-voice/speech-stream", { ...target, index: String(index) });
      return this.#raw ? playPcmStream(playback, source) : playUri(playback, source);
    };
    const { signal } = playback;
    // A player can't renew the token; any request of the client does.
    const refresh = () => api("me", undefined, undefined, signal);
    await withAudioAuthRetry(attempt, refresh, () => !signal.aborted);
  }

  fetch(index: number, signal?: AbortSignal): Promise<JsonRecord> {
    return api("text-voice/speech", this.#request(index), undefined, signal);
  }

  /** Keeps a fetched piece and gives its address; nothing when it speaks another text. */
  async keep(index: number, answer: JsonRecord, signal?: AbortSignal): Promise<string | undefined> {
    if (answer.sourceText !== this.texts[index]) return undefined;
    const { audio } = answeredSound(answer, this.#fileFormat);
    const sound = { audio: this.#raw ? pcmToWav(audio) : audio, format: this.#fileFormat };
    const place = { index, count: this.texts.length, words: this.#message.content };
    return keepReplyPart(replyStorageId(this.#message), place, sound, signal);
  }

  #request(index: number) {
    const sessionId = this.#message.speechSessionId ?? "";
    return { sessionId, ...speechRequestTarget(this.#message, index), format: this.#raw ? "pcm" : "mp3" };
  }
}

/** Plays once more, with a new token, what was refused for the old one. */
export async function withAudioAuthRetry(
  attempt: () => Promise<void>,
  refresh: () => Promise<unknown>,
  current: () => boolean,
): Promise<void> {
  try {
    await attempt();
  } catch (error) {
    if (!failureText(error, "").includes("Speech request failed (401)")) throw error;
    if (current()) await refresh();
    if (current()) await attempt();
  }
}

/** Raw speech as a file that a player can read, both in Base64. */
export function pcmToWav(pcm: string): string {
  const wav = wavFile(bytesOfBase64(pcm), 24_000);
  if (!wav || wav.length > longestFile) throw new Error("Invalid or too-long recording");
  return base64OfBytes(wav);
}
