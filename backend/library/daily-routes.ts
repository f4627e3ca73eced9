/*
 * Serves the daily list and single articles, takes note of finished readings, streams the check of
 * a recap and stores dictation answers. A piece has versions at several levels, and a request is
 * first brought down to one of them, on which the text, narration and exercises depend. The list
 * also starts work on narrations and translations that the learner may need next, without waiting
 * for it. Opening an article does wait, for its timed words and translations.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { listOf, recordOf, text } from "../../src/common/read-json";
import type { DailyArticle, DailyArticleList } from "../../src/daily/article-records";
import { dailyLevel } from "../../src/daily/levels";
import type { LanguageProfile } from "../../src/settings/language-profile";
import { DAY_MS } from "../calendar";
import type { BackendContext, LearnerEnv } from "../context";
import { ndjson } from "../free-chat/ndjson";
import { ownBody } from "../free-chat/own-request";
import { Translator } from "../free-chat/translator";
import { preferencesOf } from "../learner/stored-preferences";
import { articleTopicId } from "../topics/article-topics";
import { checkedRecap, exercisesOf, recapAnswers } from "./check-recap";
import { finishReading, piecesFor } from "./finished-readings";
import { articleById, atLevel, type LibraryArticle, transcript, versionsOf } from "./library";
import { coverPath, narrationPath } from "./media-routes";
import type { Narrations } from "./narrations";
import type { WrittenSentence } from "./written-text";

/** So many articles stand on the daily page; the others are behind its "More". */
const onDailyPage = 4;

/** What there is to read and to listen to, and what the learner does with it. */
export function dailyRoutes(context: BackendContext, narrations: Narrations): Hono<LearnerEnv> {
  const translator = new Translator(context);
  const routes = new Hono<LearnerEnv>();

  routes.get("daily/articles", (c) => {
    const learner = c.get("learner");
    const { freeChatLevel, ttsVoice: voice } = preferencesOf(context, learner);
    // A level in the query holds for this request; without a valid one, the learner's stored level
    // decides.
    const level = dailyLevel(c.req.query("level")) ?? freeChatLevel;
    const now = context.clock.now();
    const published = piecesFor(context, learner, now);
    // Only the articles at the top are made ready ahead, though the answer lists all that are
    // published.
    const shown = (pieces: typeof published) => pieces.slice(0, onDailyPage).map(({ piece }) => atLevel(piece, level));
    prepare(learner, shown(published));
    // Tomorrow's are others, and whoever comes back opens one at once.
    for (const article of shown(piecesFor(context, learner, now + DAY_MS))) narrations.readAhead(article, voice);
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
        durationSec: narrations.duration(article, voice),
        availableLevels: versionsOf(piece).map((version) => version.level),
      };
    });
    return c.json({ articles } satisfies DailyArticleList);
  });

  routes.get("daily/articles/:id", async (c) => {
    const named = articleById(c.req.param("id"));
    // Without a level in the query, the version named by the id is the one that comes.
    const article = atLevel(named.piece, dailyLevel(c.req.query("level")) ?? named.level);
    const answer = await wholeArticle(article, c.get("learner"));
    // Many come back to what they have opened once.
    narrations.readAhead(article, preferencesOf(context, c.get("learner")).ttsVoice);
    return c.json({ article: answer });
  });

  routes.post("daily/articles/:id/complete-reading", async (c) => {
    // The body's content isn't needed, but a request meant for another account is refused here
    // with 409, so this has to come before the reading is stored.
    await ownBody(c);
    const learner = c.get("learner");
    const article = articleById(c.req.param("id"));
    finishReading(context, learner, article);
    return c.json({ account: learner, record: { itemId: article.id, status: "completed" } });
  });

  routes.post("daily/articles/:id/practice-stream", async (c) => {
    const article = articleById(c.req.param("id"));
    const answers = recapAnswers((await ownBody(c)).answers);
    // Bad answers must be refused before the stream begins, since the status can't be changed once
    // it has been sent.
    if (!answers) throw new ApiError("These answers can't be checked.", 400);
    const level = preferencesOf(context, c.get("learner")).freeChatLevel;
    return ndjson(
      context,
      c,
      checkedRecap(article, answers, (written, standard) => context.mind.judge(written, { level, ...standard })),
    );
  });

  routes.post("practice/records", async (c) => {
    const body = await ownBody(c);
    const answers = dictationAnswers(body.dictationAnswers);
    if (!answers) throw new ApiError("This practice can't be saved.", 400);
    // The lookup comes before anything is stored, and makes the key from the article's own id.
    const name = `dictation:${articleById(String(body.itemId)).id}`;
    const written = context.records.get<Record<string, string>>(c.get("learner"), name);
    const added = answers.map(({ questionId, submission }) => [questionId, submission.rawText]);
    // New answers are laid over the old: "A1:gaps:1" joins "A1:gaps:0", and a repeated question
    // replaces its earlier text. On the first save there is no record, and spreading undefined
    // adds nothing. No await stands between get and set, so two saves in this process can't
    // overwrite each other's answers.
    context.records.set(c.get("learner"), name, { ...written, ...Object.fromEntries(added) });
    return c.json({});
  });

  /** Gets ready what the learner may open next, while they look at the list: most open the first article. */
  function prepare(learner: string, today: readonly LibraryArticle[]): void {
    const { ttsVoice: voice } = preferencesOf(context, learner);
    const language = languageOf(learner);
    for (const [place, article] of today.entries()) {
      // Nobody waits for this promise, so a failure is swallowed here; left unhandled, it could
      // end the Node process.
      if (place === 0) narrations.canBeHeard(narrations.nameOf(article, voice)).catch(() => {});
      // Chinese comes with the sentences themselves, so there is nothing to translate ahead.
      if (language !== "zh") translator.translateAhead(learner, article.sentences.map(english), language);
      narrations.readAhead(article, voice);
    }
  }

  async function prepared(article: LibraryArticle, learner: string) {
    const { ttsVoice: voice } = preferencesOf(context, learner);
    const narration = narrations.nameOf(article, voice);
    // Both run at the same time, and if one fails, so does the whole article. The narration's name
    // is made once, so that the timed words and the audio path belong to the same voice.
    const work = [narrations.words(article, narration), translationsOf(article, learner)] as const;
    const [words, translations] = await Promise.all(work);
    return { audioUrl: narrationPath(narration), words, translations };
  }

  async function translationsOf({ sentences }: LibraryArticle, learner: string): Promise<string[]> {
    const language = languageOf(learner);
    if (language === "zh") return sentences.map(({ chinese }) => chinese);
    return translator.translateSoon(learner, sentences.map(english), language);
  }

  // A learner who has stored no languages counts as a reader of English.
  const languageOf = (learner: string) =>
    context.records.get<LanguageProfile>(learner, "languages")?.nativeLanguage ?? "en";

  async function wholeArticle(article: LibraryArticle, learner: string): Promise<DailyArticle> {
    return {
      id: article.id,
      level: article.level,
      title: article.title,
      coverUrl: coverPath(article.piece.id),
      transcript: transcript(article),
      ...(await prepared(article, learner)),
      exercises: exercisesOf(article),
      discussionTopicId: articleTopicId(article.piece),
      availableLevels: versionsOf(article.piece).map(({ id, level }) => ({ id, level })),
    };
  }

  return routes;
}

const english = (sentence: WrittenSentence) => sentence.english;

/**
 * Exactly one answer is taken at a time. The text may be of any length that text() lets through,
 * while the question's id, which becomes a key in the record, is held to 80 characters.
 */
const dictationAnswers = listOf(
  recordOf("dropped", { questionId: text({ min: 1, max: 80 }), submission: recordOf("dropped", { rawText: text() }) }),
  { min: 1, max: 1 },
);
