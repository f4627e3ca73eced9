import { SerialChain } from "../../../common/serial-chain";
import type { RealtimeEvent, SentEvent } from "../../protocol/realtime-event";
import { patientRequest } from "./patient-request";

type UndispatchedRequest = {
  type: "client.dispatch.cancelled";
  request: SentEvent;
  reason: "interrupted_before_dispatch";
};

/** One saved batch of what went to the model, or of what it reported. */
export type PromptAuditRecord = {
  captureVersion: 2;
  connectionId: string;
  /** Counts the records of a connection from 1. */
  sequence: number;
  direction: "outgoing" | "incoming";
  events: (SentEvent | RealtimeEvent | UndispatchedRequest)[];
};

export type PromptJournalPort = {
  connectionId: string;
  /** The data channel can carry events. */
  open(): boolean;
  send(event: SentEvent): void;
  save(record: PromptAuditRecord): Promise<unknown>;
  /** The journal gave up, and why: the connection must end. */
  failed(message: string, cause: unknown): void;
};

type IncomingBatch = { events: RealtimeEvent[]; size: number };

const MAX_BATCH_EVENTS = 32;
const MAX_BATCH_CHARACTERS = 256_000;
const IMMEDIATE = new Set(["response.cancel", "output_audio_buffer.clear", "input_audio_buffer.clear"]);
const PROMPTS = new Set(["response.create", "session.update"]);
const REPORTED = new Set([
  "session.created",
  "session.updated",
  "response.created",
  "response.done",
  "response.output_audio_transcript.done",
  "conversation.item.created",
  "conversation.item.truncated",
  "conversation.item.deleted",
  "conversation.item.input_audio_transcription.completed",
  "conversation.item.input_audio_transcription.failed",
  "input_audio_buffer.committed",
  "error",
]);

/**
 * Stands between a connection and its data channel. A prompt leaves only after it and everything before it has been
 * saved; what silences the model leaves at once, and a response that it overtakes never leaves.
 */
export class RealtimePromptJournal {
  readonly #port: PromptJournalPort;
  readonly #steps = new SerialChain();
  readonly #unsaved: SentEvent[] = [];
  #incoming: IncomingBatch | undefined;
  #sequence = 0;
  #interruptions = 0;
  #blocked = false;

  constructor(port: PromptJournalPort) {
    this.#port = port;
  }

  send(event: SentEvent): void {
    const { type } = event;
    if (!this.#port.open()) {
      const mustSilence = type === "response.cancel" || type === "output_audio_buffer.clear";
      if (mustSilence) throw new Error("Realtime output channel is closed");
      return;
    }
    this.#incoming = undefined;
    const sent = copy(event);
    if (IMMEDIATE.has(type)) {
      if (type !== "output_audio_buffer.clear") this.#interruptions++;
      this.#port.send(sent);
      this.#queue(() => void this.#unsaved.push(sent));
    } else {
      const seen = this.#interruptions;
      const overtaken = () => type === "response.create" && this.#interruptions !== seen;
      this.#queue(() => this.#dispatch(sent, overtaken));
    }
  }

  receive(event: RealtimeEvent): void {
    if (!REPORTED.has(event.type)) return;
    const text = JSON.stringify(event);
    const open = this.#incoming;
    if (open && open.events.length < MAX_BATCH_EVENTS && open.size + text.length <= MAX_BATCH_CHARACTERS) {
      open.events.push(JSON.parse(text));
      open.size += text.length;
      return;
    }
    const batch: IncomingBatch = { events: [JSON.parse(text)], size: text.length };
    this.#incoming = batch;
    this.#queue(() => {
      if (this.#incoming === batch) this.#incoming = undefined;
      return this.#save("incoming", batch.events);
    });
  }

  /** Saves what is left; settles when that is done. */
  close(): Promise<void> {
    this.#queue(() => this.#saveSent());
    return this.flush();
  }

  /** Settles when everything asked for so far has been saved and sent. */
  flush(): Promise<void> {
    this.#incoming = undefined;
    return this.#steps.settled();
  }

  async #dispatch(event: SentEvent, overtaken: () => boolean): Promise<void> {
    const port = this.#port;
    if (!port.open() || overtaken()) return;
    if (event.type === "input_audio_buffer.append") throw new Error("Audio payload must not enter prompt JSON");
    this.#unsaved.push(event);
    if (PROMPTS.has(event.type)) await this.#saveSent();
    if (port.open() && !overtaken()) port.send(event);
    else if (event.type === "response.create") {
      const reason = "interrupted_before_dispatch";
      await this.#save("outgoing", [{ type: "client.dispatch.cancelled", request: event, reason }]);
    }
  }

  async #saveSent(): Promise<void> {
    if (this.#unsaved.length > 0) await this.#save("outgoing", this.#unsaved.splice(0));
  }

  async #save(direction: PromptAuditRecord["direction"], events: PromptAuditRecord["events"]): Promise<void> {
    const { connectionId } = this.#port;
    const record = { captureVersion: 2, connectionId, sequence: ++this.#sequence, direction, events } as const;
    await patientRequest(() => this.#port.save(record), { tries: 3 });
  }

  /** One step after another; the first failure blocks all later ones. */
  #queue(step: () => void | Promise<void>): void {
    void this.#steps.run(async () => {
      if (this.#blocked) return;
      try {
        await step();
      } catch (cause) {
        this.#blocked = true;
        this.#port.failed("Prompt history could not be saved. Please reconnect before continuing.", cause);
      }
    });
  }
}

/** Later changes of an event don't change what is saved. */
function copy(event: SentEvent): SentEvent {
  return JSON.parse(JSON.stringify(event));
}
