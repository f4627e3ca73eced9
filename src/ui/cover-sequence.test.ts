/*
 * Runs the start-up cover on a fake clock and checks when it fades and when the native splash
 * screen is told to go.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { hideSplash } from "../platform/splash";
import { CoverSequence } from "./cover-sequence";

vi.mock("../platform/splash", () => ({ hideSplash: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
  // A frame becomes a fake timer of 16 ms, so a picture loaded at 2000 counts as painted two
  // frames later, at 2032.
  vi.stubGlobal("requestAnimationFrame", (draw: () => void) => setTimeout(draw, 16));
});
afterEach(() => void vi.useRealTimers());

// The fade comes at the latest of ready, loaded + 32 and 1500, or at 10,000 if one of the signals
// never comes.
test.each([
  { ready: 200, loaded: 400, fades: 1500 },
  { ready: 3000, loaded: 400, fades: 3000 },
  { ready: 200, loaded: 2000, fades: 2032 },
  { ready: undefined, loaded: 400, fades: 10_000 },
  { ready: 200, loaded: undefined, fades: 10_000 },
])("ready at $ready and loaded at $loaded fades at $fades", async ({ ready, loaded, fades }) => {
  const start = performance.now();
  const faded: number[] = [];
  const cover = new CoverSequence(() => faded.push(Math.round(performance.now() - start)));
  cover.start();
  // A second ready 20 seconds later must not fade the cover again: the list may hold one time
  // only.
  if (ready !== undefined) for (const again of [0, 20_000]) setTimeout(cover.ready, ready + again);
  if (loaded !== undefined) setTimeout(cover.pictureLoaded, loaded);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(faded).toEqual([fades]);
});

test("the native splash screen goes as soon as the picture is on the display, and no clock outlives the cover", async () => {
  vi.mocked(hideSplash).mockClear();
  const fade = vi.fn();
  const cover = new CoverSequence(fade);
  const stop = cover.start();
  cover.pictureLoaded();
  expect(hideSplash).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(40);
  expect(hideSplash).toHaveBeenCalledOnce();
  stop();
  // Goes well past both the 1500 and the 10,000 ms clocks.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(fade).not.toHaveBeenCalled();
});
