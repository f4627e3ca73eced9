import { withDeadline } from "../../src/common/deadline";
import type { Mind } from "../mind/mind";
import type { KeptRound } from "./workout-rounds";

/** The app takes up to three answers to an exercise, the one that it shows first. */
const mostAnswers = 3;

/** So long a round may wait for them. */
const patience = 10_000;

/** A round that also takes other wordings than ours, as far as somebody knows them soon. */
export async function withOtherAnswers(mind: Mind, round: KeptRound): Promise<KeptRound> {
  const { content } = round.workout;
  const written = content.exercises.filter(({ type }) => type === "rewrite");
  if (written.length === 0) return round;
  const mends = written.map(({ sourceQuote: said, acceptedAnswers: [better = ""] }) => ({ said, better }));
  const found = await withDeadline(patience, () => mind.otherMends(mends)).catch(() => []);
  const exercises = content.exercises.map((exercise) => {
    const [shown = "", ...same] = exercise.acceptedAnswers;
    const others = found[written.indexOf(exercise)] ?? [];
    return { ...exercise, acceptedAnswers: [shown, ...others, ...same].slice(0, mostAnswers) };
  });
  return { ...round, workout: { ...round.workout, content: { ...content, exercises } } };
}
