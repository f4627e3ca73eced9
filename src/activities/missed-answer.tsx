import { View } from "react-native";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type Judged = {
  index: number;
  correct: number;
  /** Judged answers. While news plays, the snapshot also changes without one. */
  attempts?: number;
  prompt?: { itemId: string; audioText?: string };
};

type Client = { state: { snapshot?: Judged; checked?: boolean }; answerPending: boolean };

/** What comes after an answer that didn't count: the same question again, since it was wrong or lost, or the next one. */
export type AfterMistake = {
  next: "again" | "next" | "lost";
  /** What was to be heard, once it is over. */
  said?: string;
};

/** Runs a step, and tells what became of an answer; nothing where it was right, or where nobody knows. */
export async function missedAnswer(client: Client, step: () => Promise<void>): Promise<AfterMistake | undefined> {
  const { answerPending } = client;
  const { snapshot: before } = client.state;
  await step();
  const { snapshot: after, checked } = client.state;
  if (!before || !after || after === before || after.correct > before.correct) return undefined;
  if (after.attempts !== undefined && after.attempts === before.attempts)
    return checked && answerPending ? { next: "lost" } : undefined;
  if (after.index > before.index) return { next: "next", said: before.prompt?.audioText };
  // Without a count, a look at what is saved can't tell a wrong answer from a lost one.
  if (checked && after.attempts === undefined) return undefined;
  return after.prompt?.itemId === before.prompt?.itemId ? { next: "again" } : undefined;
}

const texts: Record<AfterMistake["next"], [english: string, chinese: string]> = {
  again: ["Not quite. Listen again.", "还不对，再听一遍。"],
  next: ["Not quite. Here is the next one.", "不太对，来听下一题。"],
  lost: ["Your answer didn't arrive. Please answer again.", "刚才的答案没有收到，请再答一次。"],
};

export function Missed({ missed, language }: { missed: AfterMistake | undefined; language: InterfaceLanguage }) {
  if (!missed) return null;
  const { next, said } = missed;
  return (
    <View aria-live="polite">
      <Text style={typography.body}>{uiText(language, ...texts[next])}</Text>
      {said && <Text style={typography.body}>{uiText(language, `You heard: “${said}”`, `刚才说的是：“${said}”`)}</Text>}
    </View>
  );
}
