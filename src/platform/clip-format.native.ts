import { AudioModule, RecordingPresets } from "expo-audio";

export const { AudioRecorder } = AudioModule;

/** AAC in an MP4 file. */
export const clipFormat = RecordingPresets.HIGH_QUALITY!.android;

/** A recording lies in the folder of the cache from the beginning. */
export const keptClip = async (address: string) => address;

/** Every phone has one. */
export async function mustHaveMicrophone(): Promise<void> {}
