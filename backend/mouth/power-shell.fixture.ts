// Plays PowerShell with the script that speaks on Windows: an order a line, and an answer a line. Node runs this file as it
// is. Its first argument is a folder, where its voices stand and what is wrong with it, and where it notes what it was asked.
import { appendFileSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { createInterface } from "node:readline";

const [folder = "", ...args] = process.argv.slice(2);
const script = args.at(args.indexOf("-Command") + 1) ?? "";
if (!script.includes("System.Speech")) throw new Error("It has no script");
// Arguments with these would need care on Windows.
if (script.includes('"')) throw new Error("The script has quotation marks");
// PowerShell would read the orders itself, to fill it.
if (/\$input\b/i.test(script)) throw new Error("The script has $input");
if (process.env.PSModulePath) throw new Error("ConvertFrom-Json was found, but its module could not be loaded");

for await (const line of createInterface({ input: process.stdin })) {
  const { id, text, voice, rate } = JSON.parse(line);
  if (!text) {
    const voices = readFileSync(join(folder, "voices"), "utf8").trim().split("\n").join("|");
    console.log(`${id} voices ${voices}`);
    continue;
  }
  const fault = readFileSync(join(folder, "fault"), "utf8");
  appendFileSync(join(folder, "asked"), `${JSON.stringify({ voice, text, pid: process.pid })}\n`);
  if (fault === "hangs") continue;
  if (fault === "ends") {
    console.error("Out of memory");
    process.exit(1);
  }
  if (fault === "fails") {
    console.log(`${id} error Voice not found`);
    continue;
  }
  const pace = fault === "has a pace of its own" ? 200 : 170 * 3 ** (rate / 10);
  const loudness = fault === "is silent" ? 0 : 8000;
  const samples = Int16Array.from({ length: (text.split(" ").length * 60 * 22_050) / pace }, (_, place) =>
    Math.round(loudness * Math.sin(place / 20)),
  );
  console.log(`${id} sound ${Buffer.from(samples.buffer).toString("base64")}`);
}
