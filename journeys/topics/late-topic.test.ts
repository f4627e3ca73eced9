/*
 * Holds back a conversation's response, moves on to another screen, then lets the response in and
 * checks that the screen stays. `turnAway` does this for each place from which a conversation can
 * be opened here: the topic card, an article, a finished recap and the history. Every call starts
 * on the screen where the one before it ended, so their order matters.
 */
import { expect, test } from "vitest";
import { button, openStage, signIn } from "../stage";
import { openTopic } from "./open-topic";

test("a conversation that comes late takes nobody away from what they have turned to meanwhile", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  const press = (name: string | RegExp) => button(page, name).first().click();
  /** Chooses a conversation, does something else before it comes, and is still there afterwards. */
  const turnAway = async (from: string | RegExp, to: string | RegExp, there: string | RegExp, request: string) => {
    // The hold must be in place before the press that sends the request. With `/^TOPIC/`, `/View
    // all Daily/` and "‹ Daily", the card is pressed, the list is opened while the answer hangs,
    // and "‹ Daily" must be visible before and after the release.
    const arrive = stage.backend.faults.hold(request);
    await press(from);
    // Shows that the opening is under way before the learner turns away; being in the document is
    // enough, even if it can't be seen.
    await page.getByText(/^(Opening the conversation|Loading)…$/).waitFor({ state: "attached" });
    await press(to);
    await button(page, there).first().waitFor();
    // Set up before the release, or a quick response could pass unnoticed and the wait would not
    // end.
    const arrived = page.waitForResponse((response) => response.url().includes(request));
    arrive();
    await arrived;
    // By then it would have taken the place.
    await page.waitForTimeout(500);
    // `isVisible` answers at once without waiting, hence the pause before it.
    expect(await button(page, there).first().isVisible()).toBe(true);
  };

  await openTopic(page);
  await press("Switch to typing");
  await page.getByRole("textbox").fill("I lost my bag.");
  await press("Send message");
  await page.getByText("I lost my bag.").waitFor();
  await page.getByRole("tab", { name: "Daily" }).click();
  const current = "conversations/current";
  await turnAway(/^TOPIC/, /View all Daily/, "‹ Daily", current);
  await press("‹ Daily");
  await press("Read and chat");
  await turnAway(/^✦ KEEP THE STORY GOING/, "Dictation", /^‹ Article/, current);
  await press(/^‹ Article/);
  await turnAway(/^✦ KEEP THE STORY GOING/, "‹ Daily", "Read and chat", current);

  await press("Read and chat");
  await press(/^Or try a quick recap/);
  for (const [to, there] of [
    ["Practice again", "Check my answers"],
    ["Back: Close Practice", "Listen as story"],
  ] as const) {
    // The first round ends on fresh questions, so this can answer again; the second closes the
    // practice and leaves the article open for the call after the loop.
    await page.getByRole("radio").first().click();
    await press("Check my answers");
    await turnAway("Talk about this article", to, there, current);
  }
  await turnAway(/^✦ KEEP THE STORY GOING/, "Listen as story", "Back to reading", current);
  await press("Back to reading");
  await press("‹ Daily");

  await press(/^More:/);
  await press("History");
  await page.getByRole("tab", { name: "Topic" }).click();
  await press(/suitcase/);
  // A conversation from the history is fetched by its topic, so another request is held here.
  await turnAway("Continue", "‹ Topic", "Reset Topics", "topics/lost-luggage");
  expect(stage.complaints).toEqual([]);
});
