import type { Page } from "playwright";
import { button } from "../stage";

/** Says a sentence: what the ears of the stage hear next. */
export async function say(page: Page, milliseconds = 500): Promise<void> {
  await button(page, "Hold to talk").and(page.locator(":not([aria-disabled=true])")).hover();
  await page.mouse.down();
  await button(page, "Listening, release to send").waitFor();
  await page.waitForTimeout(milliseconds);
  await page.mouse.up();
}
