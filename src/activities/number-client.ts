import { boolean, integer, oneOf, record, recordOf, text } from "../common/read-json";
import { ACTIVITY_STATUSES, ActivityClient, type Round } from "./activity-client";
import type { SpokenPrompt } from "./prompt-speech";

export type StandardNumberSnapshot = Round & {
  total: 5;
  /** Numbers practised so far. */
  index: number;
  correct: number;
  canContinue: boolean;
  prompt?: SpokenPrompt;
};

const ofFive = integer({ min: 0, max: 5 });
const group = recordOf("kept", {
  roundId: text({ min: 1 }),
  status: oneOf(ACTIVITY_STATUSES),
  total: oneOf([5]),
  index: ofFive,
  correct: ofFive,
  canContinue: boolean,
});
export const spokenPrompt = recordOf("kept", { itemId: text({ min: 1 }), audioText: text({ min: 1 }) });

export function standardNumberSnapshot(answer: unknown): StandardNumberSnapshot {
  const snapshot = group(answer);
  if (!snapshot) throw new Error("Invalid number activity response");
  if (snapshot.status === "active" && !spokenPrompt(record(answer)?.prompt))
    throw new Error("The current number is unavailable");
  return snapshot as StandardNumberSnapshot;
}

/** Five numbers to hear and to write down. */
export class StandardNumberClient extends ActivityClient<StandardNumberSnapshot> {
  protected readonly unconfirmed = "Could not confirm this action. Retry the same request.";
  protected readonly read = standardNumberSnapshot;

  /** Resolves to true when the same number is asked for again: the answer was wrong. */
  async answer(words: string): Promise<boolean> {
    const answer = words.trim();
    const { status, prompt } = this.state.get().snapshot ?? {};
    if (!answer || status !== "active") return false;
    return this.#asksAgain(this.send("answer", { answer, itemId: prompt?.itemId }));
  }

  /** The same for an answer that nobody had confirmed. */
  retryAnswer(): Promise<boolean> {
    return this.#asksAgain(this.retry());
  }

  async #asksAgain(step: Promise<void>): Promise<boolean> {
    const { snapshot: before } = this.state.get();
    await step;
    const { snapshot: after } = this.state.get();
    return before !== undefined && after !== before && after?.prompt?.itemId === before.prompt?.itemId;
  }
}
