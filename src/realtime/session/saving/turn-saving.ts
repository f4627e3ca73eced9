import { isRefusal } from "../../../common/failed-delivery";
import { failureText } from "../../../common/failure-text";
import { LatestOnly } from "../../../common/latest-only";
import type { ReadingTurn } from "../../protocol/turn-client-types";
import { leaveVoice } from "../connection/leave-voice";
import { patientRequest } from "../reports/patient-request";
import type { RealtimeConnection, RealtimeVoiceContext } from "../voice-session";
import { FreeChatSaveError, waitingNotices } from "./outbox-errors";

/** Brings a finished turn to the backend. The connection may be over by then; what fails waits on the device. */
export async function saveTurn(connection: RealtimeConnection, turn: ReadingTurn): Promise<void> {
  const { session, conversation } = connection;
  if (!connection.closed) session.state.patch({ saving: true });
  try {
    // It is kept once: later tries send what still waits, and it may have arrived by then.
    await patientRequest((earlier) => (earlier === 0 ? conversation.save(turn) : session.kind.flushSaves()));
    // A later try doesn't fail at a refusal.
    if (refusedSave(session, turn.id)) conversation.saveFailed?.(turn.id, true);
  } catch (error) {
    if (connection.closed) return;
    const refused = isRefusal(error);
    conversation.saveFailed?.(turn.id, refused);
    // The turn itself says so, with its ways on.
    if (refused) return;
    session.showError(noticeOf(error, turn.unassessed ? waitingNotices.words : waitingNotices.answer));
  }
}

export async function retrySaving(session: RealtimeVoiceContext): Promise<void> {
  try {
    await leaveVoice(session);
    await session.kind.flushSaves();
    session.showError("");
    session.countSaves();
  } catch (error) {
    session.showError(noticeOf(error, waitingNotices.answer));
  }
}

/** Tries to save a turn once more that the backend refused. */
export async function saveAgain(session: RealtimeVoiceContext, id: string): Promise<void> {
  session.showError("");
  try {
    await refusedSave(session, id)?.saveAgain();
  } catch (error) {
    session.showError(failureText(error, waitingNotices.answer));
  }
}

/** Gives up a turn that the backend refused; it goes from the screen, too. */
export async function discardTurn(session: RealtimeVoiceContext, id: string): Promise<void> {
  session.showError("");
  await refusedSave(session, id)?.discard();
  const { turns } = session.state.get();
  session.state.patch({ turns: turns.filter((turn) => turn.id !== id) });
}

const refusedSave = ({ kind }: RealtimeVoiceContext, id: string) => kind.refusedSaves().find((turn) => turn.id === id);

/** Shows whether anything still has to be saved, until the returned function is called. */
export function followSaves(session: RealtimeVoiceContext): () => void {
  const counts = new LatestOnly();
  const count = async () => {
    const { current } = counts.begin();
    try {
      const pending = await session.kind.countSaves();
      // What the coach said unasked is nothing for the learner to see to.
      const refused = session.kind.refusedSaves().filter(({ user }) => user !== "");
      const refusedTurns = refused.map(({ id, user }) => ({ id, user }));
      if (!current()) return;
      session.state.patch({ saving: pending > 0, refusedTurns });
      if (pending === 0) takeWaitingNoticeAway(session);
    } catch (error) {
      if (current()) session.state.patch({ saving: true, error: noticeOf(error, waitingNotices.answer) });
    }
  };
  session.countSaves = count;
  const stopFollowing = session.kind.followSaves(count);
  void count();
  return () => {
    counts.cancel();
    stopFollowing();
  };
}

/** What waited may have arrived by itself. */
function takeWaitingNoticeAway(session: RealtimeVoiceContext): void {
  const { error } = session.state.get();
  if (Object.values(waitingNotices).some((notice) => error.startsWith(notice))) session.showError("");
}

function noticeOf(error: unknown, usual: string): string {
  return error instanceof FreeChatSaveError && error.reason === "noStorage" ? error.message : usual;
}
