import type { Page } from "playwright";
import { button } from "../stage";

/** Says a sentence; the coach of the stand-in takes any for the right one. */
export async function say(page: Page): Promise<void> {
  await button(page, "Hold to talk").and(page.locator(":not([aria-disabled=true])")).hover();
  await page.mouse.down();
  await button(page, "Listening, release to send").waitFor({ timeout: 15000 }).catch(async (e) => { await page.screenshot({ path: "/tmp/ts-shots/jf.png" }); throw e; });
  await page.waitForTimeout(500);
  await page.mouse.up();
}
