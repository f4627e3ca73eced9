import { globSync, readFileSync, statSync } from "node:fs";
import { gzipSync } from "node:zlib";
import { buildApp } from "../build-app";

export const title = "Bundles, and the ten modules that weigh most in the browser's";

export async function run(): Promise<string[]> {
  const phone = bundleIn(buildApp("phone"), "hbc");
  const web = bundleIn(buildApp("web"), "js");
  const script = readFileSync(web, "utf8");
  return [
    `phone    ${kilobytes(statSync(phone).size)} of bytecode`,
    `browser  ${kilobytes(script.length)}, ${kilobytes(gzipSync(script).length)} compressed`,
    ...heaviest(script, JSON.parse(readFileSync(`${web}.map`, "utf8"))),
  ];
}

function bundleIn(folder: string, extension: string): string {
  const [bundle] = globSync(`${folder}/_expo/static/js/*/index-*.${extension}`);
  if (!bundle) throw new Error(`No bundle in ${folder}`);
  return bundle;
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
