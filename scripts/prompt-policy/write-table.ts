import { writeFileSync } from "node:fs";

export function writeTable(name: "client-units" | "reviewed-units" | "activation", table: unknown) {
  const path = new URL(`../../src/prompt-policy/tables/${name}.json`, import.meta.url);
  writeFileSync(path, `${JSON.stringify(table, null, 2)}\n`);
}
