import { AudioModule } from "expo-audio";

export const { AudioRecorderWeb: AudioRecorder } = AudioModule;

/** AAC in an MP4 file, as on a phone; a browser that can't make that takes its own format. */
export const clipFormat = { mimeType: "audio/mp4" };
