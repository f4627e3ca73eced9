/*
 * Serves the history of a learner's talks: the paged list, a single talk, taking up finished
 * topics again, and the stream that writes a review. A review sends the corrections known so far,
 * searches for more, then adds a look back and ends with a `done` event. Both waits share one time
 * limit. The result is kept only when nothing that it needed was missing, so a later request can
 * fill in the rest.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { TimeOut, withDeadline } from "../../src/common/deadline";
import { boolean, filled, oneOf } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { isOwnWords } from "../conversations/own-words";
import { correctorFor } from "../corrections/kept-mistakes";
import { lookAt } from "../corrections/look-at-words";
import { ndjson } from "../free-chat/ndjson";
import { failureOf } from "../mind/model-failure";
import { requestBody } from "../request-body";
import { restingTopics } from "../topics/finished-topics";
import { keepReview, kept, keptReviews } from "./kept-reviews";
import { lookedBack } from "./looked-back";
import { findPastSession, listed, type PastSession, pastSessions } from "./past-sessions";
import { correctionsSoFar, inDepthReview, quickReview } from "./written-review";

const pageSize = 20;

/** The app waits for a review for two minutes in all. */
const longestReview = 110_000;

/** What was said, of every kind of conversation, and what can be learnt from it. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const { sql } = context;
  const routes = new Hono<LearnerEnv>();

  // Searches only this learner's talks, so an id that belongs to somebody else gives the same 404
  // as an unknown one.
  const sessionOf = (learner: string, id: unknown): PastSession => {
    const found = findPastSession(context, learner, String(id));
    if (!found) throw new ApiError("This conversation no longer exists.", 404);
    return found;
  };

  routes.get("conversations", (c) => {
    const learner = c.get("learner");
    // An offset that is missing or isn't a number becomes 0.
    const offset = Number(c.req.query("offset") ?? 0) || 0;
    const kind = oneOf(["reading_qa", "article_chat", "topic", "conversation"])(c.req.query("kind"));
    if (!kind) throw new ApiError("There are no such conversations.", 400);
    const all = pastSessions(context, learner, kind);
    // With 45 sessions the offsets run 0, 20, 40. From 40 the next would be 60, which isn't below
    // 45, so `nextOffset` is null and the app stops.
    const next = offset + pageSize;
    return c.json({
      sessions: all.slice(offset, next).map((session) => listed(context, learner, session)),
      nextOffset: next < all.length ? next : null,
    });
  });

  routes.get("conversations/:id", (c) => {
    const learner = c.get("learner");
    const session = sessionOf(learner, c.req.param("id"));
    const { id, title, topicId, messages } = session;
    return c.json({ id, title, topicId, messages, saved: keptReviews(context, learner, session) });
  });

  // Finished topics are suggested again; what was said stays.
  routes.post("conversations/relearn-all", (c) => {
    const learner = c.get("learner");
    const count = restingTopics(context, learner).size;
    // `json('true')` stores a JSON true, where a plain 'true' would become a string. Only talks
    // that have a topic and have ended are marked.
    sql.run`
      update conversations set conversation = json_set(conversation, '$.reopened', json('true'))
      where learner = ${learner} and conversation ->> 'topic' is not null and conversation ->> 'endedAt' is not null`;
    return c.json({ count });
  });

  routes.post("conversations/:id/relearn", (c) => {
    const { topicId } = sessionOf(c.get("learner"), c.req.param("id"));
    if (!topicId) throw new ApiError("This conversation had no topic.", 400);
    // Marks every ended talk of this learner on the topic, not just the one whose id was given.
    sql.run`
      update conversations set conversation = json_set(conversation, '$.reopened', json('true'))
      where learner = ${c.get("learner")} and conversation ->> 'topic' = ${topicId}
        and conversation ->> 'endedAt' is not null`;
    return c.json({ topicId });
  });

  routes.post("review-stream", async (c) => {
    const body = await requestBody(c);
    const learner = c.get("learner");
    const id = filled(body.sessionId);
    const brief = boolean(body.brief);
    // `brief` may rightly be false, so it is compared with undefined.
    if (!id || brief === undefined) throw new ApiError("This conversation can't be reviewed.", 400);
    // An unknown talk isn't a 404 here: like one without any words of the learner's, it ends the
    // stream with `nothingNew`.
    const session = findPastSession(context, learner, id);
    const said = (session?.messages ?? []).filter(isOwnWords).map(({ content }) => content);
    if (!session || !said.some((words) => words.trim()))
      return ndjson(context, c, [{ type: "done", data: { nothingNew: true } }]);
    return ndjson(context, c, reviewed(context, learner, session, { said, brief }));
  });

  return routes;
}

/** Writes a review: what is known at once first, then what a model finds while the learner waits. */
async function* reviewed(
  context: BackendContext,
  learner: string,
  session: PastSession,
  { said, brief }: { said: readonly string[]; brief: boolean },
) {
  // The start of the whole wait, from which the time left for the look back is reckoned.
  const asked = performance.now();
  // Makes a new corrector on each call, so the second call can show what the search has added. For
  // a quick review it gives false, and no partial event is sent.
  const soFar = () => !brief && correctionsSoFar(said, correctorFor(context, learner));
  const early = soFar();
  if (early) yield { type: "partial", data: early };
  // What takes longer goes on, and is there for the next review.
  const late = await withDeadline(longestReview, () => lookAt(context, learner, said)).catch((error) => {
    // Running out of time becomes the value of `late`, and the review goes on with what is known.
    // Any other error thrown ends the stream's work here.
    if (error instanceof TimeOut) return error;
    throw error;
  });
  // Has to come after the search, so that the mistakes just found count for the review.
  const known = correctorFor(context, learner);
  const corrected = said.some((words) => known.mistakesIn(words).length > 0);
  // A quick review would seem to have found nothing.
  if (late && brief && !corrected) throw failureOf(late);
  const found = soFar();
  if (found) yield { type: "partial", data: found };
  // If the search took 30 seconds, 80 of the 110 are left for the look back.
  const patience = longestReview - (performance.now() - asked);
  // A quick review with corrections doesn't use the praise, so it makes no model look back and
  // takes only what is already kept.
  const told =
    brief && corrected
      ? kept(context, learner, session).lookBack
      : await lookedBack(context, learner, session, patience);
  // Holds just the kind that was asked for. `keepReview` merges it with the other kind, if that
  // was kept for the same stretch of the talk.
  const results = brief
    ? { brief: quickReview(said, known, told) }
    : { review: { ...inDepthReview({ said, talk: session.messages }, known, told), classSummary: turnsIn(session) } };
  // What is missing now may come next time.
  if (!late && (told || !context.mind.lookBack || (brief && corrected))) keepReview(context, learner, session, results);
  // Sent after the review is kept, so whoever reloads the talk on this event finds it under
  // `saved`.
  yield { type: "done", data: results };
}

/** How often the learner answered, and how often aloud. */
function turnsIn({ messages }: PastSession) {
  // Cards and other messages that aren't the learner's own words don't count as turns, and a turn
  // without a `spoken` mark counts as written.
  const own = messages.filter(isOwnWords);
  return { spokenTurns: own.filter(({ spoken }) => spoken).length, learnerTurns: own.length };
}
