import { freeChatDay } from "../../../src/learning/local-day";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { BackendContext } from "../../context";
import { newestWords } from "../../corrections/newest-words";
import { preferencesOf } from "../../learner/stored-preferences";
import type { SentenceToChoose } from "../../mind/chosen-sentences";
import { ModelFailure } from "../../mind/model-failure";
import type { ChatSession } from "../chat-sessions";
import { sentences } from "../coach/split-sentences";
import {
  duePoints,
  freshPoints,
  inReach,
  mistakesMade,
  mostPoints,
  openMistakes,
  pointsInOrder,
  timesMissed,
  unique,
} from "./choose-points";
import type { OwnQuestions } from "./stored-reviews";

/** What somebody who understands the learner has chosen to practise. */
export type ChosenPractice = {
  points: FreeChatReviewPoint[];
  questions: OwnQuestions;
};

/**
 * Chooses what the learner practises next: what they wish for, else what comes again and again, beside what is due. Gives
 * nothing where nobody can choose now, and rules have to.
 */
export async function chosenPractice(
  context: BackendContext,
  session: ChatSession,
  wish?: string,
): Promise<ChosenPractice | undefined> {
  const points = await unlessFailed(chosenPoints(context, session, wish));
  if (!points) return undefined;
  const mends = points.map(({ original, improved, explanation }) => ({
    said: original,
    better: improved,
    why: explanation,
  }));
  const { freeChatLevel } = preferencesOf(context, session.learner);
  const asked = mends.length > 0 ? await unlessFailed(context.mind.ownQuestions?.(mends, freeChatLevel)) : [];
  const questions = mends.flatMap(({ better }, place) => (asked?.[place] ? [[better, asked[place]]] : []));
  return { points, questions: Object.fromEntries(questions) };
}

async function unlessFailed<T>(work: Promise<T> | undefined): Promise<T | undefined> {
  try {
    return await work;
  } catch (error) {
    if (error instanceof ModelFailure) return undefined;
    throw error;
  }
}

async function chosenPoints(
  context: BackendContext,
  session: ChatSession,
  wish: string | undefined,
): Promise<FreeChatReviewPoint[] | undefined> {
  const { chooseSentences } = context.mind;
  if (!chooseSentences) return undefined;
  const inOrder = pointsInOrder(context, session);
  if (!wish && inOrder.length <= mostPoints) return inOrder;
  const toChoose = wish ? allPoints(context, session) : freshPoints(context, session);
  if (toChoose.length === 0) return inOrder.slice(0, mostPoints);
  const sentences = described(context, session, toChoose);
  const places = await chooseSentences({
    sentences,
    wish,
    today: dateTold(context.clock.now(), session),
    most: mostPoints,
  });
  const chosen = places.flatMap((place) => toChoose[place] ?? []);
  return wish ? chosen : pointsInOrder(context, session, unique([...chosen, ...toChoose])).slice(0, mostPoints);
}

/** Whatever the learner may wish for, practised or not, but the sentence that they have in hand. */
function allPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const { points = [], index = 0 } = session.notes.review ?? {};
  const all = unique([...duePoints(context, session), ...mistakesMade(context, session).map(({ point }) => point)]);
  return all.filter(({ improved }) => improved !== points[index]?.improved);
}

/** As much as a small model takes in at once. */
const mostLetters = 8000;

/** As many of the points as a model can choose from, each with all that speaks for or against it. */
function described(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[],
): SentenceToChoose[] {
  const better = (some: readonly FreeChatReviewPoint[]) => new Set(some.map(({ improved }) => improved));
  const open = (skipped: boolean) => better(openMistakes(context, session, { skipped }).map(({ point }) => point));
  const [due, fresh, untried] = [better(duePoints(context, session)), open(false), open(true)];
  const statusOf = ({ improved }: FreeChatReviewPoint): SentenceToChoose["status"] => {
    if (due.has(improved)) return "due";
    return fresh.has(improved) ? "new" : untried.has(improved) ? "skipped" : "practised";
  };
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

/** In the words in which a learner would ask for it. */
function whenSaid(context: BackendContext, session: ChatSession, at: number): string {
  const { timeZone } = session;
  const now = context.clock.now();
  const day = freeChatDay(new Date(at), timeZone);
  if (day === freeChatDay(new Date(now), timeZone))
    return `today, ${new Date(at).toLocaleTimeString("en-GB", { timeZone, timeStyle: "short" })}`;
  return day === freeChatDay(new Date(now - 24 * 3_600_000), timeZone) ? "yesterday" : dateTold(at, session);
}

const dateTold = (at: number, { timeZone }: ChatSession) =>
  new Date(at).toLocaleDateString("en-GB", { timeZone, weekday: "long", day: "numeric", month: "long" });
