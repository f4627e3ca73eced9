import type { HostInstance } from "react-native";

/** Tells a screen reader in which language to read what doesn't name its own. */
export function setPageLanguage(language: string): void {
  document.documentElement.lang = language;
}

/**
 * A ref for English texts that grow, or are lit while they sound: a browser that translates the page would take them away
 * from React, and leave half of a sentence. The rest of the page may be translated: that helps whoever can't read a button.
 */
export function keepInEnglish(text: HostInstance | null): void {
  if (text) (text as unknown as HTMLElement).translate = false;
}
