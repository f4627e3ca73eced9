import { removeLocalAudio, saveLocalAudio } from "../../audio/local-voice-files";
import type { VoiceConnection } from "../connection/voice-connection";
import { shouldStartSpokenRecording } from "../model/response-latency";

/** Records what the coach says, from its first sound until it falls silent, unless the learner reads it instead. */
export function recordReply(connection: VoiceConnection, eventType: string, messageId: string | undefined): void {
  const { conversation, muted, replyRecorder } = connection;
  const { coach } = connection.line;
  const read = muted && conversation.goodbye === "taken back" && conversation.toRead;
  if (read) conversation.transcript.leaveToRead();
  if (coach && !read && shouldStartSpokenRecording(eventType, replyRecorder.active)) {
    try {
      replyRecorder.start(coach);
    } catch {
      // The reply can't be heard again; it can be read.
    }
  }
  if (eventType === "output_audio_buffer.stopped" || eventType === "output_audio_buffer.cleared")
    keepReply(connection, messageId);
}

/** Ends a reply that goes no further, and keeps what was heard of it. */
export function breakOffReply(connection: VoiceConnection): void {
  const { transcript } = connection.conversation;
  transcript.interrupt();
  keepReply(connection, transcript.playingId);
  transcript.playingId = undefined;
}

/** Keeps what was recorded of a reply, if anything was. */
function keepReply(connection: VoiceConnection, messageId: string | undefined): void {
  const { replyRecorder } = connection;
  if (replyRecorder.active) keepSound(connection, messageId, replyRecorder.stop());
}

/** Keeps the sound of a message, so that it can be heard again; the end of the connection waits for it. */
export function keepSound(
  connection: VoiceConnection,
  messageId: string | undefined,
  sound: Promise<Uint8Array | undefined>,
): void {
  const { recordings } = connection;
  const kept = keepRecording(connection, messageId, sound);
  recordings.add(kept);
  void kept.then(() => recordings.delete(kept));
}

async function keepRecording(
  connection: VoiceConnection,
  messageId: string | undefined,
  sound: Promise<Uint8Array | undefined>,
): Promise<void> {
  const { context, conversation } = connection;
  try {
    const pcm = await sound;
    const file = messageId && pcm && (await saveLocalAudio(context.accountId, messageId, pcm));
    if (!file) return;
    const message = conversation.transcript.find(messageId);
    if (message) Object.assign(message, { audioUri: file.uri, durationMs: file.durationMs, spoken: true });
    // Nobody understood the words meanwhile.
    else await removeLocalAudio(context.accountId, messageId);
    if (context.conversation === conversation) context.publish(conversation.shown());
  } catch {
    // The words are still there to be read.
  }
}
