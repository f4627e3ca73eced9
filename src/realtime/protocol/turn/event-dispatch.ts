/*
 * Routes each data channel event to the step of the current turn that it concerns. Preference and
 * session events are taken first, even on a closed connection; the rest must pass the ownership
 * check. The `silent` flag of the active turn then decides whether the end of a response leads to
 * the silent phase or to the reply. Committed audio is the exception: it goes to the turn waiting
 * longest, which needn't be the active one.
 */
import { benignAudioRace, learnerNotice, realtimeErrorNotice } from "../realtime-errors";
import type { RealtimeError, RealtimeEvent, RealtimeResponse } from "../realtime-event";
import { repeatEndedRequest, repeatRequest } from "./busy-service";
import { endReply, hearReply } from "./reply";
import { answersRequest, belongsToTurn } from "./response-ownership";
import { endSilentResponse } from "./silent-phase";
import { startResponse } from "./start-response";
import { settleStory } from "./story-turn";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/** Everything that arrives on the data channel, in the order of arrival. */
export function dispatchEvent(engine: TurnEngine, event: RealtimeEvent): void {
  if (engine.livePreferences.handle(event)) return;
  if (event.type === "session.created" || event.type === "session.updated") {
    if (Array.isArray(event.session?.tools)) engine.sessionTools = event.session.tools;
  }
  if (engine.closed || engine.ended) return;
  engine.port.usage?.(event);
  // Call this once for each event: in free chat it also records responses as settled and passes on
  // spoken confirmations, so a second call would reject the same `response.done`.
  if (!belongsToTurn(engine, event)) return;
  const work = engine.active;
  switch (event.type) {
    case "input_audio_buffer.committed":
      bindAudio(engine, event.item_id);
      break;
    case "conversation.item.input_audio_transcription.failed":
      if (work) work.whyUnheard = learnerNotice(event.error);
      break;
    case "error":
      reportError(engine, event.error);
      break;
    case "response.created":
      // Once taken, a request is no longer repeated on an `error` event; only a failed end without
      // output can still repeat it.
      if (work?.request) work.request.taken = true;
      break;
    case "response.done":
      if (work) endResponse(engine, work, event.response ?? {});
      break;
    default:
      if (work && !work.silent) followReply(engine, work, event);
  }
}

function endResponse(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): void {
  // Ownership comes first, so that the late end of an earlier response can't trigger a repeat. A
  // true result from the repeat also covers a turn just given up, so nothing more may be done
  // here.
  if (!answersRequest(engine, work, response) || repeatEndedRequest(engine, work, response)) return;
  if (work.silent) endSilentResponse(engine, work, response);
  else endReply(engine, work, response);
}

function followReply(engine: TurnEngine, work: TurnWork, event: RealtimeEvent): void {
  switch (event.type) {
    case "response.output_audio_transcript.delta":
    case "response.output_audio_transcript.done":
    case "response.output_text.delta":
    case "response.output_text.done":
      hearReply(engine, work, event);
      break;
    case "response.output_audio.delta":
      work.mark("audio_packet_arrived");
      break;
    case "output_audio_buffer.started":
      work.mark("audio_output_started");
      engine.port.status("speaking");
      break;
    case "output_audio_buffer.stopped":
      // Set before `settleStory` runs below, which also runs when the reply's text is done.
      if (work.story) work.story.soundEnded = true;
      engine.port.status("ready");
      // The time limit for a pending save starts when playback stops, not while the coach is still
      // speaking.
      engine.reviewSaves.wait();
      settleStory(engine, work);
  }
}

/** A committed take becomes the input of the turn that waits for it longest, and the model may answer. */
function bindAudio(engine: TurnEngine, itemId: string | undefined): void {
  // With takes A and B waiting, a second event for A's item would otherwise shift B and bind it to
  // A's audio.
  if (!itemId || engine.committedItems.has(itemId)) return;
  const work = engine.audioCommits.shift();
  if (!work) return;
  engine.committedItems.add(itemId);
  work.input = [{ type: "item_reference", id: itemId }];
  if (work === engine.active) work.mark("commit_acknowledged");
  startResponse(engine, work);
}

function reportError(engine: TurnEngine, error: RealtimeError | undefined): void {
  if (benignAudioRace(error)) return;
  const notice = realtimeErrorNotice(error);
  if (notice) {
    // True also when the repeat was refused and the turn or its confirmation was ended with the
    // notice, so it isn't reported twice.
    if (!repeatRequest(engine, error, notice)) engine.port.recoverableError?.(notice);
    return;
  }
  engine.fail(error?.message || "Realtime voice failed. Please reconnect.");
  engine.port.status("ready");
}
