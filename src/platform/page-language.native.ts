/** A phone's screen reader finds the language by itself. */
export function setPageLanguage(_language: string): void {}

/** Nobody translates an app as a whole. */
export const keepInEnglish = undefined;
