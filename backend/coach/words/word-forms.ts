import { irregularForms, irregularPlurals, irregularVerbs, looseVerbs } from "./irregular-words";

/** The words from which each irregular form comes: "saw" has one, "lay" is a word of its own as well. */
const irregular = new Map<string, string[]>();
for (const row of [irregularVerbs, looseVerbs, irregularPlurals, irregularForms].join("").split("\n")) {
  const [plain = "", ...forms] = row.split(" ");
  for (const form of new Set(forms)) {
    if (form !== plain) irregular.set(form, [...(irregular.get(form) ?? []), plain]);
  }
}

/** The plain words of an irregular form, such as "thief" for "thieves". */
export const irregularlyFrom = (form: string): readonly string[] => irregular.get(form) ?? [];

/** What may stand in place of an ending in the plain word. */
const endings: readonly [ending: RegExp, plain: readonly string[]][] = [
  [/men$/, ["man"]],
  [/ies$/, ["y", "ie"]],
  [/es$/, [""]],
  [/(?<!s)s$/, [""]],
  [/ied$/, ["y"]],
  [/(?:ed|ing|er|est)$/, ["e", ""]],
  [/([^aeiou])\1(?:ed|ing|er|est)$/, ["$1"]],
  [/(?:ier|iest|ily)$/, ["y"]],
  [/ly$/, ["", "le"]],
];

/** The words from which a form may come by rule. Some are none: a dictionary has to tell. */
export const regularlyFrom = (form: string): readonly string[] =>
  endings
    .flatMap(([ending, plain]) => (ending.test(form) ? plain.map((end) => form.replace(ending, end)) : []))
    .filter((plain) => plain.length > 1);

/** How Britain and America write the same ending, or the whole word. */
const spellings: readonly [british: string, american: string][] = [
  ["our", "or"],
  ["ise", "ize"],
  ["isa", "iza"],
  ["isi", "izi"],
  ["yse", "yze"],
  ["tre", "ter"],
  ["ogue", "og"],
  ["ence", "ense"],
  ["ll", "l"],
  ["mme", "m"],
  ["grey", "gray"],
  ["tyre", "tire"],
  ["cosy", "cozy"],
  ["mum", "mom"],
  ["pyjama", "pajama"],
  ["aeroplane", "airplane"],
  ["jewellery", "jewelry"],
  ["moustache", "mustache"],
  ["sceptic", "skeptic"],
];

/** The same word as it may be written on the other side of the ocean. Some are none, as above. */
export const otherSpellings = (word: string): readonly string[] =>
  spellings
    .flatMap(([british, american]) => [word.replace(british, american), word.replace(american, british)])
    .filter((other) => other !== word);

/** Whether a word is a form of a plain one. */
export const comesFrom = (form: string, plain: string): boolean =>
  irregularlyFrom(form).includes(plain) || regularlyFrom(form).includes(plain);

/** "Colour" for "color", but not "four" for "for". */
export const isBritishFor = (word: string, american: string): boolean =>
  word !== american &&
  american.length > 3 &&
  spellings.some(([british, other]) => word.replace(british, other) === american);
