import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { listOf, recordOf, text } from "../../src/common/read-json";
import type { DailyArticle, DailyArticleList } from "../../src/daily/article-records";
import { dailyLevel } from "../../src/daily/levels";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { ndjson } from "../free-chat/ndjson";
import { ownBody } from "../free-chat/own-request";
import { preferencesOf } from "../learner/stored-preferences";
import { articleTopicId } from "../topics/article-topics";
import { checkedRecap, exercisesOf, recapAnswers } from "./check-recap";
import { finishReading } from "./finished-readings";
import { articleById, atLevel, type LibraryArticle, transcript, versionsOf } from "./library";
import { coverPath, narrationPath } from "./media-routes";
import { Narrations, narrationName } from "./narrations";
import { publishedPieces } from "./published";

/** What there is to read and to listen to, and what the learner does with it. */
export function dailyRoutes(context: BackendContext): Hono<LearnerEnv> {
  const narrations = new Narrations(context);
  const routes = new Hono<LearnerEnv>();

  routes.get("daily/articles", (c) => {
    const level = dailyLevel(c.req.query("level")) ?? preferencesOf(context, c.get("learner")).freeChatLevel;
    const published = publishedPieces(context.clock.now());
    // Most learners open the first article next: it is read aloud while they still look at the list.
    const [featured] = published;
    if (featured) narrations.words(atLevel(featured.piece, level)).catch(() => {});
    const articles = published.map(({ piece, publishedAt }) => {
      const article = atLevel(piece, level);
      return {
        id: article.id,
        familyId: piece.id,
        level: article.level,
        title: article.title,
        description: article.teaser,
        coverUrl: coverPath(piece.id),
        publishedAt,
        wordCount: transcript(article).split(/\s+/).length,
        durationSec: narrations.duration(article),
        availableLevels: versionsOf(piece).map((version) => version.level),
      };
    });
    return c.json({ articles } satisfies DailyArticleList);
  });

  routes.get("daily/articles/:id", async (c) => {
    const named = articleById(c.req.param("id"));
    const article = atLevel(named.piece, dailyLevel(c.req.query("level")) ?? named.level);
    const profile = context.records.get<LanguageProfile>(c.get("learner"), "languages");
    return c.json({ article: await wholeArticle(article, profile?.nativeLanguage === "zh") });
  });

  routes.post("daily/articles/:id/complete-reading", async (c) => {
    await ownBody(c);
    const learner = c.get("learner");
    const article = articleById(c.req.param("id"));
    finishReading(context, learner, article);
    return c.json({ account: learner, record: { itemId: article.id, status: "completed" } });
  });

  routes.post("daily/articles/:id/practice-stream", async (c) => {
    const article = articleById(c.req.param("id"));
    const answers = recapAnswers((await ownBody(c)).answers);
    if (!answers) throw new ApiError("These answers can't be checked.", 400);
    return ndjson(c, checkedRecap(article, answers));
  });

  routes.post("practice/records", async (c) => {
    const body = await ownBody(c);
    const answers = dictationAnswers(body.dictationAnswers);
    if (!answers) throw new ApiError("This practice can't be saved.", 400);
    const name = `dictation:${articleById(String(body.itemId)).id}`;
    const written = context.records.get<Record<string, string>>(c.get("learner"), name);
    const added = answers.map(({ questionId, submission }) => [questionId, submission.rawText]);
    context.records.set(c.get("learner"), name, { ...written, ...Object.fromEntries(added) });
    return c.json({});
  });

  async function wholeArticle(article: LibraryArticle, readsChinese: boolean): Promise<DailyArticle> {
    const words = await narrations.words(article);
    return {
      id: article.id,
      level: article.level,
      title: article.title,
      coverUrl: coverPath(article.piece.id),
      audioUrl: narrationPath(narrationName(article)),
      transcript: transcript(article),
      words,
      translations: readsChinese ? article.sentences.map(({ chinese }) => chinese) : [],
      exercises: exercisesOf(article),
      discussionTopicId: articleTopicId(article.piece),
      availableLevels: versionsOf(article.piece).map(({ id, level }) => ({ id, level })),
    };
  }

  return routes;
}

const dictationAnswers = listOf(
  recordOf("dropped", { questionId: text({ min: 1, max: 80 }), submission: recordOf("dropped", { rawText: text() }) }),
  { min: 1, max: 1 },
);
