import { closedObject } from "../../../src/learning/tool-schema";
import { promptText } from "../../../src/prompt-policy/prompt-text";
import type { RealtimeTool } from "../../../src/realtime/protocol/realtime-event";
import { talkWishes } from "../../topics/about-the-talk";

export const GATE_TOOL = "resolve_realtime_next_turn";
export const PRACTICE_TOOL = "offer_practice";
export const END_TOOL = "end_conversation";

const wishes = Object.entries(talkWishes).map(([id, meaning]) => `${id}: ${meaning}`);

/** The model calls it silently before each reply, to report what the learner says and wants, if it matters in a topic. */
export const gateTool: RealtimeTool = {
  type: "function",
  name: GATE_TOOL,
  parameters: closedObject(
    {
      latestLearnerText: { type: "string", maxLength: 500, description: promptText("learnerWordsField") },
      recognition: closedObject(
        {
          wish: {
            type: ["string", "null"],
            enum: [...Object.keys(talkWishes), null],
            description: `What the learner wants from the coach.\nnull: none of these; they answer or tell something\n${wishes.join("\n")}`,
          },
          about: {
            type: ["string", "null"],
            maxLength: 100,
            description:
              "The word or words that `meaning`, `english` or `correction` is about, as they said them; what `rule`, `level` and `own_language` name; else null.",
          },
          answered: {
            type: "array",
            items: { type: "integer" },
            description:
              "The numbers of all `questions` that these words answer, also in part, as a question, early or late.",
          },
        },
        ["wish", "about", "answered"],
      ),
    },
    ["latestLearnerText", "recognition"],
  ),
};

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
