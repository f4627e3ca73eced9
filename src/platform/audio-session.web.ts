/*
 * In a browser, only voice audio does anything here: it holds the screen awake under the key
 * "voice" until the stop call gives up that same key.
 */
import type { AudioMode } from "./audio-session-type";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";

// A browser decides by itself how sounds share the loudspeaker.

export async function setAudioMode(_mode: AudioMode): Promise<void> {}

export async function activateAudio(): Promise<void> {}

export async function deactivateAudio(): Promise<void> {}

export async function startVoiceAudio(_silent: Promise<void>): Promise<void> {
  keepScreenOn("voice");
}

export async function stopVoiceAudio(): Promise<void> {
  letScreenSleep("voice");
}
