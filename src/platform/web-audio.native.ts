import { speechRate } from "./pcm-samples";

/**
 * A Web Audio context that has the phone's sound to itself: other apps fall silent, and it rests during a phone call.
 * The library is loaded with the first sound, because it starts a native engine of its own.
 */
export async function openSoundOutput() {
  const { AudioContext, AudioManager } = await import("react-native-audio-api");
  const context = new AudioContext({ sampleRate: speechRate });
  const calls = AudioManager.addSystemEventListener("interruption", ({ type }) => {
    (type === "began" ? context.suspend() : context.resume()).catch(() => {});
  });
  AudioManager.observeAudioInterruptions("gainTransient");
  const close = async () => {
    calls.remove();
    AudioManager.observeAudioInterruptions(false);
    await context.close();
  };
  return { context, loudspeaker: context.destination, close };
}
