import { freeChatOffersAllowed } from "../../../src/learning/backend-rules/card-retrieval";
import type { OnboardingTurnContext } from "../../../src/learning/backend-rules/onboarding-progress";
import { freeChatReviewReadyText } from "../../../src/learning/backend-rules/review-texts";
import { freeChatSessionGoals, proactivePrompt } from "../../../src/learning/backend-rules/session-goals";
import { freeChatDay } from "../../../src/learning/local-day";
import type { ReadingTurn } from "../../../src/realtime/protocol/turn-client-types";
import { type Speech, spoken } from "../../coach/phrase";
import type { BackendContext } from "../../context";
import { foundCards } from "../../voice/found-cards";
import { isSubject } from "../cards";
import type { ChatSession } from "../chat-sessions";
import { lastTalked } from "../current-session";
import { duePoints, freshPoints } from "../reviews/choose-points";
import { invitedAmong } from "../reviews/invited-points";
import { reviewSpeech, whatWasAsked } from "../reviews/review-speech";
import { reviewContext } from "../reviews/session-review";
import { countExchanges } from "../turns";
import { type AboutLearner, hasAsked, questionsAboutLearner } from "./about-learner";
import type { Lead } from "./lead";
import { introductions, newcomerNow } from "./newcomers";
import { lastLead, mayLead } from "./pace";

/** What the coach would bring up now, if the moment is good. */
export type DueLead =
  | { kind: "review"; sentence: string; words: string }
  | (Extract<Lead, { cards: unknown }> & { words: string })
  | { kind: "profile"; about: AboutLearner; words?: undefined };

/** So many exchanges pass before the coach first offers something to do. */
const firstOffer = 6;

/** The one place that decides what the coach brings up by itself, typed and aloud. Whether the moment is good is seen later. */
export function dueLead(context: BackendContext, session: ChatSession): DueLead | undefined {
  if (!mayLead(context, session)) return undefined;
  const { leads, review, opened = 0 } = session.notes;
  const newcomer = newcomerNow(context, session);
  const goals = freeChatSessionGoals(newcomer.items, newcomer.closed || !newcomer.next, {
    taskVisits: opened,
    profileAnswered: hasAsked(context, session),
    reviewCompleted: review?.progress?.some(({ attempts }) => attempts > 0) === true,
  });
  const waits = makesWay(context, session, newcomer);
  const due = {
    onboarding: newcomer.canInvite ? introduction(context, session, newcomer.next?.mode) : undefined,
    review: waits ? undefined : invitation(context, session),
    cards: somethingToDo(context, session, leads?.at),
    profile: waits ? undefined : question(context, session),
  };
  const { onboarding, review: practice, cards, profile } = due;
  const flags = { onboarding: !!onboarding, review: !!practice, cards: !!cards, profile: !!profile };
  const kind = proactivePrompt({ busy: false, ...flags }, goals);
  return kind ? due[kind] : undefined;
}

/**
 * An introduction comes late in a chat, and after anything else it would come too late for whoever says little each day. So
 * nothing comes earlier to a newcomer if the chat before has ended with something else.
 */
function makesWay(context: BackendContext, session: ChatSession, { next, closed }: OnboardingTurnContext): boolean {
  const last = lastLead(context, session.learner);
  const before = lastTalked(context, session);
  if (!next || closed || !before || !last || last.kind === "onboarding") return false;
  const day = (time: Date) => freeChatDay(time, session.timeZone);
  return countExchanges(context, session) < firstOffer && day(new Date(last.at)) === day(before);
}

/** The learner hears of a kind of practice that is new to them. */
function introduction(context: BackendContext, session: ChatSession, practice = ""): DueLead | undefined {
  const speech = introductions[practice];
  const cards = cardsFor(context, session, practice);
  return speech && cards.length > 0
    ? { kind: "onboarding", practice, cards: cards.map(({ id }) => id), words: spoken(speech) }
    : undefined;
}

/** Invites to practise a new sentence, or else one that is due again: if possible, not the one that they have just refused. */
function invitation(context: BackendContext, session: ChatSession): DueLead | undefined {
  if (reviewContext(context, session).invitation === "not_due") return undefined;
  const points = [...freshPoints(context, session), ...duePoints(context, session)];
  const before = invitedAmong(context, session.learner, points);
  const point = points.find((each) => !before.includes(each)) ?? points[0];
  if (!point) return undefined;
  const { original: sentence, gapEvidence } = point;
  const words = gapEvidence
    ? `${whatWasAsked(sentence)} ${spoken(reviewSpeech.shallWe)}`
    : freeChatReviewReadyText(undefined, undefined, false, sentence.replace(/[.!]+$/, ""));
  return { kind: "review", sentence, words };
}

export const offerSpeech: Speech = [
  ["Would you like to do something else for some minutes, such as “{title}”?", "想花几分钟做点别的吗，比如“{title}”？"],
];

function somethingToDo(context: BackendContext, session: ChatSession, last = -1): DueLead | undefined {
  if (!freeChatOffersAllowed(countExchanges(context, session), firstOffer, last)) return undefined;
  const cards = cardsFor(context, session, "any");
  // A title that asks something would end the coach's question too early.
  const named = cards.find((card) => !/[.!?]$/.test(card.title));
  if (!named) return undefined;
  const inOrder = [named, ...cards.filter((card) => card !== named)];
  return { kind: "cards", cards: inOrder.map(({ id }) => id), words: spoken(offerSpeech, { title: named.title }) };
}

const mostCards = 3;

/** Whoever is talking already needs no subject for a talk right here. */
function cardsFor(context: BackendContext, session: ChatSession, mode: string) {
  return foundCards(context, session, { query: "", mode, subjects: [], excludedSubjects: [] })
    .filter(({ id }) => !isSubject(id))
    .slice(0, mostCards);
}

function question(context: BackendContext, session: ChatSession): DueLead | undefined {
  const [about] = questionsAboutLearner(context, session);
  return about && { kind: "profile", about };
}

/** What a voice model has brought up in a reply of its own, if that was due. */
export function broughtUpAloud(
  context: BackendContext,
  session: ChatSession,
  { onboarding, profile }: Partial<Pick<ReadingTurn, "onboarding" | "profile">>,
): DueLead | undefined {
  const due = dueLead(context, session);
  if (due?.kind === "onboarding") return onboarding?.action === "invite" ? due : undefined;
  const asked = due?.kind === "profile" && profile?.question?.dimension;
  const about = questionsAboutLearner(context, session).find((dimension) => dimension === asked);
  return about && { kind: "profile", about };
}
