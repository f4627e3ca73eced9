/*
 * Loads the page with three states of the browser's translator: one that yields no caption, one
 * whose Spanish files can be downloaded, and again the first. Since init scripts act only on the
 * next load, each change is followed by a reload. The caption won in the second state must still
 * be shown in the third.
 */
import { expect, test } from "vitest";
import { Browsers } from "../../backend/browser-model/browsers";
import { lentMind } from "../../backend/browser-model/lent-mind";
import { putOwnModel } from "../../backend/browser-model/own-model.fixture";
import { type OwnTranslator, putOwnTranslator } from "../../backend/browser-model/own-translator.fixture";
import { button, openStage, signIn } from "../stage";

declare global {
  var ownTranslator: OwnTranslator;
}

test("captions come from the browser's translator, whose files a press brings, and stay without it", async () => {
  const browsers = new Browsers(() => {});
  await using stage = await openStage({ mind: lentMind(browsers), browsers });
  const page = await stage.open();
  await page.addInitScript(putOwnTranslator);
  // Whatever the browser doesn't tell of its model, its translator serves.
  await page.addInitScript(putOwnModel, { state: "untold" as const });
  await page.reload();
  await signIn(page, await stage.register({ nativeLanguage: "es", captions: true }));
  const retry = button(page, "Translation unavailable · Retry");
  await retry.click();
  // Trying again changes nothing yet, so the same notice has to come back.
  await retry.waitFor();

  await page.addInitScript(putOwnTranslator, { languages: { es: "downloadable" as const } });
  await page.reload();
  await retry.waitFor();
  // This press has nothing to do with captions, yet it is enough to start the download: Spanish
  // goes from "downloadable" to "available".
  await button(page, "Use keyboard").click();
  await expect.poll(() => page.evaluate(() => ownTranslator.languages)).toEqual({ es: "available" });
  await retry.click();
  const greeting = page.getByText("ES Hi, I'm your English coach!");
  await greeting.waitFor();

  await page.addInitScript(putOwnTranslator);
  await page.reload();
  // The translator is back to the state in which it couldn't help, so this caption must have been
  // kept from before.
  await greeting.waitFor();
});
