/** Marks of emphasis would be read out. */
export const withoutEmphasis = (text: string) => text.replace(/[*_`#]+/g, "");

/** Apostrophes and dashes as a typewriter has them: not every speaker knows the others. */
export const withPlainMarks = (text: string) =>
  withoutEmphasis(text)
    .replace(/[‘’]/g, "'")
    .replace(/\s*[–—]\s*/g, ", ");

/** Some speakers refuse a text without words, and others read its signs. */
export const hasWords = (text: string) => /[\p{L}\p{N}]/u.test(text);
