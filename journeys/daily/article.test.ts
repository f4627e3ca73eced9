/*
 * Drives one page through a learner's whole daily article: reading along with the narration,
 * asking, finishing, recap, dictation, another level, a talk about the text and a return to it.
 * All steps share one learner and one page, so each needs the state that the steps before it have
 * left. What the learner sees is awaited on the page, while what was stored is read straight from
 * the backend under the learner's email.
 */
import { expect, test } from "vitest";
import { pastSessions } from "../../backend/history/past-sessions";
import { finishedReadings } from "../../backend/library/finished-readings";
import { accessFaults, button, buttonBelow, openStage, signIn, takePicture } from "../stage";
import { followNarration } from "../story/follow-narration";
import { say } from "../topics/say";

test("a learner reads an article, asks about it, finishes it, practises, talks about it and comes back to it", async () => {
  // `await using` disposes of the stage when the test's scope ends, also when an expectation fails
  // halfway.
  await using stage = await openStage();
  const page = await stage.open();
  await followNarration(page);
  const learner = await stage.register({ nativeLanguage: "zh" });
  const kept = (name: string) => stage.backend.records.get(learner.email, name);
  const press = (name: string | RegExp) => button(page, name).first().click();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  const narration = () =>
    page.evaluate(() => ({ at: globalThis.narration.currentTime, rests: globalThis.narration.paused }));
  const heardPast = (seconds: number) => expect.poll(async () => (await narration()).at).toBeGreaterThan(seconds);

  await signIn(page, learner);
  await press(/^More/);
  await press("Daily");
  await press("More › View all Daily");
  // `buttonBelow` gives a promise of the button, so one await gets the button and the other clicks
  // it.
  await (await buttonBelow(page, "Open The bird that lives in the air at A1")).click();
  await button(page, "Pause article").waitFor();
  await heardPast(2);
  await takePicture(page, "article");
  expect(await accessFaults(page)).toEqual([]);

  // The narration waits for the answer and goes on where it was.
  await press("Ask AI by voice");
  // `at` is where the narration stands while the question is open. After the resume,
  // `heardPast(at)` passes only once playback has moved beyond it, so a narration that stayed
  // paused would fail there.
  const { at, rests } = await narration();
  expect(rests).toBe(true);
  await press("Type");
  await page.getByLabel("Your question").fill("Where do swifts sleep?");
  await press("Send message");
  await button(page, "Replay this answer").waitFor();
  await press("Back to reading");
  await button(page, /^Resume in/).waitFor();
  await button(page, "Pause article").waitFor();
  await heardPast(at);

  await press("Finished reading");
  await button(page, "Reading saved").waitFor();
  // `getByText` searches inside the focused element, so it isn't enough that the text shows up:
  // the focus must have moved to an element that holds it.
  await page.locator(":focus").getByText("Listen as story").waitFor();
  expect(finishedReadings(stage.backend, learner.email)).toEqual(["swifts-a1"]);

  await press(/^Or try a quick recap/);
  await page.getByRole("radio").first().click();
  await press("Next ›");
  await page.locator(":focus").getByText("Where do the swifts go in August?").waitFor();
  // Only the first question has an answer, the second was merely looked at. That is why the recap
  // reports 1 question.
  await press("‹ Previous");
  await press("Check my answers");
  await sees("Practiced 1 question");
  await press("Back: Close Practice");

  await press("Dictation");
  await page.getByRole("tab", { name: "Write" }).click();
  await page.getByLabel("Type the whole sentence").fill("This bird live in the sky.");
  await press("Save and continue");
  await page.locator("[aria-live]", { hasText: "Sentence 2" }).waitFor();
  // Sentences count from zero here: the first is "A1:sentence:0", while the page already announces
  // "Sentence 2". The text is kept as typed, with its mistake.
  await expect.poll(() => kept("dictation:swifts-a1")).toEqual({ "A1:sentence:0": "This bird live in the sky." });
  await press(/^‹ Article/);

  // What was asked is still there, and another level is another reading.
  await press("Ask AI by voice");
  await sees("Where do swifts sleep?");
  await press("Back to reading");
  await press("Article level A1");
  await page.getByRole("radio", { name: "A2" }).click();
  await button(page, "Finished reading").waitFor();
  await button(page, "Pause article").waitFor();

  await press(/^✦ KEEP THE STORY GOING/);
  await sees(/in your own words/);
  await press("Switch to typing");
  const words = "It is about birds that sleep in the air.";
  await page.getByRole("textbox").fill(words);
  await press("Send message");
  const talks = () => pastSessions(stage.backend, learner.email, "article_chat");
  await expect.poll(() => talks().flatMap(({ messages }) => messages.map(({ content }) => content))).toContain(words);
  await takePicture(page, "article-talk");
  await press("Back to Daily");
  await button(page, "Article level A2").waitFor();

  // A question is lost with the app out of sight, and only the next visit can say so.
  await press("Ask AI by voice");
  // The hold must be in place before the learner speaks. It is ended by calling `understand`,
  // after the panel was closed and the page was hidden and shown again.
  const understand = stage.backend.faults.hold("voice/prompt-audit");
  await say(page);
  await press("Back to reading");
  for (const state of ["hidden", "visible"])
    await page.evaluate((now) => {
      // `visibilityState` can't be assigned, so an own property on the document covers the
      // inherited one. It is configurable because the second round defines it again, and the event
      // is sent by hand because a new property fires none.
      Object.defineProperty(document, "visibilityState", { configurable: true, value: now });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  understand();
  // Going from A2 to A1 and back makes the next opening of the panel a new visit to the level
  // where the question was lost.
  for (const [from, to] of [
    ["A2", "A1"],
    ["A1", "A2"],
  ] as const) {
    await press(`Article level ${from}`);
    await page.getByRole("radio", { name: to }).click();
  }
  await press("Ask AI by voice");
  await sees("Your last sentence didn't get through. Please say it again.");
  expect(stage.complaints).toEqual([]);
});
