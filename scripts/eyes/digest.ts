import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { alsoRight, chats, examples } from "../../backend/eyes/examples";

/** Whatever is learnt goes through these, too. */
const sources = [
  "edit-at.ts",
  "edit-kinds.ts",
  "english-sound.ts",
  "likely-edits.ts",
  "marked.ts",
  "options.ts",
  "second-look.ts",
  "signs.ts",
  "word-forms.ts",
  "words.ts",
].map((file) => `../../backend/eyes/${file}`);

/** Changes with the examples, and with how they are read, learnt and judged. */
export function digestOfExamples(): string {
  const own = readdirSync(import.meta.dirname).filter((file) => file.endsWith(".ts") && !file.endsWith(".test.ts"));
  const read = (file: string) => readFileSync(new URL(file, import.meta.url), "utf8").replace(/\r\n/g, "\n");
  const { dependencies } = JSON.parse(read("../../package.json"));
  const all = [
    examples(),
    chats(),
    [...alsoRight()],
    [...sources, ...own.sort()].map(read),
    ["@usefulsensors/moonshine-js", "compromise"].map((name) => dependencies[name]),
  ];
  return createHash("sha256").update(JSON.stringify(all)).digest("hex").slice(0, 16);
}
