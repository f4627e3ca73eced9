/*
 * Chooses one closing tip by plain text checks in a fixed order: answers too short, no reason
 * given, no question asked. The first that applies wins, and praise is left for a talk that passes
 * them all.
 */
import { words } from "../../src/learning/text-forms";
import { asks } from "../coach/asks";
import { sentences } from "../coach/split-sentences";

/**
 * The Chinese words stand outside `\b`, which finds no boundary between Chinese characters.
 */
const reason =
  /\b(?:because|'?cause|since|so that|that's why|that is why|for example|for instance|such as)\b|因为|比如|例如/i;

/** What to try next time, for somebody in whose words nothing was found to correct. */
export function nextStep(said: readonly string[]): string {
  const answers = said.filter((text) => words(text).length > 0);
  const short = answers.filter((text) => words(text).length < 4).length;
  // Needs more than half: two short answers of three give 4 > 3, one of two gives 2 > 2 and goes
  // on. No answers at all go on, too.
  if (short * 2 > answers.length) return "Next time, try to answer in whole sentences.";
  const giveReasons = answers.some((text) => reason.test(text));
  if (!giveReasons) return "Next time, try to add a reason or an example.";
  const ask = answers.some((text) => sentences(text).some(asks));
  return ask
    ? "You gave reasons and asked questions: that keeps a talk going."
    : "You said why, and that makes a talk interesting. Next time, try to ask a question, too.";
}
