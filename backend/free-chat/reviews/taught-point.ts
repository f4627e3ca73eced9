import { verifiedFreeChatGapEvidence } from "../../../src/learning/backend-rules/review-points";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import { type Wording, wordingTarget } from "../../corrections/taught-wordings";

type Message = { id: string; content: string };

/** What a learner asked how to say, to be practised: only if the coach's very answer holds the wording. */
export function taughtPoint(
  { original, improved, explanation }: Wording,
  { id: sourceId, content: said }: Message,
  reply: Message | undefined,
): FreeChatReviewPoint | undefined {
  if (!reply) return undefined;
  const evidence = { sourceId, quote: original, simpleSaying: improved, replySourceId: reply.id };
  const point: FreeChatReviewPoint = {
    gapEvidence: { ...evidence, basis: "explicit_help" },
    sourceId,
    original,
    improved,
    explanation,
    kind: "expression_gap",
    learning: wordingTarget(improved),
  };
  const talk = [
    { id: sourceId, role: "user", content: said },
    { id: reply.id, role: "assistant", content: reply.content },
  ];
  return verifiedFreeChatGapEvidence(point, talk) && point;
}
