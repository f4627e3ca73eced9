/*
 * Runs the review of one conversation and keeps what a screen needs to show it in a single store.
 * Opening resets that store, then either asks for the quick review straight away or fetches the
 * reviews the backend has saved. A load streams: readable pieces go into the preview, and the
 * final event becomes a result beside those already there. What arrives late is checked against
 * the opening it was asked for, so a sheet that has moved on isn't filled by an old answer.
 */
import { api, apiNdjson } from "../api/client";
import { failureText } from "../common/failure-text";
import { type Latest, LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import type { HistoryDetail } from "./history-records";
import { partialReviewPreview, type ReviewResults } from "./review-results";

export type ReviewMode = "overview" | "corrections" | "detail";

export type ReviewState = {
  mode: ReviewMode;
  results: ReviewResults;
  loading: boolean;
  /** What can be read of the review while it is being written. */
  preview: string;
  error: string;
};

const fresh: ReviewState = { mode: "corrections", results: {}, loading: false, preview: "", error: "" };

/** Reviews one conversation at a time; each opening starts over. */
export class ConversationReview {
  readonly state = new Store<ReviewState>(fresh);
  readonly #openings = new LatestOnly();
  #opening: Latest = this.#openings.begin();
  #sessionId: string | undefined;

  /** From the history the learner chooses first, and reviews that were kept show at once. */
  readonly open = (sessionId: string | undefined, historical: boolean): void => {
    // The new opening must begin before the store is reset and loading starts: load picks it up
    // from here, and a stream still running for the previous one no longer counts as current.
    this.#opening = this.#openings.begin();
    this.#sessionId = sessionId;
    this.state.set({ ...fresh, mode: historical ? "overview" : "corrections" });
    if (!historical) void this.load(true, true);
    else if (sessionId) void this.#takeKept(sessionId, this.#opening);
  };

  readonly close = (): void => this.#openings.cancel();

  readonly load = async (brief: boolean, force = false): Promise<void> => {
    const opening = this.#opening;
    const sessionId = this.#sessionId;
    const { results, loading } = this.state.get();
    // While a stream runs this returns before the mode is patched, so the mode stays with the
    // review being written.
    if (loading) return;
    this.state.patch({ mode: brief ? "corrections" : "detail", error: "" });
    // The mode has changed by now, so a review that is already there simply shows, without a
    // request.
    if (!force && (brief ? results.brief : results.review)) return;
    if (!sessionId) {
      this.state.patch({ error: "There's nothing to review in this conversation yet." });
      return;
    }
    this.state.patch({ loading: true, preview: "" });
    let outcome: Partial<ReviewState>;
    try {
      const result = await streamedReview(sessionId, brief, (preview) => {
        if (opening.current()) this.state.patch({ preview });
      });
      // The results are read again after the stream, because kept reviews may have come in
      // meanwhile.
      outcome = { results: { ...this.state.get().results, ...result } };
    } catch (error) {
      outcome = { error: failureText(error, "Couldn't review this right now. Please try again.") };
    }
    if (opening.current()) this.state.patch({ ...outcome, loading: false });
  };

  /**
   * load sets the mode before anything can fail, so the mode still tells which review to ask for.
   */
  readonly retry = (): Promise<void> => this.load(this.state.get().mode === "corrections");

  /** Shows the reviews that the backend has kept, unless the learner has asked for new ones meanwhile. */
  async #takeKept(sessionId: string, opening: Latest): Promise<void> {
    const detail = (await api(`conversations/${sessionId}`).catch(() => undefined)) as HistoryDetail | undefined;
    // Spread last, newer results win: kept brief A and review B with a fresh brief C give C and B.
    // A failed fetch adds nothing and shows no error.
    if (opening.current()) this.state.patch({ results: { ...detail?.saved, ...this.state.get().results } });
  }
}

async function streamedReview(
  sessionId: string,
  brief: boolean,
  onPreview: (text: string) => void,
): Promise<ReviewResults> {
  let result: ReviewResults | undefined;
  const messages = [{ role: "user", content: "Review this conversation only" }];
  await apiNdjson("review-stream", { sessionId, brief, messages, locale: "zh-CN" }, ({ type, data, error }) => {
    if (type === "partial") {
      const preview = partialReviewPreview(brief, data);
      if (preview) onPreview(preview);
    } else if (type === "done") {
      result = data as ReviewResults;
    } else {
      throw new Error(String(error || "Can't connect. Check your network and try again."));
    }
  });
  if (!result) throw new Error("The review stream ended before it was complete.");
  return result;
}
