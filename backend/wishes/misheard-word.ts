import { verbs } from "../free-chat/coach/corrections/common-words";

/** What somebody had said when they tried before: the words that were right, and the others. */
export type Earlier = { right: readonly string[]; wrong: readonly string[] };

/**
 * Whether ears may have written one word where somebody said another: it looks much like it, and no more like what learners
 * say by mistake. They get small words wrong, too; only "a" and "the" are often misheard, also from who knows the right one.
 */
export function isMisheard(heard: string, meant: string, { right, wrong }: Earlier): boolean {
  if (articles.has(heard) && articles.has(meant)) return right.includes(meant) && !wrong.includes(heard);
  if (small.has(heard) || small.has(meant)) return false;
  if (stemsOf(heard).some((stem) => stemsOf(meant).includes(stem))) return false;
  const far = distance(heard, meant);
  const others = [...otherForms(meant), ...wrong];
  return far <= Math.max(heard.length, meant.length) / 2 && others.every((other) => distance(heard, other) >= far);
}

const articles = new Set(["a", "the"]);

const small = new Set(
  (
    "a an the i you he she it we they me him her us them my your his its our their this that these those who what " +
    "where when why how there in on at of for from to with by since until about after before under near into onto " +
    "behind beside than as if and or but because so very am is are was were be been do does did have has had can " +
    "could will would shall should must may might not no dont doesnt didnt cant cannot wont isnt arent wasnt im ive " +
    "id youre were theyre many much less fewer more most"
  ).split(" "),
);

/** Forms that follow no rule, and words that people take for each other by themselves. */
const families = [
  ...verbs.map(({ plain, past, done }) => [plain, past, done]),
  ...[
    "begin began begun|break broke|bring brought|choose chose|fall fell fallen|feel felt|fly flew|get got|grow grew|hear heard",
    "hold held|keep kept|leave left|make take do|pay paid|run ran|say said tell told|sell sold|send sent|sit sat|spend spent",
    "stand stood|teach taught|think thought|wake woke|wear wore|win won|child children|foot feet|man men|person people",
    "woman women|quiet quite|remind remember|home house|another other|brother father mother|june july",
    "monday tuesday wednesday thursday friday saturday sunday yesterday",
  ].flatMap((rows) => rows.split("|").map((row) => row.split(" "))),
];

const endings = ["s", "ed", "ing", "ly"];

/** What may be left of a word without its ending; else the word itself. */
function stemsOf(word: string): string[] {
  const shorter = [...endings, "es", "d", "er", "est", "y"].flatMap((ending) =>
    word.endsWith(ending) ? word.slice(0, -ending.length) : [],
  );
  return shorter.length > 0 ? shorter : [word];
}

function otherForms(word: string): string[] {
  const stems = stemsOf(word);
  const family = families.filter((forms) => [word, ...stems].some((form) => forms.includes(form))).flat();
  const forms = [...stems, ...family].flatMap((form) => [form, ...endings.map((ending) => form + ending)]);
  return forms.filter((form) => form !== word);
}

/** How many letters have to be changed, added or left out to make one word of the other. */
function distance(one: string, other: string): number {
  let row = [...other, ""].map((_, place) => place);
  for (const [place, letter] of [...one].entries()) {
    const next = [place + 1];
    for (const [column, another] of [...other].entries()) {
      const [changed = 0, left = 0] = row.slice(column);
      next.push(Math.min(changed + Number(letter !== another), left + 1, (next[column] ?? 0) + 1));
    }
    row = next;
  }
  return row.at(-1) ?? 0;
}
