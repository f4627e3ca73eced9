/** Tells a screen reader in which language to read what doesn't name its own. */
export function setPageLanguage(language: string): void {
  document.documentElement.lang = language;
}
