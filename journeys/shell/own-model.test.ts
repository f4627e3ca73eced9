/*
 * Follows a learner whose browser has a language model of its own, which `Browsers` makes
 * available to the backend through `lentMind`. The first test goes through every answer to the
 * question about downloading, with the model's state set by hand and the page's clock moved on.
 * The second measures how much the model reads before the learner speaks and how much is left for
 * afterwards.
 */
import { expect, test } from "vitest";
import { Browsers } from "../../backend/browser-model/browsers";
import { lentMind } from "../../backend/browser-model/lent-mind";
import { type OwnModel, putOwnModel } from "../../backend/browser-model/own-model.fixture";
import { earsFor } from "../../backend/hearing/named-words.fixture";
import { accessFaults, button, openStage, signIn } from "../stage";
import { say } from "../topics/say";

const week = 7 * 86_400_000;

test("whoever has a model in their browser is asked whether it may be downloaded, and then talks with it", async () => {
  // Collects what `Browsers` reports. At the end it must be exactly one line, so none of the
  // failed or postponed downloads may have been reported.
  const told: string[] = [];
  const browsers = new Browsers((line) => told.push(line));
  await using stage = await openStage({ mind: lentMind(browsers), browsers });
  const page = await stage.open();
  await page.addInitScript(putOwnModel, { state: "downloadable" as const, seconds: 600, languages: ["en", "de"] });
  await page.reload();
  const strip = page.getByRole("region", { name: "The coach's language model" });
  /** A press at once, before the page looks at the new state. */
  const inPage = (state: OwnModel["state"], pressed?: string) =>
    page.evaluate(
      ([state, pressed]) => {
        (globalThis as unknown as { ownModel: OwnModel }).ownModel.state = state;
        // Runs in the same evaluation as the change of state, so no script of the page gets a turn
        // in between. Without `pressed` nothing matches, since a button's text is never undefined.
        for (const one of document.querySelectorAll("button")) if (one.textContent === pressed) one.click();
      },
      [state, pressed] as const,
    );
  const field = page.getByLabel("Free chat message");
  const write = async (text: string) => {
    await field.fill(text);
    await button(page, "Send message").click();
    await field.and(page.locator(":not([readonly])")).waitFor();
  };
  const modelSays = page.getByText("That is nice.").first();

  const learner = await stage.register({ nativeLanguage: "es" });
  await signIn(page, learner);
  await strip.getByText("and your words stay on this computer").waitFor();
  expect(await accessFaults(page)).toEqual([]);

  // It covers neither the page nor a sheet.
  await button(page, /^More/).click();
  await button(page, "Chat settings").click();
  const sheet = page.getByRole("dialog", { name: "Chat settings" });
  await sheet.waitFor();
  // The upper edge of the strip. Whatever ends there or above isn't covered: with the strip at
  // 560, a sheet from 100 with a height of 460 just fits.
  const { y: top } = (await strip.boundingBox())!;
  for (const above of [sheet, page.getByRole("main")]) {
    const { y, height } = (await above.boundingBox())!;
    expect(y + height).toBeLessThanOrEqual(top);
  }
  await page.keyboard.press("Escape");
  await page.locator("[aria-modal]").waitFor({ state: "detached" });

  // "Not now" holds for a week.
  await button(page, "Use keyboard").click();
  await button(page, "Not now").click();
  await strip.waitFor({ state: "detached" });
  await page.reload();
  await field.or(button(page, "Use keyboard")).waitFor();
  // That something doesn't appear can't be awaited, so the page gets three seconds in which it
  // could.
  await page.waitForTimeout(3000);
  expect(await strip.count()).toBe(0);
  const later = Date.now() + week + 60_000;
  // Fixes what the page reads as the time, one minute past the week, while its timers run on. The
  // strip therefore comes back without a reload.
  await page.clock.setFixedTime(later);
  await strip.waitFor();

  // A download that fails can be tried again. Meanwhile, the script answers.
  await inPage("unavailable", "Use it");
  await inPage("downloadable");
  await button(page, "Try again").click();
  await strip.getByRole("progressbar").waitFor();
  // Until something has come, they can still do without it.
  await button(page, "Not now").click();
  await strip.waitFor({ state: "detached" });
  // The second "Not now" starts a new week, so the clock goes on by another week and minute,
  // counted from the time fixed before.
  await page.clock.setFixedTime(later + week + 60_000);
  await inPage("downloadable");
  await button(page, "Use it").click();
  await strip.getByRole("progressbar").waitFor();
  await button(page, "Use keyboard").click();
  await write("I like rain.");
  // The download is still running, so the answer to this message may not come from the model.
  expect(await modelSays.count()).toBe(0);

  // Nobody is asked again after a reload, even if the browser no longer tells that it is downloading.
  await page.clock.setFixedTime(later + week + 120_000);
  // A reload runs the init script again with its first arguments, in which the model is merely
  // downloadable.
  await page.reload();
  await button(page, "Use keyboard").click();
  await page.waitForTimeout(3000);
  expect(await strip.count()).toBe(0);
  await inPage("available");
  const lent = browsers.lentTo(learner.email);
  // Gives false until the browser has lent its model, and then the languages it writes, so one
  // poll waits for both.
  await expect.poll(() => lent.isThere && lent.writes).toEqual(["en", "de"]);
  await write("I like snow, too.");
  await modelSays.waitFor();
  expect(told).toEqual(["From now on, the language model of your browser answers."]);
  expect(stage.complaints).toEqual([]);
});

test("to whoever talks aloud, the model listens at once: it has read all but their words before", async () => {
  const browsers = new Browsers(() => {});
  const ears = earsFor("I like rain.");
  await using stage = await openStage({ mind: lentMind(browsers, { ears, reach: "computer" }), browsers });
  const page = await stage.open();
  await page.addInitScript(putOwnModel);
  await page.reload();
  await signIn(page, await stage.register({ nativeLanguage: "es" }));
  const read = (by?: string) =>
    page.evaluate((by) => {
      // Adds up the letters the model has read, either all of them or only those that came in by
      // the given way.
      const { read: all } = (globalThis as unknown as { ownModel: OwnModel }).ownModel;
      return all.filter((one) => !by || one.by === by).reduce((sum, { letters }) => sum + letters, 0);
    }, by);
  // How the coach writes, reports and speaks.
  await expect.poll(() => read("create")).toBeGreaterThan(9000);
  // Taken only once the long reading is done, or part of it would be counted as caused by the
  // learner's words.
  const before = await read();
  await say(page);
  await page.getByText("That is nice.").first().waitFor();
  // With 9500 letters before and 9900 after, 400 are new and the test passes. Reading the
  // instructions again would add thousands and fail.
  expect((await read()) - before).toBeLessThan(1000);
  expect(stage.complaints).toEqual([]);
});
