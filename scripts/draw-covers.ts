import { readdirSync, readFileSync } from "node:fs";
import { chromium } from "playwright";
import { chromiumPath } from "./chromium";

// Makes pictures of the drawings of the library and of the topics, by default of all: `tsx scripts/draw-covers.ts swifts`.
// A phone doesn't show the drawings themselves.

const folders = {
  "scripts/assets/library-covers": "backend/library/covers",
  "scripts/assets/topic-pictures": "backend/topics/pictures",
};
const chosen = process.argv.slice(2);

const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage({ viewport: { width: 960, height: 540 } });
for (const [drawings, pictures] of Object.entries(folders)) {
  for (const file of readdirSync(drawings)) {
    const name = file.replace(/\.svg$/, "");
    if (chosen.length > 0 && !chosen.includes(name)) continue;
    const drawing = readFileSync(`${drawings}/${file}`, "utf8");
    await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${drawing}`);
    await page.screenshot({ path: `${pictures}/${name}.jpg`, type: "jpeg", quality: 84 });
  }
}
await browser.close();
