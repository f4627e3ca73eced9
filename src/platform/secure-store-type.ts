/** Secrets that outlive the run of the app, sealed with a key that never leaves the device. */
export type SecureStore = {
  /** Other pages of the app, in the same browser, write to it, too. */
  shared: boolean;
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
};
