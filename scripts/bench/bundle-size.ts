import { globSync, readFileSync, statSync } from "node:fs";
import { SourceMap } from "node:module";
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

/** Every module of the bundle begins with `__d(`; the source map knows the file that it came from. */
function heaviest(script: string, map: ConstructorParameters<typeof SourceMap>[0]): string[] {
  const sources = new SourceMap(map);
  const weights = new Map<string, number>();
  for (const [line, text] of script.split("\n").entries()) {
    const starts = [...text.matchAll(/__d\(/g)].map(({ index }) => index);
    for (const [module, start] of starts.entries()) {
      const end = starts[module + 1] ?? text.length;
      const entry = sources.findEntry(line, Math.floor((start + end) / 2));
      const source = "originalSource" in entry ? entry.originalSource : "?";
      weights.set(source, (weights.get(source) ?? 0) + end - start);
    }
  }
  const sorted = [...weights].sort(([, one], [, other]) => other - one);
  return sorted.slice(0, 10).map(([source, weight]) => `${kilobytes(weight).padStart(9)}  ${source}`);
}

function kilobytes(bytes: number): string {
  return `${Math.round(bytes / 1000).toLocaleString("en")} kB`;
}
