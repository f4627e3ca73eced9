/*
 * Posts a spoken settings command to the backend and passes the answer on as device events. One
 * event carries saved preferences and the other a display receipt; both are held back once the
 * connection has closed, though the caller still gets the answer.
 */
import { emitDeviceEvent } from "../../../platform/device-events";
import {
  COACH_PREFERENCES_EVENT,
  type CoachPreferencesEvent,
  SPOKEN_DISPLAY_EVENT,
  spokenDisplayReceipt,
} from "../../../settings/spoken-display";
import type { SpokenPreferenceCommand } from "../../protocol/spoken-preferences";
import type { SpokenPreferenceReceipt } from "../../protocol/turn-client-types";
import type { RealtimeConnection } from "../voice-session";

/** Changes settings as the learner asked aloud, and tells the open screens. */
export async function changePreferences(
  connection: RealtimeConnection,
  requestId: string,
  command: SpokenPreferenceCommand,
  learnerText: string,
): Promise<SpokenPreferenceReceipt> {
  const { sessionId, accountId = "" } = connection;
  const request = { sessionId, requestId, command, learnerText };
  const answer = await connection.post<SpokenPreferenceReceipt>("preferences/spoken", request);
  // This comes after the await, so `closed` is read as it stands once the answer has arrived, not
  // as it was when the learner spoke.
  announcePreferences(connection, answer);
  const display = spokenDisplayReceipt(accountId, command, answer);
  if (display && !connection.closed) emitDeviceEvent(SPOKEN_DISPLAY_EVENT, display);
  return answer;
}

/** Tells the coach home of preferences that the backend saved. */
export function announcePreferences(
  { accountId, closed }: RealtimeConnection,
  { persisted, preferences }: Pick<SpokenPreferenceReceipt, "persisted" | "preferences">,
): void {
  // An answer that wasn't persisted, or a connection without an account, raises no event.
  if (persisted && preferences && accountId && !closed)
    emitDeviceEvent(COACH_PREFERENCES_EVENT, { accountId, preferences } satisfies CoachPreferencesEvent);
}
