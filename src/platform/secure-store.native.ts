/*
 * Passes the calls of the common type straight on to `expo-secure-store`, under unchanged names.
 */
import { deleteItemAsync, getItemAsync, setItemAsync } from "expo-secure-store";
import type { SecureStore } from "./secure-store-type";

export const secureStore: SecureStore = {
  shared: false,
  get: (key) => getItemAsync(key),
  set: (key, value) => setItemAsync(key, value),
  remove: (key) => deleteItemAsync(key),
};
