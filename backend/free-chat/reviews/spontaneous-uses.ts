import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import { containsPhrase, wordForm } from "../../../src/learning/text-forms";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { recordTry, reviewRecords } from "./stored-reviews";

type Practised = { review: string; index: number; point: FreeChatReviewPoint };

/** Sentences that the learner has said in a review, each with the review in which they last did. */
function practisedSentences(context: BackendContext, learner: string): Practised[] {
  const all = reviewRecords(context, learner).flatMap(({ id: review, points, events }) =>
    points.flatMap((point, index): [string, Practised][] =>
      events.some((event) => event.index === index && event.assessment.kind.endsWith("_success"))
        ? [[point.improved, { review, index, point }]]
        : [],
    ),
  );
  return [...new Map(all).values()];
}

/** Records where the learner says a practised sentence by themselves: that is what a practice is for. */
export function recordUses(
  context: BackendContext,
  session: ChatSession,
  { request, learner, coach }: Record<"request" | "learner" | "coach", string>,
): void {
  const said = wordForm(learner);
  if (!said || !coach.trim()) return;
  for (const { review, index, point } of practisedSentences(context, session.learner)) {
    if (!containsPhrase(said, wordForm(point.improved))) continue;
    recordTry(context, review, {
      index,
      kind: "spontaneous_use",
      assessment: { kind: "spontaneous_use", quote: learner.slice(0, 800), requested: false },
      assessmentBasis: "program_literal_match",
      requestId: request,
      user: learner,
      assistant: coach,
      at: new Date(context.clock.now()).toISOString(),
      timeZone: session.timeZone,
      sessionId: session.id,
    });
  }
}

/** The words of a script, as somebody says them who has practised their mistakes. */
export function withoutPractisedMistakes(context: BackendContext, learner: string, words: string): string {
  return practisedSentences(context, learner).reduce(
    (better, { point: { original, improved } }) => better.replace(original, () => improved),
    words,
  );
}
