/*
 * Offers no store update flow, so callers must check for `undefined`.
 */
import type { StoreUpdates } from "./store-updates-type";

export const storeUpdates: StoreUpdates | undefined = undefined;
