/*
 * Plays a short spoken confirmation as a request of its own and turns its events into the opening
 * words of the reply. speakAcknowledgement stores the pending acknowledgement on the turn's work
 * and returns its promise; hearAcknowledgement then matches incoming events to it, publishes the
 * growing text and settles it when the response ends.
 */
import type { RealtimeEvent } from "../realtime-event";
import { askModel } from "../requests/send-response";
import { repeatEndedRequest } from "./busy-service";
import { OperationAcknowledgement } from "./operation-acknowledgement";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

const REPLY_PART = "acknowledgement";

/**
 * Has the model confirm an operation aloud, outside the conversation, before the turn's ordinary reply. The turn
 * holds the acknowledgement until it is handed over, and takes no input meanwhile.
 */
export function speakAcknowledgement(engine: TurnEngine, work: TurnWork, instructions: string): Promise<void> {
  const acknowledgement = new OperationAcknowledgement();
  // Stored before the request goes out, since hearAcknowledgement ignores events while the work
  // holds no acknowledgement.
  work.acknowledgement = acknowledgement;
  engine.port.status("thinking");
  try {
    askModel(engine, work, {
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
    });
  } catch (error) {
    // An error thrown while asking is passed to the acknowledgement, like a response that ends
    // badly, rather than thrown at the caller.
    acknowledgement.fail(error);
  }
  return acknowledgement.spoken;
}

/** The confirmation's text becomes the first part of the coach's reply. */
export function hearAcknowledgement(
  engine: TurnEngine,
  work: TurnWork,
  responseId: string,
  event: RealtimeEvent,
): void {
  const acknowledgement = work.acknowledgement;
  if (!acknowledgement?.takes(responseId)) return;
  if (event.type === "response.created") {
    if (work.request) work.request.taken = true;
  } else if (event.type === "response.output_audio_transcript.delta") {
    // Deltas add to what is there: "Slower" and then " now." give "Slower now.". The finished
    // transcript below replaces that text rather than adding to it.
    write(engine, work, work.replyPart(REPLY_PART) + (event.delta ?? ""));
  } else if (event.type === "response.output_audio_transcript.done") {
    write(engine, work, event.transcript ?? "");
  } else if (event.type === "response.done") {
    if (repeatEndedRequest(engine, work, event.response ?? {})) {
      // The request is being made again, so the promise stays open for the next response instead
      // of failing with this one.
      acknowledgement.awaitAnother();
      return;
    }
    write(engine, work, spokenText(event));
    // A completed response without any text still counts as a failure. The text may come from
    // earlier events, even if the final output carries none.
    const complete = event.response?.status === "completed" && work.replyPart(REPLY_PART).trim() !== "";
    if (complete) acknowledgement.succeed();
    else acknowledgement.fail(new Error("Operation acknowledgement did not complete"));
  }
}

function write(engine: TurnEngine, work: TurnWork, text: string): void {
  // Blank text never overwrites the part, so an empty final transcript leaves the words gathered
  // from the deltas in place.
  if (!text.trim()) return;
  work.setReplyPart(REPLY_PART, text);
  engine.publish();
}

function spokenText(event: RealtimeEvent): string {
  return (event.response?.output ?? [])
    .flatMap((item) => item.content ?? [])
    .filter((part) => part.type === "output_audio" || part.type === "audio")
    .map((part) => part.transcript ?? "")
    .join(" ")
    .trim();
}
