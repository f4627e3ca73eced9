/*
 * Closes the running voice, asks the backend to roll the conversation over, and hands the
 * resulting state to the screen. The session's generation is compared after each wait that
 * follows, so whatever the learner does meanwhile wins over the move.
 */
import { failureText } from "../../../common/failure-text";
import type { FreeChatSessionState } from "../../../learning/free-chat-state";
import { endVoice } from "../connection/end-voice";
import type { FreeChatVoice } from "./free-chat-voice";

/** Ends the connection of a day that is over, and takes the learner to the new day's conversation. */
export async function moveToNewDay(voice: FreeChatVoice): Promise<void> {
  const { connection, terms } = voice;
  const { session, sessionId, accountId: expectedAccount } = connection;
  await connection.line.meter.settled();
  if (!voice.current()) return;

  const ended = endVoice(session);
  // Read once endVoice has been called, so a change made at once by that call doesn't count as a
  // disturbance.
  const { generation } = session;
  const undisturbed = () => session.generation === generation;
  session.setStatus("connecting");
  await ended;
  if (!undisturbed()) return;
  try {
    const { connectionId } = terms;
    const state = await connection.post<FreeChatSessionState>("chat2/rollover", {
      sessionId,
      connectionId,
      expectedAccount,
    });
    if (!undisturbed()) return;
    session.setStatus("idle");
    // Voice resumes only in a different conversation; the same session id comes back as it is.
    voice.handOver(state.sessionId === sessionId ? state : { ...state, resumeVoice: true });
  } catch (error) {
    if (undisturbed()) session.fail(failureText(error, "Please reconnect."));
  }
}
