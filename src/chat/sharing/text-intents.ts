import type { MaterialIntent } from "../chat-message";

/** What the coach is to do with a text that the learner shares. */
export const textIntents: readonly { value: MaterialIntent; label: string }[] = [
  { value: "ask", label: "Decide later" },
  { value: "discuss", label: "Talk about it" },
  { value: "correct", label: "Correct it" },
  { value: "practice", label: "Practice with it" },
];

export function intentLabel(intent: MaterialIntent | undefined): string | undefined {
  return textIntents.find(({ value }) => value === intent)?.label;
}
