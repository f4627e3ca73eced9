import { api } from "../api/client";
import { unreadableAnswer } from "../api/unreadable-answer";
import { filled, listOf, record, recordOf } from "../common/read-json";
import type { DailyArticle, DailyArticleList } from "./article-records";
import type { DailyLevel } from "./levels";

const readArticle = recordOf("kept", { id: filled });

/** What there is to read; the backend chooses a level when none is given. */
export async function fetchDailyArticles(level?: DailyLevel): Promise<DailyArticleList> {
  const answer = await api(`daily/articles${levelQuery(level)}`);
  if (!listOf(record)(answer.articles)) throw unreadableAnswer();
  return answer as DailyArticleList;
}

/** An article at a level, by default at that of its id. */
export async function fetchDailyArticle(id: string, level?: DailyLevel, signal?: AbortSignal): Promise<DailyArticle> {
  const answer = await api(
    `daily/articles/${encodeURIComponent(id)}${levelQuery(level)}`,
    undefined,
    undefined,
    signal,
  );
  const article = readArticle(answer.article);
  if (!article) throw unreadableAnswer();
  return article as DailyArticle;
}

const levelQuery = (level: DailyLevel | undefined) => (level ? `?level=${encodeURIComponent(level)}` : "");
