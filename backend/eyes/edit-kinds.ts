import { type FormName, formsOf } from "./word-forms";

/**
 * What may be done at a word: `keep` it, `-` leave it out, `+word` say another one before it, `=word` say another one in its
 * place, `:form` say it in another form; `?` stands for all else. The last place of a sentence is behind its words.
 */
export type EditKind = string;

const order: readonly FormName[] = ["plain", "s", "past", "ing", "done", "er", "ly"];
/** These are words of their own, not forms. */
const own =
  /^(?:am|is|are|was|were|be|been|being|has|have|had|do|does|did|i|it|its|this|that|to|no|not|my|me|an?|the|as|us|in|on|so)$/;

export function kindOfChange(said: string, better: string): EditKind {
  if (own.test(said) || own.test(better)) return `=${better}`;
  const forms = formsOf(said);
  const form = order.find((name) => forms[name] === better);
  return form ? `:${form}` : `=${better}`;
}

/** What stands at a word's place after the edit; nothing where it can't be done there. */
export function editedWord(kind: EditKind, said: string): string | undefined {
  if (kind === "-") return "";
  if (kind.startsWith("=")) return kind.slice(1);
  if (kind.startsWith("+")) return `${kind.slice(1)} ${said}`.trim();
  return kind.startsWith(":") && !own.test(said) ? formsOf(said)[kind.slice(1) as FormName] : undefined;
}
