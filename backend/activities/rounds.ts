import { randomUUID } from "node:crypto";
import { type Speech, spoken } from "../coach/phrase";
import type { BackendContext } from "../context";

export type ActivityMode = "number_listening" | "news_listening" | "sentence_listening" | "shadowing" | "dictation";

/** One round of an activity, opened by a card. */
export type ActivityRound = {
  id: string;
  mode: ActivityMode;
  status: "active" | "completed" | "stopped";
  /** The numbers to hear; in other modes, the places of the sentences or questions in their list. */
  items: readonly number[];
  index: number;
  correct: number;
  attempts: number;
  /** Tries at the item in hand. */
  tries: number;
  /** How often the app has asked what became of a recording. */
  looks?: number;
  article?: string;
  /** The recording that the learner has begun to hear, which stays the same until they choose another voice. */
  narration?: string;
  voice?: string;
  listening?: { session?: string; positionMs: number; creditedMs: number };
  matched?: { correct: number; total: number };
  /** The learner has seen the sentences that they were to write down, which ends the round for them. */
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

export function newRound(mode: ActivityMode, items: readonly number[]): ActivityRound {
  const counts = { index: 0, correct: 0, attempts: 0, tries: 0 };
  return { id: randomUUID(), mode, status: "active", items, ...counts };
}

/** Some places of a list, at random and each once. */
export function some(count: number, of: number): number[] {
  const places = Array.from({ length: of }, (_, place) => place);
  return places.sort(() => Math.random() - 0.5).slice(0, count);
}

/** What the coach says about a round once the learner is back in the chat. */
export function resultLine({ mode, index, correct, matched, status, revealed }: ActivityRound): string {
  if (status !== "completed" && !revealed) return spoken(resultSpeech.left);
  const result = { correct: `${correct}`, all: `${index}` };
  switch (mode) {
    case "number_listening":
      return spoken(resultSpeech.numbers, result);
    case "shadowing":
      return spoken(resultSpeech.repeated);
    case "dictation":
      return matched
        ? spoken(resultSpeech.written, { correct: `${matched.correct}`, all: `${matched.total}` })
        : spoken(resultSpeech.onlyRead);
    case "sentence_listening":
      return spoken(resultSpeech.sentences, result);
    case "news_listening":
      return spoken(resultSpeech.news, result);
  }
}

export const resultSpeech = {
  left: [
    ["That's fine, we can do the rest another time.", "没关系，剩下的我们下次再练。"],
    ["What's on your mind?", "现在你想聊什么？"],
  ],
  numbers: [
    ["You heard {correct} of {all} numbers clearly.", "{all} 个数字，你听清了 {correct} 个。"],
    ["What else can we do?", "接下来我们做点什么？"],
  ],
  repeated: [
    ["Three sentences said aloud: that's how they stick.", "三句话都大声说过，这样才记得住。"],
    ["Which of them could you use today?", "哪一句你今天就能用上？"],
  ],
  written: [
    ["You wrote down {correct} of {all} words.", "{all} 个词，你写对了 {correct} 个。"],
    ["Which sentence was the hardest?", "哪一句最难？"],
  ],
  onlyRead: [
    ["You've read all three sentences.", "三句话你都看过了。"],
    ["Which of them was new to you?", "哪一句是你以前没见过的？"],
  ],
  sentences: [
    ["You got {correct} of {all} answers right.", "{all} 道题，你答对了 {correct} 道。"],
    ["Which sentence was the hardest?", "哪一句最难？"],
  ],
  news: [
    ["You got {correct} of {all} answers right.", "{all} 道题，你答对了 {correct} 道。"],
    ["What was it about?", "讲的是什么？"],
  ],
} satisfies Record<string, Speech>;
