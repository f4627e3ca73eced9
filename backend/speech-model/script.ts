import type { JsonRecord } from "../../src/common/read-json";
import type { RealtimeResponse } from "../../src/realtime/protocol/realtime-event";
import type { Question, Said } from "../mind/language-model";

/** What the model writes into a silent call. */
export type ScriptedCall = {
  /** Another tool than the one that the request names or offers first. */
  tool?: string;
  /** Takes the place of neutral values; `undefined` leaves a required field out. */
  values?: JsonRecord;
};

/** How one turn goes. */
export type ScriptedTurn = {
  /** The words that a take counts for. */
  learner: string;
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
  /** Whether words are those that the learner was asked to say: they tell nothing of themselves with them. */
  wanted?(words: string): boolean;
  /** A learner's input begins a turn: a take, which nobody listens to, or typed words. */
  turn(typed: string | undefined): ScriptedTurn;
  /** Asks a model what the learner might say next, where it can play a learner better than the script. */
  sample?(): Question | undefined;
  /** Takes are written down only after the model's answer; by default at once. */
  transcribesLate?: boolean;
  /** What the coach says unasked, such as a greeting; by default the text that the request quotes at its end. */
  unasked?(request: RealtimeResponse): string;
  /**
   * The model finds no reply. Takes back what has come of the learner's words, since the coach says only why; or else gives
   * fixed words, which it says instead.
   */
  unsaid?(): string | undefined;
};

/** Plays turns one after another; typed words take the place of the scripted ones. */
export function scriptOf(turns: Iterable<ScriptedTurn>, unasked?: Script["unasked"]): Script {
  const remaining = turns[Symbol.iterator]();
  return {
    unasked,
    turn(typed) {
      const { value: turn } = remaining.next();
      if (!turn) throw new Error("The script has no further turn");
      return typed === undefined ? turn : { ...turn, learner: typed };
    },
  };
}

/** The JSON text at the end of a request's instructions: what the model is told to say as it stands. */
export function quotedText({ instructions = "" }: RealtimeResponse): string {
  const [quoted] = /"(?:[^"\\]|\\.)*"\s*$/.exec(instructions) ?? [];
  return quoted ? JSON.parse(quoted) : "";
}
