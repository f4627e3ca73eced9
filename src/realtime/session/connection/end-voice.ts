import { stopReplay } from "../../../audio/replay-store";
import { readingMeterError } from "../reports/voice-meter";
import type { RealtimeConnection, RealtimeVoiceContext } from "../voice-session";

/**
 * Ends the connection, if there is one, and all that belongs to it, at once. Resolves when the phone's sound is free
 * again, which waits for a preparation that still runs.
 */
export function endVoice(session: RealtimeVoiceContext, { lost = false } = {}): Promise<void> {
  const { connection } = session;
  session.generation++;
  session.connection = undefined;
  if (connection) session.silence = close(connection, lost);
  session.setStatus("idle", {
    preparing: false,
    reviewPending: false,
    preparingReview: false,
    reviewProgress: undefined,
    storyCompiled: false,
    dailyCompiled: false,
    pendingDailyInput: false,
  });
  return session.silence;
}

/** Ends the connection in good order and tells the learner why. */
export function pauseVoice(connection: RealtimeConnection, notice: string): void {
  if (connection.closed) return;
  const { session } = connection;
  if (losesTake(connection)) session.loseTake();
  void endVoice(session);
  session.showError(notice);
}

/** Ends voice at once, although somebody may just have spoken: they read that it must be said again. */
export function cutOffVoice(session: RealtimeVoiceContext): void {
  if (session.connection && losesTake(session.connection)) session.loseTake();
  void endVoice(session);
}

/** Ends a connection that can't go on. `lost` when it never opened, or broke. */
export function failVoice(connection: RealtimeConnection, reason: string, { lost = false } = {}): void {
  if (connection.closed) return;
  const { session } = connection;
  if (losesTake(connection)) session.loseTake();
  void endVoice(session, { lost });
  session.fail(reason);
}

/** The learner would have to say again what they said last if the connection ended now. */
export const losesTake = (connection: RealtimeConnection): boolean => !connection.suggested && owesTurn(connection);

/** The last turn would be lost if the connection ended now: nobody has understood it, or only answered turns are kept. */
export function owesTurn({ talk, client, conversation }: RealtimeConnection): boolean {
  const answers = conversation.keepsWords ? client.hearing : client.answering;
  return talk.recording || answers || conversation.holdsWords === true;
}

function close(connection: RealtimeConnection, lost: boolean): Promise<void> {
  // What another screen plays is none of its business.
  if (connection.session.onScreen) stopReplay();
  const silence = connection.line.close({ lost });
  connection.audioReady.open();
  connection.connected.open();
  connection.idle.stop();
  connection.opening.cancel();
  connection.talk.close();
  // Free chat still hands over the words of unfinished turns here.
  connection.client.close();
  connection.conversation.close?.(lost);
  connection.followTake();
  reportLastVoiceTime(connection);
  return silence;
}

/** Tells of a failure only while nothing new has begun. */
function reportLastVoiceTime({ session, line, owned }: RealtimeConnection): void {
  const { generation } = session;
  line.meter.report().catch((error) => {
    if (owned() && session.generation === generation) session.fail(readingMeterError(error));
  });
}
