import { failureText } from "../../../common/failure-text";
import { SingleFlight } from "../../../common/single-flight";
import { refusedMicrophone } from "../../../platform/microphone-access";
import { microphoneQuestionCallsAway, openMicrophone, setMicrophoneRecording } from "../../../platform/webrtc";

const probe = new SingleFlight<void>();

/** Opens the microphone, or fails with what the learner reads. */
export async function openVoiceMicrophone(): Promise<MediaStream> {
  try {
    return await openMicrophone();
  } catch (error) {
    const refused = refusals.includes((error as Error).name);
    throw new Error(refused ? `${refusedMicrophone.voice} Allow it and try again.` : microphoneFailureNotice(error));
  }
}

/** Only these say that the learner or their phone doesn't let the app listen. */
const refusals = ["NotAllowedError", "SecurityError"];

/** Opens the microphone once and lets it go, so that a refused access shows before a connection is made. */
export function prepareRealtimeMicrophone(): Promise<void> {
  return probe.run(async () => {
    const stream = await openVoiceMicrophone();
    for (const track of stream.getTracks()) track.stop();
  });
}

/** A phone tells only a moment after the answer that the app is in front again. */
const RETURN_MS = 500;

/** While the phone asks whether the app may listen, it calls the app away: what follows from that waits for the answer. */
export function afterMicrophoneQuestion(decide: () => void): void {
  if (!microphoneQuestionCallsAway() || !probe.running()) {
    decide();
    return;
  }
  const answered = () => void setTimeout(decide, RETURN_MS);
  prepareRealtimeMicrophone().then(answered, answered);
}

/** Switches the recording of the WebRTC stack on or off. */
export async function setMicrophoneCapture(enabled: boolean): Promise<void> {
  if (setMicrophoneRecording?.(enabled) !== true) throw new Error("Please update the app to use hold-to-talk.");
}

/** What the learner reads when a take couldn't start. */
export function microphoneFailureNotice(error: unknown): string {
  const message = failureText(error, "Couldn't open the microphone");
  if (!message.startsWith("Failed to set engine availability")) return message;
  if (message.includes("permission not granted")) {
    return `${refusedMicrophone.voice} Allow it and reconnect voice.`;
  }
  if (message.endsWith(": -4010")) {
    return "No microphone input is available. Check your microphone and reconnect voice.";
  }
  return "The microphone could not start. Stop voice and reconnect, then try again.";
}
