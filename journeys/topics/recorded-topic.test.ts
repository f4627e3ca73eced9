import { expect, test } from "vitest";
import { ApiError } from "../../src/api/api-error";
import { listenToPage } from "../../src/audio/loudness.fixture";
import { accessFaults, button, openStage, signIn, takePicture } from "../stage";
import { say } from "./say";

declare global {
  /** How many sounds can be heard at this moment. */
  var sounding: () => number;
}

test("a learner talks about a topic on recorded turns, and finds what wasn't answered again after a reload", async () => {
  await using stage = await openStage();
  stage.backend.topicEngine.pipeline = "text";
  const page = await stage.open();
  await page.addInitScript(`globalThis.sounding = (${listenToPage})();`);
  await page.reload();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  const heard = () => expect.poll(() => page.evaluate(() => sounding()), { interval: 20 }).toBe(1);
  const openTopic = async () => {
    await button(page, /^More/).click();
    await button(page, "Daily").click();
    await page.getByRole("tab", { name: "Topic" }).click();
    await button(page, "Start this topic").click();
  };
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await page.getByLabel("Quorvel speaking topics").waitFor({ state: "detached" });
  await openTopic();
  await heard();
  await sees(/how can I help you\?/);
  await say(page);
  await takePicture(page, "recorded-topic-transcribing");
  await sees(/I came from Rome/);
  await sees(/Say this after me/);
  await heard();
  await takePicture(page, "recorded-topic");
  expect(await accessFaults(page)).toEqual([]);

  stage.backend.faults.fail("text-voice/transcribe", new ApiError("Please try again in a moment.", 429));
  await say(page);
  await sees("Voice message not sent. Please retry");
  await takePicture(page, "recorded-topic-waiting");
  await page.reload();
  await openTopic();
  await sees("Voice message not sent. Please retry");
  await button(page, "Not synced · Retry").click();
  await sees("Could you tell me where my suitcase is?");
  await sees(/What does your suitcase look like\?/);
  await heard();
  expect(stage.complaints).toEqual([expect.stringContaining("429")]);
});
