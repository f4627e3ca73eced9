import type { ChatMessage } from "../chat/chat-message";
import { Store } from "../common/store";
import type { ConversationStatus } from "../topics/conversation-session";

/** What the app plays, of all sounds that are not a live voice. */
export type ReplayState = { status: "idle"; id?: undefined } | { status: "loading" | "playing"; id: string };

const idle: ReplayState = { status: "idle" };
const state = new Store<ReplayState>(idle);
let silence = new AbortController();

export const replayState = state.get;
export const subscribeReplay = state.subscribe;

export function publishReplay(next: ReplayState): void {
  const { status, id } = replayState();
  if (next.status !== status || next.id !== id) state.set(next);
}

/** Silences whatever plays or loads. May be called at any time. */
export function stopReplay(): void {
  const playing = silence;
  silence = new AbortController();
  playing.abort();
  publishReplay(idle);
}

/** Resolves as soon as nothing plays. */
export async function silent(): Promise<void> {
  while (replayState().status !== "idle") {
    await new Promise<void>((resolve) => {
      const stop = subscribeReplay(() => {
        stop();
        resolve();
      });
    });
  }
}

/** Aborts with the next `stopReplay`. */
export const replaySignal = (): AbortSignal => silence.signal;

let liveVoice = false;

/** A live conversation has the phone's sound: players leave it on, and let the microphone be. */
export const voicePlaybackActive = (): boolean => liveVoice;

export function setVoicePlaybackActive(active: boolean): void {
  liveVoice = active;
}

/** The live voice is about to speak or speaks: it must give way before another message is replayed. */
export function realtimeReplyOwnsAudio(mode: string | undefined, status: ConversationStatus): boolean {
  return mode === "realtime" && (status === "thinking" || status === "speaking");
}

/** A tap leaves the pieces of a reply alone while they are spoken one after another. */
export function requiredSequenceOwnsPlayback(
  message: Pick<ChatMessage, "mustFinishPlayback">,
  status: ConversationStatus,
): boolean {
  return status === "speaking" && message.mustFinishPlayback === true;
}
