import { Platform } from "react-native";
import { apiForAccount } from "../../api/client";
import { captureLearningContext } from "../../api/learner";
import { stopReplay } from "../../audio/replay-store";
import { failureText } from "../../common/failure-text";
import { LatestOnly } from "../../common/latest-only";
import { pause } from "../../common/pause";
import { record } from "../../common/read-json";
import { Store } from "../../common/store";
import { TimerSlot } from "../../common/timer-slot";
import { onAppState } from "../../platform/app-state";
import { trackFunnel } from "../../realtime/session/reports/connection-reports";
import type { DailyArticle } from "../article-records";
import { fetchDailyArticle } from "../article-requests";
import type { DailyLevel } from "../levels";
import {
  type DailyReadingSettings,
  defaultDailySettings,
  loadReadingSettings,
  saveReadingSettings,
} from "../reading-settings";
import { saveDailyLevel } from "../remembered-level";
import { ArticlePlayer } from "./article-player";

export type ReaderOverlay = "settings" | "levels" | "recap" | "ask" | "dictation";

export type ReadingState = {
  article?: DailyArticle;
  /** The level that is being loaded, while the learner still reads another one. */
  opening?: DailyLevel;
  error: string;
  settings: DailyReadingSettings;
  overlay?: ReaderOverlay;
  /** Seconds until the narration goes on by itself. */
  countdown?: number;
  /** What became of “Finished reading”, for the account and the article that `owner` names. */
  completion?: { owner: string; status: "saving" | "saved" | "error" };
};

/** Whether the learner does something about the article for which it has to be silent. */
export const isOccupied = (overlay: ReaderOverlay | undefined): boolean =>
  overlay === "recap" || overlay === "dictation" || overlay === "ask";

type ReadingPorts = {
  id: string;
  onLevelChange(level: DailyLevel): void;
  /** Settles once the speed is saved, or given up. */
  onSpeechSpeedChange(speed: number): unknown;
};

/** One article that the learner reads and hears. `silence` also keeps a narration that still loads from starting. */
export class DailyReading {
  readonly state: Store<ReadingState>;
  readonly player = new ArticlePlayer(() => this.#playOn());
  readonly #ports: ReadingPorts;
  readonly #loads = new LatestOnly();
  readonly #resume = new TimerSlot();
  #request = new AbortController();
  #startWhenLoaded = true;
  #playedBeforeQuestion = false;
  /** Another page lies over the article, such as its story. */
  covered = false;
  /** How many speeds that the learner chose here are still being saved. */
  #offered = 0;

  constructor(ports: ReadingPorts, speed: number) {
    this.#ports = ports;
    this.state = new Store<ReadingState>({ error: "", settings: { ...defaultDailySettings, speed } });
    this.player.setRate(speed);
  }

  /** Returns the function that ends it. */
  enter(level: DailyLevel | undefined): () => void {
    void loadReadingSettings().then((stored) => {
      const { speed } = this.state.get().settings;
      if (stored) this.#adopt({ ...stored, speed });
    });
    void this.load(level);
    const stopFollowing = onAppState((state) => {
      // A locked phone would go on reading once it is unlocked, even hours later. In a browser, the learner may listen
      // while they look at another tab.
      if (state === "background" && Platform.OS !== "web") this.silence();
    });
    return () => {
      stopFollowing();
      this.#loads.cancel();
      this.#request.abort();
      this.#resume.cancel();
      this.player.close();
    };
  }

  /** The article is read at the coach's speed. One that the learner chose here stays, even if it can't be saved. */
  followSpeed(speed: number): void {
    if (this.#offered === 0) this.#adopt({ ...this.state.get().settings, speed });
  }

  readonly load = async (level?: DailyLevel): Promise<void> => {
    const load = this.#loads.begin();
    this.#request.abort();
    const request = new AbortController();
    this.#request = request;
    this.#startWhenLoaded = true;
    this.state.patch({ error: "", opening: level });
    try {
      const article = await fetchDailyArticle(this.#ports.id, level, request.signal);
      if (!load.current()) return;
      this.state.patch({ article, opening: undefined });
      trackFunnel("daily_view", { itemId: article.id });
      this.player.open(article.audioUrl);
      if (this.#startWhenLoaded) await this.player.playArticle();
    } catch (error) {
      if (load.current())
        this.state.patch({ opening: undefined, error: failureText(error, "Couldn't open this reading.") });
    }
  };

  readonly switchLevel = (level: DailyLevel): void => {
    this.state.patch({ overlay: undefined });
    void saveDailyLevel(level);
    const { opening, article } = this.state.get();
    if (level === (opening ?? article?.level)) return;
    this.#ports.onLevelChange(level);
    this.silence();
    void this.load(level);
  };

  readonly silence = (): void => {
    this.#startWhenLoaded = false;
    this.#cancelResume();
    this.player.pause();
  };

  /** The round button: plays or pauses, and ends a countdown at once. */
  readonly togglePlay = (): void => {
    const waiting = this.state.get().countdown !== undefined;
    this.#cancelResume();
    if (!waiting && this.player.wanted) this.silence();
    else {
      this.#startWhenLoaded = true;
      void this.player.playArticle();
    }
  };

  readonly show = (overlay: ReaderOverlay): void => {
    if (overlay === "recap" || overlay === "dictation") this.silence();
    this.state.patch({ overlay });
  };

  readonly hide = (): void => this.state.patch({ overlay: undefined });

  /** Opens “Ask AI”. The narration pauses, and goes on by itself soon after the learner has closed that. */
  readonly startInitialQuestion = (): void => {
    if (this.state.get().overlay === "ask") return;
    this.#playedBeforeQuestion = this.player.wanted;
    this.silence();
    stopReplay();
    this.state.patch({ overlay: "ask" });
  };

  readonly closeQuestion = (): void => {
    this.hide();
    if (this.#playedBeforeQuestion) this.#countDown(2);
    this.#playedBeforeQuestion = false;
  };

  /** Shows a change while the learner still moves a slider; `choose` also keeps it on the device. */
  readonly preview = (change: Partial<DailyReadingSettings>): void => {
    this.#adopt({ ...this.state.get().settings, ...change });
  };

  readonly choose = (change: Partial<DailyReadingSettings>): void => {
    this.preview(change);
    void saveReadingSettings(this.state.get().settings);
  };

  /** The coach speaks at this speed from now on, too. */
  readonly chooseSpeed = (speed: number): void => {
    this.choose({ speed });
    void this.#offer(speed);
  };

  /** Only what the backend has confirmed counts as read. */
  readonly finishReading = async (): Promise<void> => {
    const { article, completion } = this.state.get();
    const owner = this.owner(article?.id);
    const busy = completion?.owner === owner && completion.status !== "error";
    const learner = captureLearningContext();
    const { accountId } = learner;
    if (!article || busy || !accountId) return;
    const saving = { owner, status: "saving" } as const;
    this.state.patch({ completion: saving });
    const path = `daily/articles/${encodeURIComponent(article.id)}/complete-reading`;
    const answer = await apiForAccount(accountId, path, { expectedAccount: accountId }).catch(() => undefined);
    if (this.state.get().completion !== saving) return;
    const read = record(answer?.record);
    const confirmed = answer?.account === accountId && read?.itemId === article.id && read.status === "completed";
    const status = confirmed ? "saved" : "error";
    this.state.patch({ completion: learner.current() ? { owner, status } : undefined });
  };

  /** Names the account and the article for `completion`. */
  owner(articleId: string | undefined): string {
    return JSON.stringify([captureLearningContext().accountId, this.#ports.id, articleId]);
  }

  /** The browser's own button works as the round one does, where that can be reached. */
  #playOn(): void {
    if (!this.covered && !isOccupied(this.state.get().overlay) && !this.player.wanted) this.togglePlay();
  }

  async #offer(speed: number): Promise<void> {
    this.#offered++;
    await this.#ports.onSpeechSpeedChange(speed);
    // After a failure, the screen first hands the old speed to `followSpeed`, which mustn't take it.
    await pause(0);
    this.#offered--;
  }

  #adopt(settings: DailyReadingSettings): void {
    this.state.patch({ settings });
    this.player.setRate(settings.speed);
  }

  #countDown(seconds: number): void {
    if (seconds === 0) {
      this.state.patch({ countdown: undefined });
      void this.player.playArticle();
      return;
    }
    this.state.patch({ countdown: seconds });
    this.#resume.arm(1000, () => this.#countDown(seconds - 1));
  }

  #cancelResume(): void {
    this.#resume.cancel();
    this.state.patch({ countdown: undefined });
  }
}
