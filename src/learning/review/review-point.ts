import { oneOf, optional, orNull, type Reader, recordOf, text } from "../../common/read-json";
import { promptText } from "../../prompt-policy/prompt-text";
import { closedObject } from "../tool-schema";
import {
  type FreeChatLearningTarget,
  freeChatLearningTargetParameters,
  parseFreeChatLearningTarget,
} from "./learning-target";

export const FREE_CHAT_REVIEW_POINT_KINDS = ["correction", "expression_gap", "minor_polish"] as const;

export type FreeChatReviewPointKind = (typeof FREE_CHAT_REVIEW_POINT_KINDS)[number];

/** What bears out that a point fills a gap: the learner's message, and the reply that gave the wording. */
export type FreeChatGapEvidence = {
  sourceId: string;
  quote: string;
  simpleSaying: string;
  replySourceId: string;
  basis: "explicit_help" | "confirmed_intent";
};

/** A sentence that the learner said, with a better wording. */
export type FreeChatReviewPoint = {
  gapEvidence?: FreeChatGapEvidence;
  /** The review source that holds the sentence. */
  sourceId: string;
  original: string;
  improved: string;
  explanation: string;
  kind?: FreeChatReviewPointKind;
  learning?: FreeChatLearningTarget | null;
};

const id = text({ min: 1, max: 240 });
const saying = text({ min: 1, max: 800 });

export const parseFreeChatReviewPoint: Reader<FreeChatReviewPoint> = recordOf("dropped", {
  gapEvidence: optional(
    recordOf("dropped", {
      sourceId: id,
      quote: saying,
      simpleSaying: saying,
      replySourceId: id,
      basis: oneOf(["explicit_help", "confirmed_intent"]),
    }),
  ),
  sourceId: id,
  original: saying,
  improved: saying,
  explanation: saying,
  kind: optional(oneOf(FREE_CHAT_REVIEW_POINT_KINDS)),
  learning: optional(orNull(parseFreeChatLearningTarget)),
});

/** A point as the model gives it. Gap evidence comes from the backend's own records, never from the model. */
export const freeChatReviewPointParameters = closedObject(
  {
    sourceId: { type: "string" },
    original: { type: "string" },
    improved: { type: "string" },
    explanation: { type: "string" },
    kind: { type: "string", enum: FREE_CHAT_REVIEW_POINT_KINDS, description: promptText("pointKindField") },
    learning: freeChatLearningTargetParameters,
  },
  ["sourceId", "original", "improved", "explanation", "kind", "learning"],
);
