import { writeFileSync } from "node:fs";
import { knownTimes, timesFile, written } from "../backend/library/known-times";
import { readingsHere, toRead } from "../backend/library/ways-to-read";
import { narrate } from "../backend/mouth/narration";

// Has the synthesiser read all that is new in the library, and notes when each word is heard: `tsx scripts/time-readings.ts`.

const lines: string[] = [];
// The synthesiser's threads don't keep this process.
const awake = setInterval(() => {}, 1000);
for (const [name, { article, speaker }] of readingsHere) {
  const known = knownTimes.get(name);
  if (!known) console.log(name);
  lines.push(`${name}: ${known ?? written((await narrate(toRead(article), speaker)).words)}\n`);
}
clearInterval(awake);
writeFileSync(timesFile, lines.join(""));
