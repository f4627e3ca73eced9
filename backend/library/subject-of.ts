/*
 * Boils a sentence down to the beginnings of its telling words and compares two such beginnings,
 * so that sentences can be matched by subject even if the endings of their words differ.
 */
import { words } from "../../src/learning/text-forms";

/** The words that say what a sentence is about, by their beginnings. */
export function subjectOf(text: string): string[] {
  // The text is put in lower case first because the list below is in lower case: "The" would
  // otherwise pass as a telling word. A text of nothing but small or very short words gives an
  // empty list.
  const telling = words(text.toLowerCase()).filter((word) => word.length >= 3 && !small.has(word));
  // Four letters are enough to bring "wrinkled" and "wrinkles" together as "wrin", but they also
  // join unrelated words such as "water" and "watch". The set drops repeats and keeps the order in
  // which the beginnings first came up.
  return [...new Set(telling.map((word) => word.slice(0, 4)))];
}

/**
 * Words of one or two letters needn't be listed, as the length test has already dropped them. An
 * entry must be in lower case and match the whole word: "say" and "says" both stand here because
 * neither covers the other.
 */
const small = new Set(
  (
    "about all also and any are been but can could did does for from had has have her him his how into its just mean more " +
    "not our out say says she should some tell than that the their them then there they this too very was were what when " +
    "where which who why will with word would you your"
  ).split(" "),
);

/**
 * Needed for words shorter than four letters, which subjectOf leaves whole: "car" and "cars"
 * differ but are alike. Two beginnings of four letters are alike only if they are equal. An empty
 * string would be alike with everything, but subjectOf yields none.
 */
export const alike = (one: string, other: string) => one.startsWith(other) || other.startsWith(one);
