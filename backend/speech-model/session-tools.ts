import { z } from "zod";
import { record } from "../../src/common/read-json";
import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { expressionHelpParameters } from "../../src/learning/expression-help";
import { closedObject } from "../../src/learning/tool-schema";
import { declaredFields } from "../../src/realtime/protocol/offered-tools";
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

const plainSignals = declaredSchema(
  z.array(z.strictObject({ kind: z.enum(["emotion", "interest"]), value: z.string(), ...recognitionSignalFields })),
);

/** The tools of a free-chat session that recognises what the learner wants. */
export function freeChatTools(): RealtimeTool[] {
  const reading = {
    type: "function",
    name: "set_reading_extensions",
    parameters: closedObject(
      {
        latestLearnerText: { type: "string" },
        expressionHelp: { ...expressionHelpParameters, type: ["object", "null"] },
      },
      ["latestLearnerText", "expressionHelp"],
    ),
  };
  const tools = [reading, freeChatFindCardsTool(3)];
  return recognitionRealtimeTools(tools, RECOGNITION_PREAMBLE, true).map(plainRecognition);
}

/** What the model reports in a story: feelings and facts about the learner change nothing there. */
export function storyTools(): RealtimeTool[] {
  return compiledStoryTools().map((tool) => {
    const { recognition, ...fields } = declaredFields(plainRecognition(tool).parameters);
    const nothing = { type: "array", maxItems: 0 };
    const properties = {
      ...declaredFields(record(recognition)),
      intent: { ...compactIntentShape, properties: { ...compactIntentShape.properties, id: { enum: storyIntents } } },
      signals: nothing,
      profileFacts: nothing,
    };
    const parameters = {
      ...tool.parameters,
      properties: { ...fields, recognition: { ...record(recognition), properties } },
    };
    return { ...tool, parameters };
  });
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

/** A recognition without what the contract at the head of the instructions says already: parameters and values. */
export function plainRecognition(tool: RealtimeTool): RealtimeTool {
  const fields = declaredFields(tool.parameters);
  const recognition = record(fields.recognition);
  if (!recognition) return tool;
  const properties = { ...declaredFields(recognition), intent: compactIntentShape, signals: plainSignals };
  return {
    ...tool,
    parameters: { ...tool.parameters, properties: { ...fields, recognition: { ...recognition, properties } } },
  };
}
