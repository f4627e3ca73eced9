import type { ReviewLearnedItem } from "../../src/history/review-results";
import { words } from "../../src/learning/text-forms";
import { sentences } from "../coach/split-sentences";
import { explainedWords, isEasiest, type Meaning, meaningOf } from "../coach/words/meaning-of";

const most = 3;

/** How many explanations use each word: they are in easy English, so a word that none uses is a rare one. */
const uses = new Map<string, number>();
for (const { english } of explainedWords)
  for (const word of new Set(words(english.toLowerCase()))) uses.set(word, (uses.get(word) ?? 0) + 1);

const isCommon = ({ word }: Meaning) => (uses.get(word) ?? 0) > 2;
const isPastForm = ({ english }: Meaning) => english.includes("the past of");

type Said = { role: string; content: string };

/** Words of the coach's that the learner may not have known: those that they haven't said themselves, the rarest first. */
export function newWords(talk: readonly Said[]): ReviewLearnedItem[] {
  // A capital letter may begin a name.
  const meaningsIn = (text: string) =>
    words(text).flatMap((word) => (/^\p{Lu}/u.test(word) || isEasiest(word) ? [] : (meaningOf(word) ?? [])));
  const own = new Set(talk.flatMap(({ role, content }) => (role === "user" ? meaningsIn(content) : [])));
  const found = new Map<Meaning, string>();
  for (const { role, content } of talk) {
    if (role !== "assistant") continue;
    for (const sentence of sentences(content))
      for (const meaning of meaningsIn(sentence))
        if (!own.has(meaning) && !isCommon(meaning) && !isPastForm(meaning) && !found.has(meaning))
          found.set(meaning, sentence.trim());
  }
  return [...found]
    .sort(([a], [b]) => (uses.get(a.word) ?? 0) - (uses.get(b.word) ?? 0) || b.word.length - a.word.length)
    .slice(0, most)
    .map(([{ word, english }, evidence]) => ({ kind: "word", text: word, meaning: english, evidence }));
}
