import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import { containsPhrase } from "../../../src/learning/text-forms";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { changedWords } from "../coach/corrections/mistakes";
import { says, spokenForm } from "../coach/corrections/same-answers";
import { type OwnUse, recordTry, reviewRecords } from "./stored-reviews";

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

/** Nothing follows from a short word like "is" alone. */
const telling = 4;

/** Where the learner's words hold what was corrected, or the whole sentence. */
export function ownUse({ original, improved }: FreeChatReviewPoint, words: string): OwnUse | undefined {
  const { right } = changedWords({ said: original, better: improved });
  const corrected = right.length >= telling && containsPhrase(spokenForm(words), spokenForm(right));
  if (!corrected && !says(words, improved)) return undefined;
  return {
    kind: "spontaneous_use",
    assessment: { kind: "spontaneous_use", quote: words.slice(0, 800), requested: false },
    assessmentBasis: "program_literal_match",
  };
}

/** Records where the learner uses by themselves what they have practised: that is what a practice is for. */
export function recordUses(
  context: BackendContext,
  session: ChatSession,
  { request, learner, coach }: Record<"request" | "learner" | "coach", string>,
): void {
  if (!coach.trim()) return;
  for (const { review, index, point } of practisedSentences(context, session.learner)) {
    const use = ownUse(point, learner);
    if (!use) continue;
    recordTry(context, review, {
      ...use,
      index,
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
