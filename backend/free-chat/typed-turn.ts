import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { seeAtOnce } from "../corrections/at-once";
import { seeJudged } from "../corrections/judged-words";
import { lookSoon } from "../corrections/look-at-words";
import { listenSoon } from "../memory/learner-memory";
import type { Show } from "../replies-in-the-making";
import { type ChatSession, noted, sessionOf } from "./chat-sessions";
import { sessionAfter } from "./current-session";
import { withAnswer } from "./leads/answered";
import { prepareAhead } from "./reviews/prepare-ahead";
import { saysSentenceInHand } from "./reviews/session-review";
import { recordUses } from "./reviews/spontaneous-uses";
import { repliesInTheMaking, type SessionAnswer, sessionAnswer } from "./session-answer";
import { heardBefore, keepTurn, messagesOf, turnOf } from "./turns";
import { getReady, saidUpTo } from "./typed-question";
import { comforted, replyTo } from "./typed-reply";
import { understoodWords } from "./understood-words";

/**
 * Answers typed words exactly once, however often they are sent. They are kept before the coach thinks. Gives the reply while
 * it is written, and returns the one that is kept.
 */
export async function* takeTypedTurn(
  context: BackendContext,
  named: ChatSession,
  request: string,
  words: string,
): AsyncGenerator<string, string> {
  const { learner } = named;
  const known = turnOf(context, learner, request);
  if (known && known.learner !== words) throw new ApiError("This request belongs to another message.", 409);
  const id = known?.session ?? sessionAfter(context, named).id;
  if (!known) keepTurn(context, { session: id, request, learner: words });
  const write = (show: Show) => answered(context, { learner, id }, request, words, show);
  yield* repliesInTheMaking.follow({ learner, request }, write);
  return turnOf(context, learner, request)?.coach ?? "";
}

async function answered(
  context: BackendContext,
  { learner, id }: Pick<ChatSession, "learner" | "id">,
  request: string,
  words: string,
  show: Show,
): Promise<void> {
  await context.faults.reach("chat2/turn/reply");
  if (turnOf(context, learner, request)?.coach !== undefined) return;
  const talk = () => saidUpTo(context, sessionOf(context, learner, id), request).slice(0, -1);
  const practised = saysSentenceInHand(sessionOf(context, learner, id), words);
  const inDanger = !practised && (await context.mind.inDanger({ id: request, words, before: talk }));
  const before = sessionOf(context, learner, id);
  if (!practised && !inDanger) {
    await seeAtOnce(context, learner, words);
    await seeJudged(context, learner, words);
  }
  const understood = inDanger ? undefined : await understoodWords(context, before, request, words, show);

  // Much may have changed meanwhile; the account may be gone.
  const session = sessionOf(context, learner, id);
  const reply = understood
    ? replyTo(context, session, request, words, understood)
    : comforted(context, session, request, words);
  const change =
    "preparation" in reply
      ? { preparation: reply.preparation, coach: reply.goesOn ?? session.notes.coach }
      : reply.notes;
  const notes = withAnswer(context, session, change, { words, refused: understood?.declines === true });
  if ("preparation" in reply) {
    noted(context, session, notes);
    return;
  }
  const { coach, practice } = reply;
  keepTurn(context, { session: id, request, learner: words, coach, practice });
  // A review that the learner declines in writing, or comes to the end of, doesn't wait for the next voice.
  const over = practice && notes.review?.status === "chat";
  const settled = (over || inDanger || understood?.declines) && { cardReview: undefined };
  const after = noted(context, session, { ...notes, cardReviewUnavailable: undefined, ...settled });
  // A practice has rules of its own, which a model hasn't read yet.
  if (after.notes.review?.status === "practice" && session.notes.review?.status !== "practice")
    getReady(context, after);
  if (!practice) {
    recordUses(context, session, { request, learner: words, coach, heard: heardBefore(context, session, request) });
  }
  lookSoon(context, learner);
  prepareAhead(context, after);
  listenSoon(context, learner);
}

/** The state of the session that holds the request, with its messages however old they are; else of the named one. */
export function requestAnswer(context: BackendContext, named: ChatSession, request: unknown): SessionAnswer {
  const turn = turnOf(context, named.learner, request);
  if (!turn) return sessionAnswer(context, named);
  const requestMessages = messagesOf([turn]);
  const { session: holder } = turn;
  if (holder === named.id) return { ...sessionAnswer(context, named), requestMessages };
  const textRequestRollover = { fromSessionId: named.id, toSessionId: holder, requestId: String(request) };
  const state = sessionAnswer(context, sessionOf(context, named.learner, holder));
  return { ...state, requestMessages, textRequestRollover };
}
