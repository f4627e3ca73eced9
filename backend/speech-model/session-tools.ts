import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { expressionHelpParameters } from "../../src/learning/expression-help";
import { closedObject } from "../../src/learning/tool-schema";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import {
  RECOGNITION_PREAMBLE,
  recognitionRealtimeTools,
} from "../../src/realtime/protocol/recognition/recognition-tools";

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
  return recognitionRealtimeTools([reading, freeChatFindCardsTool(3)], RECOGNITION_PREAMBLE, true);
}
