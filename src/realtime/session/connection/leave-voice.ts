import { stopReplay } from "../../../audio/replay-store";
import { SerialChain } from "../../../common/serial-chain";
import { TimerSlot } from "../../../common/timer-slot";
import { muteVoice } from "../../../platform/webrtc";
import type { RealtimeConnection, RealtimeVoiceContext } from "../voice-session";
import { endVoice, failVoice, owesTurn } from "./end-voice";

/** Nobody is kept longer: the words of an answer come much sooner than its sound. */
const LONGEST_ANSWER_MS = 15_000;

const closing = new SerialChain();

/**
 * Ends voice because the learner leaves it. What they have said before is understood first; if they want it `answered`,
 * the coach also puts the answer into words, unheard. Where only answered turns are kept, it always does.
 */
export async function leaveVoice(session: RealtimeVoiceContext, { answered = false } = {}): Promise<void> {
  const { connection } = session;
  if (connection) {
    connection.talk.release();
    if (owesWords(connection, answered)) {
      session.leaving = lastWords(connection, answered);
      await session.leaving;
      session.leaving = undefined;
    }
    if (session.connection !== connection) return session.silence;
  }
  return endVoice(session);
}

/** Ends voice with its screen: the learner finds the answer when they come back. */
export function closeVoice(session: RealtimeVoiceContext): void {
  const { connection } = session;
  if (connection) giveUpSound(connection);
  void leaveVoice(session, { answered: true });
  void closing.run(async () => {
    while (connection?.closed === false) await change(session);
  });
}

/** Resolves once everything that was said on closed screens is on its way to the backend. */
export const closedVoicesEnded = (): Promise<void> => closing.settled();

/** Another screen may need the phone's sound before the line is given up. */
function giveUpSound({ talk, line }: RealtimeConnection): void {
  stopReplay();
  talk.submitNow();
  void line.phone.close();
}

/** Somebody has spoken, and it isn't kept yet, or not `answered`. A review may be prepared for minutes. */
function owesWords(connection: RealtimeConnection, answered: boolean): boolean {
  const { preparingReview } = connection.session.state.get();
  return owesTurn(connection) || (answered && connection.client.answering && !preparingReview);
}

async function lastWords(connection: RealtimeConnection, answered: boolean): Promise<void> {
  const { session, conversation, line } = connection;
  const limit = new TimerSlot();
  const giveUp = () => failVoice(connection, "No response. Please reconnect.");
  limit.arm(LONGEST_ANSWER_MS, giveUp);
  if (line.coach) muteVoice(line.coach, true);
  let tried = false;
  while (!connection.closed && owesWords(connection, answered)) {
    const waitsForLearner = conversation.holdsWords && session.state.get().status === "ready";
    if (!waitsForLearner) {
      await change(session);
    } else if (tried) {
      giveUp();
    } else {
      tried = true;
      void conversation.retry?.();
    }
  }
  limit.cancel();
}

function change({ state }: RealtimeVoiceContext): Promise<void> {
  return new Promise((resolve) => {
    const stopFollowing = state.subscribe(() => {
      stopFollowing();
      resolve();
    });
  });
}
