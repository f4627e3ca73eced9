/*
 * Answers the app with an update policy built from the version in its request header and the mode
 * set in the context. With the mode "none", the latest and the minimum version are both the app's
 * own, so there is nothing to update to.
 */
import { Hono } from "hono";
import type { StorePolicy } from "../../src/update/store-policy";
import type { BackendContext } from "../context";

const storeUrl = "https://play.google.com/store/apps/details?id=com.quorvel.chat";
const latest = { version: "99.0.0", build: 9900 };
const notes = {
  en: "This is what a new version looks like.",
  zh: "新版本就是这样提示的。",
};

/** Tells the app whether the store has a newer version: never, unless a test says so. Needs no access token. */
export function appVersion({ storeUpdate, clock }: BackendContext): Hono {
  return new Hono().get("app-version", (c) => {
    // An app that doesn't name its version counts as the oldest.
    const currentVersion = c.req.header("X-Quorvel-App-Version") ?? "0.0.0";
    const updateMode = storeUpdate.mode;
    const offered = updateMode !== "none";
    // Only "required" lifts the minimum above the current version; any other mode but "none"
    // offers the new version and leaves the old one allowed.
    const policy: StorePolicy = {
      updateMode,
      currentVersion,
      latestVersion: offered ? latest.version : currentVersion,
      minimumVersion: updateMode === "required" ? latest.version : currentVersion,
      message: offered ? notes.en : "",
      storeUrl,
      release: offered
        ? {
            platform: "android",
            channel: "google-play",
            available: true,
            verifiedAt: new Date(clock.now()).toISOString(),
            build: latest.build,
            version: latest.version,
            url: storeUrl,
            notes,
          }
        : undefined,
    };
    return c.json(policy);
  });
}
