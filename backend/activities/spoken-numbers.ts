import { latinDigits, plainForm } from "../../src/learning/text-forms";

const small =
  "zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen".split(
    " ",
  );
const tens = ["", "", "twenty", "thirty", "forty", "fifty", "sixty", "seventy", "eighty", "ninety"];

/** A whole number below a million in English words. */
export function inWords(number: number): string {
  if (number < 20) return small[number] ?? "";
  if (number < 100) return [tens[Math.floor(number / 10)], number % 10 && small[number % 10]].filter(Boolean).join("-");
  const [size, unit] = number < 1000 ? [100, "hundred"] : [1000, "thousand"];
  const rest = number % size;
  const head = `${inWords(Math.floor(number / size))} ${unit}`;
  return rest === 0 ? head : `${head} ${rest < 100 ? "and " : ""}${inWords(rest)}`;
}

/** Whether a learner's answer, in digits or in words, is the number. */
export function meansNumber(answer: string, number: number): boolean {
  const typed = latinDigits(plainForm(answer.trim()));
  if (/^[\d\s.,'٬]+$/.test(typed)) return typed.replace(/\D/g, "") === String(number);
  const plain = (words: string) =>
    words
      .replace(/[^a-z]+/g, " ")
      .replace(/\band\b/g, " ")
      .replace(/\ba (?=hundred|thousand)/g, "one ")
      .replace(/\s+/g, " ")
      .trim();
  return plain(typed) === plain(inWords(number));
}

/** Five numbers, from those that sound alike to long ones. */
export function fiveNumbers(random = Math.random): number[] {
  const between = (from: number, to: number) => from + Math.floor(random() * (to - from + 1));
  const teen = between(3, 9);
  return [10 + teen, teen * 10, between(21, 99), between(101, 999), between(1001, 9999)];
}
