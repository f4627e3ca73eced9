/*
 * Sample update policies for the tests, one that leads to the store and one with a file from the
 * website. Tests spread them and change single fields, so both must stay valid as they stand.
 */
import type { StorePolicy, StoreRelease } from "./store-policy";

/** An update that the store delivers. */
export const storeOffer: StorePolicy = {
  updateMode: "optional",
  currentVersion: "1.4.0",
  latestVersion: "1.5.0",
  minimumVersion: "1.0.0",
  message: "Calmer voices.",
  storeUrl: "https://play.google.com/store/apps/details?id=com.quorvel.chat",
};

/**
 * The digest is 64 hexadecimal digits, 2 × 32. The empty Chinese note makes readers of Chinese
 * fall back to the policy's message.
 */
export const websiteRelease: StoreRelease = {
  platform: "android",
  channel: "website-apk",
  available: true,
  verifiedAt: "2026-05-01T10:00:00Z",
  build: 12,
  version: "2.0",
  url: "https://downloads.quorvel.com/releases/quorvel-2.apk",
  notes: { en: "Faster replies.", zh: "" },
  sha256: "0F".repeat(32),
  size: 900,
};

/** An update that the app fetches from the website by itself. */
export const websiteOffer: StorePolicy = {
  updateMode: "optional",
  currentVersion: "1.0",
  latestVersion: "2.0",
  minimumVersion: "1.0",
  message: "A new version is here.",
  storeUrl: websiteRelease.url,
  release: websiteRelease,
};
