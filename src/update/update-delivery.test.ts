/*
 * Checks the delivery of store updates against a faked phone: which native calls are made, which
 * alerts appear and what state is left. A test first sets the channel and the fake answers, then
 * loads the modules through `newDelivery`, and goes on by delivering a policy or pressing a button
 * of the alert.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { websiteOffer, websiteRelease } from "./offered-update.fixture";
import { freshPhone } from "./phone.fixture";

/**
 * The digest is optional in the release type; the default makes it a plain string, which `slice`
 * needs below.
 */
const { url, size, sha256 = "" } = websiteRelease;
/**
 * Without a release the website route is closed even to a website build, and the label is the bare
 * version, "2.0".
 */
const play = { ...websiteOffer, release: undefined };

let phone: ReturnType<typeof freshPhone>;
beforeEach(() => {
  phone = freshPhone();
});

/**
 * The modules are imported here, after the test has set up its phone. Both imports share one
 * update store, so the returned `updateState` changes what the delivery reads.
 */
async function newDelivery() {
  const { UpdateDelivery } = await import("./update-delivery");
  const { updateState } = await import("./update-store");
  return { delivery: new UpdateDelivery(), updateState };
}

test("a website APK is downloaded with its size and digest, shown as it comes, and then installed", async () => {
  phone.app.channel = "website-apk";
  const { delivery } = await newDelivery();
  const shares: (number | undefined)[] = [];
  phone.website.downloadApk.mockImplementation(async (_url, _size, _sha256, onProgress) => {
    // Shares are clamped before they reach the state: -1 becomes 0 and 7 becomes 1.
    for (const share of [-1, 0.4, 7]) {
      onProgress(share);
      shares.push(delivery.state.get().progress);
    }
  });
  // The first call sets `working` before its first await, so the second returns without a download
  // of its own.
  await Promise.all([delivery.deliver(websiteOffer), delivery.deliver(websiteOffer)]);
  expect(shares).toEqual([0, 0.4, 1]);
  expect(phone.website.downloadApk.mock.calls).toEqual([[url, size, sha256, expect.any(Function)]]);
  expect(phone.website.installApk.mock.calls).toEqual([[size, sha256]]);
  expect(delivery.state.get()).toEqual({ working: false, progress: undefined, failed: undefined });
});

test("an APK that isn't the announced one is never installed", async () => {
  phone.app.channel = "website-apk";
  const { delivery } = await newDelivery();
  phone.website.downloadApk.mockRejectedValue(new Error("digest"));
  await delivery.deliver(websiteOffer);
  // With 63 digits the digest fails its pattern, and this delivery ends before the download. That
  // is why two deliveries count one download.
  await delivery.deliver({ ...websiteOffer, release: { ...websiteRelease, sha256: sha256.slice(1) } });
  expect(phone.website.downloadApk).toHaveBeenCalledOnce();
  expect(phone.website.installApk).not.toHaveBeenCalled();
  expect(delivery.state.get().failed).toBe("2.0 (12)");
});

test("a missing permission leads to its page and back to the verified file", async () => {
  phone.app.channel = "website-apk";
  // Both fakes answer this way once, so the second delivery below meets no permission question and
  // adds no alert.
  phone.website.installApk.mockResolvedValueOnce("permission");
  phone.website.openInstallPermission.mockRejectedValueOnce(new Error("no page"));
  const { delivery } = await newDelivery();
  await delivery.deliver(websiteOffer);
  expect(phone.alerts.at(-1)?.message).toContain("The APK is already verified.");
  phone.press("Open settings");
  await Promise.resolve();
  expect(phone.website.openInstallPermission).toHaveBeenCalledOnce();
  await expect.poll(() => delivery.state.get().failed).toBe("2.0 (12)");
  await delivery.deliver(websiteOffer);
  expect(phone.alerts).toHaveLength(1);
  expect(delivery.state.get().failed).toBeUndefined();
});

test("a downloaded store update restarts when it is required or interrupts nothing", async () => {
  phone.store.startUpdate.mockResolvedValue("downloaded");
  const { delivery, updateState } = await newDelivery();
  await delivery.deliver(play);
  expect(phone.store.startUpdate).toHaveBeenLastCalledWith(false);
  // The answer is checked at the press: away from home an optional update stays where it is, and
  // the same button works once `home` is true.
  phone.press("Restart");
  expect(phone.store.completeUpdate).not.toHaveBeenCalled();
  updateState({ home: true });
  phone.press("Restart");
  expect(phone.store.completeUpdate).toHaveBeenCalledTimes(1);
  updateState({ home: false });
  await delivery.deliver({ ...play, updateMode: "required" });
  expect(phone.store.startUpdate).toHaveBeenLastCalledWith(true);
  phone.press("Restart");
  expect(phone.store.completeUpdate).toHaveBeenCalledTimes(2);
  // Even a required update needs the app in the foreground.
  phone.become("background");
  phone.press("Restart");
  expect(phone.store.completeUpdate).toHaveBeenCalledTimes(2);
});

test("an update that doesn't restart the app leads to the download page", async () => {
  phone.store.startUpdate.mockResolvedValue("downloaded");
  const { delivery } = await newDelivery();
  await delivery.deliver({ ...play, updateMode: "required" });
  vi.useFakeTimers();
  phone.press("Restart");
  // The delivery waits 10 seconds for the restart before it counts as failed, so 9000 ms show
  // nothing and the next 1000 bring the failure.
  await vi.advanceTimersByTimeAsync(9000);
  expect(delivery.state.get().failed).toBeUndefined();
  await vi.advanceTimersByTimeAsync(1000);
  expect(delivery.state.get().failed).toBe("2.0");
  vi.useRealTimers();
});

// The website route needs both a website build and a website release. An external test goes to the
// browser even when the policy carries a website release.
test.each([
  ["website-apk", websiteOffer, "website"],
  ["website-apk", play, "play"],
  ["external-test", websiteOffer, "browser"],
  ["production", play, "play"],
])("a build of %s takes its own route", async (distribution, policy, route) => {
  const { deliveryRoute } = await import("./store-delivery");
  expect(deliveryRoute(policy, "android", distribution)).toBe(route);
});

test("an external test opens its download, and a page that can't open is told", async () => {
  phone.app.channel = "external-test";
  const { delivery } = await newDelivery();
  await delivery.deliver(websiteOffer);
  expect(phone.openUrl.mock.calls).toEqual([[url]]);
  expect(phone.alerts).toEqual([]);
  // A page opened by the link reports its failure in an alert, not through `failed`.
  phone.openUrl.mockRejectedValue(new Error("no browser"));
  await delivery.openPage(websiteOffer);
  expect(phone.alerts).toMatchObject([{ title: "Couldn't open the page" }]);
});
