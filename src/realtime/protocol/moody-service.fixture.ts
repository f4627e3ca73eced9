/*
 * Imitates the speech model service with random delays and occasional failures, for playing many
 * games against a client. `receive` takes the client's events and starts answers that reach
 * `handle` later; `ServiceRules` follows both directions, and breaches are gathered in
 * `complaints` instead of being thrown. Replies in the conversation share `#active`, which tells a
 * running response whether it was cancelled. Setting `calm` ends the deliberate mishaps, but not
 * the delays.
 */
import { ServiceRules } from "../../../backend/speech-model/service-rules";
import { type Dice, dice } from "../../common/dice.fixture";
import { pause } from "../../common/pause";
import { type JsonRecord, record } from "../../common/read-json";
import type { RealtimeEvent, RealtimeItem, RealtimeResponse } from "./realtime-event";

const SLOWER = { scope: "persistent", explicit: true, quote: "there", changes: { speed: "slower" } };

/** Chance for one of many games. Neighbouring seeds of plain dice begin alike. */
export function gameDice(game: number): Dice {
  // `Math.imul` keeps the low 32 bits, which drives neighbours far apart: game 1 gives -1640531535
  // and game 2 gives 1013904226.
  return dice(Math.imul(game, 2_654_435_761));
}

/** What a model might write for a schema: mostly what it asks for, now and then (`odd`) something else. */
export function written(schema: JsonRecord, luck: Dice, odd: number): unknown {
  const { chance, pick } = luck;
  // Rolled again at every level, so a sound object may hold a single odd field.
  if (chance(odd)) return pick([null, "", 7, [], {}]);
  const branches = schema.anyOf ?? schema.oneOf;
  if (Array.isArray(branches)) return written(pick(branches), luck, odd);
  if ("const" in schema) return schema.const;
  if (Array.isArray(schema.enum)) return pick(schema.enum);
  // `type` may be one name or a list; for ["string", "null"] one of the two is picked.
  switch (pick([schema.type].flat())) {
    case "object": {
      // Declared properties are written whether or not they are required.
      const fields = Object.entries(record(schema.properties) ?? {});
      return Object.fromEntries(fields.map(([name, field]) => [name, written(record(field) ?? {}, luck, odd)]));
    }
    case "array":
      // At most one item is written. Without `maxItems` the limit is 1, so a drawn 0 gives one
      // item and a drawn 1 gives none; with `maxItems` 0 the array stays empty.
      return pick([0, 0, 1]) < Number(schema.maxItems ?? 1) ? [written(record(schema.items) ?? {}, luck, odd)] : [];
    case "string":
      return "I go there.";
    case "boolean":
      return chance(0.5);
    case "null":
      return null;
    default:
      return 1;
  }
}

/** A model service that takes its time, is busy, breaks off and misunderstands, until it is calm. */
export class MoodyService {
  calm = false;
  handle: (event: RealtimeEvent) => void = () => {};
  /** What a sound client never does. */
  readonly complaints: string[] = [];
  readonly #luck: Dice;
  readonly #rules = new ServiceRules();
  readonly #answered = new Set<string>();
  /**
   * One counter serves all kinds of ids, so "item_1" may be followed by "response_2".
   */
  #ids = 0;
  /** The response that the conversation waits for, until it has ended or is cancelled. */
  #active: string | undefined;
  /** Responses begin in the order in which they were asked for, also one that is cancelled by then. */
  #begun = Promise.resolve();

  constructor(luck: Dice) {
    this.#luck = luck;
  }

  receive(event: RealtimeEvent): void {
    const { type, item, response, session, event_id } = event;
    const refusal = this.#rules.refusal(event);
    // A cancel may cross with the end of its response, so that refusal is no complaint. A refused
    // event is still carried out below.
    if (refusal && refusal.code !== "response_cancel_not_active") this.complaints.push(`Refused: ${refusal.message}`);
    if (type === "input_audio_buffer.commit") {
      void this.#emit({ type: "input_audio_buffer.committed", item_id: this.#id("item") });
    } else if (type === "session.update") {
      const refused = { type: "error", error: { event_id } };
      void this.#emit(this.#odd(0.05) ? refused : { type: "session.updated", session });
    } else if (type === "response.cancel") {
      // The running response notices this through `cancelled` and still sends its `response.done`.
      this.#active = undefined;
    } else if (response) {
      void this.#respond(response);
    } else if (item?.call_id) {
      if (this.#answered.has(item.call_id)) this.complaints.push("A call was answered twice");
      this.#answered.add(item.call_id);
    }
  }

  async #respond(request: RealtimeResponse): Promise<void> {
    const { metadata, output_modalities: modalities, conversation } = request;
    // A busy service begins no response at all and leaves `#active` alone.
    if (this.#odd(0.05)) {
      return this.#emit({ type: "error", error: { code: "rate_limit_exceeded", message: "Please try again in 1s." } });
    }
    const beside = conversation === "none";
    const response = { id: this.#id("response"), metadata, conversation_id: beside ? null : "conversation" };
    if (!beside) {
      if (this.#active) this.complaints.push("A response was asked for while another one went on");
      this.#active = response.id;
    }
    // Also true once a newer response has taken the place of this one. Responses beside the
    // conversation are not affected by a cancel.
    const cancelled = () => !beside && this.#active !== response.id;
    // Chained, because each event waits for a random time and a later request could otherwise
    // begin first.
    this.#begun = this.#begun.then(() => this.#emit({ type: "response.created", response }));
    await this.#begun;
    const spoken = modalities?.includes("audio");
    const output = spoken ? await this.#speak(response.id, cancelled) : this.#call(request);
    await pause(this.#luck.below(500));
    const status = cancelled() ? "cancelled" : this.#odd(0.005) ? "failed" : "completed";
    // Cleared before `response.done` goes out, since the client may ask for the next response
    // while handling it. A cancelled response must not clear the place, which may belong to its
    // successor.
    if (!cancelled()) this.#active = undefined;
    await this.#emit({ type: "response.done", response: { ...response, status, output } }, 1);
    // Playback outlasts the response, so this event comes after `response.done`.
    if (spoken) await this.#emit({ type: "output_audio_buffer.stopped", response_id: response.id }, 3000);
  }

  async #speak(response_id: string, cancelled: () => boolean): Promise<RealtimeItem[]> {
    const item_id = this.#id("item");
    const part = { type: "response.output_audio_transcript.delta", response_id, item_id };
    const words = this.#odd(0.003) ? [] : ["I ", "see."];
    await this.#emit({ type: "output_audio_buffer.started", response_id });
    // Cancelling stops the remaining words, but the transcript in the output below keeps the full
    // text.
    for (const delta of words) if (!cancelled()) await this.#emit({ ...part, delta });
    const content = [{ type: "output_audio", transcript: words.join("") }];
    return [{ type: "message", id: item_id, role: "assistant", content }];
  }

  #call({ tools = [] }: RealtimeResponse): RealtimeItem[] {
    const { below, chance, pick } = this.#luck;
    const calls = this.#odd(0.03) ? below(3) : 1;
    return Array.from({ length: calls }, () => {
      const { name, parameters = {} } = pick(tools);
      const values = record(written(parameters, this.#luck, this.calm ? 0 : 0.01)) ?? {};
      // Written by hand, so that a change of speed is asked for now and then and makes sense when
      // it is.
      if ("preferenceUpdate" in values) values.preferenceUpdate = chance(0.2) ? SLOWER : null;
      return { type: "function_call", name, call_id: this.#id("call"), arguments: JSON.stringify(values) };
    });
  }

  #odd(share: number): boolean {
    // When calm, the dice are not rolled at all.
    return !this.calm && this.#luck.chance(share);
  }

  async #emit(event: RealtimeEvent, within = 300): Promise<void> {
    await pause(this.#luck.below(within));
    this.#rules.follow(event);
    try {
      // The copy through JSON keeps client and service from sharing objects and drops undefined
      // fields, as a real channel would.
      this.handle(JSON.parse(JSON.stringify(event)));
    } catch (error) {
      this.complaints.push(`${event.type} failed: ${error}`);
    }
  }

  #id(kind: string): string {
    return `${kind}_${++this.#ids}`;
  }
}
