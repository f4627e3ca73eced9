import { promptPolicyUnit } from "../../prompt-policy/prompt-policy";
import { closedObject } from "../tool-schema";
import { FREE_CHAT_MODEL_PRACTICE_MODES, FREE_CHAT_PRACTICE_MODES } from "./practice-modes";

export const FREE_CHAT_PRACTICE_MODE_DESCRIPTION = promptPolicyUnit("FC-0139");

/** The tool with which the model searches for cards. The app offers version 3; older sessions know 1 and 2. */
export function freeChatFindCardsTool(version = 1) {
  const novelty = version >= 2;
  const modes = version === 3 ? FREE_CHAT_MODEL_PRACTICE_MODES : FREE_CHAT_PRACTICE_MODES;
  const subjects = (description: string) => ({
    type: "array",
    maxItems: 4,
    items: { type: "string", maxLength: 60 },
    description,
  });
  return {
    type: "function",
    name: "find_free_chat_cards",
    description: promptPolicyUnit("FC-0140"),
    parameters: closedObject(
      {
        query: { type: "string", description: promptPolicyUnit("FC-0141"), maxLength: 200 },
        mode: { type: "string", enum: modes, description: FREE_CHAT_PRACTICE_MODE_DESCRIPTION },
        subjects: subjects(promptPolicyUnit("FC-0142")),
        excludedSubjects: subjects(promptPolicyUnit("FC-0143")),
        ...(novelty && { unseenOnly: { type: "boolean", description: promptPolicyUnit("FC-0144") } }),
        requested: { type: "boolean", description: promptPolicyUnit("FC-0145") },
      },
      ["query", "mode", "subjects", "excludedSubjects", "requested", ...(novelty ? (["unseenOnly"] as const) : [])],
    ),
  };
}
