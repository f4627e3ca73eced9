/*
 * Ties push-to-talk to one voice connection: it opens and records the microphone, sends the events
 * of a take and keeps the screen up to date. While a recording runs, a timer repeats the reading
 * of the level. A submitted take leads on to the reply and to the wait for its words, and the
 * closing function hands over the recorded sound.
 */
import { languageName } from "../../learning/native-languages";
import type { PushToTalkEvent, PushToTalkPort, StopTake } from "../../realtime/session/turns/push-to-talk";
import { TrackRecorder } from "../../realtime/session/turns/track-recorder";
import { openAfterTake } from "../connection/speak-first";
import type { VoiceConnection } from "../connection/voice-connection";
import { transcriptionHintEvent } from "./transcription-hints";
import { awaitWords } from "./words-of-takes";

export const LONGEST_TAKE_MS = 85_000;
const LEVEL_MS = 90;

/** How takes reach the model, and the screen. */
export function voiceTakePort(connection: VoiceConnection): PushToTalkPort {
  return {
    maxDurationMs: LONGEST_TAKE_MS,
    send: (type) => sendTakeEvent(connection, type),
    acquire: (stillWanted) => openTake(connection, stillWanted),
    preparing: (preparing) => connection.show({ preparing }),
    recording(recording) {
      // Ends the level loop of an earlier recording, so that two never run side by side.
      connection.timers.level.cancel();
      connection.show({ recording, audioLevel: 0 });
      if (!recording) return openAfterTake(connection);
      connection.line.meter.begin();
      connection.takes.drop();
      void followLevel(connection);
    },
    submitted() {
      const { conversation, line, reply, takes, talk } = connection;
      conversation.goOn();
      line.meter.submitTake(talk.lastTakeMs);
      reply.answers("voice");
      takes.submit();
      awaitWords(connection);
      connection.setStatus("listening");
    },
    failed: (error) => connection.show({ error }),
  };
}

function sendTakeEvent(connection: VoiceConnection, type: PushToTalkEvent): void {
  const { conversation, languages, nextTurnGate, line } = connection;
  // Sent before a take begins, and when it is thrown away.
  if (type === "input_audio_buffer.clear") line.meter.discard();
  if (type === "input_audio_buffer.commit" && !nextTurnGate) {
    // Without any message of the coach this is undefined, and the hint goes without recent words.
    const lastWords = conversation.transcript.messages.findLast(({ role }) => role === "assistant")?.content;
    const spoken = languages && {
      learning: languageName(languages.target),
      native: languageName(languages.native),
    };
    // Goes out ahead of the commit, so that the hint precedes the take it is meant for.
    connection.send(transcriptionHintEvent(lastWords, spoken));
  }
  connection.send({ type });
}

/** Puts the microphone on the line and records it; nothing once nobody wants it any more. */
async function openTake(connection: VoiceConnection, stillWanted: () => boolean): Promise<StopTake | undefined> {
  const { phone } = connection.line;
  const close = await phone.openTake(stillWanted);
  if (!close) return undefined;
  const recorder = new TrackRecorder();
  try {
    if (phone.microphone) recorder.start(phone.microphone);
  } catch {
    // The take can't be heard again.
  }
  return (discard) => {
    const sound = recorder.stop();
    // The promise itself is kept, not its result: closing the microphone doesn't wait for the
    // recording.
    connection.takes.sound = discard ? undefined : sound;
    // Marks a failure as handled, also for a discarded take; whoever awaits the sound still gets
    // the error.
    sound.catch(() => {});
    close(discard);
  };
}

/** Shows how loud the microphone is while it is open. */
async function followLevel(connection: VoiceConnection): Promise<void> {
  const audioLevel = await levelOf(connection.line.sender).catch(() => 0);
  // The recording may have ended while the statistics were on their way; going on would arm the
  // timer again.
  if (!connection.context.session.get().recording) return;
  connection.show({ audioLevel });
  // Armed only after a reading is done, so slow statistics never pile up.
  connection.timers.level.arm(LEVEL_MS, () => void followLevel(connection));
}

async function levelOf(sender: RTCRtpSender): Promise<number> {
  const entries: { kind?: string; type: string; audioLevel?: number }[] = [];
  (await sender.getStats()).forEach((entry) => void entries.push(entry));
  const sound = entries.find(({ kind, type }) => kind === "audio" && /^(media-source|outbound-rtp)$/.test(type));
  // Without a matching entry or level this gives 0; whatever is reported is held between 0 and 1.
  return Math.min(1, Math.max(0, sound?.audioLevel ?? 0));
}
