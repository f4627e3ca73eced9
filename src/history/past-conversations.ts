/*
 * Holds the state of the history screen: the chosen kind, the pages listed so far and the
 * conversation that is open. Loading a page and opening a conversation share one sequence of
 * requests, in which only the newest may change what is shown, its loading flag or its error.
 * Relearning and resetting run outside that sequence under flags of their own, so leaving a
 * conversation doesn't abandon them. The screen calls start with its language and callback, and
 * calls the function it gets back when it goes away.
 */
import { api } from "../api/client";
import { unreadableAnswer } from "../api/unreadable-answer";
import { stopReplay } from "../audio/replay-store";
import { expandSpeechMessages } from "../audio/speech-messages";
import type { ChatMessage } from "../chat/chat-message";
import { failureText } from "../common/failure-text";
import { type Latest, LatestOnly } from "../common/latest-only";
import { filled } from "../common/read-json";
import { Store } from "../common/store";
import { showAlert } from "../platform/alerts";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { type HistoryKind, type HistorySession, historyDetail, historyPage } from "./history-records";

export type HistoryState = {
  kind: HistoryKind;
  sessions: readonly HistorySession[];
  nextOffset: number | null;
  /**
   * Undefined while the list shows.
   */
  opened?: HistorySession;
  messages: readonly ChatMessage[];
  loading: boolean;
  error: string;
  reviewVisible: boolean;
  relearning: boolean;
  resetting: boolean;
};

type HistoryPorts = {
  language(): InterfaceLanguage;
  onRelearn(topicId: string): void;
};

/** The learner's past conversations, page by page, and the one that is open. */
export class PastConversations {
  readonly state = new Store<HistoryState>({
    kind: "reading_qa",
    sessions: [],
    nextOffset: null,
    messages: [],
    loading: false,
    error: "",
    reviewVisible: false,
    relearning: false,
    resetting: false,
  });
  /**
   * Harmless defaults, so that methods can be called before start has handed over the real ones.
   */
  #ports: HistoryPorts = { language: () => "en", onRelearn() {} };
  /** Pages and openings overtake each other: what comes for a place that was left is dropped. */
  readonly #requests = new LatestOnly();
  /**
   * Guards the relearn callback, which isn't covered by the cancelled requests.
   */
  #shown = false;

  /** Returns the function that ends it. */
  readonly start = (ports: HistoryPorts): (() => void) => {
    this.#ports = ports;
    this.#shown = true;
    void this.load();
    return () => {
      this.#shown = false;
      this.#requests.cancel();
      stopReplay();
    };
  };

  readonly choose = (kind: HistoryKind): void => {
    if (kind === this.state.get().kind) return;
    stopReplay();
    // The kind has to be in the state before loading, because load reads it from there. The old
    // rows go at once, so they never show under the new tab.
    this.state.patch({ kind, sessions: [], nextOffset: null });
    void this.load();
  };

  readonly load = (offset = 0): Promise<void> =>
    this.#request(async (request) => {
      const { kind } = this.state.get();
      const page = historyPage(await api(`conversations?offset=${offset}&kind=${kind}`));
      if (!request.current()) return;
      // The first page replaces the list; later ones add to it.
      const listed = offset === 0 ? [] : this.state.get().sessions;
      // Offsets shift when a conversation is added between two pages, so a row can come twice.
      // With a and b listed, a page of b and c adds only c.
      const fresh = page.sessions.filter(({ id }) => listed.every((session) => session.id !== id));
      // Newest first. Dates written in the same ISO format sort correctly as plain text, and the
      // spread makes a new array, so the one in the store isn't reordered.
      const sessions = [...listed, ...fresh].sort((a, b) => b.createdAt.localeCompare(a.createdAt));
      this.state.patch({ sessions, nextOffset: page.nextOffset });
    });

  readonly loadMore = (): void => {
    const { nextOffset } = this.state.get();
    if (nextOffset !== null) void this.load(nextOffset);
  };

  readonly open = (session: HistorySession): Promise<void> => {
    stopReplay();
    // The row already has a title, so the conversation opens immediately and its messages follow.
    this.state.patch({ opened: session, messages: [] });
    return this.#request(async (request) => {
      const detail = historyDetail(await api(`conversations/${session.id}`));
      if (!request.current()) return;
      // An empty title from the backend doesn't wipe out the listed one. The title settled on goes
      // into the row too, so list and conversation agree.
      const title = detail.title || session.title;
      this.state.patch({
        opened: { ...session, title, topicId: detail.topicId },
        messages: expandSpeechMessages(detail.messages),
        sessions: this.state.get().sessions.map((row) => (row.id === session.id ? { ...row, title } : row)),
      });
    });
  };

  /** False when the list shows already. */
  readonly goBack = (): boolean => {
    if (!this.state.get().opened) return false;
    // A cancelled request no longer clears its own loading flag, which is why the patch below has
    // to do it.
    this.#requests.cancel();
    stopReplay();
    this.state.patch({ opened: undefined, messages: [], loading: false, error: "", reviewVisible: false });
    return true;
  };

  readonly retry = (): void => {
    const { opened } = this.state.get();
    // Trying the list again starts from its first page, even if the failure came while loading
    // more.
    void (opened ? this.open(opened) : this.load());
  };

  readonly showReview = (reviewVisible: boolean): void => this.state.patch({ reviewVisible });

  /** Hands the topic over, unless the learner has turned to something else by then: they find it among the topics. */
  readonly relearn = async (): Promise<void> => {
    const { opened, relearning } = this.state.get();
    // The flag keeps a second press from sending a second request.
    if (!opened || relearning) return;
    this.state.patch({ relearning: true, error: "" });
    try {
      const topicId = filled((await api(`conversations/${opened.id}/relearn`, {})).topicId);
      if (!topicId) throw unreadableAnswer();
      // The conversation is compared by id, because opening it replaces the session object once
      // the details arrive. After going back, opened is undefined and nothing is handed over.
      if (this.#shown && this.state.get().opened?.id === opened.id) this.#ports.onRelearn(topicId);
    } catch (error) {
      this.#fail(error, "Couldn't reset this topic", "主题重置失败");
    } finally {
      // Runs after success and failure alike, or the learner could never try again.
      this.state.patch({ relearning: false });
    }
  };

  readonly confirmResetAll = (): void => {
    const language = this.#ports.language();
    showAlert(
      uiText(language, "Reset all history?", "重新开放所有主题？"),
      uiText(
        language,
        "Every completed topic will become available to learn again. Your conversations and reviews will not be deleted.",
        "所有已完成主题将可重新学习；对话和复盘不会删除。",
      ),
      [
        { text: uiText(language, "Cancel", "取消"), style: "cancel" },
        { text: uiText(language, "Reset all", "全部重置"), onPress: this.resetAllHistory },
      ],
    );
  };

  readonly resetAllHistory = async (): Promise<void> => {
    if (this.state.get().resetting) return;
    this.state.patch({ resetting: true, error: "" });
    try {
      const { count } = await api("conversations/relearn-all", {});
      const language = this.#ports.language();
      // A missing or unreadable count is treated as 0.
      showAlert(uiText(language, "Ready to learn again", "可以重新学习了"), resetNotice(Number(count) || 0, language));
    } catch (error) {
      this.#fail(error, "Couldn't reset history", "历史重置失败");
    } finally {
      this.state.patch({ resetting: false });
    }
  };

  /**
   * Wraps a load or an opening: begins a request that outdates the one before, then keeps loading
   * and error in step with it. An outdated request ends silently, even when it fails, since both
   * fields belong to its successor by then. The work must ask current() itself after each wait,
   * before it changes the state.
   */
  async #request(work: (request: Latest) => Promise<void>): Promise<void> {
    const request = this.#requests.begin();
    this.state.patch({ loading: true, error: "" });
    try {
      await work(request);
    } catch (error) {
      if (request.current()) this.#fail(error, "Couldn't load", "读取失败");
    }
    if (request.current()) this.state.patch({ loading: false });
  }

  #fail(error: unknown, english: string, chinese: string): void {
    this.state.patch({ error: failureText(error, uiText(this.#ports.language(), english, chinese)) });
  }
}

/**
 * Words the result of a reset. A count of 0 is no failure: there was nothing left to reopen. In
 * English, 1 gives "1 completed topic is available again" and 3 gives "3 completed topics are
 * available again".
 */
export function resetNotice(count: number, language: InterfaceLanguage): string {
  if (count === 0)
    return uiText(
      language,
      "All completed topics were already available. Your history was not deleted.",
      "所有已完成主题均可重新学习，历史未删除。",
    );
  return uiText(
    language,
    `${count} completed topic${count === 1 ? " is" : "s are"} available again. Your conversations and reviews are still here.`,
    `${count}个已完成主题可以重新学习，对话和复盘均保留。`,
  );
}
