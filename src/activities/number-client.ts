/*
 * Checks the backend's answers for a round of five numbers and sends what the learner does in it.
 * An answer counts as a snapshot only once it has passed `standardNumberSnapshot`; `send` then
 * reads the current snapshot to decide whether typed words may go out and which item they belong
 * to.
 */
import { boolean, filled, integer, oneOf, record, recordOf } from "../common/read-json";
import { ACTIVITY_STATUSES, ActivityClient, type Round, type StandardActivityPorts } from "./activity-client";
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
  roundId: filled,
  status: oneOf(ACTIVITY_STATUSES),
  total: oneOf([5]),
  index: ofFive,
  correct: ofFive,
  canContinue: boolean,
});
export const spokenPrompt = recordOf("kept", { itemId: filled, audioText: filled });

export function standardNumberSnapshot(answer: unknown): StandardNumberSnapshot {
  const snapshot = group(answer);
  if (!snapshot) throw new Error("Invalid number activity response");
  // An active round needs a number to hear, so a missing prompt is refused; in other statuses it
  // may be absent.
  if (snapshot.status === "active" && !spokenPrompt(record(answer)?.prompt))
    throw new Error("The current number is unavailable");
  return answer as StandardNumberSnapshot;
}

/** Five numbers to hear and to write down. */
export class StandardNumberClient extends ActivityClient<
  StandardNumberSnapshot,
  StandardActivityPorts<StandardNumberSnapshot>
> {
  protected readonly unconfirmed = "Could not confirm this action. Retry the same request.";
  protected readonly read = standardNumberSnapshot;

  async send(action: "start" | "answer" | "stop", words = ""): Promise<void> {
    if (action !== "answer") return this.act(action);
    const answer = words.trim();
    const { status, prompt } = this.snapshot ?? {};
    // Blank words, or a round that isn't active, send nothing and raise no error.
    if (answer && status === "active") await this.act(action, { answer, itemId: prompt?.itemId });
  }
}
