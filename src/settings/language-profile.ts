import { unreadableAnswer } from "../api/unreadable-answer";
import { type JsonRecord, oneOf, parseJson, record } from "../common/read-json";
import { NATIVE_LANGUAGES } from "../learning/native-languages";
import { keyValueStore } from "../platform/key-value-store";

/** The learner's own language, a code of the native-language table, and the one they learn. */
export type LanguageProfile = { nativeLanguage: string; targetLanguage: "en" };

/** The profile in the backend's answer. One without must not pass for a learner who has none. */
export function answeredLanguageProfile({ profile }: JsonRecord): LanguageProfile | null {
  if (profile !== null && !record(profile)) throw unreadableAnswer();
  return profile as LanguageProfile | null;
}

export function languageProfileCacheKey(accountId: string): string {
  return `quorvel.mobile.language-profile.v1:${accountId.trim().toLowerCase()}`;
}

/** What the device remembers of the account: null for "has none yet", undefined for "nothing known". */
export async function loadCachedLanguageProfile(accountId: string): Promise<LanguageProfile | null | undefined> {
  return parseCachedLanguageProfile(await keyValueStore.get(languageProfileCacheKey(accountId)));
}

export async function saveCachedLanguageProfile(accountId: string, profile: LanguageProfile | null): Promise<void> {
  await keyValueStore.set(languageProfileCacheKey(accountId), JSON.stringify({ profile }));
}

export function parseCachedLanguageProfile(text: string | null): LanguageProfile | null | undefined {
  const cached = record(parseJson(text))?.profile;
  return cached === null ? null : languageProfile(cached);
}

function languageProfile(value: unknown): LanguageProfile | undefined {
  const profile = record(value);
  const nativeLanguage = oneOf(NATIVE_LANGUAGES.map((language) => language.code))(profile?.nativeLanguage);
  return nativeLanguage && profile?.targetLanguage === "en" ? (profile as LanguageProfile) : undefined;
}
