/*
 * Answers a learner who asks what the account holds about them. The words must first pass as such
 * a question; then facts and tastes from memory are filtered by the subject, and the reply quotes
 * up to four or says that nothing is kept. Memory is read at each call.
 */
import { type ProfileDimension, profileLabel } from "../../src/learning/learner-profile";
import { type Speech, spoken } from "../coach/phrase";
import type { BackendContext } from "../context";
import { memoryOf } from "../memory/learner-memory";
import { subjectOf } from "../memory/same-subject";
import { type Text, textOf, textsOf } from "../memory/texts";
import { heard } from "../wishes/heard";

export const rememberedSpeech = {
  known: [['Your account shows this: "{facts}".', "你的账户里有这些：“{facts}”。"]],
  nothing: [["I have kept nothing about that.", "这方面我什么也没记下。"]],
} satisfies Record<string, Speech>;

/** How learners ask for what is known of them, where the fact itself may say it in other words. */
const askedBy: { [D in ProfileDimension]?: RegExp } = {
  name: /\bname\b|\bwho am i\b/i,
  native_language: /\blanguage\b/i,
  learning_goal: /\bgoals?\b|\bwhy\b.*\benglish\b/i,
  work_study: /\b(?:jobs?|work|working|profession|company|office|study|studies|school|university)\b|\bwhat i do\b/i,
  city: /\blive\b|\b(?:city|town)\b/i,
  hometown: /\bfrom\b(?! (?:yesterday|my)\b)|\b(?:hometown|country|born)\b/i,
  interest: /\b(?:hobby|hobbies|interests?|free time)\b/i,
  food: /\b(?:food|eat|cook|dish)\b/i,
  pet: /\b(?:pets?|animals?|dogs?|cats?)\b/i,
  travel: /\b(?:trips?|travels?|holidays?|vacation)\b/i,
  family: /\b(?:family|child|children|kids?|sons?|daughters?|husband|wife|brothers?|sisters?|mother|father|parents)\b/i,
  friends: /\bfriends?\b/i,
  plan: /\b(?:plans?|weekend|tomorrow|interview|appointment|exam)\b/i,
};

const aboutAll = /\b(?:about|remember|know) me\b(?! (?:to|that)\b)|\b(?:tell|told) you\W*$/i;
/**
 * Words of the asking itself. Left in the subject, "know" would bring up a fact merely because it
 * contains "know".
 */
const asking = subjectOf(
  "what did tell told say said you remember know knew still where when how old about do which that",
);

/** As much as anybody takes in at once. */
const most = 4;

/** What the account shows about the subject for which the learner asks: “What did I tell you about my job?” */
export function toldBefore(context: BackendContext, learner: string, words: string): string | undefined {
  if (!heard(words, ["about_learner"])) return undefined;
  const { profile, interests } = memoryOf(context, learner);
  const subject = subjectOf(words).filter((word) => !asking.includes(word));
  const isAsked = (text: string, by?: RegExp) =>
    aboutAll.test(words) || by?.test(words) || subjectOf(text).some((word) => subject.includes(word));
  const facts = textsOf(profile.facts)
    .filter((text) => isAsked(textOf(text), askedBy[text[0].dimension]))
    .map((text: Text) => `${profileLabel(text[0].dimension, "en")}: ${textOf(text)}`);
  const tastes = interests.list
    .filter(({ tag }) => isAsked(tag.value, /\blikes?\b|\bhobb/i))
    .map(({ polarity, tag }) => `${polarity === "like" ? "Likes" : "Dislikes"}: ${tag.value}`);
  // Facts go first: three facts and two tastes give the three facts and the first taste.
  const known = [...facts.slice(-most), ...tastes.slice(-most)].slice(0, most);
  return known.length > 0
    ? spoken(rememberedSpeech.known, { facts: known.join("; ") })
    : spoken(rememberedSpeech.nothing);
}
