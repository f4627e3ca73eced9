import { setAudioModeAsync, setIsAudioActiveAsync } from "expo-audio";
import type { AudioMode } from "./audio-session-type";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";
import { voiceAudio } from "./voice-audio.native";

const usualMode: Omit<AudioMode, "allowsRecording"> = {
  playsInSilentMode: true,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
  interruptionMode: "doNotMix",
};
let mode = usualMode;
let setting = Promise.resolve();

/**
 * How the player's sound behaves beside other apps. Each order to the phone also turns the loudspeaker on, whatever is
 * plugged in, so it gets one only when something changes; recording needs none.
 */
export function setAudioMode({ allowsRecording: _, ...change }: AudioMode): Promise<void> {
  const next = { ...mode, ...change };
  if (JSON.stringify(next) === JSON.stringify(mode)) return setting;
  mode = next;
  setting = setAudioModeAsync(next).catch((error) => {
    mode = usualMode;
    throw error;
  });
  return setting;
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

/**
 * The coach is heard as music is: in full quality, through headphones of every kind, as loud as the volume keys say.
 * As a phone call it would need a permission for Bluetooth, and any other player would move it to the loudspeaker.
 * Only the echo cancellation of a call is lost, and the microphone is closed while the coach speaks. Music that played
 * before goes on afterwards.
 */
const likeMusic = {
  audioMode: "normal",
  audioFocusMode: "gainTransient",
  audioAttributesUsageType: "media",
  audioAttributesContentType: "speech",
};

let voiceOpen = false;

/**
 * Gives the phone's sound to a live conversation: other apps fall silent. A message that plays here would, too, until the
 * conversation is over, so this waits for its end; it keeps the others silent itself.
 */
export async function startVoiceAudio(silent: Promise<void>): Promise<void> {
  voiceOpen = true;
  voiceAudio().configureAudio({ android: { audioTypeOptions: likeMusic } });
  keepScreenOn("voice");
  void silent.then(() => {
    if (voiceOpen) voiceAudio().startAudioSession();
  });
}

export async function stopVoiceAudio(): Promise<void> {
  voiceOpen = false;
  letScreenSleep("voice");
  voiceAudio().stopAudioSession();
}
