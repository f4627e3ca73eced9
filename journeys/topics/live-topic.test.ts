/*
 * Takes one live conversation from the coach's greeting to the review, with interruptions on the
 * way: a replayed message, a change of tab, a reload and a typed turn. The scripted ears supply
 * the learner's words, and the coach's next question shows that a turn has arrived. The
 * conversation must carry on from where it stood after each interruption.
 */
import { expect, test } from "vitest";
import { accessFaults, button, openStage, signIn, takePicture } from "../stage";
import { openTopic } from "./open-topic";
import { say } from "./say";

test("a learner talks about a topic with a live voice, leaves it, and comes back to end it", async () => {
  await using stage = await openStage();
  // One text for each of the five calls of `say`, in this order: two before the typed turn and
  // three in the loop. The typed "It is green." takes none of them, so an extra spoken turn would
  // shift all that follow.
  stage.ears.words = [
    "Hello. I came from Rome, but my suitcase didn't.",
    "Could you tell me where my suitcase is?",
    "Mine is older than these.",
    "I need a warm jumper.",
    "What time will it arrive at my hotel?",
  ];
  const page = await stage.open();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  const tab = (name: string) => page.getByRole("tab", { name }).click();
  await signIn(page, await stage.register({ nativeLanguage: "zh", captions: true }));
  await page.getByLabel("Quorvel speaking topics").waitFor({ state: "detached" });
  await openTopic(page);
  await sees(/how can I help you\?/);
  await say(page);
  await sees(/I came from Rome/);
  await sees(/Say this after me/);
  await takePicture(page, "live-topic");
  expect(await accessFaults(page)).toEqual([]);
  // The learner hears themselves, while the coach goes on in silence.
  await button(page, /^Play voice message/)
    .last()
    .click();
  await button(page, /^Stop/).waitFor();
  // Nobody presses Stop, so its disappearance means that the recording has played to its end.
  await button(page, /^Stop/).waitFor({ state: "detached" });

  await tab("Daily");
  await tab("Topic");
  await say(page);
  await sees(/What does your suitcase look like\?/);
  await page.reload();
  await openTopic(page);
  // The question asked before the reload has to be there again: "Start this topic" resumes the
  // conversation instead of beginning a new one.
  await sees(/What does your suitcase look like\?/);
  await button(page, "Switch to typing").click();
  await page.getByRole("textbox").fill("It is green.");
  await tab("Daily");
  await tab("Topic");
  // An unsent draft must survive leaving the tab, and it is this very draft that gets sent next.
  expect(await page.getByRole("textbox").inputValue()).toBe("It is green.");
  await button(page, "Send message").click();
  await sees(/Which of these suitcases looks most like yours\?/);
  await button(page, "Switch to hold to talk").click();
  // Each answer is awaited before the next take, so that turns don't overlap and each text meets
  // its own question.
  for (const answer of [/What do you need most/, /what else would you like to know/, /enjoy your trip/]) {
    await say(page);
    await sees(answer);
  }
  await button(page, "See review").first().click();
  await page.getByRole("heading", { name: "Quick review" }).waitFor();
  await button(page, "Done").click();
  await page.getByRole("heading", { name: "History" }).waitFor();
  await tab("Topic");
  await button(page, /^Your suitcase didn't arrive/).waitFor();
  expect(stage.complaints).toEqual([]);
});
