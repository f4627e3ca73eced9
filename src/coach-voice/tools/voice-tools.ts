import { type JsonRecord, parseJson, record } from "../../common/read-json";
import { SerialChain } from "../../common/serial-chain";
import { promptText } from "../../prompt-policy/prompt-text";
import type { RealtimeEvent, RealtimeItem, SentEvent } from "../../realtime/protocol/realtime-event";
import { goalGateRepairInstructions, goalReplyResponse, nextTurnChoice } from "./goal-responses";
import { NEXT_TURN_TOOL, type VoiceToolResult } from "./voice-tool-result";

const LONGEST_ARGUMENTS = 10_000;
const MOST_CALLS = 64;

export type VoiceToolsHost = {
  run(name: string, callId: string, args: JsonRecord): Promise<VoiceToolResult>;
  /** True when the silent call tells that nobody spoke: the take is forgotten then, and nothing follows. */
  heardNobody?(call: Call): boolean;
  send(event: SentEvent): void;
  closed(): boolean;
  /** The form of the silent call's arguments, as the session declares it. */
  nextTurnParameters(): object | undefined;
  applyPreferences(result: VoiceToolResult): Promise<unknown>;
  show(message: NonNullable<VoiceToolResult["message"]>): void;
  /** The conversation is over: now, or after the next reply. */
  end(): void;
  endAfterReply(): void;
  failed(tool: string): void;
  recovered(): void;
};

export type Call = { name: string; callId: string; itemId?: string; arguments?: string };

/** The calls of one response, and what they come to. */
type Batch = {
  /** The learner hasn't acted since. */
  current(): boolean;
  gate?: "passed" | "failed";
  reply?: SentEvent;
  end?: boolean;
  endAfterReply?: boolean;
};

/**
 * Runs what the model calls, one response after another, and lets it go on. Every call gets its output; whatever else
 * follows from it is dropped once the learner has acted.
 */
export class VoiceTools {
  readonly #host: VoiceToolsHost;
  readonly #responses = new SerialChain();
  readonly #seen = new Set<string>();
  /** What the model called last for the learner's newest words. */
  called: readonly Call[] = [];
  #interventions = 0;
  #gateFailures = 0;

  constructor(host: VoiceToolsHost) {
    this.#host = host;
  }

  interrupt(): void {
    this.called = [];
    this.#interventions++;
    this.#gateFailures = 0;
  }

  async handle({ type, response }: RealtimeEvent): Promise<void> {
    if (type !== "response.done" || response?.status === "cancelled") return;
    const calls = (response?.output ?? []).flatMap((item) => this.#newCall(item));
    if (calls.length > 0) await this.#carryOut(calls);
  }

  /** Goes on with what was called on a connection that is gone: the model hears of it as if it had called it here. */
  async resume(): Promise<void> {
    for (const { name, callId: call_id, arguments: args } of this.called) {
      const item = { type: "function_call", name, call_id, arguments: args ?? "" } as const;
      this.#host.send({ type: "conversation.item.create", item });
    }
    await this.#carryOut(this.called);
  }

  async #carryOut(calls: readonly Call[]): Promise<void> {
    this.called = calls;
    const before = this.#interventions;
    const current = () => before === this.#interventions && !this.#host.closed();
    await this.#responses.run(() => this.#answer(calls, { current }));
  }

  #newCall({ type, name, id: itemId, call_id: callId, arguments: args }: RealtimeItem): Call[] {
    if (type !== "function_call" || !name || !callId || this.#seen.has(callId)) return [];
    this.#seen.add(callId);
    return [{ name, callId, itemId, arguments: args }];
  }

  async #answer(calls: readonly Call[], batch: Batch): Promise<void> {
    const host = this.#host;
    try {
      for (const call of calls) {
        if (host.closed() || (batch.current() && host.heardNobody?.(call))) return;
        const result = await this.#run(call, batch);
        if (host.closed()) return;
        this.#take(call, result, batch);
      }
      if (batch.current()) this.#goOn(batch);
    } catch {
      if (batch.current()) host.failed(calls[0]!.name);
    }
  }

  async #run({ name, callId, arguments: args = "{}" }: Call, { current }: Batch): Promise<VoiceToolResult> {
    const host = this.#host;
    try {
      const values = args.length <= LONGEST_ARGUMENTS ? record(parseJson(args)) : undefined;
      if (!values || this.#seen.size > MOST_CALLS) throw new Error("This call can't be run");
      const result = await host.run(name, callId, values);
      if (result.ok && result.livePreferences && current()) await host.applyPreferences(result);
      return result;
    } catch {
      if (name !== NEXT_TURN_TOOL && current()) host.failed(name);
      return { ok: false, error: promptText("toolFailed") };
    }
  }

  #take({ name, callId }: Call, result: VoiceToolResult, batch: Batch): void {
    const host = this.#host;
    const { ok, message, instructions, error, ...rest } = result;
    const gate = name === NEXT_TURN_TOOL;
    if (gate && !ok) {
      batch.gate = "failed";
    } else if (gate) {
      batch.gate ??= "passed";
      if (batch.current()) {
        this.#gateFailures = 0;
        host.recovered();
      }
    }
    if (message && batch.current()) host.show(message);
    const scene = result.compiledPolicy?.taskScene;
    if (gate && ok && instructions && (scene === "topic" || scene === "daily"))
      batch.reply = goalReplyResponse("", result);
    const output = JSON.stringify({ ok, instructions, error, ...(!gate && rest) });
    host.send({
      type: "conversation.item.create",
      item: { type: "function_call_output", call_id: callId, output },
    });
    batch.end ||= result.end;
    batch.endAfterReply ||= result.endAfterReply;
  }

  #goOn({ gate, reply, end, endAfterReply }: Batch): void {
    const host = this.#host;
    if (gate === "failed") {
      // One more try; then it is the learner's turn again.
      if (++this.#gateFailures > 1) host.failed(NEXT_TURN_TOOL);
      else host.send(repair(host.nextTurnParameters()));
    } else if (end) {
      host.end();
    } else {
      if (endAfterReply) host.endAfterReply();
      host.send(reply ?? (gate ? replyAfterGate() : { type: "response.create" }));
    }
  }
}

function repair(parameters: object | undefined): SentEvent {
  const instructions = goalGateRepairInstructions(parameters);
  return {
    type: "response.create",
    response: { output_modalities: ["text"], instructions, tool_choice: nextTurnChoice },
  };
}

function replyAfterGate(): SentEvent {
  return { type: "response.create", response: { instructions: promptText("speakGateResult"), tool_choice: "none" } };
}
