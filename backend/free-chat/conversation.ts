import { freeChatReviewPracticeContext } from "../../src/learning/review/practice-attempts";
import { FREE_CHAT_CARD_REVIEW_REQUEST, FREE_CHAT_DUE_REVIEW_REQUEST } from "../../src/learning/review/review-records";
import { lacksEnglish } from "../coach/about-english/english-help";
import { type Answer, allRight, answer, gladly } from "../coach/answer";
import { asks } from "../coach/asks";
import { lessonOf } from "../coach/correction-lessons";
import { nextLine, onward, put, putAgain, turnTo } from "../coach/memory";
import { type Speech, spoken } from "../coach/phrase";
import { cardWishes, isTroubled, smallTalkIn, tellsMore } from "../coach/small-talk";
import { closed, sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";
import { mistakeAtOnce } from "../corrections/at-once";
import { mendsSeen } from "../corrections/judged-words";
import { seenIn } from "../corrections/seen-words";
import { trueOfTranslations } from "../learner/own-language";
import { preferencesOf } from "../learner/stored-preferences";
import { stillChooses, whichCard } from "./asked-card";
import { chosenSubject } from "./cards";
import type { ChatSession } from "./chat-sessions";
import type { Lead } from "./leads/lead";
import { mayLead } from "./leads/pace";
import { type AnswerToOffer, answerToOpenOffer } from "./offers/answer-to-offer";
import { choosePoints } from "./reviews/choose-points";
import {
  acceptsInvitation,
  type InvitationsWish,
  invitationsWish,
  promised,
  refusesInvitation,
} from "./reviews/invitations";
import { reviewSpeech } from "./reviews/review-speech";
import { withoutPractisedMistakes } from "./reviews/spontaneous-uses";
import { toldBefore } from "./told-before";
import { turnsBefore } from "./turns";

export type OrdinaryAnswer = Omit<Answer, "wish"> & {
  /** They may also want the cards that the coach has offered by itself. */
  wish?: Answer["wish"] | "accepted";
  /** What the script brings up. */
  lead?: Lead;
};

/** What the coach says to words outside a review, with the correction that the learner may want at once. */
export function ordinaryAnswer(context: BackendContext, session: ChatSession, words: string): OrdinaryAnswer {
  if (words === FREE_CHAT_DUE_REVIEW_REQUEST || words === FREE_CHAT_CARD_REVIEW_REQUEST) {
    return { text: "", memory: session.notes.coach, wish: "review" };
  }
  const { coach, leads } = session.notes;
  const invitations = invitationsWish(session, words);
  if (invitations) return promisedBeside(session, invitations);
  const answered = leads?.open?.kind === "practice" ? answerToPractice(words) : answerToOpenOffer(session, words);
  const taken = answered && wishBehind(answered);
  if (taken) return { text: "", memory: onward(coach), wish: taken };
  if (answered === "no") {
    // "No, thank you. Where would you go if you could travel?"
    const asked = sentences(words).filter(asks).join("");
    return asked ? answer(onward(coach), asked) : put(onward(coach), reviewSpeech.declined);
  }
  // "I'm agobiada with work, how do you say that?" asks for a word.
  const known = lacksEnglish(words, coach.language) ? undefined : toldBefore(context, session.learner, words);
  // "In small hotels. Do you remember my name?" has answered the coach.
  if (known) return putAgain(tellsMore(words) ? onward(coach) : coach, known);
  if (stillChooses(session, words)) return { text: whichCard(session, words), memory: coach };
  // "My mother died." isn't a choice of a subject.
  const chosen = smallTalkIn(words) ? undefined : chosenSubject(session, words);
  if (chosen) return put(turnTo(coach, chosen), [gladly]);
  const { text, ...rest } = withOffer(
    context,
    session,
    answer(coach, words, undefined, (asked) => mendsSeen(context, session.learner, asked)),
  );
  const said = [...immediateCorrection(context, session, words), text].join(" ");
  const asksForMore = rest.wish === "review" && wantsMoreCorrections.test(words);
  if (asksForMore && preferencesOf(context, session.learner).correctionMode === "review")
    return { ...rest, text: spoken(chooseCorrections) };
  return { ...rest, text: trueOfTranslations(context, session.learner, said) };
}

const answerToPractice = (words: string) =>
  acceptsInvitation(words) ? "review" : refusesInvitation(words) ? "no" : "talk";

/** What somebody wants who has answered an offer. */
function wishBehind(answered: AnswerToOffer): OrdinaryAnswer["wish"] {
  if (answered === "yes") return "accepted";
  if (answered === "something_else") return "subjects";
  return answered === "no" || answered === "talk" ? undefined : answered;
}

/** The coach says whether it will invite to practise, and comes back to its question. */
export const promisedBeside = ({ notes }: ChatSession, wish: InvitationsWish) => putAgain(notes.coach, promised(wish));

/**
 * Where the coach has no answer, it offers to practise instead. A question that the learner hasn't answered yet stays open:
 * they may answer it rather than the offer.
 */
function withOffer(context: BackendContext, session: ChatSession, answer: Answer): OrdinaryAnswer {
  const { beforeOffer } = answer;
  if (!beforeOffer || !mayLead(context, session) || choosePoints(context, session).length === 0) return answer;
  const text = `${beforeOffer.text} ${spoken(practiceOffer)}`;
  return { text, memory: beforeOffer.memory, lead: { kind: "practice" } };
}

export const practiceOffer: Speech = [["Shall we practise one of your sentences?", "要练一练你自己的句子吗？"]];

export const nothingFound: Speech = [["I can't find anything for you right now.", "我现在找不到适合你的内容。"]];

/** The answer to a wish for cards where none have been found: the chat goes on, which is a subject, too. */
export function withoutCards(answer: OrdinaryAnswer): OrdinaryAnswer {
  const { wish, memory } = answer;
  if (wish === "subjects") return put(memory, [allRight]);
  return wish === "accepted" || (wish && cardWishes.includes(wish)) ? put(memory, nothingFound) : answer;
}

/** Plays a learner who follows the coach: their next words answer its question, or do what the review asks for. */
export function scriptedWords(context: BackendContext, { learner, notes }: ChatSession): string {
  const { status, points = [], index = 0, promptMode, progress } = notes.review ?? {};
  if (status === "offered") return "Yes, let's practise.";
  const point = status === "practice" ? points[index] : undefined;
  if (!point) return withoutPractisedMistakes(context, learner, nextLine(notes.coach));
  const { choiceRequired, extraAttempts } = freeChatReviewPracticeContext(progress?.[index]);
  if (choiceRequired) return extraAttempts === 0 ? "Once more, please." : "Skip this one.";
  return (promptMode === "application" && lessonOf(point.learning)?.own) || point.improved;
}

const ashamed =
  /\b(ashamed|embarrass\w*|shy|laugh(s|ed)? at me|(my english is|i speak) (so |very |really )?(bad|badly|poor|terrible))\b|丢脸|丢人|不好意思|害羞|尴尬/i;

/** For so many messages, the talk may still be about what weighs on somebody. */
const lingers = 4;

/** Whether the coach may bring something up now: not if the learner has told of trouble or shame lately. */
export function isGoodMoment(context: BackendContext, session: ChatSession): boolean {
  const lately = turnsBefore(context, session.id, Number.MAX_SAFE_INTEGER, lingers);
  return !lately.some(({ learner: said = "" }) => ashamed.test(said) || isTroubled(said));
}

/** The correction that comes before the coach's answer, if the learner has chosen that in the settings. */
export function immediateCorrection(context: BackendContext, { learner }: ChatSession, words: string): string[] {
  if (preferencesOf(context, learner).correctionMode !== "immediate_and_review") return [];
  const mistake = mistakeAtOnce(words, seenIn(context, learner, words));
  return mistake ? [spoken(betterAtOnce, { better: closed(mistake.improved) })] : [];
}

/** In writing, the app wouldn't hear of a change. */
export const chooseCorrections: Speech = [
  [
    'To be corrected while we chat, choose "Now and in review" under "Corrections" in the settings.',
    "想边聊边纠错，可以在设置的“纠错时机”里选“即时及复盘纠错”。",
  ],
];

const wantsMoreCorrections =
  /\bcorrect(?:ed|ing|s)?\b.*\b(?:more|every|each|always|often|directly|immediately|at once|while we|when(?:ever)? i)\b|\bmore corrections?\b|\b(?:don['’]?t|never|not) correct\b/i;

export const betterAtOnce: Speech = [['You could say: "{better}"', "你可以说：“{better}”"]];
