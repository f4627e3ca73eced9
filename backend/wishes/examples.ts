import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";

export type Example = { kind: string; text: string };

const read = (file: string) =>
  readFileSync(new URL(file, import.meta.url), "utf8")
    .split(/\r?\n/)
    .filter(Boolean);

/** What learners write, after what they want: a file for each kind, and a line for each example. */
export function examples(): Example[] {
  const files = readdirSync(new URL("examples/", import.meta.url)).sort();
  return files.flatMap((file) => read(`examples/${file}`).map((text) => ({ kind: file.replace(".txt", ""), text })));
}

/** Changes with the examples, and with what counts as a sign in them. */
export function digestOfExamples(): string {
  const said = examples().map(({ kind, text }) => `${kind}\t${text}`);
  const all = [...said, ...read("alike-words.ts"), ...read("signs.ts")].join("\n");
  return createHash("sha256").update(all).digest("hex").slice(0, 16);
}
