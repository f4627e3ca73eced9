import type { EditKind } from "../../backend/eyes/edit-kinds";
import { editedWord } from "../../backend/eyes/edit-kinds";
import { kindsOf } from "../../backend/eyes/word-forms";

const past = /\b(?:yesterday|ago|last|was|were|had|did|didn't|wasn't|weren't|couldn't|when i was|then)\b/;
const present =
  /\b(?:is|are|am|has|have|do|does|don't|doesn't|can|can't|every|always|usually|often|never|i'm|it's|he's|she's|they're|now)\b/;

/**
 * Whether an edit at a word is right where another one was marked. “My brother want” may be “wants” or “wanted”, unless the rest
 * of the message tells the time.
 */
export function fits(kind: EditKind, wanted: EditKind, word: string, others: readonly string[]): boolean {
  if (kind === wanted) return true;
  if (wanted === "keep" || wanted === "?") return false;
  if (editedWord(wanted, word) === editedWord(kind, word)) return true;
  const text = others.join(" ");
  const kinds = kindsOf(others);
  if (wanted === ":past" && kind === ":s") return !past.test(text) && !kinds.includes("PastTense");
  if (wanted === ":s" && kind === ":past") return !present.test(text) && !kinds.includes("PresentTense");
  return false;
}
