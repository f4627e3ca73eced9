/** The host that serves the APK files of website and test releases. */
const releaseFileHost = "downloads.quorvel.com";
const storeHost = "play.google.com";
const storeId = "com.quorvel.chat";

export const releaseChannels = ["google-play", "website-apk", "external-test"] as const;
export type ReleaseChannel = (typeof releaseChannels)[number];

/** Whether a link may be opened for a release: https on the channel's own host, with nothing hidden in it. */
export function validReleaseUrl(channel: string, url: string): boolean {
  // Read from the text, because a parsed address drops an explicit port 443 and empty parts.
  if (!/^https:\/\/[^/?#@:\\]+\/[^#]*$/i.test(url) || !URL.canParse(url)) return false;
  const { hostname, pathname, searchParams } = new URL(url);
  switch (channel) {
    case "google-play":
      return hostname === storeHost && pathname === "/store/apps/details" && searchParams.get("id") === storeId;
    case "website-apk":
    case "external-test":
      return hostname === releaseFileHost && pathname.endsWith(".apk") && !url.includes("?");
    default:
      return false;
  }
}
