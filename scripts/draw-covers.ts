import { readdirSync, readFileSync } from "node:fs";
import { chromium } from "playwright";
import { chromiumPath } from "./chromium";

// Makes pictures of the drawn covers of the library, by default of all: `tsx scripts/draw-covers.ts swifts`. A phone
// doesn't show the drawings themselves.

const drawings = "scripts/assets/library-covers";
const [...chosen] = process.argv.slice(2);
const names = chosen.length > 0 ? chosen : readdirSync(drawings).map((file) => file.replace(/\.svg$/, ""));

const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage({ viewport: { width: 960, height: 540 } });
for (const name of names) {
  const drawing = readFileSync(`${drawings}/${name}.svg`, "utf8");
  await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${drawing}`);
  await page.screenshot({ path: `backend/library/covers/${name}.jpg`, type: "jpeg", quality: 84 });
}
await browser.close();
