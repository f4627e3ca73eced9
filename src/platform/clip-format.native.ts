import { AudioModule, RecordingPresets } from "expo-audio";

export const { AudioRecorder } = AudioModule;

/** AAC in an MP4 file. */
export const clipFormat = RecordingPresets.HIGH_QUALITY!.android;
