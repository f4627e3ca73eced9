/** Updates of the app's script and pictures over the air, and the facts of the content that runs. */
export type ContentUpdates = {
  /** Off in builds that have no update service, and while developing. */
  enabled: boolean;
  /** The content built into the app is running. */
  embeddedLaunch: boolean;
  /** An update failed to start, so the app fell back to the built-in content. */
  emergencyLaunch: boolean;
  createdAt: Date | null;
  updateId: string | null;
  channel: string | null;
  runtimeVersion: string | null;
  /** Whether there is other content than the running one: newer, or the built-in one again. */
  check(): Promise<boolean>;
  /** Downloads it; false when nothing new came. */
  fetch(): Promise<boolean>;
  /** Restarts the app on the downloaded content. */
  reload(): Promise<void>;
};
