import { SPEECH_RATE } from "./ears";

const moment = SPEECH_RATE / 20;
/** Quieter than a whisper. */
const whisper = 100;

/** Whether a take is as quiet as an empty room all the time. */
export function isQuiet(take: Int16Array): boolean {
  for (let place = 0; place < take.length; place += moment) {
    const power = take.subarray(place, place + moment).reduce((sum, sample) => sum + sample ** 2, 0);
    if (power > moment * whisper ** 2) return false;
  }
  return true;
}
