/** The store's own update flows inside the app. */
export type StoreUpdates = {
  /** `immediate` covers the app until the update is in; otherwise it downloads while the app goes on. */
  startUpdate(immediate: boolean): Promise<"started" | "downloaded">;
  /** A downloaded update waits for `completeUpdate`. */
  isDownloaded(): Promise<boolean>;
  /** Installs the waiting update and restarts the app. */
  completeUpdate(): Promise<void>;
  /** Calls the listener when an update has finished downloading. */
  onDownloaded(listener: () => void): () => void;
};
