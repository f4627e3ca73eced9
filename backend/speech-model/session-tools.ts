import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { expressionHelpParameters } from "../../src/learning/expression-help";
import { freeChatProfileParameters } from "../../src/learning/learner-profile";
import { onboardingParameters } from "../../src/learning/onboarding-event";
import { closedObject } from "../../src/learning/tool-schema";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import {
  RECOGNITION_PREAMBLE,
  recognitionRealtimeTools,
} from "../../src/realtime/protocol/recognition/recognition-tools";

/** The tools of a free-chat session that recognises what the learner wants. */
export function freeChatTools(): RealtimeTool[] {
  const orNull = (schema: object) => ({ ...schema, type: ["object", "null"] });
  const reading = {
    type: "function",
    name: "set_reading_extensions",
    parameters: closedObject(
      {
        latestLearnerText: { type: "string" },
        expressionHelp: orNull(expressionHelpParameters),
        onboarding: orNull(onboardingParameters),
        profile: freeChatProfileParameters,
      },
      ["latestLearnerText", "expressionHelp", "onboarding", "profile"],
    ),
  };
  return recognitionRealtimeTools([reading, freeChatFindCardsTool(3)], RECOGNITION_PREAMBLE, true);
}
