import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";

const read = (file: string) =>
  readFileSync(new URL(file, import.meta.url), "utf8")
    .split(/\r?\n/)
    .filter(Boolean);

const linesIn = (folder: string) =>
  readdirSync(new URL(`${folder}/`, import.meta.url))
    .sort()
    .map((file) => read(`${folder}/${file}`));

/**
 * Messages with their mistakes marked: "My mother [cook>cooks].", "I am [>a] nurse.", "I must [to>] go." Those in `examples/` show
 * what may be wrong; those in `chats/` are whole talks, and tell how often it is.
 */
export const examples = () => [...new Set(linesIn("examples").flat())];
export const chats = () => linesIn("chats");

const sources = ["signs.ts", "edit-kinds.ts", "word-forms.ts", "marked.ts", "words.ts"];

/** Changes with the examples, and with what counts as a sign in them. */
export function digestOfExamples(): string {
  const all = [...examples(), ...chats().flat(), ...sources.flatMap(read)].join("\n");
  return createHash("sha256").update(all).digest("hex").slice(0, 16);
}
