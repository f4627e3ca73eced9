import { appInfo } from "../platform/app-info";
import { contentUpdates } from "../platform/content-updates";

/** How this build reaches its learners. The backend hears it, and it decides which releases the app may follow. */
export function distributionChannel(): string {
  return appInfo.channel || contentUpdates.channel || "production";
}
