import { finite, record } from "../../src/common/read-json";
import type {
  RealtimeError,
  RealtimeEvent,
  RealtimeItem,
  RealtimeResponse,
  RealtimeTool,
} from "../../src/realtime/protocol/realtime-event";

const speeds = { min: 0.25, max: 1.5 };

/**
 * What the speech service takes from a client, as its published rules say. Each event of the client is asked about
 * before the model sees it, and each of the service's is told here when it leaves.
 */
export class ServiceRules {
  #tools: RealtimeTool[] = [];
  #speed: number | undefined;
  readonly #items = new Set<string>();
  /** The calls of the model, and whether they have been answered. */
  readonly #calls = new Map<string, boolean>();
  /** A response of the conversation is under way: none, asked for, or its id. */
  #active: string | undefined;

  /** Why the service refuses an event; nothing when it takes it. */
  refusal(event: RealtimeEvent): RealtimeError | undefined {
    const reason = this.#refusal(event);
    return reason && { type: "invalid_request_error", event_id: event.event_id, ...reason };
  }

  #refusal({ type, item, item_id: id = "", session, response = {} }: RealtimeEvent): RealtimeError | undefined {
    switch (type) {
      case "session.update": {
        const speed = session?.audio?.output?.speed;
        if (speed !== undefined && finite(speeds)(speed) === undefined) {
          return { code: "invalid_value", message: `The speed must lie between ${speeds.min} and ${speeds.max}` };
        }
        if (speed !== undefined && speed !== this.#speed && this.#active) {
          return { code: "invalid_value", message: "The speed can't change while a response is in progress" };
        }
        return malformedTools(session?.tools ?? []);
      }
      case "conversation.item.create":
        return item && this.#create(item);
      case "conversation.item.delete":
        return this.#items.delete(id) ? undefined : missing("item_delete_invalid_item_id", id);
      case "conversation.item.truncate":
        return this.#items.has(id) ? undefined : missing("item_truncate_invalid_item_id", id);
      case "response.create":
        return this.#ask(response);
      case "response.cancel":
        if (!this.#active) return { code: "response_cancel_not_active", message: "No response to cancel" };
        this.#active = undefined;
        return undefined;
      default:
        return undefined;
    }
  }

  #create({ id, type, call_id: call = "" }: RealtimeItem): RealtimeError | undefined {
    if (id && this.#items.has(id)) return { code: "item_create_duplicate_id", message: `The item ${id} exists` };
    if (type === "function_call_output") {
      if (!this.#calls.has(call)) return missing("invalid_value", call);
      if (this.#calls.get(call)) return { code: "invalid_value", message: `The call ${call} has its answer` };
      this.#calls.set(call, true);
    }
    if (type === "function_call") this.#calls.set(call, false);
    if (id) this.#items.add(id);
    return undefined;
  }

  #ask(request: RealtimeResponse): RealtimeError | undefined {
    const { tools = this.#tools, tool_choice: choice, input = [], conversation } = request;
    const reference = input.find(({ type, id }) => type === "item_reference" && !this.#items.has(id ?? ""));
    if (reference) return missing("item_reference_invalid_item_id", reference.id);
    const malformed = malformedTools(request.tools ?? []);
    if (malformed) return malformed;
    if (typeof choice === "object" && !tools.some(({ name }) => name === choice.name)) {
      return { code: "invalid_value", message: `The forced tool ${choice.name} isn't offered` };
    }
    if (choice === "required" && tools.length === 0) return { code: "invalid_value", message: "No tool is offered" };
    if (conversation === "none") return undefined;
    if (this.#active) {
      return { code: "conversation_already_has_active_response", message: "A response is in progress" };
    }
    this.#active = "asked";
    return undefined;
  }

  /** Takes note of what the service sends. */
  follow({ type, session, item, item_id: id, response }: RealtimeEvent): void {
    if (session?.tools) this.#tools = session.tools;
    this.#speed = session?.audio?.output?.speed ?? this.#speed;
    if (type === "input_audio_buffer.committed" && id) this.#items.add(id);
    if (type === "response.created" && inConversation(response) && this.#active) this.#active = response?.id;
    // What was asked for may also be refused, or end before it has begun.
    const over = type === "error" || (type === "response.done" && inConversation(response));
    if (over && ["asked", response?.id].includes(this.#active)) this.#active = undefined;
    for (const each of [item, ...(response?.output ?? [])]) {
      if (each?.id) this.#items.add(each.id);
      if (each?.type === "function_call" && each.call_id && !this.#calls.has(each.call_id)) {
        this.#calls.set(each.call_id, false);
      }
    }
  }
}

const inConversation = (response: RealtimeResponse = {}) => response.conversation_id !== null;

function missing(code: string, id = ""): RealtimeError {
  return { code, message: `There is no “${id}”` };
}

function malformedTools(tools: readonly RealtimeTool[]): RealtimeError | undefined {
  const names = tools.map(({ name }) => name);
  const twice = names.find((name, place) => names.indexOf(name) !== place);
  if (twice) return { code: "invalid_value", message: `Two tools are named ${twice}` };
  const unsound = tools.find(({ parameters }) => lacksItems(parameters));
  return unsound && { code: "invalid_function_parameters", message: `An array of ${unsound.name} lacks its items` };
}

/** Somewhere in the schema an array doesn't say what it holds. */
function lacksItems(schema: unknown): boolean {
  if (Array.isArray(schema)) return schema.some(lacksItems);
  const fields = record(schema);
  if (!fields) return false;
  const array = [fields.type].flat().includes("array");
  return (array && !("items" in fields)) || Object.values(fields).some(lacksItems);
}
