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
/** Sentences that a mend has made right, though their mistake was marked in another way. */
export const alsoRight = () => new Set(read("also-right.txt"));
