import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { LessonId } from "../../coach/correction-lessons";
import { changedWords, seemingSlips } from "../../coach/corrections/mistakes";
import { says, shareOf, spokenForm } from "../../coach/corrections/same-answers";
import { sentences } from "../../coach/split-sentences";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { type OwnUse, recordTry, reviewRecords } from "./stored-reviews";

type Practised = { review: string; index: number; point: FreeChatReviewPoint };

/** Sentences that the learner has said or written in a review, each with the review in which they last did. */
function practisedSentences(context: BackendContext, learner: string): Practised[] {
  const all = reviewRecords(context, learner).flatMap(({ id: review, points, events }) =>
    points.flatMap((point, index): [string, Practised][] =>
      events.some((event) => event.index === index && /_success$|^supported_use$/.test(event.assessment.kind))
        ? [[point.improved, { review, index, point }]]
        : [],
    ),
  );
  return [...new Map(all).values()];
}

/**
 * Where a sentence without a known slip holds the whole one that was practised, or what was corrected in it. Whoever repeats
 * what they have just `heard` from the coach uses nothing by themselves.
 */
export function ownUse(point: FreeChatReviewPoint, words: string, heard = ""): OwnUse | undefined {
  const corrected = correctedPart(point);
  const uses = (sentence: string) => says(sentence, point.improved) || corrected?.test(` ${spokenForm(sentence)} `);
  const repeats = (sentence: string) => says(heard, point.improved) || shareOf(sentence, heard) === 1;
  const own = sentences(words).filter((sentence) => uses(sentence) && !repeats(sentence));
  if (!own.some((sentence) => seemingSlips(sentence).length === 0)) return undefined;
  return {
    kind: "spontaneous_use",
    assessment: { kind: "spontaneous_use", quote: words.slice(0, 800), requested: false },
    assessmentBasis: "program_literal_match",
  };
}

/** Nothing follows from a short word like "is". */
const telling = 4;

const anyOne = "he|she|it|my \\w+";
/** A corrected verb shows the point with others who do it, too, but not in a question: "Does he works?" */
const subjects: { [Id in LessonId]?: string } = {
  past_simple: `${anyOne}|i|you|we|they`,
  third_person: anyOne,
};

/** The corrected words behind the one that they followed: "went" alone also stands in "I have went". */
function correctedPart({ original, improved, learning }: FreeChatReviewPoint): RegExp | undefined {
  const { right } = changedWords({ said: original, better: improved });
  if (right.length < telling) return undefined;
  const subject = subjects[learning?.key as LessonId];
  if (subject) return new RegExp(`(?<! (?:did|do|does|had|has|have)) (?:${subject}) ${spokenForm(right)} `);
  const [before = ""] = improved.split(right);
  return new RegExp(` ${spokenForm(`${before.trim().split(" ").at(-1)} ${right}`)} `);
}

/** Records where the learner uses by themselves what they have practised: that is what a practice is for. */
export function recordUses(
  context: BackendContext,
  session: Pick<ChatSession, "id" | "learner" | "timeZone">,
  { request, learner, coach, heard }: Record<"request" | "learner" | "coach" | "heard", string>,
): void {
  if (!coach.trim()) return;
  for (const { review, index, point } of practisedSentences(context, session.learner)) {
    const use = ownUse(point, learner, heard);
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
