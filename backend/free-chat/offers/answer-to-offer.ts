import { sentences } from "../../coach/split-sentences";
import { howLikely, sureNo, sureYes } from "../../wishes/answers";
import { inDanger } from "../../wishes/danger";
import { heard } from "../../wishes/heard";
import type { ChatSession } from "../chat-sessions";
import { offeredBy } from "../leads/lead";
import { type Kind, kindByVerb, kindOfPractice, withKinds } from "./kinds";

/** What somebody makes of an offer: they want it or not, want another kind of thing or just something else, or talk on. */
export type AnswerToOffer = "yes" | "no" | "talk" | "something_else" | Kind;

/** Tells the answer to an offer of one kind of practice, such as "story" or "picture_talk"; "any" if it was of several. */
export function answerToOffer(practice: string, words: string): AnswerToOffer {
  if (inDanger(words)) return "talk";
  const offered = kindOfPractice[practice];
  const { text, others } = withKinds(offered, words);
  const { yes = 0, no = 0, other = 0, talk = 0 } = howLikely("offers", text);
  if (yes < sureYes && beginsWithYes(text)) return "yes";
  if (other > Math.max(yes, no, talk)) {
    return wantedAmong(others, words) ?? kindByVerb(offered, words) ?? "something_else";
  }
  if (yes >= sureYes) return "yes";
  return no > sureNo ? "no" : "talk";
}

/** "Why not? My boss is in a meeting." Whoever agrees at first may then tell anything, unless they take it back. */
function beginsWithYes(text: string): boolean {
  const [first = "", ...others] = sentences(text);
  const takesBack = (sentence: string) => {
    const { no = 0, other = 0 } = howLikely("offers", sentence);
    return Math.max(no, other) > 0.8;
  };
  return others.length > 0 && Number(howLikely("offers", first).yes) > 0.9 && !others.some(takesBack);
}

/** Whoever says "An article no, a story yes" to a picture wants what sounds wanted when the other one is taken for the offer. */
function wantedAmong(others: readonly Kind[], words: string): Kind | undefined {
  if (others.length < 2) return others[0];
  const wanted = (kind: Kind) => {
    const refused = others.find((other) => other !== kind);
    return howLikely("offers", withKinds(refused, words).text).other ?? 0;
  };
  return [...others].sort((one, other) => wanted(other) - wanted(one))[0];
}

/**
 * The same for the cards that the coach has offered by itself; nothing if it hasn't. Who says goodbye, names a subject or asks
 * what there is refuses nothing.
 */
export function answerToOpenOffer({ notes }: ChatSession, words: string): AnswerToOffer | undefined {
  const { open } = notes.leads ?? {};
  if (!open || !offeredBy(open)) return undefined;
  const answer = answerToOffer(open.kind === "onboarding" ? open.practice : "any", words);
  // "Ok. Could you correct my mistakes?" takes no picture.
  if (answer === "yes" && heard(words, ["correction", "review"])) return "talk";
  return answer === "no" && heard(words, ["goodbye", "end_chat", "subject", "subjects"]) ? "talk" : answer;
}
