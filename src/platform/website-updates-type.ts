/** Updates of a build that doesn't come from a store: the app fetches its own APK. */
export type WebsiteUpdates = {
  /** Fails unless the file has this size and this SHA-256 digest; a file that is there already is used again. */
  downloadApk(url: string, size: number, sha256: string, onProgress: (fraction: number) => void): Promise<void>;
  /** Checks the file once more and hands it to the system's installer, which asks the learner. */
  installApk(size: number, sha256: string): Promise<"started" | "permission">;
  /** Opens the system's page where the learner lets this app install others. */
  openInstallPermission(): Promise<void>;
};
