import type { Page } from "playwright";

declare global {
  /** The player of the story that was opened last. */
  var narration: HTMLAudioElement & { captureStream(): MediaStream };
  /** When which sound began to play, by the page's clock. */
  var sounds: { address: string; at: number }[];
}

/** Lets the test follow what the page plays, from the next load on. */
export async function followNarration(page: Page): Promise<void> {
  await page.addInitScript(() => {
    globalThis.sounds = [];
    globalThis.Audio = class extends Audio {
      constructor(address?: string) {
        super(address);
        this.addEventListener("loadstart", () => {
          if (this.src.includes("/narration/")) globalThis.narration = this as unknown as typeof narration;
        });
        this.addEventListener("playing", () => sounds.push({ address: this.src, at: performance.now() }));
      }
    };
  });
  await page.reload();
}
/** How loud the story is while it moves on: 0 for silence. */
export function loudness(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const context = new AudioContext();
    const ear = context.createAnalyser();
    context.createMediaStreamSource(narration.captureStream()).connect(ear);
    const samples = new Float32Array(ear.fftSize);
    let loudest = 0;
    const from = narration.currentTime;
    while (narration.currentTime < from + 1 && !narration.paused) {
      await new Promise((resolve) => setTimeout(resolve, 20));
      ear.getFloatTimeDomainData(samples);
      loudest = Math.max(loudest, ...samples);
    }
    await context.close();
    return loudest;
  });
}
