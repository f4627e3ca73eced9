// Texts are compared in several forms, on purpose. Lower case is always the plain mapping, whatever the device's language.

/** The runs of letters and digits of a text, in any script. */
export function words(text: string): string[] {
  return text.match(/[\p{L}\p{N}]+/gu) ?? [];
}

/** Lower-case words joined by one space: letter case, punctuation, spacing and look-alike characters don't count. */
export function wordForm(text: string): string {
  return words(text.normalize("NFKC").toLowerCase()).join(" ");
}

/** Whether a phrase stands in a text as whole words; both in one form whose words are joined by single spaces. */
export function containsPhrase(text: string, phrase: string): boolean {
  return ` ${text} `.includes(` ${phrase} `);
}

/** Trimmed, in lower case, with every run of white space as one space; punctuation counts. */
export function collapsedForm(text: string): string {
  return text.trim().toLowerCase().replace(/\s+/g, " ");
}
