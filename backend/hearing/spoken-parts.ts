import { SPEECH_RATE } from "./ears";

const moment = SPEECH_RATE / 20;
/** Quieter than a whisper: recognisers invent words for silence. */
const whisper = 100;
/** Beside a voice, whatever is so many times quieter is silence, such as a room's own noise. */
const faint = 15;
/** Moments that a voice lasts, but no click or knock: however loud that is, it makes no voice faint. */
const lasting = 4;
/** Recognisers miss short sentences between long silences: a quarter of a second stays at each end. */
const margin = 5;
/** So many seconds they hear at once. Longer takes are cut between the first and the second. */
const [shortest, longest] = [8, 15];

/** The parts of a take in which somebody speaks, each short enough to be heard at once; none where nobody does. */
export function spokenParts(take: Int16Array): Int16Array[] {
  const loudness = loudnessOf(take);
  const voice = loudness.toSorted((one, other) => other - one)[lasting] ?? 0;
  const silence = Math.max(whisper, voice / faint);
  const isSpoken = (loud: number) => loud > silence;
  const first = loudness.findIndex(isSpoken);
  if (first < 0) return [];
  const start = Math.max(0, first - margin) * moment;
  const end = (loudness.findLastIndex(isSpoken) + 1 + margin) * moment;
  const spoken = take.subarray(start, end);
  if (spoken.length <= longest * SPEECH_RATE) return [spoken];
  const cut =
    quietest(loudnessOf(spoken), (shortest * SPEECH_RATE) / moment, (longest * SPEECH_RATE) / moment) * moment;
  return [...spokenParts(spoken.subarray(0, cut)), ...spokenParts(spoken.subarray(cut))];
}

/** How loud each moment of a recording is. */
function loudnessOf(samples: Int16Array): number[] {
  return Array.from({ length: Math.floor(samples.length / moment) }, (_, place) => {
    const sum = samples.subarray(place * moment, (place + 1) * moment).reduce((all, sample) => all + sample ** 2, 0);
    return Math.sqrt(sum / moment);
  });
}

/** The middle of the quietest quarter of a second: a single moment may be the silence within a word. */
function quietest(loudness: readonly number[], from: number, to: number): number {
  const around = (place: number) => loudness.slice(place - 2, place + 3).reduce((sum, loud) => sum + loud, 0);
  let place = from;
  for (let other = from; other < to; other++) if (around(other) < around(place)) place = other;
  return place;
}
