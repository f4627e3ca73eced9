import { distributionChannel } from "../api/distribution-channel";
import { pause } from "../common/pause";
import { openUrl } from "../platform/browser";
import { storeUpdates } from "../platform/store-updates";
import { websiteUpdates } from "../platform/website-updates";
import { validReleaseUrl } from "./release-links";
import { apkDigest, apkSize, type StorePolicy, type StoreRelease } from "./store-policy";

export type DeliveryRoute = "website" | "browser" | "play";
type OnProgress = (fraction: number) => void;

export function deliveryRoute({ release }: StorePolicy, _platform: "android", distribution: string): DeliveryRoute {
  if (distribution === "external-test") return "browser";
  return distribution === "website-apk" && release?.channel === "website-apk" ? "website" : "play";
}

/**
 * Delivers a store update: "downloaded" waits for a restart, "permission" for the learner to allow installs from
 * this app, any other word means that the system has taken over. Only a website APK reports progress, from 0 to 1.
 */
export async function openRelease(policy: StorePolicy, onProgress: OnProgress): Promise<string> {
  const route = deliveryRoute(policy, "android", distributionChannel());
  if (route === "website") return websiteInstall(policy.release, onProgress);
  if (route === "play" && storeUpdates) return storeUpdates.startUpdate(policy.updateMode === "required");
  await openUrl(policy.storeUrl);
  return "started";
}

/** Downloads, verifies and installs a website APK; nothing is opened that doesn't have the release's size and digest. */
export async function websiteInstall(release: StoreRelease | undefined, onProgress: OnProgress): Promise<string> {
  const sha256 = apkDigest(release?.sha256);
  const size = apkSize(release?.size);
  const sound = release?.channel === "website-apk" && validReleaseUrl("website-apk", release.url);
  if (!sound || !sha256 || !size) throw new Error("Invalid APK metadata");
  const updates = requireWebsiteUpdates();
  await updates.downloadApk(release.url, size, sha256, (fraction) => onProgress(Math.min(1, Math.max(0, fraction))));
  return updates.installApk(size, sha256);
}

/** Whether a store update is downloaded and waits for a restart. */
export async function playContentReady(): Promise<boolean> {
  if (!storeUpdates || distributionChannel() === "website-apk") return false;
  return Boolean(await storeUpdates.isDownloaded());
}

/** An app that still runs after this time isn't being replaced. */
const longestRestartMs = 10_000;

/** Installs the waiting store update and restarts the app: whoever waits for it hears only of a failure. */
export async function completePlayUpdate(): Promise<void> {
  if (!storeUpdates) throw new Error("No downloaded update is waiting");
  await storeUpdates.completeUpdate();
  await pause(longestRestartMs);
  throw new Error("The update wasn't installed");
}

export function subscribePlayDownloaded(listener: () => void): () => void {
  return storeUpdates?.onDownloaded(listener) ?? (() => {});
}

/** Opens the system page where the learner lets this app install apps. */
export async function openInstallPermission(): Promise<void> {
  await requireWebsiteUpdates().openInstallPermission();
}

function requireWebsiteUpdates() {
  if (!websiteUpdates) throw new Error("This build needs a native upgrade before in-app installation is available");
  return websiteUpdates;
}
