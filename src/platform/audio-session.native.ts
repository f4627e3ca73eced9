import { setAudioModeAsync, setIsAudioActiveAsync } from "expo-audio";
import type { AudioMode } from "./audio-session-type";
import { voiceAudio } from "./voice-audio.native";

let inConversation = false;

/** How the player's sound behaves beside other apps and the microphone. */
export async function setAudioMode(mode: AudioMode): Promise<void> {
  // The library would move the coach's voice from a headset to the loudspeaker, where it would stay.
  if (!inConversation) await setAudioModeAsync(mode);
}

export function activateAudio(): Promise<void> {
  return setIsAudioActiveAsync(true);
}

/** Hands the sound back to other apps; silences every player. */
export async function deactivateAudio(): Promise<void> {
  await setIsAudioActiveAsync(false);
  // Left off, it would refuse every later player that doesn't switch it on first.
  await setIsAudioActiveAsync(true);
}

/** Turns the phone's sound to a live conversation: loudspeaker or headset, with echo cancellation. */
export async function startVoiceAudio(): Promise<void> {
  inConversation = true;
  voiceAudio().startAudioSession();
}

export async function stopVoiceAudio(): Promise<void> {
  inConversation = false;
  voiceAudio().stopAudioSession();
}
