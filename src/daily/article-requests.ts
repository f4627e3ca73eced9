import { api } from "../api/client";
import type { DailyArticle, DailyArticleList } from "./article-records";
import type { DailyLevel } from "./levels";

/** What there is to read; the backend chooses a level when none is given. */
export async function fetchDailyArticles(level?: DailyLevel): Promise<DailyArticleList> {
  return (await api(`daily/articles${levelQuery(level)}`)) as DailyArticleList;
}

/** An article at a level, by default at that of its id. */
export async function fetchDailyArticle(id: string, level?: DailyLevel, signal?: AbortSignal): Promise<DailyArticle> {
  const { article } = await api(
    `daily/articles/${encodeURIComponent(id)}${levelQuery(level)}`,
    undefined,
    undefined,
    signal,
  );
  return article as DailyArticle;
}

const levelQuery = (level: DailyLevel | undefined) => (level ? `?level=${encodeURIComponent(level)}` : "");
