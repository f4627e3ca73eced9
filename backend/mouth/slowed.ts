import type { Sound } from "./mouth";

/** Seconds from one piece to the next. Each is twice as long, and fades into the next. */
const STEP = 0.02;
/** So far a piece is moved to where it goes on from the one before: half a wave of a deep voice. */
const REACH = 0.007;

/** The same speech, so many times as slow, at the same pitch. */
export function slowed({ samples, rate }: Sound, times: number): Sound {
  const step = Math.round(STEP * rate);
  const result = new Int16Array(samples.length * times);
  const fade = Float32Array.from({ length: 2 * step }, (_, place) => Math.sin((Math.PI * place) / (2 * step)) ** 2);
  let piece = -step;
  for (let place = -step; place < result.length; place += step) {
    const even = Math.round((place + step) / times) - step;
    if (place >= 0) piece = goingOn(samples, piece + step, even, Math.round(REACH * rate), step);
    for (const [offset, share] of fade.entries()) result[place + offset]! += (samples[piece + offset] ?? 0) * share;
  }
  return { samples: result, rate };
}

/** The place around another one from which the sound is most like the sound from `next` on. */
function goingOn(samples: Int16Array, next: number, around: number, reach: number, length: number): number {
  let [best, least] = [around, Number.POSITIVE_INFINITY];
  for (let place = around - reach; place <= around + reach; place++) {
    let difference = 0;
    for (let offset = 0; offset < 2 * length && difference < least; offset += 4)
      difference += Math.abs((samples[next + offset] ?? 0) - (samples[place + offset] ?? 0));
    if (difference < least) [best, least] = [place, difference];
  }
  return best;
}
