/*
 * Loads the articles of one level into a store, newest first. Each load clears the list before it
 * asks, so stories of the former level don't stand under the new one, and a result or failure
 * overtaken by a later load is dropped.
 */
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import { newestFirst } from "../daily/article-facts";
import type { DailyArticleSummary } from "../daily/article-records";
import { fetchDailyArticles } from "../daily/article-requests";
import type { DailyLevel } from "../daily/levels";

type ShelfState = {
  level: DailyLevel;
  /** Newest first; none while they load. */
  articles?: readonly DailyArticleSummary[];
  failed: boolean;
};

/** The stories of the level that the learner looks at. */
export class StoryShelf {
  readonly state: Store<ShelfState>;
  readonly #loads = new LatestOnly();

  constructor(level: DailyLevel) {
    this.state = new Store<ShelfState>({ level, failed: false });
  }

  /**
   * Without an argument it loads the present level again, which also clears `failed`.
   */
  readonly load = async (level = this.state.get().level): Promise<void> => {
    const { current } = this.#loads.begin();
    this.state.set({ level, failed: false });
    try {
      const { articles } = await fetchDailyArticles(level);
      if (current()) this.state.patch({ articles: newestFirst(articles) });
    } catch {
      if (current()) this.state.patch({ failed: true });
    }
  };
}
