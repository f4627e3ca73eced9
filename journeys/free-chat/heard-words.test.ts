/*
 * Has flite speak a sentence into a sound file, gives that file to the browser as its microphone,
 * and expects the same words in the chat. The speech is thus really recorded and understood, while
 * the coach's answers come from a script.
 */
import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { scriptedMind } from "../../backend/mind/scripted-mind";
import { flite } from "../../backend/mouth/flite";
import { soundFile } from "../../backend/mouth/sound-file";
import { openStage, signIn } from "../stage";
import { say } from "../topics/say";

test("what a learner says into the microphone stands in the chat, without any account or server", async () => {
  const words = "I like to cook for my friends";
  const { samples, rate } = await flite.read(words);
  // On a busy machine, a microphone may run before the coach listens.
  const take = { samples: new Int16Array(rate + samples.length), rate };
  take.samples.set(samples, rate);
  const microphone = join(mkdtempSync(join(tmpdir(), "microphone-")), "take.wav");
  writeFileSync(microphone, soundFile(take));

  await using stage = await openStage({ mind: scriptedMind, microphone });
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  // Holds the button for the whole take and half a second more: 48,000 samples at 16,000 a second
  // last 3 seconds, which makes 3500 milliseconds.
  await say(page, (take.samples.length / rate) * 1000 + 500);
  await page.getByLabel("Free chat history").getByText(words).waitFor();
  expect(stage.complaints).toEqual([]);
});
