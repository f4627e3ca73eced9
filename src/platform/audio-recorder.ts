import { getRecordingPermissionsAsync, RecordingPresets, requestRecordingPermissionsAsync } from "expo-audio";
import { AudioRecorder, clipFormat, keptClip, mustHaveMicrophone } from "./clip-format";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";

type MicrophonePermission = { granted: boolean; canAskAgain: boolean };

export function microphonePermission(): Promise<MicrophonePermission> {
  return explained(getRecordingPermissionsAsync());
}

export function askForMicrophone(): Promise<MicrophonePermission> {
  return explained(requestRecordingPermissionsAsync());
}

/** Where there is no microphone, that is the reason, and not a refusal. */
async function explained(question: Promise<MicrophonePermission>): Promise<MicrophonePermission> {
  const permission = await question;
  if (!permission.granted) await mustHaveMicrophone();
  return permission;
}

export type ClipRecorder = {
  prepare(): Promise<void>;
  record(): void;
  /** Gives the address of the recording, if there is one. */
  stop(): Promise<string | undefined>;
  /** `level` is in dBFS: 0 is as loud as it gets. */
  state(): { recording: boolean; level: number | undefined };
  release(): void;
};

/** Records the learner's voice into a small file of its own. */
export function createClipRecorder(): ClipRecorder {
  const { android, ios, web, ...preset } = RecordingPresets.HIGH_QUALITY!;
  const voice = { numberOfChannels: 1, bitRate: 64_000, isMeteringEnabled: true };
  const recorder = new AudioRecorder({ ...preset, ...clipFormat, ...voice });
  return {
    prepare: () => recorder.prepareToRecordAsync(),
    record() {
      recorder.record();
      keepScreenOn(recorder);
    },
    async stop() {
      letScreenSleep(recorder);
      await recorder.stop();
      return recorder.uri ? keptClip(recorder.uri) : undefined;
    },
    state() {
      const { isRecording, metering } = recorder.getStatus();
      return { recording: isRecording, level: metering };
    },
    release() {
      letScreenSleep(recorder);
      recorder.release();
    },
  };
}
