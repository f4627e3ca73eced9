import { listOf, matching, oneOf, orNull, type Reader, recordOf, text, where } from "../../common/read-json";
import { closedObjectOrNull } from "../tool-schema";

export const FREE_CHAT_ISSUE_TYPES = [
  "tense",
  "articles",
  "prepositions",
  "agreement",
  "word_order",
  "word_choice",
  "expression_gap",
  "other",
] as const;

/** What a review point or an expression gap teaches. The key groups the evidence of many weeks. */
export type FreeChatLearningTarget = {
  key: string;
  label: string;
  types: (typeof FREE_CHAT_ISSUE_TYPES)[number][];
};

/** Where the learner used a practised expression, in contrast to an earlier use or to none. */
export type FreeChatApplication = {
  context: string;
  contrast: { requestId: string; reason: string } | null;
};

// The schemas that the model fills are looser than the parsers, and both are contracts: neither follows from the other.
export const parseFreeChatLearningTarget: Reader<FreeChatLearningTarget> = recordOf("dropped", {
  key: matching(/^[a-z][a-z0-9_.]{2,79}$/),
  label: text({ min: 1, max: 160 }),
  types: where(
    listOf(oneOf(FREE_CHAT_ISSUE_TYPES), { min: 1, max: 3 }),
    (types) => new Set(types).size === types.length,
  ),
});

export const parseFreeChatApplication: Reader<FreeChatApplication> = recordOf("dropped", {
  context: text({ min: 1, max: 200 }),
  contrast: orNull(recordOf("kept", { requestId: text({ min: 1, max: 240 }), reason: text({ min: 4, max: 240 }) })),
});

export const freeChatLearningTargetParameters = closedObjectOrNull(
  {
    key: { type: "string", pattern: "^[a-z][a-z0-9_.]{2,79}$" },
    label: { type: "string", maxLength: 160 },
    types: { type: "array", minItems: 1, maxItems: 3, items: { type: "string", enum: FREE_CHAT_ISSUE_TYPES } },
  },
  ["key", "label", "types"],
);

export const freeChatApplicationParameters = closedObjectOrNull(
  {
    context: { type: "string", maxLength: 200 },
    contrast: closedObjectOrNull(
      { requestId: { type: "string", maxLength: 240 }, reason: { type: "string", maxLength: 240 } },
      ["requestId", "reason"],
    ),
  },
  ["context", "contrast"],
);
