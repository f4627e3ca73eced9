import { sameAnswers, says, shareOf, spokenForm } from "../free-chat/coach/corrections/same-answers";
import { isMisheard } from "./misheard-word";

/** A sentence that somebody was asked to say, and how they had said it before. */
type AskedSentence = { improved: string; original?: string };

/**
 * The words of a take as they were meant by whoever repeats a sentence: ears put spaces elsewhere, and write words that sound
 * like the right ones. What the learner may have got wrong stays as it was heard.
 */
export function meantWords(heard: string, asked: AskedSentence): string {
  const { improved } = asked;
  const said = withoutBye(heard, improved);
  return says(said, improved) ? said : mended(respaced(said, improved), asked);
}

/** Whoever says most of a sentence isn't leaving: their "bye" was the sentence's "by" or "buy", or nothing. */
export function withoutBye(heard: string, sentence: string): string {
  if (/\bbye\b/i.test(sentence) || shareOf(sentence, heard) <= 0.5) return heard;
  const [meant] = /\b(?:by|buy)\b/i.exec(sentence) ?? [];
  const isMissing = meant && !new RegExp(`\\b${meant}\\b`, "i").test(heard);
  // What a "by" or "buy" belongs to follows it.
  const said = isMissing ? heard.replace(/\bbye\b(?=\W+(?!bye)\w)/i, meant) : heard;
  return said.replace(/\s*\bbye\b[,.!]*/gi, "");
}

/** With the sentence as it is written, where its letters were heard one after another. */
function respaced(heard: string, sentence: string): string {
  const letters = sentence.match(/[\p{L}\p{N}]/gu) ?? [];
  const anyhow = new RegExp(`\\b${letters.join("\\W*")}\\b`, "i");
  return heard.replace(anyhow, ([first]) => first + sentence.slice(1).replace(marks, ""));
}

/** With the right words for those that were misheard, at most one in six. */
function mended(heard: string, { improved, original = "" }: AskedSentence): string {
  const words = heard.split(/\s+/);
  const said = words.map(plainWord);
  const known = improved.split(" ").map(plainWord);
  const before = original.split(" ").map(plainWord);
  const earlier = {
    right: before.filter((word) => known.includes(word)),
    wrong: before.filter((word) => !known.includes(word)),
  };
  for (const meant of sameAnswers(improved).map((answer) => answer.split(" "))) {
    const wanted = meant.map(plainWord);
    for (const start of said.keys()) {
      const others = wanted.flatMap((word, place) => (word === said[start + place] ? [] : [place]));
      if (others.length > Math.ceil(wanted.length / 6)) continue;
      if (!others.every((place) => isMisheard(said[start + place] ?? "", wanted[place] ?? "", earlier))) continue;
      for (const place of others) words[start + place] = marked(meant[place], words[start + place]);
      return words.join(" ");
    }
  }
  return heard;
}

const plainWord = (word: string) => spokenForm(word).replaceAll(" ", "");

const marks = /[.,!?]*$/;

/** A word with the marks that follow another one. */
const marked = (word = "", other = "") => word.replace(marks, marks.exec(other)?.[0] ?? "");
