/*
 * Takes one conversation through a held button, a typed message, a reload and a change of day. The
 * history's text is the measure throughout: it must grow after talking, be the same after the
 * reload, and lose the old messages once the backend's clock is a day ahead.
 */
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { openStage, signIn, takePicture } from "../stage";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
/**
 * `expect.poll` gives up after a second by default, which can be too short for an answer, so these
 * waits get twenty.
 */
const patiently = { timeout: 20_000 };

test("a learner talks and types in one conversation, which is there again next time and makes room for a new day", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  const history = page.getByLabel("Free chat history");
  // Waits built on this locator end only when the button is there and no longer marked as
  // disabled.
  const talk = button(page, /Hold to talk/).and(page.locator(":not([aria-disabled=true])"));
  const field = page.getByLabel("Free chat message");
  const send = async (text: string) => {
    await field.fill(text);
    await button(page, "Send message").click();
  };

  await talk.waitFor({ timeout: 40_000 });
  const greeting = await history.innerText();
  const { x, y } = (await talk.boundingBox())!;
  await page.mouse.move(x + 40, y + 20);
  await page.mouse.down();
  await page.waitForTimeout(1500);
  await page.mouse.up();
  await expect.poll(() => history.innerText(), patiently).not.toBe(greeting);
  await talk.waitFor(patiently);

  await button(page, "Use keyboard").click();
  await send("I like to cook for my friends.");
  // The field empties once the message has been taken, so the history isn't read for comparison
  // before that.
  await expect.poll(() => field.inputValue(), patiently).toBe("");
  await takePicture(page, "free-chat-conversation");
  const said = await history.innerText();
  expect(said.match(/I like to cook/g)).toHaveLength(1);
  await page.reload();
  await expect.poll(() => history.innerText(), patiently).toBe(said);
  expect(stage.complaints).toEqual([]);

  await button(page, "Use keyboard").click();
  stage.backend.clock.advance(86_400_000);
  await send("Good morning!");
  await expect.poll(() => history.innerText(), patiently).not.toContain("I like to cook");
  // The message that opens the new day must itself survive the change, and only once.
  expect((await history.innerText()).match(/Good morning!/g)).toHaveLength(1);
});
