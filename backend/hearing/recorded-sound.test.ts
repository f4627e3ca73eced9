import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { soundFile } from "../mouth/sound-file";
import { SPEECH_RATE } from "./ears";
import { soundOf } from "./recorded-sound";

const recording = (name: string) => readFileSync(new URL(`./recordings/${name}`, import.meta.url));

/** Somebody says "I like green tea." */
async function spokenSeconds(file: Uint8Array): Promise<number> {
  const sound = await soundOf(file);
  const isLoud = (sample: number) => Math.abs(sample) > 300;
  return (sound.findLastIndex(isLoud) - sound.findIndex(isLoud)) / SPEECH_RATE;
}

test("what phones and browsers record is heard", async () => {
  for (const name of ["phone.m4a", "browser.mp4", "browser.webm"])
    expect([name, await spokenSeconds(recording(name))]).toEqual([name, expect.closeTo(1.2, 0)]);
});

test("a file that is no recording is refused, even one that claims endless sound, and the next one is heard", async () => {
  const phone = recording("phone.m4a");
  const endless = Buffer.from(phone);
  const sizes = endless.indexOf("stsz");
  endless.writeUInt32BE(0, sizes + 8);
  endless.writeUInt32BE(2 ** 25, sizes + 12);
  const slow = soundFile({ samples: new Int16Array(8000), rate: 1 });
  for (const file of [Buffer.from("Hello!"), phone.subarray(0, 3000), endless, slow])
    await expect(soundOf(file)).rejects.toThrow("can't be read");
  expect(await spokenSeconds(phone)).toBeGreaterThan(1);
});
