// The texts by name, for the code that sends them.
import { type PromptUnitId, promptPolicyTemplate, promptPolicyUnit } from "./prompt-policy";
import UNIT_IDS from "./tables/names.json";

export type PromptName = keyof typeof UNIT_IDS;

const unitId = (name: PromptName) => UNIT_IDS[name] as PromptUnitId;

/** Texts read one after the other; they bring their own separators. What doesn't apply is left out. */
export function promptText(...names: (PromptName | false)[]): string {
  return names.map((name) => (name ? promptPolicyUnit(unitId(name)) : "")).join("");
}

/** A template with a value for each of its places, in their order. */
export function promptTemplate(name: PromptName, ...values: unknown[]): string {
  return promptPolicyTemplate(unitId(name), () => values);
}
