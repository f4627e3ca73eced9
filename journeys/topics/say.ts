import type { Page } from "playwright";
import { button } from "../stage";

/** Says a sentence; the coach of the stand-in takes any for the right one. */
export async function say(page: Page): Promise<void> {
  await button(page, "Hold to talk").and(page.locator(":not([aria-disabled=true])")).hover();
  await page.mouse.down();
  await button(page, "Listening, release to send").waitFor();
  await page.waitForTimeout(500);
  await page.mouse.up();
}
