import { mkdirSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { chromium } from "playwright";
import { cover } from "./assets/cover";
import { centredMark, definitions } from "./assets/mark";
import { reviewCover } from "./assets/review-cover";
import { sounds } from "./assets/sounds";
import { chromiumPath } from "./chromium";

// Draws every picture and makes every sound of the app: `tsx scripts/make-assets.ts`.

type Picture = { file: `${string}.${"png" | "jpg"}`; width: number; height: number; field?: string; drawing: string };

const tile = (corner: number) => `<rect width="100" height="100" rx="${corner}" fill="url(#leaf)"/>`;
const square = (name: string, size: number, drawing: string): Picture => ({
  file: `${name}.png`,
  width: size,
  height: size,
  field: "0 0 100 100",
  drawing,
});

const pictures: Picture[] = [
  square("icon", 512, tile(0) + centredMark(62)),
  // The system cuts an adaptive icon to its own shape; only a circle of two thirds is always seen.
  square("icon-foreground", 512, centredMark(43)),
  square("icon-monochrome", 512, centredMark(43, "#fff", "#fff")),
  square("logo", 128, tile(0) + centredMark(74)),
  { file: "splash-cover.jpg", width: 900, height: 2000, drawing: cover },
  { file: "product/personalized-review-cover.jpg", width: 960, height: 540, drawing: reviewCover },
];

function save(file: string, content: Uint8Array): void {
  const path = `assets/${file}`;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
  console.log(`${path}  ${Math.ceil(content.length / 1024)} kB`);
}

const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage();
for (const { file, width, height, field = `0 0 ${width} ${height}`, drawing } of pictures) {
  await page.setViewportSize({ width, height });
  await page.setContent(
    `<style>body { margin: 0 } svg { display: block }</style>
    <svg width="${width}" height="${height}" viewBox="${field}"><defs>${definitions}</defs>${drawing}</svg>`,
  );
  const form = file.endsWith(".jpg") ? ({ type: "jpeg", quality: 90 } as const) : { omitBackground: true };
  save(file, await page.screenshot(form));
}
await browser.close();

for (const [name, sound] of Object.entries(sounds)) save(`sounds/${name}.wav`, sound);
