/*
 * Opens sign-in windows on pages of this origin and checks both ends: an address handed back, or
 * nothing.
 */
import { expect, test, vi } from "vitest";
import { openSignInPage } from "./browser";

const redirect = "quorvel://auth";

test("a sign-in in a window of its own comes back as the app's redirect address", async () => {
  const address = `${location.origin}/signed-in.html?state=s&code=a%2Fb&redirectUri=${encodeURIComponent(redirect)}`;
  const returned = new URL((await openSignInPage(Promise.resolve(address), redirect))!);
  expect(returned.href).toMatch(/^quorvel:\/\/auth\?state=s&code=a%2Fb&/);
  expect(returned.searchParams.get("redirectUri")).toBe(`${location.origin}/signed-in.html`);
});

test("a closed window is a cancelled sign-in", async () => {
  const opening = vi.spyOn(window, "open");
  const returned = openSignInPage(Promise.resolve(`${location.origin}/assets/logo.png`), redirect);
  // The window is opened before the first `await`, so the spy already holds it. The watch, which
  // looks every 500 ms, finds it closed and settles 100 ms later.
  opening.mock.results[0]?.value.close();
  expect(await returned).toBeUndefined();
});
