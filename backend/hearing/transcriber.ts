import { APIConnectionError } from "openai";
import { TimeOut, withDeadline } from "../../src/common/deadline";
import { implausibleForDuration, unexpectedScript } from "../../src/learning/plausible-words";
import { causeOf, failureOf, ModelFailure } from "../mind/model-failure";
import { RightOfWay } from "../mind/right-of-way";
import { clientOf, type Server } from "../mind/server";
import { soundFile } from "../mouth/sound-file";
import { type Ears, type Listening, SPEECH_RATE } from "./ears";
import { forEnglish, type Guidance, guidanceFor, repeatsHint, TakenGuidance } from "./guidance";
import { isQuiet } from "./loudness";

/** Topics wait for 25 seconds for the words of a take, and other ears may need the rest. */
const longestTranscription = 15_000;
/** So long a server that is away isn't asked again, if others hear: else each take would wait for it in vain. */
const longestRest = 60_000;

type Options = {
  /** They hear what the server can't. */
  others: Ears;
  log(line: string): void;
  /** The same machine may write down and think. */
  way?: RightOfWay;
};

/** Ears behind any server with the common interface. */
export class Transcriber implements Ears {
  readonly #server: Server;
  readonly #options: Options;
  readonly #way: RightOfWay;
  readonly #guidance = new TakenGuidance();
  readonly #told = new Set<string>();
  #restsUntil = Number.NEGATIVE_INFINITY;

  constructor(server: Server, options: Options) {
    this.#server = server;
    this.#options = options;
    this.#way = options.way ?? new RightOfWay();
  }

  async hear(take: Int16Array, { signal: caller, accent }: Listening = {}): Promise<string> {
    const recording = recordingOf(take);
    if (!recording) return "";
    const { others } = this.#options;
    if (performance.now() < this.#restsUntil) return others.hear(take, { signal: caller });
    const end = this.#way.begin();
    try {
      return await withDeadline(longestTranscription, (signal) => this.#written(recording, accent, signal), caller);
    } catch (error) {
      if (caller?.aborted) throw caller.reason;
      const failure = failureOf(error);
      this.#tell(failure, error);
      const words = await others.hear(take, { signal: caller }).catch((reason) => {
        throw caller?.aborted ? reason : failure;
      });
      const isAway = error instanceof TimeOut || error instanceof APIConnectionError;
      if (isAway) this.#restsUntil = performance.now() + longestRest;
      return words;
    } finally {
      end();
    }
  }

  /** Unclear sound may become words that nobody has said: then they are asked for once more, with less to go by. */
  async #written({ file, length }: Recording, accent: string | undefined, signal: AbortSignal): Promise<string> {
    const { model } = this.#server;
    const canBeSaid = (words: string, language = "en") =>
      !implausibleForDuration(words, length) && !unexpectedScript(words, [language]);

    const guidance = guidanceFor(model, accent);
    const words = await this.#ask(file, guidance, signal);
    if (canBeSaid(words, accent) && !repeatsHint(words, guidance)) return words;
    const inEnglish = await this.#ask(file, forEnglish(model), signal);
    if (canBeSaid(inEnglish)) return inEnglish;
    throw new ModelFailure("What was heard can't be right. Please say it again.");
  }

  async #ask(file: File, guidance: Guidance, signal: AbortSignal): Promise<string> {
    const { model } = this.#server;
    const { transcriptions } = clientOf(this.#server).audio;
    const answer = await this.#guidance.ask(guidance, (taken) =>
      transcriptions.create({ file, model, ...taken }, { signal }),
    );
    // Some servers say that they have failed as if all were well.
    if (typeof answer.text !== "string") throw new Error(`It sent no words but ${JSON.stringify(answer)}`);
    return wordsIn(answer.text);
  }

  /** Whoever named the server reads of each reason once. */
  #tell(failure: ModelFailure, error: unknown): void {
    if (this.#told.has(failure.message)) return;
    this.#told.add(failure.message);
    const { model, key = "" } = this.#server;
    this.#options.log(`The app itself hears what ${model} can't write down: ${causeOf(error, key)}`);
  }
}

/** With its length in milliseconds. */
type Recording = { file: File; length: number };

/** Nothing of silence: transcribers invent words for it. */
function recordingOf(take: Int16Array): Recording | undefined {
  if (isQuiet(take)) return undefined;
  const sound = soundFile({ samples: take, rate: SPEECH_RATE });
  return { file: new File([sound], "take.wav", { type: "audio/wav" }), length: (take.length / SPEECH_RATE) * 1000 };
}

/**
 * Sounds that aren't speech come in brackets, such as "[BLANK_AUDIO]" or "(wind blowing)". Some servers break the line after
 * every few words, also within a sentence.
 */
export function wordsIn(transcript: string): string {
  const words = transcript
    .replace(/\[[^\]]*\]|\([^)]*\)|\*[^*]*\*/g, " ")
    .replace(/\s+/g, " ")
    .trim();
  return /[\p{L}\p{N}]/u.test(words) ? words : "";
}
