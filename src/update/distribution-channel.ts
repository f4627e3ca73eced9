import { appInfo } from "../platform/app-info";
import { contentUpdates } from "../platform/content-updates";

/** How this build reaches its learners; decides which releases it may follow. */
export function distributionChannel(): string {
  return appInfo.channel || contentUpdates.channel || "production";
}
