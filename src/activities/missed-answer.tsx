import type { Store } from "../common/store";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type Judged = {
  index: number;
  correct: number;
  /** Judged answers. While news plays, the snapshot also changes without one. */
  attempts?: number;
  prompt?: { itemId: string };
};

/** What comes after a wrong answer: the same question again, or the next one. */
export type AfterMistake = "again" | "next";

/** Runs a step, and tells whether it brought in a wrong answer; nothing where it was right, or where nobody knows. */
export async function missedAnswer(
  state: Store<{ snapshot?: Judged }>,
  step: () => Promise<void>,
): Promise<AfterMistake | undefined> {
  const { snapshot: before } = state.get();
  await step();
  const { snapshot: after } = state.get();
  if (!before || !after || after === before || after.correct > before.correct) return undefined;
  if (after.attempts !== undefined && after.attempts === before.attempts) return undefined;
  if (after.index > before.index) return "next";
  return after.prompt?.itemId === before.prompt?.itemId ? "again" : undefined;
}

export function Missed({ next, language }: { next: AfterMistake | undefined; language: InterfaceLanguage }) {
  if (!next) return null;
  return (
    <Text aria-live="polite" style={typography.body}>
      {next === "again"
        ? uiText(language, "Not quite. Listen again.", "还不对，再听一遍。")
        : uiText(language, "Not quite. Here is the next one.", "不太对，来听下一题。")}
    </Text>
  );
}
