import { api } from "../api/client";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import { onAppState } from "../platform/app-state";
import { trackFunnel } from "../realtime/session/reports/connection-reports";
import type { Topic } from "../topics/topic";
import { topicCatalogPath } from "../topics/topic-paths";
import type { DailyArticleRef, DailyArticleSummary } from "./article-records";
import { fetchDailyArticles } from "./article-requests";
import type { DailyLevel } from "./levels";
import { loadDailyLevel, saveDailyLevel } from "./remembered-level";

export type DailyRoute = DailyArticleRef & { screen: "reader" | "dictation" };

export type DailyState = {
  articles?: readonly DailyArticleSummary[];
  topics: readonly Topic[];
  /** What fills the tab instead of its home. */
  route?: DailyRoute;
  libraryOpen: boolean;
  reviewOpen: boolean;
  /** The level of the list that was asked for last, or the one that the reader has switched to. */
  level?: DailyLevel;
  reloading: boolean;
  error: string;
};

/** What there is to read today, and where in it the learner is. */
export class DailyHome {
  readonly state: Store<DailyState>;
  readonly #loads = new LatestOnly();
  #loadedOn = "";

  constructor(resumeArticle?: DailyArticleRef) {
    this.state = new Store<DailyState>({
      topics: [],
      route: resumeArticle && { ...resumeArticle, screen: "reader" },
      libraryOpen: false,
      reviewOpen: false,
      reloading: false,
      error: "",
    });
  }

  enter(): void {
    trackFunnel("landing_view", {});
    void this.#suggestTopics();
  }

  /**
   * Shows what there is at the level chosen last, else at the learner's own, and on another day what there is then.
   * Returns the function that ends it.
   */
  begin(learnerLevel?: string): () => void {
    const visit = this.#loads.begin();
    void loadDailyLevel(learnerLevel).then((level) => {
      if (visit.current()) void this.load(level);
    });
    const stopFollowing = onAppState((state) => {
      if (state === "active" && this.#loadedOn && this.#loadedOn !== today()) void this.load(this.state.get().level);
    });
    return () => {
      stopFollowing();
      this.#loads.cancel();
    };
  }

  readonly load = async (level?: DailyLevel): Promise<void> => {
    const load = this.#loads.begin();
    this.state.patch({ error: "", reloading: level !== undefined && this.state.get().articles !== undefined });
    try {
      const { articles } = await fetchDailyArticles(level);
      if (!load.current()) return;
      this.#loadedOn = today();
      this.state.patch({ articles, ...(level && { level }) });
    } catch (error) {
      if (load.current()) this.state.patch({ error: failureText(error, "Couldn't load Daily.") });
    }
    if (load.current()) this.state.patch({ reloading: false });
  };

  readonly chooseLevel = (level: DailyLevel): void => {
    void saveDailyLevel(level);
    void this.load(level);
  };

  /** The reader has switched to this level, whether or not the list has it too. */
  readonly followReader = (level: DailyLevel): void => {
    this.state.patch({ level });
    void this.load(level);
  };

  readonly open = (route: DailyRoute): void => this.state.patch({ route });
  readonly showLibrary = (libraryOpen: boolean): void => this.state.patch({ libraryOpen });
  readonly showReview = (reviewOpen: boolean): void => this.state.patch({ reviewOpen });

  /** Closes what lies on top; false when the home shows already. */
  readonly goBack = (): boolean => {
    const { reviewOpen, route, libraryOpen } = this.state.get();
    if (reviewOpen) this.showReview(false);
    else if (route) this.state.patch({ route: undefined });
    else if (libraryOpen) this.showLibrary(false);
    else return false;
    return true;
  };

  async #suggestTopics(): Promise<void> {
    try {
      const { items } = await api(topicCatalogPath(undefined, 0, 24));
      this.state.patch({ topics: shuffled(items as Topic[]).slice(0, 3) });
    } catch {}
  }
}

const today = () => new Date().toDateString();

function shuffled<Item>(items: readonly Item[]): Item[] {
  const all = [...items];
  for (let last = all.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1));
    [all[last], all[other]] = [all[other]!, all[last]!];
  }
  return all;
}

/** The level at which the featured article opens. */
export function displayLevel({ articles, level }: DailyState): DailyLevel | undefined {
  const featured = articles?.[0];
  return level && featured?.availableLevels.includes(level) ? level : featured?.level;
}
