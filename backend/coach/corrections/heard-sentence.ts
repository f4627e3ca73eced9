import { says, shareOf, spokenForm } from "./same-answers";

/**
 * What a learner who repeats a sentence meant to say. Ears write blanks and hyphens where nobody can hear any; all else
 * stays as it was heard, since it may be the learner's own mistake.
 */
export function meantWords(heard: string, sentence: string): string {
  const said = withoutBye(heard, sentence);
  return says(said, sentence) ? said : respaced(said, sentence);
}

/** Ears lose a short “a” or “the”: if nothing else is missing, it was said by whoever said it in their `own` sentence, too. */
export function withArticles(heard: string, sentence: string, own: string): string {
  const isOwn = articlesIn(own).join() === articlesIn(sentence).join();
  const isLost = articlesIn(heard).length < articlesIn(sentence).length;
  return isOwn && isLost && withoutArticles(heard) === withoutArticles(sentence) ? sentence : heard;
}

const articles = /\b(?:an?|the) /g;
const articlesIn = (text: string) => spokenForm(text).match(articles) ?? [];
const withoutArticles = (text: string) => spokenForm(text).replace(articles, "");

/** A learner who says most of a sentence isn't leaving: their "bye" was the sentence's "by" or "buy", or nothing. */
export function withoutBye(heard: string, sentence: string): string {
  if (/\bbye\b/i.test(sentence) || shareOf(sentence, heard) <= 0.5) return heard;
  const [meant] = /\b(?:by|buy)\b/i.exec(sentence) ?? [];
  const isMissing = meant && !new RegExp(`\\b${meant}\\b`, "i").test(heard);
  // A "bye" at the end was neither: other words follow a "by" or "buy".
  const said = isMissing ? heard.replace(/\bbye\b(?=\W+(?!bye)\w)/i, meant) : heard;
  return said.replace(/\s*\bbye\b[,.!]*/gi, "");
}

/** Writes the sentence as it should be written, wherever all its letters were heard one after another. */
function respaced(heard: string, sentence: string): string {
  const letters = sentence.match(/[\p{L}\p{N}]/gu) ?? [];
  const anyhow = new RegExp(`\\b${letters.join("\\W*")}\\b`, "i");
  return heard.replace(anyhow, ([first]) => first + sentence.slice(1).replace(/[.,!?]*$/, ""));
}
