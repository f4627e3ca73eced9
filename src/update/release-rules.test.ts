/*
 * Checks the rules for releases without a phone or a network: which links may be opened, which
 * policies are accepted, what a release is called and when the learner is reminded of it. The
 * cases start from the shared sample offers and mostly change one detail, so a failure points to a
 * single rule.
 */
import { expect, test } from "vitest";
import { websiteOffer as policy, websiteRelease as release, storeOffer } from "./offered-update.fixture";
import { validReleaseUrl } from "./release-links";
import { parseStorePolicy, releaseLabel, releaseNotes } from "./store-policy";
import { parseReminder, REMINDER_DELAY_MS, recordReminder, releaseKey, reminderDue } from "./update-reminder";

const page = storeOffer.storeUrl;
const apk = release.url;

// The store link may carry further parameters, since its `id` alone is read, but a file link may
// have no query. Port 443 is refused although it is the default for https: the check reads the
// text, and parsing would have dropped the port. A longer host that ends in the right domain fails
// as well, because hosts are compared whole.
test.each([
  ["google-play", page, true],
  ["google-play", `${page}&hl=zh`, true],
  ["google-play", "https://play.google.com/store/apps/details?id=com.other", false],
  ["google-play", "https://play.google.com/store/apps/details/?id=com.quorvel.chat", false],
  ["google-play", page.replace("https", "http"), false],
  ["google-play", page.replace(".com/", ".com:443/"), false],
  ["google-play", page.replace("//", "//me@"), false],
  ["google-play", `${page}#reviews`, false],
  ["google-play", apk, false],
  ["website-apk", apk, true],
  ["external-test", apk, true],
  ["website-apk", `${apk}?x=1`, false],
  ["website-apk", apk.replace("downloads.", "downloads.evil."), false],
  ["website-apk", apk.replace(".apk", ".zip"), false],
  ["app-store", apk, false],
  ["website-apk", "not an address", false],
])("a link of %s: %s is %s", (channel, url, valid) => {
  expect(validReleaseUrl(channel, url)).toBe(valid);
});

// `toBe` asks for the very same object, so the unknown field `extra` survives. With the mode
// "none" neither the link nor the release is held against the policy.
test("only a policy for this build is accepted, and as it came", () => {
  const accepted = { ...policy, extra: 1 };
  expect(parseStorePolicy(accepted, "android", "website-apk")).toBe(accepted);
  const linked = { ...policy, storeUrl: page, release: undefined };
  expect(parseStorePolicy(linked, "android", "production")).toBe(linked);
  const none = { ...policy, updateMode: "none", storeUrl: "elsewhere", release: 7 };
  expect(parseStorePolicy(none, "android", "website-apk")).toBe(none);
});

// Rows without a third entry are read as "website-apk". The first row is a valid policy that fails
// only because the build came another way.
test.each([
  ["another distribution", policy, "production"],
  ["another platform", { ...policy, release: { ...release, platform: "ios" } }],
  ["a link that differs from the release's", { ...policy, storeUrl: apk.replace("2.apk", "3.apk") }],
  ["a short digest", { ...policy, release: { ...release, sha256: "a".repeat(63) } }],
  ["an empty file", { ...policy, release: { ...release, size: 0 } }],
  ["an unreadable date", { ...policy, release: { ...release, verifiedAt: "soon" } }],
  ["notes in one language", { ...policy, release: { ...release, notes: { en: "" } } }],
  ["an unknown mode", { ...policy, updateMode: "forced" }],
  ["a missing text", { ...policy, message: undefined }],
  ["a list", [policy]],
])("a policy with %s is refused", (_case, value, distribution = "website-apk") => {
  expect(parseStorePolicy(value, "android", distribution)).toBeNull();
});

// The Chinese note is empty, which counts as missing, so the message stands in. Without a release
// there is no build to name.
test("the notes fall back to the message, the label names the build", () => {
  expect(releaseNotes(policy, "en")).toBe("Faster replies.");
  expect(releaseNotes(policy, "zh")).toBe("A new version is here.");
  expect(releaseLabel(policy)).toBe("2.0 (12)");
  expect(releaseLabel({ ...policy, release: undefined })).toBe("2.0");
});

// The wait ends exactly at the delay: one millisecond less is too early. After the second showing
// no later time makes it due, and recording once more leaves the count at 2.
test("a release is announced twice at most, three days apart", () => {
  const day = 1_700_000_000_000;
  const once = recordReminder(null, day);
  expect(once).toEqual({ count: 1, lastShown: day });
  expect(reminderDue(null, day)).toBe(true);
  expect(reminderDue(once, day + REMINDER_DELAY_MS - 1)).toBe(false);
  expect(reminderDue(once, day + REMINDER_DELAY_MS)).toBe(true);
  const twice = recordReminder(once, day + REMINDER_DELAY_MS);
  expect(reminderDue(twice, day * 2)).toBe(false);
  expect(recordReminder(twice, 1).count).toBe(2);
  expect(parseReminder(JSON.stringify(twice))).toEqual(twice);
  // Broken JSON, zeros and a count that is no whole number read as no reminder at all.
  for (const unreadable of [null, "{", '{"count":0,"lastShown":5}', '{"count":1,"lastShown":0}', '{"count":1.5}'])
    expect(parseReminder(unreadable)).toBeNull();
  // Channel, version and build make up the key, so another build of the same version is remembered
  // separately. Without a release the link takes the build's place.
  expect(releaseKey(policy)).toBe("quorvel.store-update.reminder.v2:website-apk:2.0:12");
  expect(releaseKey({ ...policy, storeUrl: page, release: undefined })).toBe(
    `quorvel.store-update.reminder.v2:legacy:2.0:${page}`,
  );
});
