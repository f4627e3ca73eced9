import { stopReplay } from "../../../audio/replay-store";
import { failureText } from "../../../common/failure-text";
import { text } from "../../../common/read-json";
import { readingVoiceLimit, UnknownVoiceLimit } from "../reports/voice-meter";
import { realtimeHistory } from "../turns/realtime-history";
import type { VoiceConnection, VoiceSessionContext } from "../voice-session";
import { prepareConnectionLanes } from "./connection-preparation";
import { endVoice, failVoice } from "./end-voice";
import { LiveConnection } from "./live-connection";
import { followChannel } from "./voice-channel";

const words = text();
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
    session.setStatus("connecting", {
      error: "",
      errorCode: undefined,
      greetingText: "",
      waitingStage: "voice_connect",
    });
    await establish(connection);
  } catch (error) {
    if (session.generation !== generation) return;
    void endVoice(session, { lost: true });
    const code = error instanceof UnknownVoiceLimit ? "unknown_voice_limit" : undefined;
    session.fail(failureText(error, "Could not connect"), code);
  }
}

async function establish(connection: VoiceConnection): Promise<void> {
  const { session, sessionId, conversation, peer, timings, whileOpen } = connection;
  const conversationHistory = realtimeHistory(session.state.get().turns);
  checkVoiceLimit(connection);
  if (!connection.owned()) {
    void endVoice(session);
    return;
  }
  await whileOpen(async () => session.kind.prepare?.());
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
  connection.callId = words(answer.callId);
  connection.instructions = words(answer.sessionInstructions) ?? "";
  await whileOpen(async () => conversation.answered(answer));
  const { sdp } = answer;
  if (typeof sdp !== "string") throw new Error("Could not connect");
  await whileOpen(() => peer.setRemoteDescription({ type: "answer", sdp }));
  timings.mark("remote_description_applied");
}

function checkVoiceLimit({ maxVoiceSeconds }: VoiceConnection): void {
  try {
    readingVoiceLimit(maxVoiceSeconds);
  } catch {
    throw new UnknownVoiceLimit();
  }
}

/** Saves what is left, and gets the phone ready to listen and to speak. */
async function prepare(connection: VoiceConnection): Promise<void> {
  const { session, phone, timings, whileOpen } = connection;
  const settings = async () => {
    await whileOpen(() => session.kind.flushSaves());
    timings.mark("saves_and_settings_ready");
  };
  const audio = async () => {
    await phone.open();
    timings.mark("audio_session_ready");
  };
  await prepareConnectionLanes(settings, audio, () => !connection.closed);
}
