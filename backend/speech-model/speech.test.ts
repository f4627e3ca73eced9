import { expect, test } from "vitest";
import { SPEECH_RATE, speechFile, speechSamples } from "./speech";

test("text is spoken, at the pace and in the voice asked for", async () => {
  const text = "I went to the park with my sister.";
  const samples = await speechSamples(text);
  const seconds = samples.length / SPEECH_RATE;
  expect(seconds).toBeGreaterThan(1.5);
  expect(seconds).toBeLessThan(4);
  expect(Math.max(...samples)).toBeGreaterThan(5000);
  const slowly = await speechSamples(text, { speed: 0.5 });
  expect(slowly.length / samples.length).toBeCloseTo(2, 1);
  expect(await speechSamples(text, { voice: "echo" })).not.toEqual(samples);
  const file = await speechFile(text);
  expect(new TextDecoder().decode(file.slice(0, 4))).toBe("RIFF");
});

test("marks of typography sound like plain ones", async () => {
  expect(await speechSamples("It’s a café — isn’t it?")).toEqual(await speechSamples("It's a cafe, isn't it?"));
  expect((await speechSamples("你好")).length).toBeLessThan(SPEECH_RATE);
});
