import { NativeModules } from "react-native";

/**
 * The native half of `@livekit/react-native`: the audio session of a live conversation, and the sound of a remote
 * track. Its script half weighs 2 MB and serves rooms, video and encryption, which this app has no use for.
 */
type VoiceAudio = {
  configureAudio(configuration: { android: { audioTypeOptions: Record<string, string> } }): void;
  startAudioSession(): void;
  stopAudioSession(): void;
  /** From now on "LK_AUDIO_DATA" events with the returned id carry the track's PCM in base64. */
  createAudioSinkListener(peerId: number, trackId: string): string;
  deleteAudioSinkListener(sinkId: string, peerId: number, trackId: string): boolean;
};

export function voiceAudio(): VoiceAudio {
  return NativeModules.LivekitReactNativeModule;
}
