const oldSpellings = /\b(?:to-(?:day|night|morrow)|good-bye|(?:any|every|some) (?:body|one)(?! of\b))\b/gi;

/** The recogniser has learnt from old books: "Good-bye, I see every one to-morrow," is how it writes a whole take. */
export function writtenToday(heard: string): string {
  return heard.replace(oldSpellings, (found) => found.replace(/[- ]/, "")).replace(/,$/, ".");
}
