import type { Page } from "playwright";
import { button } from "../stage";

/** Leads from the free chat to the topic that the app suggests, and starts or resumes it. */
export async function openTopic(page: Page): Promise<void> {
  await button(page, /^More/).click();
  await button(page, "Daily").click();
  await page.getByRole("tab", { name: "Topic" }).click();
  await button(page, "Start this topic").click();
}
