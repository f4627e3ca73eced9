/*
 * Builds the schemas of the two tools by which the model reports its choice of cards and its
 * review decision in free chat. Both are made anew from the turn's work, so fields and permitted
 * values follow the cards found and the stage of the review. The review decision travels inside
 * the card tool only where the turn has a review but no separate review tools.
 */
import { freeChatPromptCards } from "../../../learning/cards/card-recommendation";
import { expressionHelpParameters } from "../../../learning/expression-help";
import { freeChatInterestParameters } from "../../../learning/interests";
import { freeChatProfileParameters } from "../../../learning/learner-profile";
import { onboardingParameters } from "../../../learning/onboarding-event";
import { freeChatReviewParameters } from "../../../learning/review/review-decision-tool";
import { closedObject } from "../../../learning/tool-schema";
import { promptText } from "../../../prompt-policy/prompt-text";
import { READING_TOOL, REVIEW_TOOL } from "../offered-tools";
import type { RealtimeTool } from "../realtime-event";
import { cardOpeningParameters } from "../recognition/recognition-actions";
import { reviewFocusEnabled, separateReviewTools } from "../review-stage";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

/** `set_reading_extensions` as free chat builds it: the cards found in this turn are all that can be picked. */
export function cardSelectionTool(engine: TurnEngine, work: TurnWork): RealtimeTool {
  const handles = freeChatPromptCards(work.cards, true).map((card) => card.id);
  // Older backends.
  const embeddedReview = work.review !== undefined && !separateReviewTools(engine, work);
  // What stands here is offered and required at once, because its keys are also added to the
  // required list below. Expression help, onboarding and the card opening are offered without
  // being required, so a new field belongs here only if the model must always fill it in.
  const alwaysGiven = {
    ...(work.asksProfile && { profile: freeChatProfileParameters }),
    ...(work.learnsInterests && { interestUpdates: freeChatInterestParameters }),
    ...(engine.noveltyEnabled && { unseenOnly: { type: "boolean" } }),
    ...(embeddedReview && { review: freeChatReviewParameters }),
  };
  // The limit follows the cards at hand: five handles permit 3 picks, two permit 2. Without cards
  // it is 0, and the enum is left out instead of being given as an empty list.
  const properties: Record<string, unknown> = {
    extensions: {
      type: "array",
      maxItems: Math.min(3, handles.length),
      items: { type: "string", ...(handles.length > 0 && { enum: handles }) },
    },
    ...(engine.freeChat && {
      expressionHelp: { ...expressionHelpParameters, type: ["object", "null"] },
      onboarding: { ...onboardingParameters, type: ["object", "null"] },
    }),
    cardOpening: cardOpeningParameters,
    requested: { type: "boolean" },
    ...alwaysGiven,
  };
  return {
    type: "function",
    name: READING_TOOL,
    description: promptText("cardChoiceTool"),
    parameters: closedObject(properties, ["extensions", "requested", ...Object.keys(alwaysGiven)]),
  };
}

/** The review decision for the stage of the review: the intent alone, a decision with points, or a practice step. */
export function reviewDecisionTool(work: TurnWork): RealtimeTool {
  if (reviewFocusEnabled(work)) {
    // This shape is chosen before the status of the review is looked at, and has no field for
    // points. The focus is required but may be null, so the model has to say outright that there
    // is none.
    const intent = {
      action: { type: "string", enum: ["none", "offer", "accept", "decline"] },
      requested: { type: "boolean", description: promptText("reviewIntentRequestedField") },
      focus: { type: ["string", "null"], maxLength: 500, description: promptText("reviewFocusField") },
    };
    return {
      type: "function",
      name: REVIEW_TOOL,
      description: promptText("reviewIntentTool"),
      parameters: closedObject(intent, ["action", "requested", "focus"]),
    };
  }
  // Replaces the two fields of the same name during practice, which works because it is spread
  // last. The other fields and the required list stay those of the shared parameters, so a
  // required `points` is answered with an empty list.
  const step = {
    action: { type: "string", enum: ["none", "next", "finish", "decline"] },
    points: { ...NO_ITEMS, description: promptText("settledPointsField") },
  };
  const { properties } = freeChatReviewParameters;
  return {
    type: "function",
    name: REVIEW_TOOL,
    description: promptText("reviewDecisionTool"),
    parameters: {
      ...freeChatReviewParameters,
      properties: work.review?.status === "practice" ? { ...properties, ...step } : properties,
    },
  };
}

/** The schema of a list that stays empty: during practice the points are settled. */
export const NO_ITEMS = { type: "array", maxItems: 0, items: closedObject({}, []) };
