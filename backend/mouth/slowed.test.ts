import { expect, test } from "vitest";
import { SPEECH_RATE } from "../hearing/ears";
import { OwnEars } from "../hearing/own-ears";
import { flite } from "./flite";
import { resampled } from "./resampled";
import { slowed } from "./slowed";

const ears = new OwnEars();

test("slower or faster, a voice says the same words at the same pitch", async () => {
  const words = "I went to the park with my sister yesterday.";
  for (const [voice, times] of [
    ["nova", 1.45],
    ["echo", 0.75],
  ] as const) {
    const said = resampled(await flite.read(words, { voice }), 22_050);
    const sound = slowed(said, times);
    expect(sound.samples.length / said.samples.length).toBeCloseTo(times);
    // The ears mishear a word now and then.
    const heard = (await ears.hear(resampled(sound, SPEECH_RATE).samples)).split(" ");
    expect(words.split(" ").filter((word) => heard.includes(word)).length).toBeGreaterThan(7);
  }
  const rate = 22_050;
  const hum = Int16Array.from({ length: rate }, (_, place) => 8000 * Math.sin((2 * Math.PI * 180 * place) / rate));
  for (const times of [0.75, 1.45]) {
    const { samples } = slowed({ samples: hum, rate }, times);
    const waves = samples.filter((sample, place) => sample >= 0 && (samples[place - 1] ?? 0) < 0).length;
    expect(Math.abs(waves / times - 180)).toBeLessThan(5);
    const middle = samples.subarray(rate / 10, -rate / 10);
    // No wave is weaker where two pieces meet.
    for (let place = 0; place < middle.length - 200; place += 200)
      expect(Math.max(...middle.subarray(place, place + 200))).toBeGreaterThan(7000);
  }
});
