import { stopReplay } from "../../../audio/replay-store";
import { randomUuid } from "../../../platform/ids";
import { reportedFailure } from "../../../ui/reported-failures";
import type { InputType } from "../../protocol/turn-client-types";
import { failVoice } from "../connection/end-voice";
import { readingMeterError, VOICE_TRANSPORT_MAX_SECONDS } from "../reports/voice-meter";
import type { RealtimeConnection, RealtimeVoiceContext } from "../voice-session";
import type { PushToTalkPort } from "./push-to-talk";

export function startTalk(session: RealtimeVoiceContext): void {
  const connection = openForInput(session);
  if (!connection) return;
  if (connection.conversation.mayBegin?.() === false) {
    session.showError("Starting a new day's chat. Please hold to talk again when ready.");
    return;
  }
  stopReplay();
  connection.suggested = false;
  session.goOn();
  void connection.talk.press();
}

export function stopTalk(session: RealtimeVoiceContext, cancel = false): void {
  session.connection?.talk.release(cancel);
}

/** Sends typed words to the model over the voice connection. False when it can't take anything now. */
export function sendText(session: RealtimeVoiceContext, text: string, inputType: InputType = "user_question"): boolean {
  const connection = text.trim() ? openForInput(session) : undefined;
  if (!connection || connection.conversation.mayBegin?.() === false) return false;
  stopReplay();
  connection.suggested = inputType === "extension";
  // The text is on the screen at once, whatever becomes of the connection before the model gets it.
  const id = randomUuid();
  session.showTurns([{ id, user: text.trim(), assistant: "", extensions: [], inputType, done: false }]);
  connection.conversation.submit("text", () => {
    connection.idle.touch();
    session.goOn();
    connection.line.meter.begin();
    connection.client.sendText(text, inputType, id);
  });
  return true;
}

/** The connection, if a turn may begin on it. */
export function openForInput(session: RealtimeVoiceContext): RealtimeConnection | undefined {
  const { connection } = session;
  const { status, preparing, pendingDailyInput, saving } = session.state.get();
  const unsaved = saving && connection?.conversation.savesFirst;
  const quiet = status === "ready" && !preparing && !pendingDailyInput && !unsaved;
  return quiet && connection?.line.open && connection.client.inputReady ? connection : undefined;
}

/** Called by the turn client, which knows how far the coach's reply is. */
export function followReply(connection: RealtimeConnection, status: "thinking" | "speaking" | "ready"): void {
  if (connection.closed) return;
  connection.session.setStatus(status);
  if (status === "ready" && !connection.closed) void reportVoiceTime(connection);
}

async function reportVoiceTime(connection: RealtimeConnection): Promise<void> {
  try {
    await connection.line.meter.report();
  } catch (error) {
    if (connection.owned()) failVoice(connection, readingMeterError(error));
  }
}

/** What a hold of the talk button does on the connection. */
export function pushToTalkPort(connection: RealtimeConnection): PushToTalkPort {
  const { session } = connection;
  return {
    maxDurationMs: () => connection.maxVoiceSeconds * 1000,
    maxDurationError: (limitMs) =>
      limitMs >= VOICE_TRANSPORT_MAX_SECONDS * 1000
        ? reportedFailure("takeCutOff", VOICE_TRANSPORT_MAX_SECONDS)
        : undefined,
    send(type) {
      // Nothing else is needed: the turn client submits the take itself, and the coach is silent when a hold begins.
      if (type !== "input_audio_buffer.clear") return;
      connection.line.meter.discard();
      connection.send({ type });
    },
    acquire: (stillWanted) => connection.line.phone.openTake(stillWanted),
    preparing(on) {
      if (!connection.closed) session.setPreparing(on);
    },
    recording(on) {
      if (connection.closed) return;
      if (on) {
        connection.line.meter.begin();
        session.setStatus("talking");
      } else if (session.state.get().status === "talking") {
        session.setStatus("ready");
      }
    },
    submitted() {
      connection.conversation.submit("voice", () => {
        connection.line.meter.submitTake(connection.talk.lastTakeMs);
        // At once: the learner must not begin another take before the model has acknowledged this one.
        followReply(connection, "thinking");
        connection.client.commitAudio();
      });
    },
    failed(message) {
      if (!connection.closed) session.showError(message);
    },
  };
}
