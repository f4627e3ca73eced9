/*
 * Builds the callbacks through which the turn client reaches its connection, screen and backend.
 * Turn changes go to the conversation and the screen, finished turns are saved, and failures
 * either end the voice or only show a notice. The conversation's own dependencies are spread in
 * last, so they replace any callback here of the same name.
 */
import { randomUuid } from "../../../platform/ids";
import { turnWaitingStage } from "../../../ui/waiting-stages";
import type { ReadingRealtimeDependencies } from "../../protocol/turn-client-types";
import { failVoice } from "../connection/end-voice";
import { saveTurn } from "../saving/turn-saving";
import type { RealtimeConnection } from "../voice-session";
import { changePreferences } from "./spoken-settings";
import { nothingHeard } from "./take-notices";
import { followReply } from "./voice-turns";

/** What the turn client of a connection may reach. */
export function turnClientPort(connection: RealtimeConnection): ReadingRealtimeDependencies {
  const { session, conversation } = connection;
  return {
    id: randomUuid,
    send: connection.send,

    // Read at each call, so later changes to the connection's instructions are seen.
    instructions: () => connection.instructions,
    changePreferences: (requestId, command, learnerText) =>
      changePreferences(connection, requestId, command, learnerText),
    changed(published) {
      if (connection.closed) return;
      connection.followTake();
      conversation.published?.(published);
      session.showTurns(published);
      session.state.patch({ reviewPending: connection.client.reviewPending });
    },
    completed(turn) {
      // An unassessed turn leaves the lost takes remembered, but it is saved like the others.
      if (!turn.unassessed) connection.forgetLostTakes();
      void saveTurn(connection, turn);
    },
    status: (status) => followReply(connection, status),
    error: (reason) => failVoice(connection, reason),
    recoverableError(notice) {
      if (!connection.closed) session.showError(notice);
    },
    // The default is worked out per call, so the notice follows the language set at that moment.
    nobodySpoke(reason = nothingHeard()) {
      if (!connection.closed) session.showError(reason);
    },
    usage: (event) => connection.line.reportUsage(event),
    // Timings are reported even after the connection has closed; only the waiting stage on screen
    // needs it open.
    timing(sample) {
      connection.line.timingReporter.turn(sample);
      const waitingStage = turnWaitingStage(sample.stage);
      if (waitingStage && !connection.closed) session.state.patch({ waitingStage });
    },
    ...conversation.dependencies,
  };
}
