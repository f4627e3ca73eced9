import { TimerSlot } from "../../common/timer-slot";
import type { Connection } from "./connection";
import type { RealtimeEvent } from "./turn-client-types";
import type { TurnWork } from "./turn-work";

const ACKNOWLEDGEMENT_TIMEOUT_MS = 30_000;
const REPLY_PART = "acknowledgement";

/** The wait for one spoken confirmation of an operation. It settles once: spoken, incomplete, too late or closed. */
export class OperationAcknowledgement {
  readonly spoken: Promise<void>;
  readonly #timer = new TimerSlot();
  #resolve = () => {};
  #reject = (_reason: unknown) => {};
  #responseId: string | undefined;
  #pending = true;

  constructor() {
    this.spoken = new Promise((resolve, reject) => {
      this.#resolve = resolve;
      this.#reject = reject;
    });
    this.#timer.arm(ACKNOWLEDGEMENT_TIMEOUT_MS, () => this.fail(new Error("Operation acknowledgement timeout")));
  }

  /** Only the first response that speaks counts, and only while it is waited for. */
  takes(responseId: string): boolean {
    this.#responseId ??= responseId;
    return this.#pending && this.#responseId === responseId;
  }

  succeed(): void {
    this.#settle();
    this.#resolve();
  }

  fail(reason: unknown): void {
    this.#settle();
    this.#reject(reason);
  }

  #settle(): void {
    this.#pending = false;
    this.#timer.cancel();
  }
}

/**
 * Has the model confirm an operation aloud, outside the conversation, before the turn's ordinary reply. The turn
 * holds the acknowledgement until it is handed over, and takes no input meanwhile.
 */
export function speakAcknowledgement(connection: Connection, work: TurnWork, instructions: string): Promise<void> {
  const acknowledgement = new OperationAcknowledgement();
  work.acknowledgement = acknowledgement;
  connection.session.status("thinking");
  try {
    connection.send({
      type: "response.create",
      response: {
        conversation: "none",
        input: [],
        tools: [],
        tool_choice: "none",
        output_modalities: ["audio"],
        instructions,
        metadata: {
          free_chat_turn: work.turn.id,
          free_chat_turn_index: String(work.index),
          free_chat_phase: "acknowledgement",
        },
      },
    });
  } catch (error) {
    acknowledgement.fail(error);
  }
  return acknowledgement.spoken;
}

/** The confirmation's text becomes the first part of the coach's reply. */
export function hearAcknowledgement(
  connection: Connection,
  work: TurnWork,
  responseId: string,
  event: RealtimeEvent,
): void {
  const acknowledgement = work.acknowledgement;
  if (!acknowledgement?.takes(responseId)) return;
  if (event.type === "response.output_audio_transcript.delta") {
    write(connection, work, work.replyPart(REPLY_PART) + (event.delta ?? ""));
  } else if (event.type === "response.output_audio_transcript.done") {
    write(connection, work, event.transcript ?? "");
  } else if (event.type === "response.done") {
    write(connection, work, spokenText(event));
    const complete = event.response?.status === "completed" && work.replyPart(REPLY_PART).trim() !== "";
    if (complete) acknowledgement.succeed();
    else acknowledgement.fail(new Error("Operation acknowledgement did not complete"));
  }
}

function write(connection: Connection, work: TurnWork, text: string): void {
  if (!text.trim()) return;
  work.setReplyPart(REPLY_PART, text);
  connection.publish();
}

function spokenText(event: RealtimeEvent): string {
  return (event.response?.output ?? [])
    .flatMap((item) => item.content ?? [])
    .filter((part) => part.type === "output_audio" || part.type === "audio")
    .map((part) => part.transcript ?? "")
    .join(" ")
    .trim();
}
