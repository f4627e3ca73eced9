/*
 * Goes through the ways into an account as a learner would: registering by email, coming back
 * after a reload, resetting a password, and signing in through a popup. Emailed codes are read
 * from the stage's own backend by address, so no mailbox is involved. The first test carries one
 * account through all its steps, and each step relies on the state that the one before it left
 * behind.
 */
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { button, openStage, type Stage, signIn } from "../stage";

/** The code appears at the backend once the request has arrived. */
async function enterCode(stage: Stage, page: Page, email: string): Promise<void> {
  await button(page, "Send code").click();
  // The notice has to show before the next line, which looks into `codes` just once: read too
  // early, it would find nothing and fill in an empty code. Two wordings are accepted, and
  // `first()` keeps several matches from failing the wait.
  await page
    .getByText(/code is on its way|^Code sent/)
    .first()
    .waitFor();
  await page.getByLabel("Email verification code").fill(stage.backend.codes.get(email) ?? "");
}

test("a learner registers, comes back, signs out and gets in again with a new password", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  const email = "mei@example.com";
  await button(page, /Sign up with email/).click();
  await page.getByLabel("Email", { exact: true }).fill("Mei@Example.com");
  await page.getByLabel("Password", { exact: true }).fill("correct horse");
  await enterCode(stage, page, email);
  await button(page, "Sign up and start").click();

  await page.getByRole("button", { name: /English/, expanded: false }).click();
  await page.getByRole("radio", { name: "日本語" }).click();
  await button(page, /Continue with this native language/).click();
  await page.getByRole("heading", { name: "Chat", exact: true }).waitFor();
  // Chat has to come back without the sign-in or language screens, so both the session and the
  // chosen language must outlast a reload.
  await page.reload();
  await page.getByRole("heading", { name: "Chat", exact: true }).waitFor();

  await page.getByRole("button", { name: /^More/ }).click();
  await button(page, "Account").click();
  await button(page, "Sign out of Quorvel").click();
  await button(page, "Forgot password?").click();
  await page.getByLabel("Email", { exact: true }).fill(email);
  await enterCode(stage, page, email);
  await page.getByLabel("Password", { exact: true }).fill("battery staple");
  await page.getByLabel("Confirm new password").fill("battery staple");
  await button(page, "Reset password").click();
  await page.getByRole("heading", { name: "Chat", exact: true }).waitFor();

  // A page with a browser profile of its own, so nothing of the first page's session can help it
  // in.
  const elsewhere = await stage.open();
  await signIn(elsewhere, { email, password: "correct horse" });
  await elsewhere.getByRole("alert").getByText("isn't right").waitFor();
  await signIn(elsewhere, { email, password: "battery staple" });
  await elsewhere.getByRole("heading", { name: "Chat", exact: true }).waitFor();
  // The refused old password leaves a 401 in the console, which is expected; anything else still
  // fails the test.
  expect(stage.complaints.filter((text) => !text.includes("401"))).toEqual([]);
});

test("a learner signs in on the browser's page, or closes it and stays where they were", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  const signInPage = async () => {
    // Listening starts before the click, since a popup that opened first would be missed.
    const popup = page.waitForEvent("popup");
    await button(page, "Continue with Google").click();
    return popup;
  };
  // Closing the popup unused must leave the button working, because the next line presses it
  // again.
  await (await signInPage()).close();
  const popup = await signInPage();
  await popup.getByLabel("Email").fill("lan@example.com");
  await button(popup, "Continue").click();
  await popup.getByLabel("Code").fill(stage.backend.codes.get("lan@example.com") ?? "");
  await button(popup, "Sign in").click();
  await button(page, /Continue with this native language/).waitFor();
  expect(popup.isClosed()).toBe(true);
});
