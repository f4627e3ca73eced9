import english from "dictionary-en";
import nspell from "nspell";

let dictionary: nspell | undefined;

/** Whether a word, as it is written, can be found in a dictionary. */
export function isEnglishWord(word: string): boolean {
  // It takes a quarter of a second to read, and only those who write names need it.
  dictionary ??= nspell({ aff: Buffer.from(english.aff), dic: Buffer.from(english.dic) });
  return dictionary.correct(word);
}
