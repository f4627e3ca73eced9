import { randomUUID } from "node:crypto";
import type { BackendContext } from "../context";

export type ActivityMode = "number_listening" | "news_listening" | "sentence_listening" | "shadowing" | "dictation";

/** One round of an activity, opened by a card. */
export type ActivityRound = {
  id: string;
  mode: ActivityMode;
  status: "active" | "completed" | "stopped";
  /** Which of the stored items it is made of; their meaning is the mode's own. */
  items: readonly number[];
  index: number;
  correct: number;
  attempts: number;
  /** Tries at the item in hand. */
  tries: number;
  article?: string;
  listening?: { session?: string; positionMs: number; creditedMs: number };
  matched?: { correct: number; total: number };
  revealed?: boolean;
};

const name = (selection: string) => `activity:${selection}`;

export function roundOf({ records }: BackendContext, learner: string, selection: string): ActivityRound | undefined {
  return records.get(learner, name(selection));
}

export function keepRound(
  { records }: BackendContext,
  learner: string,
  selection: string,
  round: ActivityRound,
): ActivityRound {
  records.set(learner, name(selection), round);
  return round;
}

export function newRound(mode: ActivityMode, items: readonly number[], article?: string): ActivityRound {
  const counts = { index: 0, correct: 0, attempts: 0, tries: 0 };
  return { id: randomUUID(), mode, status: "active", items, ...counts, ...(article && { article }) };
}

/** Some places of a list, at random and each once. */
export function some(count: number, of: number): number[] {
  const places = Array.from({ length: of }, (_, place) => place);
  return places.sort(() => Math.random() - 0.5).slice(0, count);
}

/** What the coach says to it when the learner is back in the chat. */
export function resultLine({ mode, index, correct, matched, status }: ActivityRound): string {
  if (status !== "completed") return "That's fine, we can do the rest another time. What's on your mind?";
  switch (mode) {
    case "number_listening":
      return `You heard ${correct} of ${index} numbers clearly. What else can we do?`;
    case "shadowing":
      return "Three sentences said aloud, that's how they stay. Which of them could you use today?";
    case "dictation":
      return matched
        ? `You wrote down ${matched.correct} of ${matched.total} words. Which sentence was the hardest?`
        : "You've read all three sentences. Which of them was new to you?";
    default:
      return `You got ${correct} of ${index} answers right. What was it about?`;
  }
}
