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

/** A sound in which each of the packets, all of one byte, stands for 120 milliseconds of silence. */
function silentOgg(packets: number): Uint8Array {
  const page = (sequence: number, lengths: number[], data: Buffer) => {
    const head = Buffer.alloc(27);
    head.write("OggS");
    head[5] = sequence === 0 ? 2 : 0;
    head.writeInt32LE(sequence, 18);
    head[26] = lengths.length;
    return Buffer.concat([head, Buffer.from(lengths), data]);
  };
  const oneChannel = Buffer.from("OpusHead\x01\x01".padEnd(19, "\0"));
  const pages = [page(0, [19], oneChannel), page(1, [16], Buffer.from("OpusTags".padEnd(16, "\0")))];
  for (let left = packets; left > 0; left -= 255)
    pages.push(page(pages.length, Array(Math.min(left, 255)).fill(1), Buffer.alloc(Math.min(left, 255), 0x19)));
  return Buffer.concat(pages);
}

test("of a small file that claims a quarter of an hour, no more is heard than of the longest take", async () => {
  expect((await soundOf(silentOgg(7500))).length / SPEECH_RATE).toBe(90);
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
