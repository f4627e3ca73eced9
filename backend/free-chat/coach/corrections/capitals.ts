/**
 * Restores the capitals that typed English lacks: at the start, in “I” and “TV”, and in names of
 * days, months, languages and countries. The word lists are joined into one expression, which the
 * last function applies after its other repairs.
 */
export const days = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"];
/** Those that are no other words, too. */
export const months = [
  "january",
  "february",
  "april",
  "june",
  "july",
  "august",
  "september",
  "october",
  "november",
  "december",
];

export const languages: readonly string[] = [
  "arabic",
  "chinese",
  "english",
  "french",
  "german",
  "hindi",
  "italian",
  "japanese",
  "korean",
  "portuguese",
  "russian",
  "spanish",
  "turkish",
];

export const countries: readonly string[] =
  "china japan india russia ukraine spain poland greece sweden norway finland austria ireland canada colombia peru argentina vietnam thailand indonesia iran nigeria portugal france germany italy england america europe brazil mexico egypt morocco korea".split(
    " ",
  );

/** What English writes with a capital, besides names. */
const proper = [
  ...days,
  ...days.map((day) => `${day}s`),
  ...months,
  ...languages,
  "american",
  "indian",
  "mexican",
  "brazilian",
];
/**
 * Matches whole words in small letters only, so “China” and “CHINA” stay as they are.
 */
const typedSmall = new RegExp(`\\b(?:${[...proper, ...countries].join("|")})\\b`, "g");

/**
 * Expects small letters and leaves countries out: “monday” passes, “china” doesn't, though it is
 * capitalised below.
 */
export const isProperWord = (word: string) => proper.includes(word);

/** People who type leave capitals out. */
export function capitalised(sentence: string): string {
  return sentence
    .replace(/^\p{L}|\bi\b(?!\.)/gu, (letter) => letter.toUpperCase())
    .replace(/\btv\b/g, "TV")
    .replace(typedSmall, (name) => name.charAt(0).toUpperCase() + name.slice(1));
}
