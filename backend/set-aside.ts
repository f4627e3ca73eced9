import { readdirSync } from "node:fs";
import { basename, dirname, join } from "node:path";

/** Where a file goes whose tables the backend can't use any more: beside the one that takes its place. */
export const asideOf = (file: string): string => `${file}.${Date.now()}`;

/** All that were set aside beside a file, by whichever version. */
export function setAsideBeside(file: string): string[] {
  const folder = dirname(file);
  const before = `${basename(file)}.`;
  return readdirSync(folder)
    .filter((name) => name.startsWith(before) && /^\d+$/.test(name.slice(before.length)))
    .map((name) => join(folder, name));
}
