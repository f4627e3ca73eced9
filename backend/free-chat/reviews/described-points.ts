import { freeChatDay } from "../../../src/learning/local-day";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import { sentences } from "../../coach/split-sentences";
import type { BackendContext } from "../../context";
import { inReach, newestWords } from "../../corrections/newest-words";
import type { SentenceToChoose } from "../../mind/chosen-sentences";
import type { ChatSession } from "../chat-sessions";
import { duePoints, mistakesMade, openMistakes, timesMissed } from "./choose-points";

/** As much as a small model takes in at once. */
const mostLetters = 8000;

/** As many of the points as a model can choose from, each with all that speaks for or against it. */
export function describedPoints(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[],
): SentenceToChoose[] {
  const statusOf = statuses(context, session);
  const oldestFirst = mistakesMade(context, session).reverse();
  const lastMade = new Map(oldestFirst.map((mistake) => [mistake.point.improved, mistake]));
  const coachSaid = new Map(newestWords(context, session.learner, inReach).map(({ said, answers }) => [said, answers]));
  const missed = timesMissed(context, session);
  const told = points.map((point): SentenceToChoose => {
    const { words = "", at } = lastMade.get(point.improved) ?? {};
    return {
      said: point.original,
      better: point.improved,
      when: at === undefined ? at : whenSaid(context, session, at),
      answers: sentences(coachSaid.get(words) ?? "").at(-1),
      lesson: point.learning?.label,
      missed: missed(point),
      status: statusOf(point),
    };
  });
  let letters = 0;
  return told.filter((sentence) => {
    letters += JSON.stringify(sentence).length;
    return letters <= mostLetters;
  });
}

/** How each point stands with the learner. */
function statuses(context: BackendContext, session: ChatSession) {
  const known = (points: readonly FreeChatReviewPoint[]) => new Set(points.map(({ improved }) => improved));
  const open = (skipped: boolean) => known(openMistakes(context, session, { skipped }).map(({ point }) => point));
  const [due, fresh, untried] = [known(duePoints(context, session)), open(false), open(true)];
  return ({ improved }: FreeChatReviewPoint): SentenceToChoose["status"] => {
    if (due.has(improved)) return "due";
    if (fresh.has(improved)) return "new";
    return untried.has(improved) ? "skipped" : "practised";
  };
}

/** In the words in which a learner would ask for it. */
function whenSaid(context: BackendContext, session: ChatSession, at: number): string {
  const { timeZone } = session;
  const now = context.clock.now();
  const day = freeChatDay(new Date(at), timeZone);
  if (day === freeChatDay(new Date(now), timeZone))
    return `today, ${new Date(at).toLocaleTimeString("en-GB", { timeZone, timeStyle: "short" })}`;
  return day === freeChatDay(new Date(now - 24 * 3_600_000), timeZone) ? "yesterday" : dateTold(at, session);
}

export const dateTold = (at: number, { timeZone }: ChatSession) =>
  new Date(at).toLocaleDateString("en-GB", { timeZone, weekday: "long", day: "numeric", month: "long" });
