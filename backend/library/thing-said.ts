import { answerForm } from "../../src/learning/one-spelling";
import { irregularlyFrom, regularlyFrom } from "../coach/words/word-forms";
import type { Writing } from "./piece";

/**
 * Which of the things that could be said an answer says: at least half of the words that carry its meaning stand in one
 * clause, and both or neither deny it. Words of the question needn't be repeated.
 */
export function thingSaid(answer: string, { ask, says = [] }: Writing): string | undefined {
  const given = tellingWords(ask);
  const clauses = answer.split(clauseEnd);
  return says.find((one) => {
    const wanted = tellingWords(one).filter((word) => !given.some((other) => sameWord(word, other)));
    return clauses.some((clause) => {
      const said = tellingWords(clause);
      const found = wanted.filter((word) => said.some((other) => sameWord(word, other)));
      return found.length > 0 && found.length * 2 >= wanted.length && denies(clause) === denies(one);
    });
  });
}

const clauseEnd = /[.!?;,]+\s|\b(?:because|but|so)\b/i;

/** Many who type leave the apostrophe out. */
const shortNot = /\b(ai|are|ca|could|did|does|do|had|has|have|is|must|should|was|were|wo|would)n['’´`]?t\b/gi;
const form = (text: string) => answerForm(text.replace(shortNot, "$1 not"));

const denial = /\b(?:not?|cannot|never|none|nobody|nothing|nowhere|neither|nor|without)\b/;
const denies = (clause: string) => denial.test(form(clause));

const small = new Set(
  (
    "a about all almost also am an and another any are as at be been being but by ca can cannot could did do does each for from get " +
    "go got had has have he her him his how i if in into is it its just many me more much must my never no nobody none not " +
    "nothing of on one or other our people she should so some somebody someone than that the their them then there these they thing things this " +
    "those to too up us very want wanted wants was we were what when where which who why will with without wo would you your"
  ).split(" "),
);

const tellingWords = (text: string) =>
  form(text)
    .split(" ")
    .filter((word) => word && !small.has(word));

const plainForms = (word: string) => [word, ...irregularlyFrom(word), ...regularlyFrom(word)];

/** "Waiting" and "waited" are one word. */
export const sameWord = (one: string, other: string) => {
  const others = plainForms(other);
  return plainForms(one).some((plain) => others.includes(plain));
};
