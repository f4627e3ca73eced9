/** A word as it is compared. It keeps its length in scripts without blanks, where words are found inside others. */
export const plain = (text: string): string =>
  text.replaceAll("İ", "i").normalize("NFC").toLowerCase().replace(/[’‘ʼ]/g, "'");

const alike: readonly (readonly [letters: RegExp, letter: string])[] = [
  [/ı/g, "i"],
  [/đ/g, "d"],
  [/ß/g, "ss"],
  [/œ/g, "oe"],
  [/æ/g, "ae"],
  [/ё/g, "е"],
  [/[أإآٱ]/g, "ا"],
  [/ى/g, "ي"],
  [/ة/g, "ه"],
  [/ؤ/g, "و"],
  [/ئ/g, "ي"],
  [/[\u0640\u064b-\u0652]/g, ""],
  [/\u0901/g, "\u0902"],
  [/\u093c/g, ""],
];

/** The same without accents, and without what people leave out or write in several ways. */
export function bare(text: string): string {
  const latin = plain(text)
    .normalize("NFD")
    .replace(/(\p{Script=Latin})\p{M}+/gu, "$1")
    .normalize("NFC");
  const katakana = latin.replace(/[ァ-ヶ]/g, (letter) => String.fromCharCode(letter.charCodeAt(0) - 0x60));
  return alike.reduce((word, [letters, letter]) => word.replace(letters, letter), katakana);
}
