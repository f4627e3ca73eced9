// The texts name tools, fields and values as the schemas of their readers spell them.
import { describe, expect, test } from "vitest";
import { z } from "zod";
import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { expressionHelpParameters } from "../../src/learning/expression-help";
import { freeChatProfileParameters, PROFILE_DIMENSIONS } from "../../src/learning/learner-profile";
import { onboardingParameters } from "../../src/learning/onboarding-event";
import { FREE_CHAT_REVIEW_ATTEMPT_KINDS } from "../../src/learning/review/practice-attempts";
import { freeChatReviewParameters } from "../../src/learning/review/review-decision-tool";
import { type PromptUnitId, promptPolicyUnit } from "../../src/prompt-policy/prompt-policy";
import { type PromptName, promptText } from "../../src/prompt-policy/prompt-text";
import { RECOGNITION_DEFINITIONS } from "../../src/prompt-policy/recognition-definitions";
import { readTexts, reviewedTexts } from "../../src/prompt-policy/texts/all-texts";
import { reviewedProduction } from "../../src/prompt-policy/texts/for-backends/reviewed-production-texts";
import { nativeFreeTalkGoalEvidenceSchema } from "../../src/realtime/protocol/recognition/free-talk-goals";
import {
  emotionValues,
  interestValues,
  NATIVE_CONVERSATION_FLOW_VALUES,
  recognitionIntentSchema,
  recognitionModelSchema,
} from "../../src/realtime/protocol/recognition/recognition-contract";
import { spokenPreferenceParameters } from "../../src/realtime/protocol/spoken-preferences";

const isParameter = (name: string | undefined) => name !== "说明";

type Schema = { [key: string]: unknown; anyOf?: Schema[]; enum?: string[]; const?: string; type?: string };

describe("the recognition contract and its schema agree on", () => {
  const { intents, signals, output } = RECOGNITION_DEFINITIONS;
  const catalogue: Record<string, Record<string, string>> = Object.assign({}, ...Object.values(intents));

  /** A schema's values as the contract writes them: `show|hide|null`. */
  const values = (schema: Schema): string =>
    schema.anyOf?.map(values).join("|") ?? schema.enum?.join("|") ?? schema.const ?? schema.type ?? "";

  test("the intents", () => {
    const ids = recognitionIntentSchema.options.map(({ shape }) => shape.id.value);
    expect(Object.keys(catalogue).sort()).toEqual(ids.sort());
  });

  test.each(recognitionIntentSchema.options.map(({ shape }) => [shape.id.value, shape.parameters] as const))(
    "the parameters of %s",
    (id, parameters) => {
      const { properties = {} } = z.toJSONSchema(parameters);
      const { 说明: _remark, ...notes } = catalogue[id] ?? {};
      expect(Object.keys(notes)).toEqual(Object.keys(properties));
      for (const [name, note] of Object.entries(notes)) {
        if (/^[\w|]+$/.test(note)) expect(note, name).toBe(values(properties[name] as Schema));
      }
    },
  );

  test.each(["chat", "story", "article"] as const)("what can be wanted in a %s", (place) => {
    const listed = [...promptText(`${place}RecognitionContract`).matchAll(/`(\w+)` \{(.*?)\}/g)];
    expect(listed.length).toBeGreaterThan(5);
    for (const [, id, parameters = ""] of listed) {
      const names = [...parameters.matchAll(/(?:^|, )(\w+):/g)].map(([, name]) => name);
      expect([id, ...names]).toEqual([id, ...Object.keys(catalogue[id ?? ""] ?? { unknown: "" })].filter(isParameter));
    }
  });

  test("signals and profile facts", () => {
    expect(signals).toEqual({ emotion: emotionValues.join("|"), interest: interestValues.join("|") });
    expect(output.profileFacts).toContain(PROFILE_DIMENSIONS.join("|"));
  });
});

/** Words that no schema of the app holds: the other tools and fields, and the data that goes with a request. */
const OTHER_WORDS = `
  set_reading_extensions find_free_chat_cards set_free_chat_review resolve_realtime_next_turn offer_practice
  extensions cardOpening cardId practised review profile expressionHelp onboarding evidence recognition flow conversationFlow latestLearnerText preferenceUpdate
  focus C1 C2 R1 P1 mixed alternative learningReview selected spoken profileQuestion prior decision instruction
  coachSaid tellLearner learnerSaid lastTry discussionBreak promptMode feedback assessment point nextAction outcome choiceRequired clarify storyAction wait advance replay pause
  isLastSegment currentSegment heardText recentAssistantRemarks coveredInteractions silentContinue
`;

test("every word in backticks is one that the protocol knows", () => {
  const schemas = [
    freeChatFindCardsTool(3),
    expressionHelpParameters,
    freeChatProfileParameters,
    onboardingParameters,
    freeChatReviewParameters,
    spokenPreferenceParameters,
    z.toJSONSchema(recognitionModelSchema),
    z.toJSONSchema(nativeFreeTalkGoalEvidenceSchema),
    NATIVE_CONVERSATION_FLOW_VALUES,
  ];
  const withoutProse = JSON.stringify(schemas, (key, value) => (key === "description" ? undefined : value));
  const known = new Set(
    [...withoutProse.matchAll(/"(\w+)"/g)].map(([, word]) => word).concat(OTHER_WORDS.split(/\s+/)),
  );

  const unread = Object.keys(reviewedProduction);
  const unitIds = [...readTexts, ...reviewedTexts].flatMap(Object.keys).filter((unitId) => !unread.includes(unitId));
  for (const unitId of unitIds) {
    const quoted = [...promptPolicyUnit(unitId as PromptUnitId).matchAll(/`([^`]+)`/g)].map(([, word = ""]) => word);
    const words = quoted.filter((word) => !word.startsWith("${")).flatMap((word) => word.split("."));
    expect(
      words.filter((word) => !known.has(word)),
      unitId,
    ).toEqual([]);
  }
});

test.each<[PromptName, readonly string[]]>([
  ["searchAgain", freeChatFindCardsTool(1).parameters.required],
  ["correctReviewDecision", [...freeChatReviewParameters.required, ...FREE_CHAT_REVIEW_ATTEMPT_KINDS]],
  ["expressionHelpMalformed", expressionHelpParameters.required],
  ["spokenSettings", Object.keys(spokenPreferenceParameters.anyOf[1].properties.changes.properties)],
])("%s names all that its tool requires", (name, words) => {
  for (const word of words) expect(promptText(name)).toContain(`\`${word}\``);
});
