/*
 * Builds the app for phone and browser and weighs the bundles on disk. The bundle that the web
 * page names counts as loaded at the start, and the other scripts as loaded later. That first
 * script is then split into modules by its source map, to show which ones make it heavy.
 */
import { globSync, readFileSync, statSync } from "node:fs";
import { basename } from "node:path";
import { gzipSync } from "node:zlib";
import { buildApp } from "../scripts/build-app";

export const title = "Bundles, and the ten modules that weigh most at the browser's start";

export async function run(): Promise<string[]> {
  const phone = bundlesIn(buildApp("phone"), "hbc");
  const web = buildApp("web");
  const browser = bundlesIn(web, "js");
  const page = readFileSync(`${web}/index.html`, "utf8");
  // Bundles are matched by file name alone, since the page refers to them by a web path and not by
  // their place on disk.
  const first = browser.find(({ file }) => page.includes(basename(file)));
  if (!first) throw new Error("The page names no bundle");
  const script = readFileSync(first.file, "utf8");
  const compressed = kilobytes(gzipSync(script).length);
  return [
    `phone    ${kilobytes(total(phone))} of bytecode`,
    `browser  ${kilobytes(first.size)} (${compressed} compressed), ${kilobytes(total(browser) - first.size)} loaded later`,
    ...heaviest(script, JSON.parse(readFileSync(`${first.file}.map`, "utf8"))),
  ];
}

type Bundle = { file: string; size: number };

function bundlesIn(folder: string, extension: string): Bundle[] {
  const files = globSync(`${folder}/_expo/static/js/*/*.${extension}`);
  return files.map((file) => ({ file, size: statSync(file).size }));
}

function total(bundles: Bundle[]): number {
  return bundles.reduce((sum, { size }) => sum + size, 0);
}

type SectionedMap = { sections: { offset: { line: number }; map: { sources: string[] } }[] };

/** The source map has one section for each module, which begins on a line of its own. */
function heaviest(script: string, { sections }: SectionedMap): string[] {
  const lines = script.split("\n");
  // A module reaches from its own first line to that of the next section. The last has no next
  // one, and slice then runs to the end. Weights count characters, so they can differ a little
  // from bytes.
  const modules = sections.map(({ offset, map }, index) => ({
    source: map.sources[0] ?? "?",
    weight: lines.slice(offset.line, sections[index + 1]?.offset.line).join("\n").length,
  }));
  modules.sort((one, other) => other.weight - one.weight);
  return modules.slice(0, 10).map(({ source, weight }) => `${kilobytes(weight).padStart(9)}  ${source}`);
}

/**
 * A kilobyte is 1000 bytes here, so 1,234,567 gives "1,235 kB".
 */
function kilobytes(bytes: number): string {
  return `${Math.round(bytes / 1000).toLocaleString("en")} kB`;
}
