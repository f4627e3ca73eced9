import { stopReplay } from "../../../audio/replay-store";
import type { VoiceConnection, VoiceSessionContext } from "../voice-session";
import { endVoice, hearsLearner } from "./end-voice";

/** Ends voice because the learner leaves it. What they have said before is understood first, where it is kept. */
export async function leaveVoice(session: VoiceSessionContext): Promise<void> {
  const { connection } = session;
  if (connection?.conversation.savesFirst) {
    connection.talk.release();
    if (!session.onScreen) giveUpSound(connection);
    while (hearsLearner(connection)) await change(session);
    if (session.connection !== connection) return session.silence;
  }
  return endVoice(session);
}

/** Another screen may need the phone's sound before the line is given up. */
function giveUpSound({ talk, phone }: VoiceConnection): void {
  stopReplay();
  talk.submitNow();
  void phone.close();
}

function change({ state }: VoiceSessionContext): Promise<void> {
  return new Promise((resolve) => {
    const stopFollowing = state.subscribe(() => {
      stopFollowing();
      resolve();
    });
  });
}
