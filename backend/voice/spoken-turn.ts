import {
  boolean,
  integer,
  type JsonRecord,
  listOf,
  oneOf,
  optional,
  recordOf,
  text,
  uuid,
} from "../../src/common/read-json";
import { type ProfileProposal, parseProfileProposal } from "../../src/learning/learner-profile";
import { type OnboardingEvent, parseOnboardingEvent } from "../../src/learning/onboarding-event";
import type { FreeChatReviewEvent } from "../../src/learning/review/review-records";
import { freeChatReviewEvent } from "../../src/learning/review/review-state";
import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import { ownWay } from "../coach/memory";
import { spoken } from "../coach/phrase";
import { farewell } from "../coach/small-talk";
import type { BackendContext } from "../context";
import { stillChooses } from "../free-chat/asked-card";
import { cardsStayFor, offerOf, remainingOffers } from "../free-chat/cards";
import { type ChatSession, noted, type SessionNotes } from "../free-chat/chat-sessions";
import { ordinaryAnswer, withoutCards } from "../free-chat/conversation";
import { connectionInstructions } from "../free-chat/instructions";
import { withAnswer } from "../free-chat/leads/answered";
import { broughtUp } from "../free-chat/leads/bring-up";
import { broughtUpAloud } from "../free-chat/leads/due-lead";
import { leadsAfter } from "../free-chat/leads/pace";
import { practiceGoesOn } from "../free-chat/openings";
import { finishedWith } from "../free-chat/reviews/assess-try";
import { practiceNotes } from "../free-chat/reviews/practice-notes";
import { namesSentenceInHand } from "../free-chat/reviews/review-speech";
import { decided, reviewContext, reviewToken } from "../free-chat/reviews/session-review";
import { recordUses } from "../free-chat/reviews/spontaneous-uses";
import { sessionAnswer } from "../free-chat/session-answer";
import { countExchanges, heardBefore, keepTurn, makeRoomForSpoken, turnCount, turnOf } from "../free-chat/turns";
import { inDanger } from "../wishes/danger";
import { heard } from "../wishes/heard";
import { chosenCards } from "./found-cards";
import { keepTaught } from "./taught-expressions";

const spokenTurn = recordOf("dropped", {
  requestId: uuid,
  user: text(),
  assistant: text(),
  unassessed: optional(oneOf(["assessment_unavailable"])),
  partialReply: optional(boolean),
  extensions: optional(listOf(text())),
  cardOpening: optional(recordOf("dropped", { cardId: text() })),
  connectionId: optional(text()),
  voiceTurnIndex: optional(integer({ min: 0 })),
});

export type SpokenTurn = NonNullable<ReturnType<typeof spokenTurn>> & {
  review: ReturnType<typeof freeChatReviewEvent>;
  expressionHelp: unknown;
  onboarding?: OnboardingEvent;
  profile?: ProfileProposal;
};

/** A turn as the app saves it. A decision that can't be read never costs the learner's words. */
export function readSpokenTurn(body: JsonRecord): SpokenTurn | undefined {
  const turn = spokenTurn(body);
  return (
    turn && {
      ...turn,
      review: freeChatReviewEvent(body.review),
      expressionHelp: body.expressionHelp,
      onboarding: parseOnboardingEvent(body.onboarding),
      profile: parseProfileProposal(body.profile),
    }
  );
}

/**
 * Keeps what was said, in the order in which it was said. A turn that ended the chat is there already. Whoever left before
 * the coach came to the next sentence of their practice reads it.
 */
export function keepSpokenTurn(context: BackendContext, session: ChatSession, turn: SpokenTurn): void {
  const {
    requestId: request,
    user,
    assistant,
    unassessed,
    partialReply,
    connectionId: connection,
    voiceTurnIndex: voiceIndex,
  } = turn;
  if (turnOf(context, session.learner, request)) return;

  const practising = session.notes.review?.status === "practice";
  const leaves = session.notes.leaving?.request === request;
  const refused = refusals.includes(wishIn(session, turn));
  const talk = () => {
    if (unassessed) return {};
    const lead = partialReply ? undefined : broughtUpAloud(context, session, turn);
    const said = { request, learner: user, coach: assistant };
    const after = withAnswer(context, session, consequences(context, session, turn), { words: user, refused });
    return lead ? { ...after, ...broughtUp(context, session, lead, said) } : after;
  };
  const notes = leaves ? afterGoodbye(context, session, turn) : talk();
  keepTurn(context, {
    session: session.id,
    request,
    learner: user.trim() ? user : undefined,
    coach: assistant.trim() ? assistant : leaves ? spoken([farewell]) : undefined,
    position: makeRoomForSpoken(context, session.id, connection, voiceIndex),
    unassessed: unassessed !== undefined,
    practice: practising || turn.review?.action === "accept",
    connection,
    voiceIndex,
  });
  if (!practising && !unassessed) {
    const said = { request, learner: user, coach: assistant, heard: heardBefore(context, session, request) };
    recordUses(context, session, said);
    keepTaught(context, session.learner, turn);
  }
  const after = noted(context, session, { ...notes, cardReviewUnavailable: undefined });
  const { spokenWish } = session.notes;
  const named = practising && spokenWish?.request === request && spokenWish.id === "request_review";
  const moved = named || turn.review?.action === "accept" || turn.review?.action === "next";
  if ((partialReply || !assistant.trim()) && moved && !namesSentenceInHand(context, after, assistant))
    practiceGoesOn(context, after);
}

/** Changes with all that is said in a chat, and whenever the learner comes back to it or begins to talk anew. */
export function standing(context: BackendContext, session: ChatSession): string {
  const { entry, voiceConnection } = session.notes;
  return [turnCount(context, session), entry, voiceConnection].join(" ");
}

/**
 * A practice ends with a goodbye, and so does the chat, unless the learner didn't hear the coach's to its end. But whoever
 * has gone on before it was saved is still there.
 */
function afterGoodbye(context: BackendContext, session: ChatSession, turn: SpokenTurn): Partial<SessionNotes> {
  const { requestId: request, user: learner, assistant: coach, unassessed } = turn;
  const { leaving, review } = session.notes;
  if (leaving?.from !== standing(context, session)) return {};
  return {
    ...(review?.status === "practice" &&
      decided(context, session, finishedWith(reviewContext(context, session), learner), { request, learner, coach })),
    ...(!unassessed && { closedAt: context.clock.now() }),
  };
}

/** How the chat or the review goes on. Cards are a matter of the chat, also when the wish for them ended a review. */
function consequences(context: BackendContext, session: ChatSession, turn: SpokenTurn): Partial<SessionNotes> {
  const { requestId: request, user: learner, assistant: coach, review, extensions: chosen = [], cardOpening } = turn;
  const aboutReview = session.notes.review?.status === "practice" || (review && review.action !== "none");
  const decision =
    review?.action === "finish" && !review.attempt ? finishedWith(reviewContext(context, session), learner) : review;
  const notes = aboutReview
    ? decided(context, session, decision, { request, learner, coach })
    : invitationPassed(context, session, turn);
  if (aboutReview && chosen.length === 0) {
    return review?.action === "accept" ? { ...notes, preparation: undefined } : notes;
  }
  const cards = chosenCards(context, session, chosen);
  const opened = cards.find(({ id }) => id === cardOpening?.cardId);
  if (opened) return { ...notes, offers: offerOf([opened]), cardOpening: { requestId: request, cardId: opened.id } };
  const until = countExchanges(context, session) + cardsStayFor;
  const answer = ordinaryAnswer(context, session, learner);
  const { text, memory, lead } = cards.length > 0 ? answer : withoutCards(answer);
  // Where a model had no answer, the script may have given one.
  const isScripted = text !== "" && coach.endsWith(text);
  const leads = isScripted && lead ? leadsAfter(context, session, { lead }) : {};
  const { leavesCards } = context.mind;
  const needsComfort = inDanger(learner);
  if (leavesCards) {
    const leave = needsComfort || leavesCards(wishIn(session, turn));
    const remaining = leave ? undefined : remainingOffers(context, session);
    const offers = cards.length > 0 ? offerOf(cards, until) : remaining;
    const place = isScripted ? memory : ownWay(session.notes.coach);
    return { ...notes, ...leads, coach: place, offers, cardOpening: undefined };
  }
  const stay = stillChooses(session, learner) ? session.notes.offers : remainingOffers(context, session);
  const remaining = needsComfort || heard(learner, ["go_on", "chat"]) ? undefined : stay;
  const offers = cards.length > 0 ? offerOf(cards, until) : remaining;
  return { ...notes, ...leads, coach: memory, offers, cardOpening: undefined };
}

/**
 * Who talks past an invitation to practise has declined it: their next yes answers something else. With a model, they may ask
 * about it first.
 */
function invitationPassed(context: BackendContext, session: ChatSession, turn: SpokenTurn): Partial<SessionNotes> {
  const { cardReview, passedInvitation, review } = session.notes;
  // The app itself begins the review of a card.
  if (review?.status !== "offered" || cardReview) return {};
  const invitation = reviewToken(session);
  if (context.mind.speaksFreely && passedInvitation !== invitation) return { passedInvitation: invitation };
  const { requestId: request, user: learner, assistant: coach } = turn;
  const decline: FreeChatReviewEvent = { action: "decline", requested: true, points: [] };
  return decided(context, session, decline, { request, learner, coach });
}

/** What the speech model told of the learner's wish in this turn. */
const wishIn = ({ notes: { spokenWish } }: ChatSession, { requestId }: SpokenTurn) =>
  spokenWish?.request === requestId ? spokenWish.id : undefined;

/** A wish that says no to what the coach has brought up. */
const refusals: readonly (RecognitionIntent["id"] | undefined)[] = ["decline_invitation", "pause_invitations"];

/** The state after a turn, with what the connection that sent it has to know for the next one. */
export function spokenTurnAnswer(context: BackendContext, session: ChatSession, connection: string | undefined) {
  const { voiceConnection } = session.notes;
  return {
    ...sessionAnswer(context, session),
    ...connectionInstructions(context, session.learner, practiceNotes(context, session)),
    learningReview: reviewContext(context, session),
    goalEvidenceEnabled: false,
    nativeContextThrough: turnCount(context, session),
    ...(connection && voiceConnection && connection !== voiceConnection && { voiceReplaced: true }),
  };
}
