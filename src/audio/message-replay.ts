import { api } from "../api/client";
import type { ChatMessage } from "../chat/chat-message";
import { abortable } from "../common/pause";
import { files } from "../platform/files";
import { answeredSound } from "./answered-sound";
import { cacheAudio } from "./cached-audio";
import { playParts, playUri } from "./file-player";
import { waitForLocalAudio } from "./local-voice-files";
import { playAlone } from "./playback";
import { replayState, stopReplay } from "./replay-store";
import { replyStorageId, savedReplyParts } from "./reply-cache";
import { speechRequestTarget } from "./speech-messages";
import { playTextReply } from "./text-reply";
import { readText } from "./text-to-speech";

/** Plays a message from the best source there is, or stops it when it is the one that plays. */
export async function replayMessage(message: ChatMessage): Promise<void> {
  const { id, role, content, interrupted, speechSessionId: sessionId } = message;
  if (replayState().id === id) return stopReplay();
  if (sessionId) {
    const heard = await playTextReply(message, "replay");
    const { itemId } = speechRequestTarget(message);
    if (heard) await api("text-voice/played", { sessionId, itemId, heard });
    return;
  }
  await playAlone(id, "replay", async (playback) => {
    // The recording of a reply that was interrupted ends there; its text doesn't.
    const cut = role === "assistant" && interrupted;
    const recording = cut ? undefined : await findRecording(message, playback.signal);
    if (recording) return playUri(playback, recording);
    if (!cut && !mayRegenerateMissingReply(message)) {
      const next = role === "assistant" ? "Please continue the conversation." : "Expand to see the transcript.";
      throw new Error(`This recording wasn't saved. ${next}`);
    }
    const saved = await savedReplyParts(replyStorageId(message), content);
    await (saved ? playParts(playback, saved) : readText(playback, content));
  });
}

/** A coach's message that the backend holds can be spoken anew; anything else only has its recording. */
export function mayRegenerateMissingReply({ role, content, serverStored }: ChatMessage): boolean {
  return role === "assistant" && content !== "" && serverStored === true;
}

/** Plays a sample of a coach's voice, or stops it when it is the one that plays. */
export async function playVoicePreview(voice: string): Promise<void> {
  const id = voicePreviewId(voice);
  if (replayState().id === id) return stopReplay();
  await playAlone(id, "preview", async (playback) => {
    const answer = await api("voice/preview", { voice }, undefined, playback.signal);
    const { audio, format } = answeredSound(answer, "wav");
    await playUri(playback, await cacheAudio(id, audio, format));
  });
}

/** What the app's playback state calls the sample of a voice. */
export const voicePreviewId = (voice: string) => `voice-preview-${voice}`;

async function findRecording(message: ChatMessage, signal: AbortSignal): Promise<string | undefined> {
  const { id, audio, audioUri } = message;
  if (audioUri && (await files.info(audioUri)).exists) return audioUri;
  if (audio?.id) {
    const answer = await api(`voice/audio/${encodeURIComponent(audio.id)}`, undefined, undefined, signal);
    const sound = answeredSound(answer, "wav");
    return cacheAudio(audio.id, sound.audio, sound.format);
  }
  const file = await abortable(waitForLocalAudio(id), signal);
  if (file) Object.assign(message, { audioUri: file.uri, durationMs: file.durationMs });
  return file?.uri;
}
