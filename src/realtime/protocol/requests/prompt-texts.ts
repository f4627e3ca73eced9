import { type PromptUnitId, promptPolicyUnit } from "../../../prompt-policy/prompt-policy";

/** Several units read one after the other; they carry their own separators. What doesn't apply is left out. */
export function promptTexts(...ids: (PromptUnitId | false)[]): string {
  return ids.map((id) => (id ? promptPolicyUnit(id) : "")).join("");
}
