import { closedObject } from "../../../src/learning/tool-schema";
import { promptText } from "../../../src/prompt-policy/prompt-text";
import type { RealtimeTool } from "../../../src/realtime/protocol/realtime-event";
import { declaredSchema } from "../../../src/realtime/protocol/recognition/declared-schema";
import { recognitionModelSchema } from "../../../src/realtime/protocol/recognition/recognition-contract";
import { plainRecognition } from "../../speech-model/session-tools";

export const GATE_TOOL = "resolve_realtime_next_turn";
export const PRACTICE_TOOL = "offer_practice";
export const END_TOOL = "end_conversation";

/** Called silently before each reply. */
export const gateTool: RealtimeTool = plainRecognition({
  type: "function",
  name: GATE_TOOL,
  description: "Reports what the learner has just said and wants. Its result says what to answer.",
  parameters: closedObject(
    {
      latestLearnerText: { type: "string", maxLength: 500, description: promptText("learnerWordsField") },
      recognition: declaredSchema(recognitionModelSchema),
    },
    ["latestLearnerText", "recognition"],
  ),
});

export const practiceTool: RealtimeTool = {
  type: "function",
  name: PRACTICE_TOOL,
  description: "Shows a task, a picture or a sentence of the plan, or one that the learner has asked for.",
  parameters: closedObject({ id: { type: "string" } }, ["id"]),
};

export const endTool: RealtimeTool = {
  type: "function",
  name: END_TOOL,
  description: "Ends the conversation after your next words: when the plan is through, or the learner wants to stop.",
  parameters: closedObject({}, []),
};
