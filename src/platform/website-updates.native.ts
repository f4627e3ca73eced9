/*
 * Fetches an APK into one fixed place in the cache and hands it to the system's installer. Size
 * and digest are checked after the download and again before installing, so `installApk` throws
 * unless a matching file is there.
 */
import { applicationId } from "expo-application";
import { File, Paths } from "expo-file-system";
import { ActivityAction, startActivityAsync } from "expo-intent-launcher";
import { files } from "./files";
import type { WebsiteUpdates } from "./website-updates-type";

const apkType = "application/vnd.android.package-archive";
const grantReadPermission = 1;

async function isAnnounced(apk: File, size: number, sha256: string): Promise<boolean> {
  // The cheap tests come first, so that only a file of the right size is read through for its
  // digest.
  return apk.exists && apk.size === size && (await apk.digest("SHA-256")) === sha256.toLowerCase();
}

export const websiteUpdates: WebsiteUpdates | undefined = {
  async downloadApk(url, size, sha256, onProgress) {
    const apk = downloadedApk();
    // A matching file ends the call at once, without any report to `onProgress`.
    if (await isAnnounced(apk, size, sha256)) return;
    await files.download(url, apk.uri, { onProgress });
    if (await isAnnounced(apk, size, sha256)) return;
    apk.delete();
    throw new Error("The downloaded file is not the announced update");
  },

  // The installer itself leads the learner to the permission, so the answer is never "permission".
  async installApk(size, sha256) {
    const apk = downloadedApk();
    if (!(await isAnnounced(apk, size, sha256))) throw new Error("The downloaded update is gone");
    // The installer is another app, and needs the read permission to open this content address.
    await startActivityAsync("android.intent.action.VIEW", {
      data: apk.contentUri,
      type: apkType,
      flags: grantReadPermission,
    });
    return "started";
  },

  async openInstallPermission() {
    await startActivityAsync(ActivityAction.MANAGE_UNKNOWN_APP_SOURCES, { data: `package:${applicationId}` });
  },
};

function downloadedApk(): File {
  return new File(Paths.cache, "update.apk");
}
