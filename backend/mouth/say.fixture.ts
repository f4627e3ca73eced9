// Plays a Mac's `say`: hums into a WAV file for as long as the text takes. Node runs this file as it is. Its first argument
// is a folder, where its voices stand and what is wrong with it, and where it notes what it was asked.
import { appendFileSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";

const [folder = "", ...args] = process.argv.slice(2);
const fault = readFileSync(join(folder, "fault"), "utf8");
const { values } = parseArgs({
  args,
  options: {
    voice: { type: "string", short: "v" },
    rate: { type: "string", short: "r" },
    "output-file": { type: "string", short: "o" },
    "data-format": { type: "string" },
    "input-file": { type: "string", short: "f" },
  },
});
const { voice = "", rate = "", "output-file": file = "", "data-format": format } = values;

if (voice === "?") {
  console.log(readFileSync(join(folder, "voices"), "utf8"));
} else {
  const text = readFileSync(0, "utf8");
  appendFileSync(join(folder, "asked"), `${JSON.stringify({ voice, text, file, pid: process.pid })}\n`);
  if (fault === "hangs") setInterval(() => {}, 1000);
  else if (fault === "fails") {
    console.error("Voice not found");
    process.exitCode = 1;
  } else if (format === "LEI16@22050" && file.endsWith(".wav")) {
    const pace = fault === "has a pace of its own" ? 200 : Number(rate);
    writeFileSync(file, wav(hum((text.split(" ").length * 60) / pace, fault === "is silent" ? 0 : 8000)));
  }
}

function hum(seconds: number, loudness: number): Buffer {
  const samples = Int16Array.from({ length: seconds * 22_050 }, (_, place) => loudness * Math.sin(place / 20));
  return Buffer.from(samples.buffer);
}

/** As a Mac writes it, with something to fill the space before the samples; and with a remark behind them. */
function wav(samples: Buffer): Buffer {
  const chunk = (name: string, content: Buffer) => {
    const head = Buffer.from(`${name}    `);
    head.writeUInt32LE(content.length, 4);
    return Buffer.concat([head, content]);
  };
  const form = Buffer.from([1, 0, 1, 0, 0x22, 0x56, 0, 0, 0x44, 0xac, 0, 0, 2, 0, 16, 0]);
  const chunks = [chunk("fmt ", form), chunk("FLLR", Buffer.alloc(4044)), chunk("data", samples)];
  return chunk("RIFF", Buffer.concat([Buffer.from("WAVE"), ...chunks, chunk("LIST", Buffer.alloc(400, 0x55))]));
}
