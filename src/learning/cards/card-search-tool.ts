/*
 * Builds the function definition through which the model asks for cards, with its texts taken from
 * the prompt policy. The version decides which fields and mode names a session sees, so a session
 * keeps the contract it knows.
 */
import { promptText } from "../../prompt-policy/prompt-text";
import { closedObject } from "../tool-schema";
import { FREE_CHAT_MODEL_PRACTICE_MODES, FREE_CHAT_PRACTICE_MODES } from "./practice-modes";

export const FREE_CHAT_PRACTICE_MODE_DESCRIPTION = promptText("cardModeField");

/** The tool with which the model searches for cards. The app offers version 3; older sessions know 1 and 2. */
export function freeChatFindCardsTool(version = 1) {
  const novelty = version >= 2;
  // Version 3 alone swaps "mixed" for "single_mixed_exercise", which `normalizeFreeChatPractice`
  // turns back into "mixed".
  const modes = version === 3 ? FREE_CHAT_MODEL_PRACTICE_MODES : FREE_CHAT_PRACTICE_MODES;
  const subjects = (description: string) => ({
    type: "array",
    maxItems: 4,
    items: { type: "string", maxLength: 60 },
    description,
  });
  // `novelty` governs both the `unseenOnly` property and its entry in the required list; the two
  // must change together.
  return {
    type: "function" as const,
    name: "find_free_chat_cards",
    description: promptText("cardSearchTool"),
    parameters: closedObject(
      {
        query: { type: "string", description: promptText("cardQueryField"), maxLength: 200 },
        mode: { type: "string", enum: modes, description: FREE_CHAT_PRACTICE_MODE_DESCRIPTION },
        subjects: subjects(promptText("cardSubjectsField")),
        excludedSubjects: subjects(promptText("excludedSubjectsField")),
        ...(novelty && { unseenOnly: { type: "boolean", description: promptText("unseenOnlyField") } }),
        requested: { type: "boolean", description: promptText("contentRequestedField") },
      },
      ["query", "mode", "subjects", "excludedSubjects", "requested", ...(novelty ? (["unseenOnly"] as const) : [])],
    ),
  };
}
