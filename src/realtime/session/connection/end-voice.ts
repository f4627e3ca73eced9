import { stopReplay } from "../../../audio/replay-store";
import { readingMeterError } from "../reports/voice-meter";
import type { LostWords, RealtimeConnection, RealtimeVoiceContext } from "../voice-session";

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
  session.loseTake(lostWords(connection));
  void endVoice(session);
  session.showError(notice);
}

/** Ends voice at once, although somebody may just have spoken: they read that it must be said again. */
export function cutOffVoice(session: RealtimeVoiceContext): void {
  if (session.connection) session.loseTake(lostWords(session.connection));
  void endVoice(session);
}

/** Ends a connection that can't go on. `lost` when it never opened, or broke. */
export function failVoice(connection: RealtimeConnection, reason: string, { lost = false } = {}): void {
  if (connection.closed) return;
  const { session } = connection;
  session.loseTake(lostWords(connection));
  void endVoice(session, { lost });
  session.fail(reason);
}

/** What the learner would lose if the connection ended now. */
export function lostWords({ talk, client, conversation }: RealtimeConnection): LostWords | undefined {
  if (talk.recording || client.hearing || conversation.holdsWords) return "unheard";
  return !conversation.keepsWords && client.answering ? "unanswered" : undefined;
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
