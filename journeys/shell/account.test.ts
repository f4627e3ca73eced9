/*
 * Covers three things a learner or tester does on the account page: deleting the account, trying
 * the app as somebody new, and choosing a picture. Each test has its own stage and looks twice, on
 * the page at once and again after a reload or a new sign-in, so that a change that only the open
 * page knows of isn't enough.
 */
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { button, openStage, signIn } from "../stage";

async function openAccount(page: Page): Promise<void> {
  await button(page, /^More/).click();
  await button(page, "Account").click();
}

test("a deleted account is gone, here and at the backend", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  const learner = await stage.register({ nativeLanguage: "zh" });
  await signIn(page, learner);
  await openAccount(page);
  const kept = () =>
    page.evaluate((email) => Object.keys(localStorage).filter((key) => key.includes(email)), learner.email);
  // Something must be stored under the email beforehand, or finding nothing after the deletion
  // would prove nothing.
  expect(await kept()).not.toEqual([]);

  await button(page, "Delete my account").click();
  await button(page, "Cancel").click();
  // Set before the deletion is confirmed, so that the attempt fails at the backend. The learner is
  // told, and can try again from the same page.
  stage.backend.faults.fail("account");
  await button(page, "Delete my account").click();
  await button(page, "Delete permanently").click();
  await page.getByText("Account deletion not finished").waitFor();
  await button(page, "OK").click();

  await button(page, "Delete my account").click();
  await button(page, "Delete permanently").click();
  await button(page, "Sign in with email").waitFor();
  expect(await kept()).toEqual([]);
  // The same email and password that worked at the start are now refused, so the account is gone
  // at the backend, too.
  await signIn(page, learner);
  await page.getByRole("alert").getByText("isn't right").waitFor();
});

test("a tester learns as somebody new and comes back to their own records", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ email: "admin@example.com", nativeLanguage: "zh" }));
  await openAccount(page);
  // The tester's buttons are in Chinese, this one for starting a new round of testing. The round
  // then asks for a native language like any new learner's start.
  await button(page, "开始新一轮测试").click();
  await button(page, /Continue with this native language/).click();
  await openAccount(page);
  await page.getByText("Cycle test learner").waitFor();
  // The round has to outlast a reload: the way back to the real records is looked for only
  // afterwards.
  await page.reload();
  await openAccount(page);
  await button(page, "返回真实学习记录").click();
  await openAccount(page);
  await page.getByText("admin@example.com", { exact: true }).waitFor();
  // The button offers to continue the current round, so going back to the real records hasn't
  // ended it.
  await button(page, "继续当前测试周期").waitFor();
});

test("a learner shows a picture, and goes back to the initials", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await openAccount(page);
  const choose = async (file: string) => {
    // The wait begins before the click and is awaited after it. Begun later, it could miss the
    // chooser; awaited at once, it would block the click that opens it.
    const chooser = page.waitForEvent("filechooser");
    await page.getByText("Upload avatar").click();
    await (await chooser).setFiles(file);
  };
  // A file that is no image has to be refused with a message, and the next choice must work all
  // the same. Both paths are relative to the directory the tests run in.
  await choose("package.json");
  await page.getByRole("alert").getByText("Couldn't read the image. Please choose another one.").waitFor();
  await choose("assets/icon.png");
  const picture = page.getByRole("img", { name: "My avatar" });
  await picture.waitFor();
  await page.reload();
  await openAccount(page);
  await picture.waitFor();
  await button(page, "Use default avatar").click();
  await page.getByRole("img", { name: "My initials" }).waitFor();
});
