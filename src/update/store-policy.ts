import { date, integer, matching, oneOf, record } from "../common/read-json";
import type { InterfaceLanguage } from "../ui/ui-text";
import { type ReleaseChannel, releaseChannels, validReleaseUrl } from "./release-links";

export type StoreRelease = {
  platform: "android";
  channel: ReleaseChannel;
  available: true;
  verifiedAt: string;
  build: number;
  version: string;
  url: string;
  notes: Record<InterfaceLanguage, string>;
  /** Digest and size in bytes of the APK, on the channels that deliver one. */
  sha256?: string;
  size?: number;
};

/** What the backend says of the installed version. Links and release are checked unless `updateMode` is "none". */
export type StorePolicy = {
  updateMode: "none" | "optional" | "required";
  currentVersion: string;
  latestVersion: string;
  minimumVersion: string;
  message: string;
  storeUrl: string;
  channel?: string;
  release?: StoreRelease;
};

const modeOf = oneOf(["none", "optional", "required"]);
const texts = ["currentVersion", "latestVersion", "minimumVersion", "message", "storeUrl"];

export const apkDigest = matching(/^[0-9a-f]{64}$/i);
export const apkSize = integer({ min: 1 });

/** The value itself when it is a policy that this platform and distribution channel may follow. */
export function parseStorePolicy(value: unknown, platform: string, distribution: string): StorePolicy | null {
  const policy = record(value);
  if (!policy || !modeOf(policy.updateMode) || texts.some((name) => typeof policy[name] !== "string")) return null;
  const accepted = policy as StorePolicy;
  if (accepted.updateMode === "none") return accepted;
  const channel = acceptedChannel(distribution);
  const sound =
    accepted.release == null
      ? validReleaseUrl(channel, accepted.storeUrl)
      : soundRelease(accepted.release, accepted.storeUrl, platform, channel);
  return sound ? accepted : null;
}

function acceptedChannel(distribution: string): ReleaseChannel {
  return oneOf(releaseChannels)(distribution) ?? "google-play";
}

function soundRelease(value: unknown, storeUrl: string, platform: string, channel: ReleaseChannel): boolean {
  const release = record(value);
  const notes = record(release?.notes);
  return (
    release !== undefined &&
    release.platform === platform &&
    release.channel === channel &&
    release.available === true &&
    date(release.verifiedAt) !== undefined &&
    integer({ min: 1 })(release.build) !== undefined &&
    typeof release.version === "string" &&
    release.url === storeUrl &&
    validReleaseUrl(channel, storeUrl) &&
    typeof notes?.en === "string" &&
    typeof notes.zh === "string" &&
    (channel === "google-play" || (apkDigest(release.sha256) !== undefined && apkSize(release.size) !== undefined))
  );
}

export function releaseNotes(policy: StorePolicy, language: InterfaceLanguage): string {
  return policy.release?.notes[language] || policy.message;
}

/** The latest version, with its build when the release names one: `1.4.0 (52)`. */
export function releaseLabel({ latestVersion, release }: StorePolicy): string {
  return release ? `${latestVersion} (${release.build})` : latestVersion;
}

/** The policy when it offers an update. */
export function offeredUpdate(policy: StorePolicy | null): StorePolicy | undefined {
  return policy && policy.updateMode !== "none" ? policy : undefined;
}
