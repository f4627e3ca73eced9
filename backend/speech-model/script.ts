import type { JsonRecord } from "../../src/common/read-json";
import type { RealtimeResponse } from "../../src/realtime/protocol/realtime-event";
import type { Said } from "../mind/language-model";
import type { LiveTalk } from "../mind/mind";

/** What the model writes into a silent call. */
export type ScriptedCall = {
  /** Another tool than the one that the request names or offers first. */
  tool?: string;
  /** Takes the place of neutral values; `undefined` leaves a required field out. */
  values?: JsonRecord;
};

/** How one turn goes. */
export type ScriptedTurn = {
  /** What the silent calls say, counted from 0; neutral values serve where it gives nothing. */
  call?(request: RealtimeResponse, place: number): ScriptedCall | undefined;
  /** A tool that the model calls of its own accord before it speaks. */
  act?(): ScriptedCall | undefined;
  /** What the coach answers aloud. */
  coach(request: RealtimeResponse): string;
};

/** The conversation that a connection plays. */
export type Script = {
  /** What was said before this connection. */
  before?(): readonly Said[];
  /** No request tells of that talk, though the coach goes on with it. */
  goesOn?: boolean;
  /** How the app begins each request to report what the learner has said: a slow model reads that before. */
  report?(): string;
  /** When the learner last deleted something that the coach knew: the model mustn't remember what was said before. */
  lastDeletion?(): number | undefined;
  /** Whether words are those that the learner was asked to say: they tell nothing of themselves with them. */
  wanted?(words: string): boolean;
  /** Whether a button has sent these words: the script answers them, since a model may take them for anything. */
  isButton?(words: string): boolean;
  /** The fields of a report that nobody reads here, or that somebody else finds out better. */
  leftOut?: readonly string[];
  /** What the learner may want to ask next. The model needn't write that: its report comes before its answer. */
  toTap?(words: string): readonly string[];
  /** What the coach would like to ask the learner about themselves now, in words for a model. */
  wantsToKnow?(): string | undefined;
  /** The words of a take as they were meant: the ears may have misheard a sentence that the learner was asked to say. */
  meant?(heard: string): string;
  /** The learner's words begin a turn. */
  turn(words: string): ScriptedTurn;
  /** What the coach says unasked, such as a greeting; by default the text that the request quotes at its end. */
  unasked?(request: RealtimeResponse): string;
  /**
   * The model finds no reply. Takes back what has come of the learner's words, since the coach says only why; or else gives
   * fixed words, which it says instead.
   */
  unsaid?(): string | undefined;
};

export type PlayedTurn = ScriptedTurn & { learner: string };

/** Plays turns one after another: takes are heard as it is written there, and typed words take their place. */
export function playedTalk(
  turns: readonly PlayedTurn[],
  unasked?: Script["unasked"],
): Pick<LiveTalk, "script" | "hear"> {
  const remaining = [...turns];
  return {
    hear: async () => remaining[0]?.learner ?? "",
    script: {
      unasked,
      turn() {
        const turn = remaining.shift();
        if (!turn) throw new Error("The script has no further turn");
        return turn;
      },
    },
  };
}

/** The JSON text at the end of a request's instructions: what the model is told to say as it stands. */
export function quotedText({ instructions = "" }: RealtimeResponse): string {
  const [quoted] = /"(?:[^"\\]|\\.)*"\s*$/.exec(instructions) ?? [];
  return quoted ? JSON.parse(quoted) : "";
}
