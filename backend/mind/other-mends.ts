/*
 * Asks the model how else a learner might rightly mend a sentence, and gives one list for each
 * mend, in the same order. The answers are matched to the mends by their place alone.
 */
import { filled, listOf } from "../../src/common/read-json";
import { answerForm } from "../../src/learning/one-spelling";
import { eachOf } from "./each-of";
import type { LanguageModel } from "./language-model";

/** A sentence of a learner, and how it is better. */
export type Mend = { said: string; better: string };

const sentences = listOf(filled);

export async function otherMends(model: LanguageModel, mends: readonly Mend[]): Promise<string[][]> {
  const schema = { type: "array", items: { type: "string" } };
  const found = await eachOf(model, { instructions, items: mends, name: "other_mends", schema });
  return mends.map(({ said, better }, place) => {
    const known = [said, better].map(answerForm);
    // An answer that isn't a list of filled texts counts as none. Sentences that differ from
    // `said` or `better` only in what `answerForm` evens out are dropped, since they are no other
    // way.
    return (sentences(found[place]) ?? []).filter((sentence) => !known.includes(answerForm(sentence)));
  });
}

const instructions = `Each entry has a sentence that a learner of English \`said\`, and a \`better\` one. They will write theirs again without the mistake.
Give up to two other ways in which they may well do that: right and natural English that means the same, close to their own words. Give none where there is only one way.`;
