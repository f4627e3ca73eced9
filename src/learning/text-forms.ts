// Texts are compared in several forms, on purpose. Lower case is always the plain mapping, whatever the device's language.

/** The runs of letters and digits of a text, in any script. */
export function words(text: string): string[] {
  return text.match(/[\p{L}\p{N}]+/gu) ?? [];
}

/**
 * What was typed or said, in lower case and without the look-alikes that keyboards have: full-width letters, a dotted İ,
 * curled apostrophes.
 */
export function plainForm(text: string): string {
  return text.normalize("NFKC").replaceAll("İ", "i").toLowerCase().replace(/[’‘]/g, "'");
}

/** The digits of every script as 0 to 9. In each they lie side by side, from zero on. */
export function latinDigits(text: string): string {
  return text.replace(/\p{Nd}/gu, (digit) => {
    const code = digit.codePointAt(0) ?? 0;
    let value = 0;
    while (value < 9 && /\p{Nd}/u.test(String.fromCodePoint(code - value - 1))) value++;
    return String(value);
  });
}

/** Lower-case words joined by one space: letter case, punctuation, spacing and look-alike characters don't count. */
export function wordForm(text: string): string {
  return words(plainForm(text)).join(" ");
}

/** Whether a phrase stands in a text as whole words; both in one form whose words are joined by single spaces. */
export function containsPhrase(text: string, phrase: string): boolean {
  return ` ${text} `.includes(` ${phrase} `);
}

/** Trimmed, in lower case, with every run of white space as one space; punctuation counts. */
export function collapsedForm(text: string): string {
  return text.trim().toLowerCase().replace(/\s+/g, " ");
}
