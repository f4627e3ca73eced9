import { TimerSlot } from "../../../common/timer-slot";
import { promptText } from "../../../prompt-policy/prompt-text";
import type { RealtimeEvent, SentEvent } from "../../protocol/realtime-event";

const LONGEST_GREETING_MS = 30_000;

export type GreetingPort = {
  send(event: SentEvent): void;
  status(value: "thinking" | "speaking" | "ready"): void;
  error(message: string): void;
  outputStarted?(): void;
  /** The greeting was heard to its end. */
  completed?(): void;
};

/**
 * Lets the coach of free chat read out, unasked, a text that the learner already sees. Whatever becomes of it,
 * the learner can talk after.
 */
export class FreeChatGreeting {
  readonly #id: string;
  readonly #port: GreetingPort;
  readonly #deadline = new TimerSlot();
  #started = false;
  #closed = false;
  #generated = false;
  #responseId: string | undefined;

  constructor(id: string, port: GreetingPort) {
    this.#id = id;
    this.#port = port;
  }

  start(text: string): void {
    if (this.#started || this.#closed || !text.trim()) return;
    this.#started = true;
    this.#port.status("thinking");
    this.#deadline.arm(LONGEST_GREETING_MS, () =>
      this.#silence("Opening audio did not finish. You can keep chatting or reconnect."),
    );
    this.#port.send({
      type: "response.create",
      response: {
        output_modalities: ["audio"],
        tool_choice: "none",
        tools: [],
        input: [],
        conversation: "none",
        metadata: { free_chat_phase: "greeting", free_chat_greeting: this.#id },
        instructions: promptText("savedGreeting") + JSON.stringify(text),
      },
    });
  }

  handle(event: RealtimeEvent): void {
    if (!this.#started || this.#closed) return;
    const { type, response } = event;
    if (type === "response.created" && response?.metadata?.free_chat_greeting === this.#id) {
      this.#responseId = response.id;
    }
    const responseId = event.response_id ?? response?.id ?? this.#responseId;
    const own = this.#responseId !== undefined && responseId === this.#responseId;

    if (type === "error") {
      this.#fail();
    } else if (!own) {
      return;
    } else if (type === "response.done") {
      this.#generated = true;
      if (response?.status !== "completed") this.#fail();
    } else if (type === "output_audio_buffer.started") {
      try {
        this.#port.outputStarted?.();
      } catch {
        // The learner hears the coach all the same.
      }
      this.#port.status("speaking");
    } else if (type === "output_audio_buffer.stopped") {
      this.close();
      this.#port.completed?.();
      this.#port.status("ready");
    }
  }

  close(): void {
    this.#closed = true;
    this.#deadline.cancel();
  }

  #fail(): void {
    this.#silence("Opening audio could not play. You can keep chatting or reconnect.");
  }

  #silence(message: string): void {
    if (this.#closed) return;
    this.close();
    try {
      if (!this.#generated) this.#port.send({ type: "response.cancel" });
      this.#port.send({ type: "output_audio_buffer.clear" });
    } catch {
      this.#port.error("Opening audio could not be stopped. Please reconnect.");
      return;
    }
    this.#port.status("ready");
    this.#port.error(message);
  }
}
