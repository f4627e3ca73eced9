import { useStore } from "../../common/store";
import { keyValueStore } from "../../platform/key-value-store";
import { type InterfaceLanguage, interfaceLanguageStorageKey, readInterfaceLanguage } from "../../ui/ui-text";
import { subscribeUpdates, updateSnapshot, updateState } from "../../update/update-store";

/** The update store holds the language, since the update screens outlive the coach home. */
const language = { get: () => updateSnapshot().language, subscribe: subscribeUpdates };

export function useInterfaceLanguage(): InterfaceLanguage {
  return useStore(language);
}

/** Takes up the choice that the device keeps. */
export async function adoptInterfaceLanguage(): Promise<void> {
  const stored = await readInterfaceLanguage().catch(() => undefined);
  if (stored) updateState({ language: stored });
}

/** The new language shows at once. If the device can't keep it, it lasts until the app closes. */
export function chooseInterfaceLanguage(language: InterfaceLanguage): void {
  updateState({ language });
  keyValueStore.set(interfaceLanguageStorageKey, language).catch(() => {});
}
