/*
 * Tests the arguments of a reading call against the tool that the current stage offers and either
 * lets the call pass or ends its handling here. The field list comes from the same tool definition
 * that `cardSelectionTool` builds for the turn, and a few fields may be left out depending on
 * review and search. On a misfit the model is asked once more, and a second misfit gives up the
 * turn. A false result means that this has already been done, so the caller has only to stop.
 */
import { hasOnlyKeys, listOf, record, text } from "../../../common/read-json";
import { freeChatPromptCards } from "../../../learning/cards/card-recommendation";
import { parseProfileProposal } from "../../../learning/learner-profile";
import { freeChatReviewEvent } from "../../../learning/review/review-state";
import type { SilentAnswer } from "../calls/silent-answer";
import { refuseCalls } from "../calls/tool-call-repair";
import { declaredFields, READING_TOOL, requiredFields } from "../offered-tools";
import { cardSelectionTool } from "../requests/free-chat-tools";
import { separateReviewTools } from "../review-stage";
import { giveUpTurn } from "../turn/settle-turn";

/** A reading call that doesn't fit its stage is refused, before anything is searched, learnt or offered. */
export function fitsStageOrAskAgain(answer: SilentAnswer): boolean {
  const { engine, work, call } = answer;
  // True means no more than "not refused here": calls to other tools, and turns without a profile
  // question or version 3 of the card search, pass unchecked.
  const applies = work.asksProfile || engine.cardSearchVersion === 3;
  if (!applies || call.name !== READING_TOOL || fits(answer)) return true;
  const separate = separateReviewTools(engine, work) && work.review?.status !== "chat" && !work.searched;
  if (work.repairUsed) giveUpTurn(engine, work, { incomplete: false });
  else refuseCalls(engine, work, [call], { repair: separate ? "review" : "root" });
  return false;
}

function fits({ engine, work, call }: SilentAnswer): boolean {
  const args = call.arguments ?? {};
  const { review, searched } = work;
  const recognising = engine.recognises && review?.status !== "practice";
  // In these stages the review tool has to be called, so a reading call is wrong however well
  // formed it is.
  const outOfPlace = separateReviewTools(engine, work) && review?.status !== "chat" && !recognising && !searched;
  if (outOfPlace) return false;

  const { parameters } = cardSelectionTool(engine, work);
  const fields = declaredFields(parameters);
  const offers = listOf(text(), { max: 3 })(args.extensions);
  if (!offers || typeof args.requested !== "boolean" || !hasOnlyKeys(args, Object.keys(fields))) return false;

  // With a review in "chat" and no search, { extensions: [], requested: false } may omit both
  // `interestUpdates` and `unseenOnly`. With `requested` true, neither may be missing if the tool
  // requires it.
  const plain = review?.status === "chat" && !searched && !args.requested && offers.length === 0;
  const optional = [
    "profile",
    ...(plain ? ["interestUpdates"] : []),
    ...(plain || searched ? ["unseenOnly"] : []),
    ...(recognising ? ["review"] : []),
  ];
  const complete = requiredFields(parameters).every((name) => name in args || optional.includes(name));
  const handles = freeChatPromptCards(work.cards, true).map((card) => card.id);
  // The count also catches repeats: with the single card "a", picks of ["a", "a"] fail because 2
  // exceeds 1. No picks at all pass.
  const picked = offers.length <= handles.length && offers.every((id) => handles.includes(id));
  // Picks are held to the known cards only after a version 3 search. A null `review` or `profile`
  // counts as absent, but a null `unseenOnly` is refused.
  return (
    complete &&
    (picked || !searched || engine.cardSearchVersion !== 3) &&
    (!("unseenOnly" in args) || typeof args.unseenOnly === "boolean") &&
    (!("interestUpdates" in args) || Array.isArray(args.interestUpdates)) &&
    (args.review == null || freeChatReviewEvent(args.review) !== undefined) &&
    (args.profile == null || soundProfile(args.profile))
  );
}

function soundProfile(value: unknown): boolean {
  const profile = record(value);
  if (!profile || !hasOnlyKeys(profile, ["question", "response", "facts"])) return false;
  return parseProfileProposal(profile) !== undefined;
}
