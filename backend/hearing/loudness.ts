import { SPEECH_RATE } from "./ears";

const moment = SPEECH_RATE / 20;
/** Quieter than a whisper. */
const whisper = 100;
/** Somebody who speaks into the phone is louder than this for so many moments; a tap isn't as long. */
const [nearby, lasting] = [3000, 3];
/** What is still too soft then may be a television next door. */
const mostLouder = 5;

/** How loud a take is in each twentieth of a second. */
function loudnessOf(take: Int16Array): number[] {
  const loudness: number[] = [];
  for (let place = 0; place < take.length; place += moment) {
    const power = take.subarray(place, place + moment).reduce((sum, sample) => sum + sample ** 2, 0);
    loudness.push(Math.sqrt(power / moment));
  }
  return loudness;
}

/** Whether a take is as quiet as an empty room all the time. */
export const isQuiet = (take: Int16Array) => loudnessOf(take).every((loudness) => loudness <= whisper);

/** A take as it would sound if who speaks were close to the microphone, and didn't whisper. */
export function asIfNear(take: Int16Array): Int16Array {
  const loudest = loudnessOf(take).sort((one, other) => other - one);
  const louder = Math.min(mostLouder, nearby / Math.max(1, loudest[lasting] ?? 0));
  if (louder <= 1) return take;
  return take.map((sample) => Math.max(-32_768, Math.min(32_767, sample * louder)));
}
