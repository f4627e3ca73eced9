/*
 * Builds the one audio request that answers the learner once the silent phase has been dealt with.
 * Rules from the turn or the session form the base; then an article or story goes to readingReply,
 * and free chat goes through a ranked choice of card invitation, review teaching, prepared reply
 * and free talk. Results of the turn are appended to the instructions as JSON data. As in the
 * silent request, a string in place of a request is a reason, which ends the connection.
 */
import type { JsonRecord } from "../../../common/read-json";
import { type FreeChatReviewSpokenTurn, freeChatReviewSpokenTurn } from "../../../learning/review/spoken-review-plan";
import { promptTemplate, promptText } from "../../../prompt-policy/prompt-text";
import { freeChatGroundedCardOffer } from "../card-offer-text";
import type { ResponseRequest } from "../realtime-event";
import { isSuccess, reviewDeliveryState } from "../review-delivery";
import { firstText } from "../review-stage";
import type { TurnEngine } from "../turn/turn-engine";
import type { FoundCards, TurnWork } from "../turn/turn-work";
import { turnData } from "../turn-data";
import { cardSelectionResult, searchNotice } from "./card-selection-result";
import { latestWords } from "./latest-words";
import { practiceNotes } from "./practice-notes";
import { sendResponse } from "./send-response";

/** The silent phase is over: the list shows what was accepted, and the model speaks. */
export function speakAnswer(engine: TurnEngine, work: TurnWork): void {
  // Cleared before publishing, so that whatever is published already belongs to the spoken phase.
  work.silent = false;
  engine.publish();
  requestSpokenAnswer(engine, work);
}

/** Asks for the turn's one spoken reply. What can't be prepared ends the connection with its reason. */
export function requestSpokenAnswer(engine: TurnEngine, work: TurnWork): void {
  const reply = spokenReply(engine, work);
  // A reason sends nothing. Otherwise the reply is laid over the defaults for audio without tool
  // calls, so a key that it sets itself would win.
  if (typeof reply === "string") engine.fail(reply);
  else sendResponse(engine, work, { output_modalities: ["audio"], tool_choice: "none", ...reply });
}

/** The request for the reply, or the reason why there is none. */
function spokenReply(engine: TurnEngine, work: TurnWork): ResponseRequest | string {
  // Tested against undefined, not for being empty: an introduction replaces the rules of the turn
  // and the session completely, while an opening without one keeps them.
  const introduction = work.story?.opening?.introduction;
  const base =
    introduction !== undefined
      ? promptTemplate("storyIntroduction", introduction).trim()
      : (work.instructions || engine.port.instructions()).trim();
  if (!base) return "Conversation rules are unavailable. Please reconnect.";
  // Marked only once there are rules to speak by. Free chat can still refuse after this point, so
  // the mark doesn't prove that a request was sent.
  work.mark("answer_requested");
  return engine.freeChat ? freeChatReply(engine, work, base + work.replyNote) : readingReply(engine, work, base);
}

/** The reply about an article or a story; an opening has no learner input to answer. */
function readingReply(engine: TurnEngine, work: TurnWork, base: string): ResponseRequest {
  const { story } = engine.port;
  const { opening, action = "wait" } = work.story ?? {};
  // An ordinary turn, with or without a story. A story always gets an instruction for its action,
  // "wait" if none was chosen.
  if (!opening) {
    const next = story ? promptTemplate("storyAction", action) : "";
    return { instructions: base + next + promptText("readingReply") };
  }
  const stops = story?.discussionBreak() === true;
  const checkpoint = promptText(
    "storyCheckpoint",
    stops ? "inviteDoubts" : "explainPassage",
    "checkpointRules",
    stops ? "inviteDoubtsInShort" : "explainPassageInShort",
    "appGoesOn",
    "readingReply",
  );
  // The empty input keeps the conversation so far out of the response, as nobody has asked
  // anything. An introduction is spoken from its own template and gets no checkpoint rules.
  return { input: [], tools: [], instructions: opening.introduction === undefined ? base + checkpoint : base };
}

/** The first kind of reply that applies. */
function freeChatReply(engine: TurnEngine, work: TurnWork, base: string): ResponseRequest | string {
  // The order is a ranking: an accepted card comes before review teaching, and teaching before an
  // ordinary prepared reply. Under the minimal policy a missing preparation gives a reason, while
  // older backends fall through to free talk at the end.
  const { port, minimalPolicy } = engine;
  const conversation = port.freeChatConversationInstructions?.()?.trim();
  const reply = firstText(work.operationReply, work.conversationReply, conversation);
  // The note is added only to a reply that exists. Otherwise a note alone would pass for a
  // preparation.
  const prepared = reply && reply + work.replyNote;
  const spoken = work.review && freeChatReviewSpokenTurn(work.review, work.turn.review);

  const { found } = work.search ?? {};
  // Needs both a chosen card and an invitation that isn't blank; a search whose cards were all
  // declined goes on to the other kinds.
  if (work.turn.extensions.length > 0 && found?.spokenInvitation?.trim()) {
    return cardInvitation(engine, work, found, prepared);
  }
  if (spoken?.phase === "coach" || spoken?.phase === "resume_chat") {
    if (work.reviewTaskPolicy)
      return compiledTeaching(engine, work, spoken, work.reviewTaskPolicy.teaching.instructions);
    if (minimalPolicy) return "Compiled Review teaching preparation is unavailable. Please reconnect.";
    // Older backends, here and in the two ways below.
    const teaching = firstText(engine.reviewTeachingInstructions, port.reviewTeachingInstructions?.());
    if (teaching) return reviewTeaching(engine, work, spoken, teaching, conversation);
  } else if (minimalPolicy) {
    if (!prepared) return "Reviewed conversation reply preparation is unavailable. Please reconnect.";
    // The prepared text alone doesn't say what the turn brought about, so the review event, the
    // pending question and the results go along as data.
    return { instructions: prepared + turnData("APPLICATION DELIVERY DATA", deliveryData(work, spoken)) };
  } else if (prepared && spoken) {
    const delivery = { learningReview: { event: work.turn.review ?? null, spoken }, profileQuestion: question(work) };
    return { instructions: prepared + promptText("shortReply") + JSON.stringify(delivery) + promptText("speakNow") };
  }
  return { instructions: freeTalk(engine, work, base) };
}

/**
 * Invites the learner to the chosen cards, with an empty input. Under the minimal policy the
 * learner's latest words therefore travel in the delivery data; an older backend gets the bare
 * invitation.
 */
function cardInvitation(
  engine: TurnEngine,
  work: TurnWork,
  { cards, spokenInvitation, invitationContext: context }: FoundCards,
  prepared: string | undefined,
): ResponseRequest | string {
  const { turn } = work;
  const selected = cards.filter(({ id }) => turn.extensions.includes(id));
  // True only if each chosen id was found. With extensions a and b but only card a among the
  // results, 1 is compared with 2, and the invitation that came with the search is used instead of
  // one built from an incomplete choice.
  const known = selected.length === turn.extensions.length;
  const invitation =
    context && known
      ? freeChatGroundedCardOffer(selected, context.query, context.nativeLanguage, context.usage, turn.id)
      : spokenInvitation;
  if (!engine.minimalPolicy) {
    // Older backends.
    return { input: [], instructions: promptText("cardInvitation") + JSON.stringify(invitation) };
  }
  if (!prepared) return "Reviewed card reply preparation is unavailable. Please reconnect.";
  // Only the fields needed for speaking are copied from a card, so whatever else it holds stays
  // out of the prompt.
  const delivery = {
    selectedCards: selected.map(({ id, title, kind, description }) => ({ id, title, kind, description })),
    invitation,
    requested: turn.requestedContent === true,
    cardOpening: turn.cardOpening ?? null,
    operationResult: operationResult(work),
    cardSearch: searchNotice(work),
    ...latestWords(engine, work),
  };
  const data = turnData("APPLICATION CARD DELIVERY DATA", delivery) + promptText("learnerSaid");
  return { input: [], instructions: prepared + data };
}

function compiledTeaching(
  engine: TurnEngine,
  work: TurnWork,
  spoken: FreeChatReviewSpokenTurn,
  teaching: string,
): ResponseRequest {
  // The list is a summary for the return to the chat; while coaching goes on it stays undefined.
  const practised = spoken.phase === "resume_chat" ? sentencesPractised(work) : undefined;
  const notes = { practised, ...practiceNotes(engine, work, spoken), ...latestWords(engine, work) };
  const data = { event: work.turn.review ?? null, spoken, ...notes };
  return {
    ...reviewInput(work, spoken),
    instructions: teaching + turnData("APPLICATION REVIEW TURN DATA", data) + promptText("learnerSaid"),
    metadata: { review_turn: work.turn.id, review_phase: "teaching" },
  };
}

/** The sentences that the learner managed in a review, up to this turn. */
function sentencesPractised({ review, turn }: TurnWork): string[] {
  // A success in this very turn counts even if the progress doesn't show it yet. With index 2 and
  // one independent success at place 0, the sentences at 0 and 2 are returned; place 1 without an
  // entry adds up to 0 and is left out.
  const now = isSuccess(turn.review?.attempt?.kind) ? review?.index : undefined;
  const managed = (place: number) => {
    const { independent = 0, supported = 0 } = review?.progress?.[place] ?? {};
    return place === now || independent + supported > 0;
  };
  return (review?.points ?? []).filter((_point, place) => managed(place)).map(({ improved }) => improved);
}

function reviewTeaching(
  engine: TurnEngine,
  work: TurnWork,
  spoken: FreeChatReviewSpokenTurn,
  teaching: string,
  conversation: string | undefined,
): ResponseRequest {
  // With no targets there was nothing to practise, so the conversation rules lead if there are
  // any. The teaching text is the fallback, and it leads in all other cases.
  const withoutTargets = spoken.phase === "resume_chat" && spoken.ending === "no_targets";
  const lead = (withoutTargets && conversation) || teaching;
  const control = `\n\nAPP DELIVERY STATE: ${reviewDeliveryState(spoken).control}`;
  const data = JSON.stringify({ ...spoken, ...practiceNotes(engine, work, spoken), ...latestWords(engine, work) });
  return {
    ...reviewInput(work, spoken),
    instructions: lead + control + promptText("reviewTurn") + data + promptText("learnerSaid"),
  };
}

/** A reply that rests on the delivery data alone knows the learner's words only from there. */
function reviewInput(work: TurnWork, spoken: FreeChatReviewSpokenTurn): ResponseRequest {
  // An empty array is truthy, so isolation does send an empty input. An undefined input drops the
  // key instead, which leaves the response with the conversation's default context.
  const input = reviewDeliveryState(spoken).isolateInput ? [] : work.input;
  return input ? { input } : {};
}

/**
 * Absent values are written as null, so that the model sees that there is no event or question.
 */
function deliveryData(work: TurnWork, spoken: FreeChatReviewSpokenTurn | undefined): JsonRecord {
  const { turn } = work;
  return {
    learningReview: { event: turn.review ?? null, spoken: spoken ?? null },
    profileQuestion: question(work),
    onboarding: turn.onboarding ?? null,
    operationResult: operationResult(work),
    cardSearch: searchNotice(work),
  };
}

/** What became of the learner's wish. Null where the backend itself shows that there is nothing to tell. */
function operationResult({ executionReceipt: receipt }: TurnWork): JsonRecord | null {
  const { routing, program } = receipt?.execution ?? {};
  const outcome = program?.outcome ?? "";
  // No intent alone isn't enough for silence: if something was saved all the same, the receipt is
  // still told.
  const nothingWanted = routing?.status === "no_intent" && !receipt?.persisted;
  // A pending search and an answer within the reply have no outcome of their own to report. For
  // "applied" the whole receipt is returned, unless the program brings its own text for the
  // learner.
  if (!receipt || nothingWanted || ["native_search_pending", "answered_in_reply"].includes(outcome)) return null;
  // Where the backend says what to tell, its receipt says no more.
  return program?.tellLearner ? { tellLearner: program.tellLearner } : receipt;
}

/**
 * The fallback without a prepared reply: everything is strung onto the base in a fixed order, and
 * parts that don't apply become empty strings.
 */
function freeTalk(engine: TurnEngine, work: TurnWork, base: string): string {
  const { canSearchCards, port } = engine;
  const profile = work.asksProfile
    ? promptText("profileQuestion") +
      JSON.stringify({ question: question(work) }) +
      promptText("askNoOtherProfileQuestion")
    : "";
  // The result of the selection is told if cards can be searched or a review exists. With a review
  // alone the lead speaks only of the review, and the rule about selected cards is left out.
  const selection =
    canSearchCards || work.review
      ? promptText(canSearchCards ? "cardsAndReviewInReply" : "reviewInReply") +
        JSON.stringify(cardSelectionResult(engine, work, true)) +
        promptText(canSearchCards && "onlySelectedCards", "reviewWithoutCards")
      : "";
  // The delivery text stands last, after a blank line; without one the instructions just end
  // there.
  return `${base}${profile}${promptText("silentStepComplete")}${selection}\n\n${port.freeChatSpokenDelivery?.() ?? ""}`;
}

function question({ turn }: TurnWork) {
  return turn.profile?.question ?? null;
}
