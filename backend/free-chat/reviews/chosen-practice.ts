import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { BackendContext } from "../../context";
import { preferencesOf } from "../../learner/stored-preferences";
import { ModelFailure } from "../../mind/model-failure";
import type { Search } from "../../mind/right-of-way";
import type { ChatSession } from "../chat-sessions";
import { saidLately } from "../earlier-chats";
import { mayRead } from "../readable-talk";
import { datedSources } from "../turns";
import { duePoints, freshPoints, mistakesMade, mostPoints, pointsInOrder, unique } from "./choose-points";
import { dateTold, describedPoints } from "./described-points";
import type { OwnQuestions } from "./stored-reviews";

/** What a model has chosen for the learner to practise. */
export type ChosenPractice = {
  points: FreeChatReviewPoint[];
  questions: OwnQuestions;
  /** When the questions were written. */
  askedAt: number;
};

/**
 * Lets a model choose what the learner practises next: what they wish for, else what comes again and again, beside what is
 * due. Undefined where no model can choose now: then rules do.
 */
export function chosenPoints(
  context: BackendContext,
  session: ChatSession,
  wish?: string,
  search?: Search,
): Promise<FreeChatReviewPoint[] | undefined> {
  return unlessFailed(choice(context, session, wish, search));
}

/** For each sentence that a model may still read, a question that the learner answers with one of their own. */
export async function questionsAbout(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[],
  search?: Search,
): Promise<OwnQuestions> {
  const said = datedSources(context, session, Number.MAX_SAFE_INTEGER);
  const readable = new Set(said.filter(mayRead(context, session.learner)).map(({ source }) => source.id));
  const mends = points
    .filter(({ sourceId }) => readable.has(sourceId))
    .map(({ original, improved, explanation }) => ({ said: original, better: improved, why: explanation }));
  const { freeChatLevel } = preferencesOf(context, session.learner);
  if (mends.length === 0) return {};
  const life = saidLately(context, session);
  const asked = await unlessFailed(context.mind.ownQuestions?.(mends, freeChatLevel, life, search));
  const questions = mends.flatMap(({ better }, place) => (asked?.[place] ? [[better, asked[place]]] : []));
  return Object.fromEntries(questions);
}

async function unlessFailed<T>(work: Promise<T> | undefined): Promise<T | undefined> {
  try {
    return await work;
  } catch (error) {
    if (error instanceof ModelFailure) return undefined;
    throw error;
  }
}

async function choice(
  context: BackendContext,
  session: ChatSession,
  wish: string | undefined,
  search: Search | undefined,
): Promise<FreeChatReviewPoint[] | undefined> {
  const { chooseSentences } = context.mind;
  if (!chooseSentences) return undefined;
  const inOrder = pointsInOrder(context, session);
  if (!wish && inOrder.length <= mostPoints) return inOrder;
  const toChoose = wish ? allPoints(context, session) : freshPoints(context, session);
  if (toChoose.length === 0) return wish ? [] : inOrder.slice(0, mostPoints);
  const sentences = describedPoints(context, session, toChoose);
  const places = await chooseSentences({
    sentences,
    wish,
    today: dateTold(context.clock.now(), session),
    most: mostPoints,
    search,
  });
  const chosen = places.flatMap((place) => toChoose[place] ?? []);
  return wish ? chosen : pointsInOrder(context, session, unique([...chosen, ...toChoose])).slice(0, mostPoints);
}

/** All sentences for which the learner may wish, practised or not, but for the one that they practise now. */
function allPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const { points = [], index = 0 } = session.notes.review ?? {};
  const all = unique([...duePoints(context, session), ...mistakesMade(context, session).map(({ point }) => point)]);
  return all.filter(({ improved }) => improved !== points[index]?.improved);
}
