/*
 * Opens the voice connection of a session: checks that it may start, gets saves and sound ready,
 * sends the offer with the earlier conversation, and applies the backend's answer. The steps run
 * strictly in turn, and most go through the line, which knows whether the connection is still
 * open. `session.generation` tells a failure of this attempt from one that arrives after the
 * attempt was ended.
 */
import { stopReplay } from "../../../audio/replay-store";
import { failureText } from "../../../common/failure-text";
import { patience } from "../../../common/patience";
import { text } from "../../../common/read-json";
import { readingVoiceLimit, UNKNOWN_VOICE_LIMIT } from "../reports/voice-meter";
import { realtimeHistory } from "../turns/realtime-history";
import type { RealtimeConnection, RealtimeVoiceContext } from "../voice-session";
import { prepareConnectionLanes } from "./connection-preparation";
import { endVoice, failVoice } from "./end-voice";
import { WholeRealtimeConnection } from "./whole-realtime-connection";

const words = text();
/**
 * Armed before the first step, so waiting for silence, saving, opening the sound and the offer
 * share these 35 seconds.
 */
const LONGEST_CONNECT_MS = 35_000;

/**
 * Makes the one connection of the session, which exists as soon as this returns. Resolves when the backend's answer is
 * applied or the attempt is over; the channel opens by itself after that.
 */
export async function connectVoice(session: RealtimeVoiceContext, { speakGreeting = false } = {}): Promise<void> {
  if (session.connection || !session.onScreen) return;
  const generation = ++session.generation;
  stopReplay();
  try {
    const connection = new WholeRealtimeConnection(session, { speakGreeting });
    // Set before the first `await`, so a second call finds it and returns instead of opening
    // another connection.
    session.connection = connection;
    connection.opening.arm(LONGEST_CONNECT_MS, () =>
      failVoice(connection, "Connection timed out. Please reconnect.", { lost: true }),
    );
    session.setStatus("connecting", {
      error: "",
      greetingText: "",
      waitingStage: "voice_connect",
    });
    await establish(connection);
  } catch (error) {
    // `endVoice` raises the generation too. If this attempt is 5 and the timeout ends it, the
    // session stands at 6, and the late error is dropped instead of being shown over the first
    // message.
    if (session.generation !== generation) return;
    void endVoice(session, { lost: true });
    session.fail(failureText(error, "Could not connect"));
  }
}

async function establish(connection: RealtimeConnection): Promise<void> {
  const { session, sessionId, conversation, line } = connection;
  // Taken before the waiting starts, so turns that change during the preparation don't alter what
  // is offered.
  const conversationHistory = realtimeHistory(session.state.get().turns);
  checkVoiceLimit(connection);
  if (!connection.owned()) {
    void endVoice(session);
    return;
  }
  await line.whileOpen(async () => session.kind.prepare?.());
  // The previous connection may still be stopping the phone's sound. Opening before that is done
  // could let the late stop silence the new connection.
  await line.whileOpen(() => session.silence);
  await line.whileOpen(() => prepare(connection));
  connection.audioReady.open();

  await line.connect(async (sdp, end) => {
    const { path, body } = conversation.request();
    const offer = { sessionId, sdp, ...body, conversationHistory };
    // The backend takes whoever asks last for the open voice: one that was given up mustn't ask late.
    const answer = await line.whileOpen(() => connection.post(path, offer, "POST", end));
    line.callId = words(answer.callId);
    connection.instructions = words(answer.sessionInstructions) ?? "";
    // Runs before the SDP is handed back, so a conversation that refuses the answer by throwing
    // keeps the line from getting one.
    await conversation.answered(answer);
    if (typeof answer.sdp !== "string") throw new Error("Could not connect");
    return answer.sdp;
  });
}

function checkVoiceLimit({ maxVoiceSeconds }: RealtimeConnection): void {
  try {
    readingVoiceLimit(maxVoiceSeconds);
  } catch {
    throw new Error(UNKNOWN_VOICE_LIMIT);
  }
}

/** Saves what is left, and gets the phone ready to listen and to speak. */
async function prepare(connection: RealtimeConnection): Promise<void> {
  const { session, line, conversation } = connection;
  const withoutMicrophone = (reason: Error) => session.showError(reason.message);
  const settings = async () => {
    await line.whileOpen(() => patience()(session.kind.flushSaves()));
    line.timings.mark("saves_and_settings_ready");
  };
  // Saves come first, then the sound. If the line closes during the saves, the sound isn't opened
  // at all. A missing microphone is merely reported when the conversation also carries texts.
  await prepareConnectionLanes(
    settings,
    () => line.openSound(conversation.carriesTexts ? withoutMicrophone : undefined),
    () => !line.closed,
  );
}
