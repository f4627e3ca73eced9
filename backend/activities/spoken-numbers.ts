import { answerForm, inWords } from "../../src/learning/one-spelling";
import { latinDigits } from "../../src/learning/text-forms";

/** Whether a learner's answer, in digits or in words, is the number. */
export function meansNumber(answer: string, number: number): boolean {
  const digits = latinDigits(answer.normalize("NFKC")).replace(/[^\p{L}\p{N}]+/gu, "");
  return digits === String(number) || answerForm(answer) === answerForm(inWords(number));
}

/** Five numbers, from those that sound alike to long ones. */
export function fiveNumbers(random = Math.random): number[] {
  const between = (from: number, to: number) => from + Math.floor(random() * (to - from + 1));
  const teen = between(3, 9);
  return [10 + teen, teen * 10, between(21, 99), between(101, 999), between(1001, 9999)];
}
