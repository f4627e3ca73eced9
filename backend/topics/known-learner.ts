import type { BackendContext } from "../context";
import type { KeptConversation } from "../conversations/conversations";
import { factsInstructions } from "../memory/known-facts";
import { allTopics } from "./all-topics";

/** So often the coach of a topic comes back to the learner's own life: in their third turn, and then in every fifth. */
const often = 5;
const first = 3;

/** What they have told of themselves, when it is time for that; nothing while the coach plays somebody who can't know it. */
export function toldOfThemselves(
  context: BackendContext,
  learner: string,
  { topic, place }: Pick<KeptConversation, "topic" | "place">,
): string {
  const turn = (place as { answers: number }).answers + 1;
  const isStranger = allTopics.some(({ id, task }) => id === topic && task.kind === "roleplay");
  const facts = turn % often !== first || isStranger ? "" : factsInstructions(context, learner);
  return facts && `${facts} If one of these things belongs here, bring it in.`;
}
