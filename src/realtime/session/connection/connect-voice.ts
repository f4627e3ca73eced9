import { stopReplay } from "../../../audio/replay-store";
import { failureText } from "../../../common/failure-text";
import { readingVoiceLimit } from "../reports/voice-meter";
import { flushSaves } from "../saving/turn-saving";
import { realtimeHistory } from "../turns/realtime-history";
import type { VoiceConnection, VoiceSessionContext } from "../voice-session";
import { connectionTerms } from "./connect-answer";
import { prepareConnectionLanes } from "./connection-preparation";
import { endVoice, failVoice } from "./end-voice";
import { LiveConnection } from "./live-connection";
import { followChannel } from "./voice-channel";

const LONGEST_CONNECT_MS = 35_000;

/**
 * Makes the one connection of the session, which exists as soon as this returns. Resolves when the backend's answer is
 * applied or the attempt is over; the channel opens by itself after that.
 */
export async function connectVoice(session: VoiceSessionContext, { speakGreeting = false } = {}): Promise<void> {
  if (session.connection || !session.onScreen) return;
  const generation = ++session.generation;
  stopReplay();
  try {
    const connection = new LiveConnection(session, { speakGreeting });
    session.connection = connection;
    followChannel(connection);
    connection.watchdog.arm(LONGEST_CONNECT_MS, () =>
      failVoice(connection, "Connection timed out. Please reconnect.", { lost: true }),
    );
    session.setStatus("connecting", { error: "", greetingText: "", waitingStage: "voice_connect" });
    await establish(connection);
  } catch (error) {
    if (session.generation !== generation) return;
    void endVoice(session, { lost: true });
    session.fail(failureText(error, "Could not connect"));
  }
}

async function establish(connection: VoiceConnection): Promise<void> {
  const { session, sessionId, conversation, peer, timings, terms, whileOpen } = connection;
  const conversationHistory = realtimeHistory(session.state.get().turns);
  checkVoiceLimit(connection);
  if (!connection.owned()) {
    void endVoice(session);
    return;
  }
  await whileOpen(() => confirmStop(session));
  await whileOpen(() => session.silence);
  await whileOpen(() => prepare(connection));
  connection.audioReady.open();

  const offer = await whileOpen(() => peer.createOffer());
  await whileOpen(() => peer.setLocalDescription(offer));
  timings.mark("local_offer_ready");
  const { path, body } = conversation.request();
  const answer = await whileOpen(() =>
    connection.post(path, { sessionId, sdp: offer.sdp, ...body, conversationHistory }),
  );
  timings.mark("server_answer_received");
  Object.assign(terms, connectionTerms(answer));
  await whileOpen(async () => conversation.answered(answer));
  session.state.patch({ greetingText: terms.greetingText });
  const { sdp } = answer;
  if (typeof sdp !== "string") throw new Error("Could not connect");
  await whileOpen(() => peer.setRemoteDescription({ type: "answer", sdp }));
  timings.mark("remote_description_applied");
}

function checkVoiceLimit({ maxVoiceSeconds }: VoiceConnection): void {
  try {
    readingVoiceLimit(maxVoiceSeconds);
  } catch {
    throw new Error("无法确认语音单次上限，请重新连接后重试。");
  }
}

/** An earlier attempt that the backend may still serve is cancelled first. */
async function confirmStop(session: VoiceSessionContext): Promise<void> {
  const earlier = session.unconfirmedStop;
  await earlier?.stop();
  if (session.unconfirmedStop === earlier) session.unconfirmedStop = undefined;
}

/** Saves what is left, and gets the phone ready to listen and to speak. */
async function prepare(connection: VoiceConnection): Promise<void> {
  const { session, phone, timings, whileOpen } = connection;
  const settings = async () => {
    await whileOpen(() => flushSaves(session));
    timings.mark("saves_and_settings_ready");
  };
  const audio = async () => {
    await phone.open();
    timings.mark("audio_session_ready");
  };
  await prepareConnectionLanes(settings, audio, () => !connection.closed);
}
