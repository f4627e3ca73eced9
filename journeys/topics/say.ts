import type { Page } from "playwright";
import { button } from "../stage";

/** Says a sentence; the coach of the stand-in takes any for the right one. */
export async function say(page: Page): Promise<void> {
  const talk = button(page, "Hold to talk").and(page.locator(":not([aria-disabled=true])"));
  const { x, y } = (await talk.boundingBox())!;
  await page.mouse.move(x + 40, y + 20);
  await page.mouse.down();
  await button(page, "Listening, release to send").waitFor();
  await page.waitForTimeout(500);
  await page.mouse.up();
}
