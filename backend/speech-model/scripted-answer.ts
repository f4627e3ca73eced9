import type { RealtimeResponse } from "../../src/realtime/protocol/realtime-event";
import { quotedText, type Script, type ScriptedCall, type ScriptedTurn } from "./script";

/** How a script answers the learner's newest words, in the place of a model. */
export class ScriptedAnswer {
  readonly #script: Script;
  #turn: ScriptedTurn | undefined;
  #calls = 0;

  constructor(script: Script) {
    this.#script = script;
  }

  call(words: string, request: RealtimeResponse): ScriptedCall | undefined {
    return this.#turnAfter(words).call?.(request, this.#calls++);
  }

  /** Without words of the learner's, and beside the conversation, the coach speaks unasked. */
  reply(words: string, request: RealtimeResponse): string {
    if (!words || request.conversation === "none") return (this.#script.unasked ?? quotedText)(request);
    return this.#turnAfter(words).coach(request);
  }

  #turnAfter(words: string): ScriptedTurn {
    this.#turn ??= this.#script.turn(words);
    return this.#turn;
  }
}
