import { ListenerSet } from "../common/listener-set";
import { Store } from "../common/store";

/** What the app plays, of all sounds that are not a live voice. */
export type ReplayState = { status: "idle"; id?: undefined } | { status: "loading" | "playing"; id: string };

const idle: ReplayState = { status: "idle" };
const state = new Store<ReplayState>(idle);
const players = new ListenerSet();

export const replayState = state.get;
export const subscribeReplay = state.subscribe;

/** A player's own way to fall silent, called by every `stopReplay` until it is taken back. */
export const whenReplayStops = players.add;

export function publishReplay(next: ReplayState): void {
  const { status, id } = replayState();
  if (next.status !== status || next.id !== id) state.set(next);
}

/** Silences whatever plays or loads. May be called at any time. */
export function stopReplay(): void {
  players.emit();
  publishReplay(idle);
}

let liveVoice = false;

/** A live conversation has the phone's sound: players leave it on, and let the microphone be. */
export const voicePlaybackActive = (): boolean => liveVoice;

export function setVoicePlaybackActive(active: boolean): void {
  liveVoice = active;
}
