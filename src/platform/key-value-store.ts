import AsyncStorage from "@react-native-async-storage/async-storage";
import { withRoom } from "./room-on-device";

/** Small texts that outlive the run of the app. Not for secrets. */
export const keyValueStore = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => withRoom(() => AsyncStorage.setItem(key, value)),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  /** Always in the same order. */
  keys: async (): Promise<string[]> => [...(await AsyncStorage.getAllKeys())].sort(),
  removeMany: (keys: readonly string[]): Promise<void> => AsyncStorage.multiRemove([...keys]),
};
