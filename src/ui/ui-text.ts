import { oneOf } from "../common/read-json";
import { keyValueStore } from "../platform/key-value-store";

export type InterfaceLanguage = "en" | "zh";

export const interfaceLanguageStorageKey = "quorvel.interface-language.v1";

/** The Chinese value for exactly "zh", the English one for anything else. */
export function uiText<Value>(language: string | undefined, english: Value, chinese: Value): Value {
  return language === "zh" ? chinese : english;
}

/** The language that the learner chose on this device, if any. Fails only as the store does. */
export async function readInterfaceLanguage(): Promise<InterfaceLanguage | undefined> {
  return oneOf(["en", "zh"])(await keyValueStore.get(interfaceLanguageStorageKey));
}
