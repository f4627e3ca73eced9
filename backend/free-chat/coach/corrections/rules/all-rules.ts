import { articles, nouns } from "./noun-rules";
import { pastSimple } from "./past-rules";
import type { Rule } from "./rule";
import { age, subjects } from "./subject-rules";
import { lasting, verbs } from "./verb-rules";
import { smallWords, usualWords } from "./word-rules";

/** In the order in which they are tried: each sees what the ones before it made of the sentence. */
export const rules: readonly Rule[] = [
  ...age,
  ...verbs,
  ...lasting,
  ...pastSimple,
  ...subjects,
  ...nouns,
  ...articles,
  ...smallWords,
  ...usualWords,
];
