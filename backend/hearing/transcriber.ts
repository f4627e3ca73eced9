import { withDeadline } from "../../src/common/deadline";
import { wavFile } from "../../src/common/wav-file";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { clientOf, type Server } from "../mind/language-model";
import { causeOf, failureOf } from "../mind/model-failure";
import { RightOfWay } from "../mind/right-of-way";
import { SPEECH_RATE } from "../speech-model/speech";
import type { Ears, Listening } from "./ears";
import { spokenParts } from "./spoken-parts";

/** Topics wait a little longer for the words of a take. */
const longestTranscription = 22_000;

/** Ears behind any server with the common interface. */
export class Transcriber implements Ears {
  readonly #server: Server;
  readonly #log: (line: string) => void;
  readonly #way: RightOfWay;

  /** The same machine may write down and think. */
  constructor(server: Server, log: (line: string) => void, way = new RightOfWay()) {
    this.#server = server;
    this.#log = log;
    this.#way = way;
  }

  async hear(take: Int16Array, { signal: caller }: Listening = {}): Promise<string> {
    // Transcribers invent words for silence.
    const sound =
      spokenParts(take).length > 0 &&
      wavFile(new Uint8Array(take.buffer, take.byteOffset, take.byteLength), SPEECH_RATE);
    if (!sound) return "";
    const { model, key = "" } = this.#server;
    const end = this.#way.begin(true);
    try {
      const file = new File([sound], "take.wav", { type: "audio/wav" });
      const client = clientOf(this.#server);
      const { text } = await withDeadline(
        longestTranscription,
        (signal) => client.audio.transcriptions.create({ file, ...transcriptionBy(model) }, { signal }),
        caller,
      );
      return wordsIn(text);
    } catch (error) {
      if (caller?.aborted) throw caller.reason;
      this.#log(`${model} couldn't write down what was said: ${causeOf(error, key)}`);
      throw failureOf(error);
    } finally {
      end();
    }
  }
}

/** Other transcribers take a hint for words that were said before, or none at all. */
export function transcriptionBy(model: string): { model: string; prompt?: string } {
  return /^gpt-(?!realtime)/.test(model) ? { model, prompt: promptText("transcribeWordForWord") } : { model };
}

/** Sounds that aren't speech come in brackets, such as "[BLANK_AUDIO]" or "(wind blowing)". */
export function wordsIn(transcript: string): string {
  const words = transcript.replace(/\[[^\]]*\]|\([^)]*\)|\*[^*]*\*/g, " ").trim();
  return /[\p{L}\p{N}]/u.test(words) ? words : "";
}
