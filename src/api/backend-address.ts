import { appInfo } from "../platform/app-info";
import { contentUpdates } from "../platform/content-updates";
import { distributionChannel } from "./distribution-channel";

/** The backend's origin, without a slash at its end. */
export const API_URL = appInfo.backendOrigin.replace(/\/$/, "");
export const API_VERSION = "v1";

/** What every request says about the app that sends it. */
export const productHeaders: Readonly<Record<string, string>> = {
  "X-Quorvel-Platform": "android",
  "X-Quorvel-App-Version": appInfo.version || "0.0.0",
  "X-Quorvel-Build": appInfo.build || "0",
  "X-Quorvel-Runtime": contentUpdates.runtimeVersion || "embedded",
  "X-Quorvel-Api-Version": API_VERSION,
  "X-Quorvel-Channel": distributionChannel(),
};

export function requestAddress(path: string): string {
  return `${API_URL}/api/mobile/${API_VERSION}/${path}`;
}
