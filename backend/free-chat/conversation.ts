import { freeChatReviewReadyText } from "../../src/learning/backend-rules/review-texts";
import { freeChatReviewPracticeContext } from "../../src/learning/review/practice-attempts";
import { FREE_CHAT_CARD_REVIEW_REQUEST, FREE_CHAT_DUE_REVIEW_REQUEST } from "../../src/learning/review/review-records";
import { offeredActivities } from "../activities/activity-cards";
import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/stored-preferences";
import { offeredTexts } from "../library/library-cards";
import { askedCard, stillChooses } from "./asked-card";
import { cardsToTalk, chosenSubject, offerOf } from "./cards";
import type { ChatSession, SessionNotes } from "./chat-sessions";
import { type Answer, allRight, answer, gladly } from "./coach/answer";
import { lessonOf } from "./coach/correction-lessons";
import { mistakesIn } from "./coach/corrections/mistakes";
import { aside, nextLine, put, turnTo } from "./coach/memory";
import { type Speech, spoken } from "./coach/phrase";
import {
  answerToDespair,
  cardWishes,
  chooseSpeed,
  hereItIs,
  isTroubled,
  smallTalkIn,
  takeOne,
  type Wish,
  whatHelps,
} from "./coach/small-talk";
import { closed, sentences } from "./coach/split-sentences";
import { wantsCards } from "./reviews/assess-try";
import { duePoints, freshPoints } from "./reviews/choose-points";
import {
  acceptsInvitation,
  invitationsWish,
  keepInvitationsWish,
  promised,
  refusesInvitation,
} from "./reviews/invitations";
import { decided, reviewContext } from "./reviews/session-review";
import { withoutPractisedMistakes } from "./reviews/spontaneous-uses";
import { declineReview, type Preparing, practised, startReview, type TypedReply } from "./reviews/typed-review";

/** Answers typed words. Nothing is kept yet, except whether the learner wants to be invited to practise. */
export function replyTo(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
): TypedReply | Preparing {
  const status = session.notes.review?.status ?? "chat";
  const comfort = answerToDespair(words);
  if (comfort) {
    const declined = status === "offered" ? declineReview(context, session, request, words).notes : {};
    return { coach: comfort, notes: { ...declined, coach: aside(session.notes.coach, whatHelps) } };
  }
  const practising = status === "practice" && !wantsCards(reviewContext(context, session), words);
  if (practising) return practised(context, session, request, words);
  if (status === "offered" && acceptsInvitation(words)) return startReview(context, session, request, words);
  const declined = status === "chat" ? undefined : declineReview(context, session, request, words);
  const invitations = invitationsWish(session, words);
  if (invitations) keepInvitationsWish(context, session.learner, invitations);
  else if (declined && refusesInvitation(words)) return declined;

  const card = askedCard(session, words);
  if (card && !chosenSubject(session, words)) {
    const cardOpening = { requestId: request, cardId: card.id };
    return { coach: spoken([hereItIs]), notes: { ...declined?.notes, offers: offerOf([card]), cardOpening } };
  }
  const { text: coach, memory, wish } = ordinaryAnswer(context, session, words);
  if (wish === "review") return startReview(context, session, request, words);
  if (stillChooses(session, words)) return { coach, notes: declined?.notes ?? {} };
  if (wish === "slower" || wish === "faster") {
    // The app wouldn't hear of a change.
    const said = [...immediateCorrection(context, session, words), spoken([chooseSpeed])].join(" ");
    const { text, memory } = put(session.notes.coach, said);
    return { coach: text, notes: { ...declined?.notes, coach: memory, offers: undefined } };
  }
  const cards = wantedCards(context, session, words, wish);
  const offers = cards ? offerOf(cards) : undefined;
  const notes = { ...declined?.notes, coach: memory, offers };
  return wish || declined ? { coach, notes } : invited(context, session, { request, learner: words, coach }, notes);
}

function wantedCards(context: BackendContext, session: ChatSession, words: string, wish: Wish | undefined) {
  if (wish === "subjects") return cardsToTalk(context, session);
  if (wish === "activities") return offeredActivities();
  if (wish === "stories") return offeredTexts(context, session.learner, "story", words);
  return wish === "articles" ? offeredTexts(context, session.learner, "read_and_listen", words) : undefined;
}

/** What the coach says to words outside a review, with the correction that the learner may want at once. */
export function ordinaryAnswer(context: BackendContext, session: ChatSession, words: string): Answer {
  if (words === FREE_CHAT_DUE_REVIEW_REQUEST || words === FREE_CHAT_CARD_REVIEW_REQUEST) {
    return { text: "", memory: session.notes.coach, wish: "review" };
  }
  const invitations = invitationsWish(session, words);
  if (invitations) return put({ ...session.notes.coach, put: 0 }, promised(invitations));
  if (stillChooses(session, words)) return { text: spoken([takeOne]), memory: session.notes.coach };
  // "My mother died." isn't a choice of a subject.
  const chosen = smallTalkIn(words) ? undefined : chosenSubject(session, words);
  if (chosen) return put(turnTo(session.notes.coach, chosen), [gladly]);
  const { text, ...rest } = answer(session.notes.coach, words);
  return { ...rest, text: [...immediateCorrection(context, session, words), text].join(" ") };
}

/** The answer to a wish for cards where none have been found: the chat goes on. */
export function withoutCards(answer: Answer): Answer {
  const { wish, memory } = answer;
  return wish && cardWishes.includes(wish) ? put(memory, [allRight]) : answer;
}

/** What a take counts for: the next line of the thread, or what the review asks for. */
export function scriptedWords(context: BackendContext, { learner, notes }: ChatSession): string {
  const { status, points = [], index = 0, promptMode, progress } = notes.review ?? {};
  if (status === "offered") return "Yes, let's practise.";
  const point = status === "practice" ? points[index] : undefined;
  if (!point) return withoutPractisedMistakes(context, learner, nextLine(notes.coach));
  const { choiceRequired, extraAttempts } = freeChatReviewPracticeContext(progress?.[index]);
  if (choiceRequired) return extraAttempts === 0 ? "Once more, please." : "Skip this one.";
  return (promptMode === "application" && lessonOf(point.learning)?.own) || point.improved;
}

type Exchange = { request: string; learner: string; coach: string };

/** At a natural pause the coach invites to practise, in place of its next question. */
function invited(
  context: BackendContext,
  session: ChatSession,
  exchange: Exchange,
  notes: Partial<SessionNotes>,
): TypedReply {
  const point = sentenceToPractise(context, session, exchange.learner);
  if (!point) return { coach: exchange.coach, notes };
  const coach = [withoutQuestion(exchange.coach), invitationTo(point.original)].join(" ").trim();
  const offered = decided(context, session, { action: "offer", requested: false, points: [] }, { ...exchange, coach });
  const { coach: memory = session.notes.coach } = notes;
  return { coach, notes: { ...notes, coach: { ...memory, put: 0 }, ...offered } };
}

const ashamed =
  /\b(ashamed|embarrass\w*|shy|laugh(s|ed)? at me|(my english is|i speak) (so |very |really )?(bad|badly|poor|terrible))\b|丢脸|丢人|不好意思|害羞|尴尬/i;

/**
 * The sentence to invite to, if it is time: a new one, or else one that is due again. Nobody who is troubled or ashamed
 * hears a mistake of theirs right then.
 */
export function sentenceToPractise(context: BackendContext, session: ChatSession, latest = "") {
  const due = reviewContext(context, session).invitation !== "not_due" && !ashamed.test(latest) && !isTroubled(latest);
  return due ? (freshPoints(context, session)[0] ?? duePoints(context, session)[0]) : undefined;
}

export function invitationTo(sentence: string): string {
  return freeChatReviewReadyText(undefined, undefined, false, sentence.replace(/[.!]+$/, ""));
}

function withoutQuestion(text: string): string {
  const said = sentences(text);
  return (text.endsWith("?") ? said.slice(0, -1) : said).join("").trim();
}

function immediateCorrection(context: BackendContext, { learner }: ChatSession, words: string): string[] {
  if (preferencesOf(context, learner).correctionMode !== "immediate_and_review") return [];
  return mistakesIn(words)
    .slice(0, 1)
    .map(({ better }) => spoken(betterAtOnce, { better: closed(better) }));
}

export const betterAtOnce: Speech = [['You could say: "{better}"', "你可以说：“{better}”"]];
