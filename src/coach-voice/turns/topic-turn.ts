import type { ChatMessage } from "../../chat/chat-message";
import { filled, record } from "../../common/read-json";
import { whileOwned } from "../../common/while-owned";
import type { RealtimeEvent, RealtimeTool, SentEvent } from "../../realtime/protocol/realtime-event";
import { retainedNativeInput } from "../../realtime/session/turns/retained-input";
import { nextTurnChoice } from "../tools/goal-responses";
import { NEXT_TURN_TOOL } from "../tools/voice-tool-result";

/** What the backend compiles anew for every turn of the learner. */
type TopicCompiledContext = { topicPolicyScene: string; sessionInstructions: string; tools: RealtimeTool[] };

type TopicTurnOptions = {
  scene: string;
  wireId: string;
  /** The conversation is still this one, and the learner hasn't gone on. */
  current(): boolean;
  refresh(): Promise<unknown>;
  apply(context: TopicCompiledContext): void;
  /** Sends an event; a request for a response comes back through `wire`. */
  send(event: SentEvent): void;
};

type TopicRequest = { phase: "recognition" | "speech"; index: string; responseId?: string };

/**
 * One turn of a topic conversation: the model first reports silently what the learner said, then it speaks. Of each phase
 * only the newest request counts, and a response belongs to the request whose marks it carries.
 */
export class CompiledTopicTurn {
  readonly wireId: string;
  /** The last try to ask the model came to nothing, and no other is under way. */
  failed = false;
  readonly #options: TopicTurnOptions;
  readonly #input: { submit(): Promise<void> };
  readonly #requests: TopicRequest[] = [];
  readonly #calls = new Map<string, TopicRequest>();

  constructor(options: TopicTurnOptions) {
    const { current, send } = options;
    this.wireId = options.wireId;
    this.#options = options;
    this.#input = retainedNativeInput({
      current,
      refresh: () => this.#refresh(),
      commit: () =>
        send({ type: "response.create", response: { output_modalities: ["text"], tool_choice: nextTurnChoice } }),
    });
  }

  /** The model hasn't been asked yet: `submit` may be tried again. */
  get pending(): boolean {
    return this.#requests.length === 0 && this.current();
  }

  current(): boolean {
    return this.#options.current();
  }

  /** Asks the model, once. */
  async submit(): Promise<void> {
    this.failed = false;
    try {
      await this.#input.submit();
    } catch (error) {
      this.failed = true;
      throw error;
    }
  }

  /** Marks a request for a response as this turn's. */
  wire(event: SentEvent): SentEvent {
    if (event.type !== "response.create") return event;
    if (!this.current()) throw new Error("Topic input owner changed");
    const { response } = event;
    const phase = response?.tool_choice === "none" ? "speech" : "recognition";
    const request = { phase, index: String(this.#requests.length + 1) } as const;
    this.#requests.push(request);
    return { ...event, response: { ...response, metadata: { ...response?.metadata, ...this.#marks(request) } } };
  }

  /** Whether the calls in an event are to be run. */
  acceptToolEvent(event: RealtimeEvent): boolean {
    const request = event.type === "response.done" ? this.#ownerOf(event) : undefined;
    if (request?.phase !== "recognition") return false;
    const calls = (event.response?.output ?? []).filter(({ type }) => type === "function_call");
    const ids = calls.flatMap(({ call_id }) => call_id ?? []);
    if (ids.some((id) => (this.#calls.get(id) ?? request) !== request)) return false;
    for (const id of ids) this.#calls.set(id, request);
    return true;
  }

  /** Takes over what the model has called for this turn on a connection that is gone. */
  adopt(callIds: readonly string[]): void {
    const request = { phase: "recognition", index: "1" } as const;
    this.#requests.push(request);
    for (const id of callIds) this.#calls.set(id, request);
  }

  acceptToolCall(callId: string): boolean {
    const request = this.#calls.get(callId);
    return request !== undefined && this.current() && this.#isNewest(request);
  }

  /** Follows which response answers which request, and marks what the coach says in this turn. */
  bind(event: RealtimeEvent, messages: readonly ChatMessage[]): void {
    const { type, response, item, item_id } = event;
    if (type === "response.created" && response?.id && this.current())
      this.#bindResponse(response.id, response.metadata);
    if (!this.#ownerOf(event)) return;
    const items = [item_id, item?.id, ...(response?.output ?? []).map(({ id }) => id)];
    for (const message of messages)
      if (message.role === "assistant" && items.includes(message.id)) message.wireTurnId = this.wireId;
  }

  async #refresh(): Promise<void> {
    const { scene, current, refresh, apply, send } = this.#options;
    const context = await whileOwned(current, "Topic input owner changed", async () =>
      topicContext(await refresh(), scene),
    );
    apply(context);
    const { sessionInstructions: instructions, tools } = context;
    send({ type: "session.update", session: { type: "realtime", instructions, tools } });
  }

  #bindResponse(responseId: string, metadata: Record<string, string> | undefined): void {
    const request = this.#requests.find(({ index }) => index === metadata?.topic_request_index);
    if (!request || request.responseId || !this.#isNewest(request) || !this.#carriesMarks(metadata, request)) return;
    if (!this.#requests.some((other) => other.responseId === responseId)) request.responseId = responseId;
  }

  /** The request that an event's response answers, while it is the newest of its phase. */
  #ownerOf({ response_id, response }: RealtimeEvent): TopicRequest | undefined {
    const responseId = response_id ?? response?.id;
    const request = responseId && this.current() && this.#requests.find((other) => other.responseId === responseId);
    if (!request || !this.#isNewest(request)) return undefined;
    return !response?.metadata || this.#carriesMarks(response.metadata, request) ? request : undefined;
  }

  #isNewest(request: TopicRequest): boolean {
    return this.#requests.findLast(({ phase }) => phase === request.phase) === request;
  }

  #marks({ phase, index }: TopicRequest): Record<string, string> {
    return {
      topic_turn: this.wireId,
      topic_phase: phase,
      topic_policy_scene: this.#options.scene,
      topic_request_index: index,
    };
  }

  #carriesMarks(metadata: Record<string, string> | undefined, request: TopicRequest): boolean {
    return Object.entries(this.#marks(request)).every(([key, value]) => metadata?.[key] === value);
  }
}

function topicContext(answer: unknown, scene: string): TopicCompiledContext {
  const { topicPolicyScene, sessionInstructions, tools } = (record(answer) ?? {}) as Partial<TopicCompiledContext>;
  const gate = Array.isArray(tools) ? tools.find(({ name }) => name === NEXT_TURN_TOOL) : undefined;
  const recognises = record(gate?.parameters?.properties)?.recognition;
  if (topicPolicyScene !== scene || !filled(sessionInstructions) || !recognises)
    throw new Error("Topic compiled context unavailable");
  return { topicPolicyScene, sessionInstructions, tools } as TopicCompiledContext;
}

type TopicInput = { kind: "voice" | "text" | "practice" | undefined; modelTranscriptItemId: string | undefined };

/** Marks the learner's message that a turn answers, and gives its id. */
export function bindTopicLearnerInput(
  messages: readonly ChatMessage[],
  wireId: string,
  { kind, modelTranscriptItemId }: TopicInput,
): string | undefined {
  const learner = messages.filter(({ role }) => role === "user");
  const spoken = kind === "text" ? undefined : modelTranscriptItemId;
  const message = spoken ? learner.find(({ id }) => id === spoken) : learner.at(-1);
  if (message) message.wireTurnId = wireId;
  return message?.id;
}
