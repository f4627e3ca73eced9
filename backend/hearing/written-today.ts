const oldSpellings =
  /\b(?:to-(?:day|night|morrow)|good-bye?|suit[- ]cases?|(?:any|every|some) (?:body|one)(?! of\b))\b/gi;

/** The recogniser has learnt from old books, and writes some takes without capitals: "yesterday i saw every one," */
export function writtenToday(heard: string): string {
  return heard
    .replace(oldSpellings, (found) => found.replace(/[- ]/, "").replace(/by$/, "bye"))
    .replace(/^\p{Ll}|\bi\b(?!\.)/gu, (letter) => letter.toUpperCase())
    .replace(/,$/, ".");
}
