import { TimeOut, withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import type { BetterVoice, Manner, Sound } from "./mouth";
import { isLoud } from "./read-out";
import { hasWords, withPlainMarks } from "./sayable";
import { slowed } from "./slowed";

/** What speaks on a computer by itself. Whatever goes wrong is thrown. */
export type SpeakingSystem = {
  /** As the terminal calls its voice. */
  readonly name: string;
  /** Its English voices that nobody is ashamed of, the best first. */
  voices(signal: AbortSignal): Promise<SystemVoice[]>;
  /** Says a text, as far as the voice cares for the pace: 1 is `wordsAMinute`. */
  say(text: string, voice: string, speed: number, signal: AbortSignal): Promise<Sound>;
  /** Ends what runs on by itself. Whoever still waits for it is told so. */
  end?(): void;
};

export type SystemVoice = {
  /** As the system knows it. */
  id: string;
  /** As learners read it. */
  name: string;
};

/** The pace of a calm conversation. */
export const wordsAMinute = 170;

const mostVoices = 4;
/** A system that has been asleep for long takes its time. */
const longestStart = 15_000;
/** The learner waits for a sentence meanwhile. */
const longestSentence = 10_000;

/** The computer's own voice. Fails if it has none that speaks English. */
export async function computerVoice(system: SpeakingSystem): Promise<BetterVoice> {
  const found = await withDeadline(longestStart, (signal) => system.voices(signal)).catch((error) => {
    system.end?.();
    throw error;
  });
  // One may be there twice, with more and with less effort.
  const names = found.map(({ name }) => name);
  const offered = found.filter(({ name }, place) => names.indexOf(name) === place).slice(0, mostVoices);
  if (offered.length === 0) throw new Error("No English voice is installed");
  return new ComputerVoice(system, offered);
}

class ComputerVoice implements BetterVoice {
  readonly name: string;
  readonly voices: BetterVoice["voices"];
  readonly speaksOnlyEnglish = true;
  readonly reader: string;
  readonly #system: SpeakingSystem;
  readonly #offered: readonly SystemVoice[];
  readonly #paces = new SingleFlight<number>({ remember: true });
  readonly #over = new AbortController();
  readonly #said = new Set<Promise<unknown>>();

  constructor(system: SpeakingSystem, offered: readonly SystemVoice[]) {
    this.#system = system;
    this.#offered = offered;
    this.name = system.name;
    this.voices = offered.map(({ name }, place) => ({ id: idOf(name), label: name, recommended: place === 0 }));
    this.reader = offered.map(({ id }) => id).join();
  }

  async *say(sentence: string, { voice = "", speed = 1, signal }: Manner = {}): AsyncGenerator<Sound, void> {
    const text = sayable(sentence);
    if (!hasWords(text)) return;
    const { id } = this.#offered.find(({ name }) => idOf(name) === voice) ?? this.#offered[0]!;
    const pace = this.#paces.run(() => this.#tooFast(id, speed), `${speed} ${id}`);
    const [sound, times] = await Promise.all([this.#say(text, id, speed, signal), pace]);
    yield Math.abs(times - 1) > leastDifference ? slowed(sound, times) : sound;
  }

  async end(): Promise<void> {
    this.#over.abort();
    this.#system.end?.();
    await Promise.allSettled(this.#said);
  }

  /** How many times as slow it has to be: each voice has a pace of its own, and the best hardly leave it. */
  async #tooFast(id: string, speed: number): Promise<number> {
    const { samples, rate } = await this.#say(sample, id, speed);
    const seconds = (samples.findLastIndex(isLoud) - samples.findIndex(isLoud)) / rate;
    if (seconds === 0) throw new Error(`${id} is silent`);
    return (sample.split(" ").length * 60) / wordsAMinute / speed / seconds;
  }

  async #say(text: string, id: string, speed: number, signal?: AbortSignal): Promise<Sound> {
    const ends = signal ? AbortSignal.any([signal, this.#over.signal]) : this.#over.signal;
    try {
      return await withDeadline(longestSentence, (until) => this.#kept(this.#system.say(text, id, speed, until)), ends);
    } catch (error) {
      // A text may be too long for whoever waits for it: only a sentence that doesn't come is a fault.
      if (error instanceof TimeOut && !ends.aborted) this.#system.end?.();
      throw error;
    }
  }

  /** The app ends only after what is being said. */
  async #kept(saying: Promise<Sound>): Promise<Sound> {
    this.#said.add(saying);
    try {
      return await saying;
    } finally {
      this.#said.delete(saying);
    }
  }
}

/** What learners have chosen stays the same voice when a better version of it is installed. */
const idOf = (name: string) => name.toLowerCase();

/** Words as long as most. */
const sample = "I went to the park with my sister yesterday, and we talked about our plans for the summer.";

/** Nobody notices less than that. */
const leastDifference = 0.08;

/** An English voice would read out emojis and stumble over other scripts. Some take what is in brackets for commands. */
function sayable(text: string): string {
  return withPlainMarks(text)
    .replace(/\p{Extended_Pictographic}|[^\p{Script=Latin}\p{Script=Common}\p{Script=Inherited}]|[<>[\]“”"]/gu, " ")
    .replace(/\s+/g, " ")
    .replace(/ (?=[,.;:!?])/g, "")
    .trim();
}
