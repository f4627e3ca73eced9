import { globSync, readFileSync, statSync } from "node:fs";
import { gzipSync } from "node:zlib";
import { buildApp } from "../build-app";

export const title = "Bundles, and the ten modules that weigh most in the browser's";

export async function run(): Promise<string[]> {
  const [phone, ...phoneLater] = bundlesIn(buildApp("phone"), "hbc");
  const [browser, ...browserLater] = bundlesIn(buildApp("web"), "js");
  if (!phone || !browser) throw new Error("A build has no bundle");
  const script = readFileSync(browser.file, "utf8");
  return [
    `phone    ${kilobytes(phone.size)} of bytecode, ${later(phoneLater)}`,
    `browser  ${kilobytes(browser.size)} (${kilobytes(gzipSync(script).length)} compressed), ${later(browserLater)}`,
    ...heaviest(script, JSON.parse(readFileSync(`${browser.file}.map`, "utf8"))),
  ];
}

type Bundle = { file: string; size: number };

/** The app's own bundle first; the others hold what is loaded when it is needed. */
function bundlesIn(folder: string, extension: string): Bundle[] {
  const files = globSync(`${folder}/_expo/static/js/*/*.${extension}`);
  return files.map((file) => ({ file, size: statSync(file).size })).sort((one, other) => other.size - one.size);
}

function later(bundles: Bundle[]): string {
  return `${kilobytes(bundles.reduce((sum, { size }) => sum + size, 0))} loaded later`;
}

type SectionedMap = { sections: { offset: { line: number }; map: { sources: string[] } }[] };

/** The source map has one section for each module, which begins on a line of its own. */
function heaviest(script: string, { sections }: SectionedMap): string[] {
  const lines = script.split("\n");
  const modules = sections.map(({ offset, map }, index) => ({
    source: map.sources[0] ?? "?",
    weight: lines.slice(offset.line, sections[index + 1]?.offset.line).join("\n").length,
  }));
  modules.sort((one, other) => other.weight - one.weight);
  return modules.slice(0, 10).map(({ source, weight }) => `${kilobytes(weight).padStart(9)}  ${source}`);
}

function kilobytes(bytes: number): string {
  return `${Math.round(bytes / 1000).toLocaleString("en")} kB`;
}
