import { z } from "zod";
import { type JsonRecord, record } from "../../src/common/read-json";
import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { expressionHelpParameters } from "../../src/learning/expression-help";
import { onboardingParameters } from "../../src/learning/onboarding-event";
import { closedObject } from "../../src/learning/tool-schema";
import { dailyRealtimeTools } from "../../src/realtime/protocol/daily-protocol";
import { declaredFields, withoutFields } from "../../src/realtime/protocol/offered-tools";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import { declaredSchema } from "../../src/realtime/protocol/recognition/declared-schema";
import {
  type RecognitionIntent,
  recognitionSignalFields,
} from "../../src/realtime/protocol/recognition/recognition-contract";
import { compactIntentShape } from "../../src/realtime/protocol/recognition/recognition-feedback";
import {
  RECOGNITION_PREAMBLE,
  recognitionRealtimeTools,
} from "../../src/realtime/protocol/recognition/recognition-tools";
import { compiledStoryTools } from "../../src/realtime/protocol/story-protocol";
import { wantsToKnow } from "../free-chat/leads/about-learner";

const plainSignals = declaredSchema(
  z.array(z.strictObject({ kind: z.enum(["emotion", "interest"]), value: z.string(), ...recognitionSignalFields })),
);

/** Only what the coach may ask. */
const questionAboutLearner = closedObject(
  { dimension: { type: "string", enum: Object.keys(wantsToKnow) }, text: { type: "string", maxLength: 300 } },
  ["dimension", "text"],
);

/** The tools of a free-chat session that recognises what the learner wants. */
export function freeChatTools(): RealtimeTool[] {
  const reading: RealtimeTool = {
    type: "function",
    name: "set_reading_extensions",
    parameters: closedObject(
      {
        latestLearnerText: { type: "string" },
        expressionHelp: { ...expressionHelpParameters, type: ["object", "null"] },
        onboarding: { ...onboardingParameters, type: ["object", "null"] },
        profile: {
          ...closedObject({ question: { anyOf: [{ type: "null" }, questionAboutLearner] } }, ["question"]),
          type: ["object", "null"],
        },
      },
      ["latestLearnerText", "expressionHelp"],
    ),
  };
  const tools = [reading, freeChatFindCardsTool(3)];
  return recognitionRealtimeTools(tools, RECOGNITION_PREAMBLE, true).map((tool) => plainRecognition(tool));
}

/** What the model reports in a story: feelings and facts about the learner change nothing there. */
export function storyTools(): RealtimeTool[] {
  return compiledStoryTools().map((tool) =>
    withoutFields(readingTool(tool, storyIntents, ["signals", "profileFacts"]), ["extensions"]),
  );
}

const storyIntents: readonly RecognitionIntent["id"][] = [
  "control_playback",
  "pause_invitations",
  "resume_invitations",
  "set_speech_rate",
  "update_preferences",
  "language_help",
  "stop_activity",
  "navigate_app",
];

/**
 * The same about an article, where the coach hears facts that it may need again. A report may also hold questions to tap, if
 * it isn't a model that writes them.
 */
export function articleTools({ withQuestions }: { withQuestions: boolean }): RealtimeTool[] {
  const unread = withQuestions ? [] : ["extensions"];
  return dailyRealtimeTools().map((tool) => withoutFields(readingTool(tool, articleIntents, ["signals"]), unread));
}

const articleIntents: readonly RecognitionIntent["id"][] = [
  "language_help",
  "set_speech_rate",
  "update_preferences",
  "set_volume",
  "set_mute",
  "set_captions",
  "set_input_mode",
  "control_playback",
  "request_content",
  "request_review",
  "navigate_app",
  "stop_activity",
];

/** The tool without the fields that nobody reads there. */
function readingTool(tool: RealtimeTool, intents: readonly RecognitionIntent["id"][], unread: readonly string[]) {
  const { parameters } = plainRecognition(tool, { intent: intentOf(intents) });
  const { recognition, ...fields } = declaredFields(parameters);
  const asked = withoutFields({ type: "function", parameters: record(recognition) }, unread);
  return { ...tool, parameters: { ...parameters, properties: { ...fields, recognition: asked.parameters } } };
}

function intentOf(ids: readonly RecognitionIntent["id"][]) {
  return { ...compactIntentShape, properties: { ...compactIntentShape.properties, id: { enum: ids } } };
}

/** A recognition without what the contract at the head of the instructions says already: parameters and values. */
function plainRecognition(tool: RealtimeTool, narrowed: JsonRecord = {}): RealtimeTool {
  const fields = declaredFields(tool.parameters);
  const recognition = record(fields.recognition);
  if (!recognition) return tool;
  const plain = { intent: compactIntentShape, signals: plainSignals, ...narrowed };
  const properties = { ...declaredFields(recognition), ...plain };
  return {
    ...tool,
    parameters: { ...tool.parameters, properties: { ...fields, recognition: { ...recognition, properties } } },
  };
}
