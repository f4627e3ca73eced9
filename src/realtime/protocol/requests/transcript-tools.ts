/*
 * Adds to each function tool the fields that the turn still needs from the model: the learner's
 * words until the caption is final, and a preference change where recognition doesn't cover it.
 * New tool objects are built, so the session's own list can be reused for the next turn.
 */
import { record } from "../../../common/read-json";
import { promptText } from "../../../prompt-policy/prompt-text";
import { declaredFields, declaresRecognition, requiredFields, withoutFields } from "../offered-tools";
import type { RealtimeTool } from "../realtime-event";
import { spokenPreferenceParameters } from "../spoken-preferences";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

const CAPTION_RULE = promptText("learnerWordsField");

/**
 * Every tool asks for the learner's words while they are unknown, and for a settings change unless it recognises. One that
 * was recognised before is never told twice.
 */
export function transcriptTools(engine: TurnEngine, work: TurnWork, tools: readonly RealtimeTool[]): RealtimeTool[] {
  return tools.map((tool) => {
    // Tools of another type or without a parameter record have no fields to extend and pass
    // through untouched.
    if (tool?.type !== "function" || !record(tool.parameters)) return tool;
    // A tool that recognises reports a change of settings there; a second field for it would let
    // one call tell two versions.
    const base = declaresRecognition(tool) ? withoutFields(tool, ["preferenceUpdate"]) : tool;
    // After recognition the preference field remains but admits only null, so the same change
    // can't be reported twice.
    const added = {
      ...(!work.captionFinal && {
        latestLearnerText: {
          type: "string",
          maxLength: engine.captionLength,
          description: CAPTION_RULE,
        },
      }),
      ...(!declaresRecognition(tool) && {
        preferenceUpdate: work.recognition ? { type: "null" } : spokenPreferenceParameters,
      }),
    };
    // Added fields replace declared ones of the same name and are required. The set removes
    // repeats: a tool that already requires latestLearnerText still lists it once.
    return {
      ...base,
      parameters: {
        ...base.parameters,
        properties: { ...declaredFields(base.parameters), ...added },
        required: [...new Set([...requiredFields(base.parameters), ...Object.keys(added)])],
      },
    };
  });
}
