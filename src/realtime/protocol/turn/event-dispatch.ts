import { benignAudioRace, realtimeErrorNotice } from "../realtime-errors";
import type { RealtimeError, RealtimeEvent, RealtimeResponse } from "../realtime-event";
import { repeatRequest } from "./busy-service";
import type { Connection } from "./connection";
import { endReply, hearReply } from "./reply";
import { answersRequest, belongsToTurn } from "./response-ownership";
import { endSilentResponse } from "./silent-phase";
import { startResponse } from "./start-response";
import { settleStory } from "./story-turn";
import type { TurnWork } from "./turn-work";

/** Everything that arrives on the data channel, in the order of arrival. */
export function dispatchEvent(connection: Connection, event: RealtimeEvent): void {
  if (connection.livePreferences.handle(event)) return;
  if (event.type === "session.created" || event.type === "session.updated") {
    if (Array.isArray(event.session?.tools)) connection.sessionTools = event.session.tools;
  }
  if (connection.closed || connection.ended) return;
  connection.session.usage?.(event);
  if (!belongsToTurn(connection, event)) return;
  const work = connection.active;
  switch (event.type) {
    case "input_audio_buffer.committed":
      bindAudio(connection, event.item_id);
      break;
    case "error":
      reportError(connection, event.error);
      break;
    case "response.created":
      if (work) work.request = undefined;
      break;
    case "response.done":
      if (work) endResponse(connection, work, event.response ?? {});
      break;
    default:
      if (work && !work.silent) followReply(connection, work, event);
  }
}

function endResponse(connection: Connection, work: TurnWork, response: RealtimeResponse): void {
  if (!answersRequest(connection, work, response)) return;
  if (work.silent) endSilentResponse(connection, work, response);
  else endReply(connection, work, response);
}

function followReply(connection: Connection, work: TurnWork, event: RealtimeEvent): void {
  switch (event.type) {
    case "response.output_audio_transcript.delta":
    case "response.output_audio_transcript.done":
    case "response.output_text.delta":
    case "response.output_text.done":
      hearReply(connection, work, event);
      break;
    case "response.output_audio.delta":
      work.mark("audio_packet_arrived");
      break;
    case "output_audio_buffer.started":
      work.mark("audio_output_started");
      connection.session.status("speaking");
      break;
    case "output_audio_buffer.stopped":
      work.audioStopped = true;
      connection.session.status("ready");
      connection.reviewSaves.wait();
      settleStory(connection, work);
  }
}

/** A committed take becomes the input of the turn that waits for it longest, and the model may answer. */
function bindAudio(connection: Connection, itemId: string | undefined): void {
  if (!itemId || connection.committedItems.has(itemId)) return;
  const work = connection.audioCommits.shift();
  if (!work) return;
  connection.committedItems.add(itemId);
  work.input = [{ type: "item_reference", id: itemId }];
  if (work === connection.active) work.mark("commit_acknowledged");
  startResponse(connection, work);
}

function reportError(connection: Connection, error: RealtimeError | undefined): void {
  if (benignAudioRace(error)) return;
  const notice = realtimeErrorNotice(error);
  if (notice) {
    if (!repeatRequest(connection, error, notice)) connection.session.recoverableError?.(notice);
    return;
  }
  connection.fail(error?.message || "Realtime voice failed. Please reconnect.");
  connection.session.status("ready");
}
