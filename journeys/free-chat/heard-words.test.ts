import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { scriptedMind } from "../../backend/mind/scripted-mind";
import { SPEECH_RATE, speechSamples } from "../../backend/speech-model/speech";
import { wavFile } from "../../src/common/wav-file";
import { openStage, signIn } from "../stage";
import { say } from "../topics/say";

test("what a learner says into the microphone stands in the chat, without any account or server", async () => {
  const words = "I like to cook for my friends";
  const speech = await speechSamples(words);
  // On a busy machine, a microphone may run before the coach listens.
  const take = new Int16Array(SPEECH_RATE + speech.length);
  take.set(speech, SPEECH_RATE);
  const microphone = join(mkdtempSync(join(tmpdir(), "microphone-")), "take.wav");
  writeFileSync(microphone, wavFile(new Uint8Array(take.buffer), SPEECH_RATE));

  await using stage = await openStage(undefined, scriptedMind, microphone);
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await say(page, (take.length / SPEECH_RATE) * 1000 + 500);
  await page.getByLabel("Free chat history").getByText(words).waitFor();
  expect(stage.complaints).toEqual([]);
});
