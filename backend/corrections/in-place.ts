import type { FoundMistake, Placed } from "../coach/corrections/mistake";
import { placedSentences } from "../coach/split-sentences";

/** Where the mistakes of a text stand: one that is a whole sentence, wherever that stands; of all others, their first place. */
export function inPlace(text: string, found: readonly FoundMistake[]): Placed<FoundMistake>[] {
  const parts = placedSentences(text);
  const places = found.flatMap((mistake) => {
    const whole = parts.filter(({ sentence }) => sentence === mistake.original).map(({ at }) => at);
    const places = whole.length > 0 ? whole : [text.indexOf(mistake.original)].filter((at) => at >= 0);
    return places.map((at) => ({ ...mistake, at }));
  });
  return apart(places);
}

/** In the order of their text, without those that share words with one before them in the list. */
export function apart<Found extends Placed<{ original: string }>>(mistakes: readonly Found[]): Found[] {
  const kept: Found[] = [];
  for (const mistake of mistakes) {
    const end = mistake.at + mistake.original.length;
    if (kept.every(({ at, original }) => end <= at || at + original.length <= mistake.at)) kept.push(mistake);
  }
  return kept.sort((one, other) => one.at - other.at);
}

/** A text with each of its mends where it belongs. */
export function withMends(text: string, mistakes: readonly Placed<FoundMistake>[]): string {
  return mistakes.reduceRight(
    (better, { at, original, improved }) => better.slice(0, at) + improved + better.slice(at + original.length),
    text,
  );
}
