import { withDeadline } from "../../src/common/deadline";
import { wavFile } from "../../src/common/wav-file";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { clientOf, type Server } from "./language-model";
import { causeOf, failureOf } from "./model-failure";
import { RightOfWay } from "./right-of-way";

/** Topics wait a little longer for the words of a take. */
const longestTranscription = 22_000;

/** Writes down what learners say. */
export class Ears {
  readonly #server: Server;
  readonly #log: (line: string) => void;
  readonly #way: RightOfWay;

  /** The same machine may write down and think. */
  constructor(server: Server, log: (line: string) => void, way = new RightOfWay()) {
    this.#server = server;
    this.#log = log;
    this.#way = way;
  }

  /** The words of a take; none where nobody speaks. */
  async hear(samples: Int16Array, rate: number, caller?: AbortSignal): Promise<string> {
    const sound =
      spokenIn(samples, rate) && wavFile(new Uint8Array(samples.buffer, samples.byteOffset, samples.byteLength), rate);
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

/** Quieter than a whisper: transcribers invent words for silence. */
const whisper = 100;

/** Whether a recording is loud enough, for a moment at least, to hold a voice. */
export function spokenIn(samples: Int16Array, rate: number): boolean {
  const moment = Math.round(rate / 20);
  for (let start = 0; start + moment <= samples.length; start += moment) {
    let sum = 0;
    for (let place = start; place < start + moment; place++) sum += (samples[place] ?? 0) ** 2;
    if (Math.sqrt(sum / moment) > whisper) return true;
  }
  return false;
}

/** Sounds that aren't speech come in brackets, such as "[BLANK_AUDIO]" or "(wind blowing)". */
export function wordsIn(transcript: string): string {
  const words = transcript.replace(/\[[^\]]*\]|\([^)]*\)|\*[^*]*\*/g, " ").trim();
  return /[\p{L}\p{N}]/u.test(words) ? words : "";
}
