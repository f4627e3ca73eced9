import { z } from "zod";
import { record } from "../../src/common/read-json";
import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { expressionHelpParameters } from "../../src/learning/expression-help";
import { closedObject } from "../../src/learning/tool-schema";
import { declaredFields } from "../../src/realtime/protocol/offered-tools";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import { declaredSchema } from "../../src/realtime/protocol/recognition/declared-schema";
import { recognitionSignalFields } from "../../src/realtime/protocol/recognition/recognition-contract";
import { compactIntentShape } from "../../src/realtime/protocol/recognition/recognition-feedback";
import {
  RECOGNITION_PREAMBLE,
  recognitionRealtimeTools,
} from "../../src/realtime/protocol/recognition/recognition-tools";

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
