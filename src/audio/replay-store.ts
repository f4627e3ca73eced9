import type { ChatMessage } from "../chat/chat-message";
import { Store } from "../common/store";
import type { ConversationStatus } from "../topics/conversation-session";

/** What the app plays now, live voices apart. */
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

/** Aborted by the next `stopReplay`. */
export const replaySignal = (): AbortSignal => silence.signal;

let liveVoice = false;

/** A live conversation has the phone's sound: players leave it and the microphone on when they end. */
export const voicePlaybackActive = (): boolean => liveVoice;

export function setVoicePlaybackActive(active: boolean): void {
  liveVoice = active;
}

/** The coach's live voice speaks, or is about to: it has to be silenced before a message can be replayed. */
export function realtimeReplyOwnsAudio(mode: string | undefined, status: ConversationStatus): boolean {
  return mode === "realtime" && (status === "thinking" || status === "speaking");
}

/** While the parts of a reply are read aloud one after another, a tap on one of them does nothing. */
export function requiredSequenceOwnsPlayback(
  message: Pick<ChatMessage, "mustFinishPlayback">,
  status: ConversationStatus,
): boolean {
  return status === "speaking" && message.mustFinishPlayback === true;
}
