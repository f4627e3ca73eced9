export type NativeLanguage = {
  code: string;
  /** The language's own name, shown in the picker. */
  label: string;
  /** Its English name, given to the model. */
  name: string;
};

export const NATIVE_LANGUAGES: readonly NativeLanguage[] = [
  { code: "zh", label: "中文", name: "Simplified Chinese" },
  { code: "en", label: "English", name: "English" },
  { code: "ja", label: "日本語", name: "Japanese" },
  { code: "ko", label: "한국어", name: "Korean" },
  { code: "es", label: "Español", name: "Spanish" },
  { code: "fr", label: "Français", name: "French" },
  { code: "de", label: "Deutsch", name: "German" },
  { code: "pt", label: "Português", name: "Portuguese" },
  { code: "ru", label: "Русский", name: "Russian" },
  { code: "ar", label: "العربية", name: "Arabic" },
  { code: "hi", label: "हिन्दी", name: "Hindi" },
  { code: "vi", label: "Tiếng Việt", name: "Vietnamese" },
  { code: "th", label: "ไทย", name: "Thai" },
  { code: "id", label: "Bahasa Indonesia", name: "Indonesian" },
  { code: "it", label: "Italiano", name: "Italian" },
  { code: "tr", label: "Türkçe", name: "Turkish" },
];

/** The English name of a language code; "English" for a code outside the table. */
export function languageName(code: string | undefined): string {
  if (code === "und") return "Unknown";
  const language = code?.split("-", 1)[0];
  return NATIVE_LANGUAGES.find((row) => row.code === language)?.name ?? "English";
}

/** The code of the first locale tag whose language is in the table. */
export function nativeLanguageFromLocales(locales: readonly string[]): string | undefined {
  for (const locale of locales) {
    const language = locale.trim().toLowerCase().split(/[-_]/, 1)[0];
    if (NATIVE_LANGUAGES.some((row) => row.code === language)) return language;
  }
  return undefined;
}
