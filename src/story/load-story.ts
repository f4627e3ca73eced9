import { ApiError } from "../api/api-error";
import { apiForAccount } from "../api/client";
import { isRefusal } from "../common/failed-delivery";
import { patience } from "../common/patience";
import type { DailyArticle } from "../daily/article-records";
import { fetchDailyArticle, fetchDailyArticles } from "../daily/article-requests";
import type { DailyLevel } from "../daily/levels";
import { randomUuid } from "../platform/ids";
import { type StorySegment, storySegments } from "../realtime/protocol/story-segments";
import type { ReadingTurn } from "../realtime/protocol/turn-client-types";
import { readingOutbox } from "../realtime/session/saving/reading-outbox";
import { mediaUrl } from "../ui/media-url";
import { readingHistory, restoredReadingSession } from "./reading-history";
import { loadStoryProgress, SEGMENT_PLAN, type StoryListeningProgress, type StoryPlaceOwner } from "./story-progress";

/** A story with the learner's place in it and what was said about it. */
export type LoadedStory = {
  article: DailyArticle;
  segments: readonly StorySegment[];
  /** The address of its narration. */
  sound: string;
  sessionId: string;
  turns: readonly ReadingTurn[];
  /** The part to go on with. */
  index: number;
  completed: boolean;
  progress: StoryListeningProgress;
};

type StoryWish = StoryPlaceOwner & {
  /** The level of a story that begins now. */
  level: DailyLevel;
  articleId?: string;
};

/** Gets a story ready: the one that is wished for, else the last one, else the first of the level. */
export async function loadStory(wish: StoryWish): Promise<LoadedStory> {
  const { level, articleId, ...owner } = wish;
  const saved = await loadStoryProgress(owner);
  // The story that they come back to stays as it was, whatever level they have chosen since.
  const levelOf = (id: string) => (!articleId && id === saved?.articleId && saved.level) || level;
  const article = await loadStoryArticle({
    initialArticleId: articleId,
    savedArticleId: saved?.articleId,
    readList: async () => (await fetchDailyArticles(level)).articles,
    readArticle: (id) => fetchDailyArticle(id, levelOf(id)),
  });
  const segments = storySegments(article.words);
  if (!article.audioUrl || segments.length === 0) throw new Error("This story's saved audio is not ready.");
  const sound = mediaUrl(article.audioUrl);
  if (!sound) throw new Error("Story audio unavailable.");

  const { accountId } = owner;
  await patience()(readingOutbox(accountId).flush(article.id));
  const restored = restoredReadingSession(saved, article.id);
  const sessionId = restored ?? randomUuid();
  const turns = restored ? await saidBefore(accountId, restored) : [];

  const here = saved?.articleId === article.id ? saved : undefined;
  const { index = 0, completed = false } = here?.segmentPlan === SEGMENT_PLAN ? here : {};
  const place = { index: Math.min(index, segments.length - 1), completed };
  return {
    article,
    segments,
    sound,
    sessionId,
    turns,
    ...place,
    progress: { ...here, articleId: article.id, level: article.level, sessionId },
  };
}

type ArticleSources = {
  initialArticleId?: string;
  savedArticleId?: string;
  readList(): Promise<readonly { id: string }[]>;
  readArticle(id: string): Promise<DailyArticle>;
};

/** The wanted article or none; else the saved one, and the first of the list only when that is gone for good. */
export async function loadStoryArticle(sources: ArticleSources): Promise<DailyArticle> {
  const { initialArticleId, savedArticleId, readList, readArticle } = sources;
  if (initialArticleId) return readArticle(initialArticleId);
  const [first] = await readList();
  const wanted = savedArticleId ?? first?.id;
  if (!wanted) throw new Error("No published Daily story is ready yet.");
  try {
    return await readArticle(wanted);
  } catch (error) {
    if (!savedArticleId || !first || !isRefusal(error)) throw error;
    return readArticle(first.id);
  }
}

async function saidBefore(accountId: string, sessionId: string): Promise<ReadingTurn[]> {
  try {
    const { messages } = await apiForAccount(accountId, `conversations/${sessionId}`);
    return readingHistory(messages);
  } catch (error) {
    // Nothing was saved yet.
    if (error instanceof ApiError && error.status === 404) return [];
    throw error;
  }
}
