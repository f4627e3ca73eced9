import { failureText } from "../common/failure-text";
import { files } from "../platform/files";
import { readingMeterUtterance, VOICE_TRANSPORT_MAX_SECONDS } from "../realtime/session/reports/voice-meter";
import { reportedFailure } from "../ui/reported-failures";
import type { PendingTextVoiceTurn } from "./pending-turn";
import { recordedDurationMs } from "./recorded-duration";

const tooShort = "That was too short. Hold the button until you finish speaking.";

/** A recording that can't be sent, however often it is tried; its message is the text that the learner reads. */
export class UselessRecording extends Error {
  override readonly name = "UselessRecording";
}

/** Gives the length of a recording that can be sent. */
export async function usableRecordingMs({ uri = "", durationMs }: PendingTextVoiceTurn): Promise<number> {
  try {
    const { exists } = await files.info(uri);
    // The system may empty the folder in which recordings lie.
    if (!exists) throw new Error("Your recording is no longer on this device. Please say it again.");
    const length = durationMs ?? (await recordedDurationMs(uri));
    if (readingMeterUtterance(length / 1000, VOICE_TRANSPORT_MAX_SECONDS) === "too_short") throw new Error(tooShort);
    return length;
  } catch (error) {
    throw new UselessRecording(failureText(error, reportedFailure("lengthUnknown")));
  }
}
