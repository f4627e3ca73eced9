import type { VoiceOption } from "../../src/settings/preferences";
import type { Reach } from "../mind/reach";

/** 16 bits a sample, one channel. */
export type Sound = { samples: Int16Array; rate: number };

export type Manner = {
  /** One of the voices that learners choose from. Whoever lacks it takes another. */
  voice?: string;
  /** 1 is the pace of a calm conversation. */
  speed?: number;
  /** Nobody listens any more. */
  signal?: AbortSignal;
};

/** What speaks to the learner, in all rooms: none asks who it is. */
export type Mouth = {
  /** Whom learners choose from, the recommended one first. */
  readonly voices: readonly VoiceOption[];
  /** Any other language would be silence. */
  readonly speaksOnlyEnglish?: boolean;
  /** How far what it says goes: no further than this computer, if nothing else stands here. */
  readonly reach?: Reach;
  /** Says one sentence. Its sound comes part by part, as it is made. */
  say(sentence: string, manner?: Manner): AsyncIterable<Sound>;
  /** Reads a text aloud: the whole sound at once. */
  read(text: string, manner?: Manner): Promise<Sound>;
  /** Says a sentence for later. Where that voice fails, so does this: nobody steps in for it. */
  readAhead?(sentence: string, manner?: Manner): Promise<Sound>;
  /** Who does that: another one may do it better. */
  readonly reader?: string;
  /** The app ends, and nothing that speaks may go on without it. */
  end?(): Promise<void>;
};

/** Somebody who can speak in place of the synthesiser here. Whatever goes wrong is thrown. */
export type BetterVoice = Pick<Mouth, "voices" | "speaksOnlyEnglish" | "reach" | "say" | "end"> & {
  /** As the terminal calls it. */
  readonly name: string;
  readonly reader: string;
};
