import { TimeOut, withDeadline } from "../../../src/common/deadline";
import { SingleFlight } from "../../../src/common/single-flight";
import type { BackendContext } from "../../context";
import { lookFurther, looksToTake } from "../../corrections/look-at-words";
import { inTurn } from "../../in-turn";
import { longestSearch } from "../../mind/right-of-way";
import { type ChatSession, noted, sessionOf } from "../chat-sessions";
import { chosenPoints, questionsAbout } from "./chosen-practice";
import { choosesNow, type Preparation } from "./preparation";
import { preparedAhead } from "./prepare-ahead";

/** Whoever asks again while a choice takes long waits for that one. */
const choices = new SingleFlight<void>();

type Options = {
  patience?: number;
  /** Names the app's wait: whoever was away and tries again has patience anew. */
  attempt?: string;
};

/**
 * Takes a preparation one step further: a look at words, or at the end the choice of sentences. One that takes longer than
 * the patience goes on by itself; the next question finds out. What takes too long for the app is done without.
 */
export async function prepareFurther(
  context: BackendContext,
  session: ChatSession,
  preparation: Preparation,
  { patience = 15_000, attempt }: Options = {},
): Promise<void> {
  const { requestId, completed, scans, wish } = preparation;
  const time = context.clock.now();
  const known = preparation.step;
  const goesOn = known?.after === completed && known.attempt === attempt;
  const step = goesOn ? known : { after: completed, begun: time, attempt };
  noted(context, session, { preparation: { ...preparation, step } });
  const keep = (change: Partial<Preparation>) => {
    const now = sessionOf(context, session.learner, session.id);
    const { preparation: current } = now.notes;
    if (current?.requestId === requestId) noted(context, now, { preparation: { ...current, ...change } });
  };
  if (time - step.begun >= longestSearch) return keep({ completed: choosesNow(preparation) ? completed + 1 : scans });
  if (choosesNow(preparation)) {
    const choose = async () => {
      const ahead = wish ? undefined : preparedAhead(sessionOf(context, session.learner, session.id));
      if (ahead) return keep({ chosen: ahead, completed: completed + 1 });
      const points = await chosenPoints(context, session, wish);
      const askedAt = context.clock.now();
      // Whoever can't wait for the questions practises what is chosen.
      if (points) keep({ chosen: { points, questions: {}, askedAt } });
      const questions = points && (await questionsAbout(context, session, points));
      keep({ chosen: questions && { points, questions, askedAt }, completed: completed + 1 });
    };
    // What is being prepared already comes first, now that the learner waits for it.
    const inLine = () => inTurn(context, { learner: session.learner, kind: "practice", waits: true, work: choose });
    await withDeadline(patience, () => choices.run(inLine, `${session.learner} ${requestId}`)).catch((error) => {
      if (!(error instanceof TimeOut)) throw error;
    });
    return;
  }
  // Where nobody can look now, the learner practises what is known.
  const canLook = await lookFurther(context, session.learner).then(
    () => true,
    () => false,
  );
  if (!canLook) return keep({ completed: scans });
  const left = looksToTake(context, session.learner);
  keep({ completed: left > 0 ? Math.max(completed, scans - left) : completed + 1 });
}
