import type { AudioMode } from "./audio-session-type";

// A browser decides by itself how sounds share the loudspeaker.

export async function setAudioMode(_mode: AudioMode): Promise<void> {}

export async function activateAudio(): Promise<void> {}

export async function deactivateAudio(): Promise<void> {}

export async function startVoiceAudio(): Promise<void> {}

export async function stopVoiceAudio(): Promise<void> {}
