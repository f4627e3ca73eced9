/*
 * Checks two needs of people who don't use the app by mouse and ordinary colours. The first test
 * walks through setup, chat, topics and a story by keys, and after each press compares the focused
 * element with the one expected. The second turns on forced colours and compares computed
 * backgrounds, because states that differ by colour alone could then look the same.
 */
import type { Locator } from "playwright";
import { expect, test } from "vitest";
import { button, openStage, signIn, takePicture } from "../stage";

test("whoever uses keys alone goes on from each new page, and from what a press has taken away", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  const focused = () =>
    page.evaluate(() => {
      // An `aria-label` comes before the text, so a labelled button reads as "BUTTON Use
      // keyboard". Focus that was lost to the page itself would start with "BODY" and match none
      // of the patterns.
      const { tagName, ariaLabel, textContent } = document.activeElement!;
      return `${tagName} ${ariaLabel ?? textContent}`;
    });
  /** Presses by key, and waits until this has the focus. */
  const press = async (name: string | RegExp, next: RegExp, role: "button" | "radio" = "button") => {
    // The locator's `press` focuses the element itself before it sends Enter. What is tested is
    // therefore where the focus goes afterwards, not whether Tab reaches the element.
    await page.getByRole(role, { name, exact: true }).first().press("Enter");
    await expect.poll(focused).toMatch(next);
  };
  await signIn(page, await stage.register());
  await press(/^Native language/, /^BUTTON Native language/);
  // The focus has to return from the chosen radio to the button that opened the list, which by now
  // carries the new language in its name.
  await press("日本語", /^BUTTON Native language: 日本語/, "radio");
  await press(/Continue with this native language/, /^H1 Chat/);

  await press("Use keyboard", /^TEXTAREA/);
  // Typing goes to whatever has the focus, so this works only because the press before it ended on
  // the text area.
  await page.keyboard.type("I want to practise numbers.");
  await page.keyboard.press("Enter");
  await press(/^Number listening/, /^H1 Number listening/);
  await press("Start this group", /^H1 Number listening/);
  await press("Stop and return to chat", /^TEXTAREA/);
  await page.keyboard.type("What can we talk about?");
  await page.keyboard.press("Enter");
  await press(/^Topic/, /^DIV Free chat history/);
  await press("Switch to voice", /^BUTTON Use keyboard/);
  await press("Start voice conversation", /^BUTTON Hold to talk/);

  await press(/^More/, /^BUTTON Close/);
  // Choosing from the menu takes its buttons away; the focus must land on the button that opened
  // it.
  await press("Daily", /^BUTTON More/);
  await press("Read and chat", /^H1/);
  await press("Listen as story", /^H1/);
  await press("Pause to discuss", /^BUTTON Pause story/);
  await press(/^Continue story/, /^BUTTON Pause story/);
  await press("Back to reading", /^BUTTON Listen as story/);
  expect(stage.complaints).toEqual([]);
});

test("where the system has colours of its own, what is chosen, switched on or ready to listen stands out", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await page.emulateMedia({ forcedColors: "active" });
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  const colourOf = (part: Locator) => part.first().evaluate((element) => getComputedStyle(element).backgroundColor);
  const background = await colourOf(page.locator("body"));
  expect(await colourOf(button(page, "Hold to talk").locator("div"))).not.toBe(background);
  await button(page, /^More/).click();
  await button(page, "Setting").click();
  const track = page.getByRole("switch").locator("[aria-hidden]");
  // A set drops equal values, so a size of 3 means that page, track and the part inside the track
  // all differ. If that part had the track's colour, the size would be 2.
  expect(new Set([background, await colourOf(track), await colourOf(track.locator("div"))]).size).toBe(3);
  const level = (checked: boolean) => colourOf(page.getByRole("radio", { checked }));
  expect(await level(true)).not.toBe(await level(false));
  await takePicture(page, "colours-of-the-system");
});
