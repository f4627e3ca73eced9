/*
 * Walks through the app's frame: tabs, menu, back arrow, the browser's own history, and the
 * settings. The first test gathers accessibility faults from screen to screen, the second checks
 * that steps back close one layer at a time, and the third changes settings and finds them again
 * after a reload in the other language.
 */
import { expect, test } from "vitest";
import { accessFaults, button, openStage, signIn, takePicture } from "../stage";

test("the tabs, the menu and the back arrow lead where they say, and everybody can use them", async () => {
  await using stage = await openStage();
  const page = await stage.open({ width: 360, height: 640 });
  // The opening screen has to be gone first, or the check would look at it and not at the sign-in
  // page.
  await page.getByLabel("Quorvel speaking topics").waitFor({ state: "detached" });
  // Faults are collected and compared once at the end, so a fault on one screen doesn't keep the
  // others from being looked at.
  const faults = await accessFaults(page);
  const check = async () => {
    // A sheet that is still closing would be checked together with the screen below it.
    await page.locator("[aria-modal]").waitFor({ state: "detached" });
    faults.push(...(await accessFaults(page)));
  };
  // Registered without a native language, so the app asks for one after signing in, and that
  // screen gets checked as well.
  await signIn(page, await stage.register());
  await button(page, /^Native language/).click();
  await check();
  await button(page, /Continue with this native language/).click();

  const title = (name: string) => page.getByRole("heading", { name, exact: true }).waitFor();
  const choose = async (name: string) => {
    await button(page, /^More:/).click();
    await button(page, name).click();
  };
  await title("Chat");
  await choose("History");
  await title("History");
  await check();
  await button(page, "Back").click();
  await choose("Daily");
  await page.getByRole("tab", { name: "Daily", selected: true }).waitFor();
  await check();
  await choose("Growth");
  await choose("Account");
  await check();
  await button(page, "Back to Daily").click();
  await page.getByRole("tab", { name: "Topic" }).click();
  await page.getByRole("tab", { name: "Topic", selected: true }).waitFor();
  await page.getByRole("tab", { name: "Chat", exact: true }).click();
  await title("Chat");
  await check();
  expect(faults).toEqual([]);
});

test("steps back close what is open, one after the other, and then leave the app", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  const read = button(page, /^Read and chat/).first();
  const dictation = button(page, /^Dictation/).first();
  // The second round does the same after a reload, when the page's scripts have lost their memory
  // and only the browser's history is left.
  for (const reloaded of [false, true]) {
    if (reloaded) await page.reload();
    await button(page, /^More:/).click();
    await button(page, "Daily").click();
    await read.click();
    await dictation.click();
    await button(page, /^Save and continue/).waitFor();
    await page.goBack();
    // A trial click checks that the button could be pressed, without pressing it. It fails while
    // something lies over the button, so it shows that one step back has closed the dictation.
    await dictation.click({ trial: true });
    await page.goBack();
    await read.click({ trial: true });
  }
  // A step forward and back again must not leave anything open over the list.
  await page.goForward();
  await read.click({ trial: true });
  await page.goBack();
  // The blank page is where the tab stood before the app was opened. One more step back has to
  // reach it, so closing the layers may leave no extra entries behind.
  await page.waitForURL("about:blank");
});

test("the settings are kept, in both languages", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await button(page, /^More:/).click();
  await button(page, "Setting").click();
  await page.getByText("Settings synced").waitFor();

  await page.getByRole("radio", { name: "B1" }).click();
  await page.getByRole("radio", { name: "B1", checked: true }).waitFor();
  // `fill` also works on a range input. The page shows the value with two decimals, so 1.2 reads
  // 1.20×.
  await page.getByRole("slider", { name: "AI speaking speed" }).fill("1.2");
  await page.getByText("1.20×").waitFor();
  await button(page, /^Choose AI voice/).click();
  await page.getByRole("radio", { name: /^Echo/ }).click();
  // Hearing a sample of Nova must not choose it: after the reload, Echo is still expected.
  await button(page, /^Preview Nova/).click();
  await button(page, /^Stop Nova/).waitFor();
  await page.getByText("Stop", { exact: true }).waitFor();
  await button(page, "Done").click();
  await button(page, "Done").waitFor({ state: "detached" });
  await page.getByRole("switch", { name: "Show voice text by default" }).click();
  // The language comes last because all labels change with it. From here on the page is found by
  // its Chinese texts, beginning with the notice that the settings are synced.
  await page.getByRole("radio", { name: "中文" }).click();
  await page.getByText("设置已同步").waitFor();
  expect(await page.locator("html").getAttribute("lang")).toBe("zh");
  expect(await accessFaults(page)).toEqual([]);

  await page.reload();
  await button(page, /^更多/).click();
  await button(page, "设置").click();
  // Waits until the settings are synced, so the values below are the ones that were kept.
  await page.getByText("设置已同步").waitFor();
  await page.getByRole("radio", { name: "B1", checked: true }).waitFor();
  await page.getByText("1.20×").waitFor();
  await page.getByText(/^Echo/).waitFor();
  await page.getByRole("switch", { name: "默认显示语音文字", checked: true }).waitFor();
  await page.getByLabel("Quorvel speaking topics").waitFor({ state: "detached" });
  await takePicture(page, "settings-zh");
});
