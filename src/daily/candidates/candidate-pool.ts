/*
 * Holds the list of candidate articles and carries out what administrators decide about them. load
 * fetches the list and, between enter and its ending function, arms a timer to load again as long
 * as something in the list is being worked on. ask puts up a confirmation, and agreeing leads to
 * #run, which sends the action and then reloads. Both paths report through the one store.
 */
import { api } from "../../api/client";
import { failureText } from "../../common/failure-text";
import { Store } from "../../common/store";
import { TimerSlot } from "../../common/timer-slot";
import { showAlert } from "../../platform/alerts";
import type { ArticleCandidate, ArticleCandidatePool } from "./article-candidate";

export type CandidateAction = "admit" | "dismiss" | "publish";

export type CandidatesState = {
  pool?: ArticleCandidatePool;
  loading: boolean;
  refreshing: boolean;
  error: string;
  /** The candidate for which each action runs. */
  running: Partial<Record<CandidateAction, string>>;
};

/**
 * Counted from the end of a load, not from its start.
 */
const askAgainAfterMs = 8000;

const questions: Record<CandidateAction, (title: string) => { title: string; message: string; agree: string }> = {
  admit: (title) => ({
    title: "确认准入？",
    message: `准入后会开始制作 ${title} 的 A1–C2 版本、图片和音频。`,
    agree: "准入",
  }),
  dismiss: (title) => ({ title: "移出准入池？", message: title, agree: "移除" }),
  publish: (title) => ({
    title: "确认发布？",
    message: `发布后，${title} 的全部等级会立即进入 Daily 正式内容。`,
    agree: "发布",
  }),
};
const failures: Record<CandidateAction, string> = { admit: "准入失败", dismiss: "移除失败", publish: "发布失败" };

/** The texts from which the backend makes articles, watched while it works on them. */
export class CandidatePool {
  readonly state = new Store<CandidatesState>({ loading: true, refreshing: false, error: "", running: {} });
  readonly #next = new TimerSlot();
  /**
   * Number of the latest request sent; the first is 1, so it exceeds the initial #shown.
   */
  #asked = 0;
  /** The request whose answer shows; older ones that come later are dropped. */
  #shown = 0;
  #open = false;

  /** Returns the function that ends it. */
  enter(): () => void {
    this.#open = true;
    void this.load();
    return () => {
      // A load still under way reads this flag when it ends, and so can't arm the timer again
      // after the screen is left.
      this.#open = false;
      this.#next.cancel();
    };
  }

  readonly refresh = (): void => {
    this.state.patch({ refreshing: true });
    void this.load();
  };

  readonly load = async (): Promise<void> => {
    const request = ++this.#asked;
    let outcome: Partial<CandidatesState>;
    try {
      outcome = { pool: (await api("admin/article-candidates")) as ArticleCandidatePool, error: "" };
    } catch (error) {
      outcome = { error: failureText(error, "Couldn't load candidates.") };
    }
    // If request 4 answers before request 2, #shown becomes 4 and the answer to 2 is dropped. A
    // failure counts as an answer too, but carries no pool, so the last list stays beside the
    // error.
    if (request > this.#shown) {
      this.#shown = request;
      this.state.patch(outcome);
    }
    // Outside the check above, so that a dropped answer ends the loading signs as well.
    this.state.patch({ loading: false, refreshing: false });
    if (this.#open && isWorking(this.state.get().pool)) this.#next.arm(askAgainAfterMs, () => void this.load());
    else this.#next.cancel();
  };

  readonly ask = (action: CandidateAction, candidate: ArticleCandidate): void => {
    const { title, message, agree } = questions[action](candidate.title);
    showAlert(title, message, [
      { text: "取消", style: "cancel" },
      {
        text: agree,
        style: action === "dismiss" ? "destructive" : "default",
        onPress: () => void this.#run(action, candidate),
      },
    ]);
  };

  async #run(action: CandidateAction, { id }: ArticleCandidate): Promise<void> {
    // Checked again here because another action may have started while the alert was open. No
    // await lies between this and mark, so two agreements can't both pass.
    if (isBlocked(action, this.state.get().running)) return;
    // Reads running afresh each time, which keeps the entries of other actions that started or
    // ended meanwhile.
    const mark = (running: string | undefined) =>
      this.state.patch({ running: { ...this.state.get().running, [action]: running } });
    mark(id);
    try {
      await api("admin/article-candidates", { id, action });
      // Awaited so that the buttons stay blocked until the new list is in. load turns a failed
      // request into state, so the alert below tells of the action.
      await this.load();
    } catch (error) {
      showAlert(failures[action], failureText(error, "请稍后重试。"));
    }
    mark(undefined);
  }
}

/** Whether an action that runs keeps this one from starting. */
export function isBlocked(action: CandidateAction, { admit, publish, dismiss }: CandidatesState["running"]): boolean {
  // A running admission or publication blocks all three actions, a running removal blocks just
  // another removal: with { dismiss: "a" }, "dismiss" gives true and "admit" false.
  return Boolean(admit ?? publish ?? (action === "dismiss" && dismiss));
}

/**
 * The statuses that keep the list being asked for. A pool with nothing but drafts is left alone
 * unless generating is set.
 */
const atWork = ["queued", "working", "publishing"];

function isWorking(pool: ArticleCandidatePool | undefined): boolean {
  const { generating = false, pendingPublication = [] } = pool ?? {};
  return generating || pendingPublication.some(({ status }) => atWork.includes(status));
}
