import english from "dictionary-en";
import nspell from "nspell";

let dictionary: nspell | undefined;

/** Whether every word of a sentence can be found in a dictionary; names aren't looked up. */
export function wellSpelt(sentence: string): boolean {
  // It takes a quarter of a second to read, and only those who make mistakes need it.
  dictionary ??= nspell({ aff: Buffer.from(english.aff), dic: Buffer.from(english.dic) });
  const words = sentence.match(/(?<![\p{L}'])[a-z][a-z']+/gu) ?? [];
  return words.every((word) => dictionary?.correct(word) || dictionary?.correct(americanSpelling(word)));
}

/** The dictionary knows one spelling, and learners may use both. */
function americanSpelling(word: string): string {
  return word
    .replace("our", "or")
    .replace(/ll(ed|ing|er)/, "l$1")
    .replace(/(is)(e|es|ed|ing)$/, "iz$2");
}
