/*
 * Takes the topic conversation through the text pipeline, with its words from the same play that
 * scripts the topic. On the way one transcription fails and is retried after a reload, a photo is
 * sent, and a dictation is done in between. A counter placed in the page tells when something can
 * be heard, and the last line checks that the planned failure was the only complaint.
 */
import { expect, test } from "vitest";
import { topicPlay } from "../../backend/topics/topic-play.fixture";
import { ApiError } from "../../src/api/api-error";
import { listenToPage } from "../../src/audio/loudness.fixture";
import { accessFaults, button, openStage, signIn, takePicture } from "../stage";
import { openTopic } from "./open-topic";
import { say } from "./say";

declare global {
  /** How many sounds can be heard at this moment. */
  var sounding: () => number;
}

test("a learner talks about a topic on recorded turns, finds what wasn't answered again after a reload, practises in between, and ends with the review", async () => {
  await using stage = await openStage();
  // Chosen before the topic is opened, so that the whole conversation runs this way.
  stage.backend.topicEngine.pipeline = "text";
  stage.ears.words = topicPlay("lost-luggage").turns.map(({ learner }) => learner);
  const page = await stage.open();
  // Only the function's source text reaches the page, where it is called and its result kept as
  // `sounding`. Init scripts run on loading, hence the reload that follows.
  await page.addInitScript(`globalThis.sounding = (${listenToPage})();`);
  await page.reload();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  // Exactly one sound must be heard at some moment. Asking every 20 ms keeps a short one from
  // slipping through between two looks.
  const heard = () => expect.poll(() => page.evaluate(() => sounding()), { interval: 20 }).toBe(1);
  await signIn(page, await stage.register({ nativeLanguage: "zh", captions: true }));
  await page.getByLabel("Quorvel speaking topics").waitFor({ state: "detached" });
  await openTopic(page);
  await heard();
  await sees(/how can I help you\?/);
  await say(page);
  await takePicture(page, "recorded-topic-transcribing");
  await sees(/I came from Rome/);
  await sees(/Say this after me/);
  await heard();
  await takePicture(page, "recorded-topic");
  expect(await accessFaults(page)).toEqual([]);

  // Meets a single request: the retry further down succeeds although nothing lifts the fault.
  stage.backend.faults.fail("text-voice/transcribe", new ApiError("Please try again in a moment.", 429));
  await say(page);
  await sees("Voice message not sent. Please retry");
  await takePicture(page, "recorded-topic-waiting");
  await page.reload();
  await openTopic(page);
  await sees("Voice message not sent. Please retry");
  // No new take is made here. The recording kept across the reload is sent again, and it brings
  // the play's second line, so the failed attempt used up no text.
  await button(page, "Not synced · Retry").click();
  await sees("Could you tell me where my suitcase is?");
  await sees(/What does your suitcase look like\?/);
  await heard();

  // Browsers offer photos only at once after the tap, so nothing may have to be fetched then.
  await page.route("**/*.js", (route) => route.abort());
  await button(page, "Add a photo or text").click();
  // The listener has to exist before the click that opens the chooser; the file's path counts from
  // the directory the tests run in.
  const chooser = page.waitForEvent("filechooser");
  await button(page, "Photos").click();
  await (await chooser).setFiles("backend/topics/pictures/lost-luggage.jpg");
  await page.getByLabel("Chat message").fill("It looks like one of these.");
  await button(page, "Send message").click();
  await sees(/Thank you for the picture/);
  await button(page, /Shared photo/).click();
  await page.getByRole("img", { name: "Shared photo" }).first().waitFor();
  await button(page, "Close attachment").click();
  await button(page, "Switch to hold to talk").click();

  await button(page, "Add a photo or text").click();
  await button(page, /^Choose a practice/).click();
  await button(page, /^Practice/).click();
  await button(page, /^Dictation/).click();
  await heard();
  // A wrong answer on purpose, since the correct sentence is awaited next.
  await page.getByLabel("Your answer").fill("I only heard a voice.");
  await button(page, "Submit").click();
  await sees(/^It goes like this/);
  await takePicture(page, "practice");
  await button(page, "Back to Topic").click();

  // The blocked scripts stay blocked to the end, so the practice, these turns and the review must
  // all do with what was loaded before.
  for (const answer of [/of these suitcases/, /What do you need most/, /what else would you like/, /enjoy your trip/]) {
    await say(page);
    await sees(answer);
  }
  await button(page, "See review").first().click();
  await sees("It has a yellow ribbon.");
  await takePicture(page, "recorded-topic-review");
  // One entry and no more: a second 429 or a script that was asked for and blocked would add
  // another and fail the test.
  expect(stage.complaints).toEqual([expect.stringContaining("429")]);
});
