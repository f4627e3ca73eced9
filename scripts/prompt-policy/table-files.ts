import { readFileSync, writeFileSync } from "node:fs";
import type { PromptUnitRecords } from "../../src/prompt-policy/records";

const path = (name: string) => new URL(`../../src/prompt-policy/tables/${name}`, import.meta.url);

export const readTableFile = (name: string) => readFileSync(path(name), "utf8");

export const writeTableFile = (name: string, text: string) => writeFileSync(path(name), text);

export const writeTable = (name: "client-units" | "reviewed-units" | "names" | "activation", table: unknown) =>
  writeTableFile(`${name}.json`, `${JSON.stringify(table, null, 2)}\n`);

/** What a backend puts in front of its instructions, as plain text for whoever runs one. */
export const recognitionPrefixes = (units: PromptUnitRecords): Readonly<Record<string, string>> => ({
  "recognition-prefix.txt": units["FC-0190"]?.text ?? "",
  "native-recognition-prefix.txt": `${units["FC-0191"]?.text}${units["FC-0192"]?.text}`,
});
