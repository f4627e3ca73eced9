import { wordForm } from "../../src/learning/text-forms";
import { alike, subjectOf } from "./subject-of";
import type { WrittenSentence } from "./written-text";

export const whyAsked = /\bwhy\b|\bhow come\b|为什么|为啥/i;

/** What stands in so many sentences is what the whole text is about. */
const everywhere = 3;
/** A word that the text hasn't got may be another one for the same thing. */
const otherWord = 0.3;
/** So much of a question, by the weight of its words, is surely the same one. */
const sure = 0.5;

/** The sentence that tells why something is so: one that was written for such a question, if this is the same in other words. */
export function toldWhy(sentences: readonly WrittenSentence[], question: string): WrittenSentence | undefined {
  const whys = sentences.filter(({ answers = "" }) => whyAsked.test(answers));
  const itself = whys.find(({ answers = "" }) => wordForm(answers) === wordForm(question));
  const asked = subjectOf(question);
  if (itself || asked.length < 2) return itself;
  const has = (text: string, word: string) => subjectOf(text).some((other) => alike(word, other));
  const textOf = ({ english, answers = "" }: WrittenSentence) => `${answers} ${english}`;
  const weighed = asked.map((word) => {
    const often = sentences.filter((sentence) => has(textOf(sentence), word)).length;
    return { word, often, weight: often === 0 ? otherWord : 1 / often };
  });
  const sum = (some: typeof weighed) => some.reduce((all, { weight }) => all + weight, 0);
  const fitting = whys.flatMap((sentence) => {
    const found = weighed.filter(({ word }) => has(textOf(sentence), word));
    const known = weighed.filter((one) => found.includes(one) || one.often >= everywhere);
    const isMeant = known.length > 1 && asked.some((word) => has(sentence.answers ?? "", word));
    return isMeant && sum(found) >= sure * sum(weighed) ? [{ sentence, fit: sum(found) }] : [];
  });
  const [best, other] = fitting.sort((one, another) => another.fit - one.fit);
  // "Why do people need the bird?" has the same words as why it needs them.
  return best?.fit === other?.fit ? undefined : best?.sentence;
}
