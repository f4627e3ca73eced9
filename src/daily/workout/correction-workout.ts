/*
 * Takes a learner through review rounds: it asks the backend until one is ready, holds the typed
 * answers, saves them and goes on to another round or back. `enter` starts a visit and its first
 * load, and `state` carries the results. `proceed` saves and then either goes on or, if the save
 * brought an achievement, waits for closeAchievement. Two LatestOnly guards keep a finished visit
 * or load from acting late, and `begun` carries unfinished answers from one instance to another.
 */
import { registerAccountCleanup } from "../../api/account-cleanup";
import { api, apiNdjson } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import { failureText } from "../../common/failure-text";
import { type Latest, LatestOnly } from "../../common/latest-only";
import { pause } from "../../common/pause";
import { Store } from "../../common/store";
import type { Achievement } from "../../ui/achievement/achievement";
import type { CorrectionWorkout, SavedWorkout, WorkoutEvent, WorkoutPreview } from "./workout-records";

export type WorkoutIntent = "next" | "end";

export type WorkoutState = {
  /** Null when there is nothing to review. */
  round?: CorrectionWorkout | null;
  /** By exercise, like `revealed`. */
  answers: Record<string, string>;
  revealed: Record<string, boolean>;
  error: string;
  saving: boolean;
  loading: boolean;
  stage: string;
  /** How much of the learner's history has been read, such as "3 / 12". */
  progress: string;
  preview?: WorkoutPreview;
  hasLearningHistory: boolean;
  achievement?: Achievement;
};

const askAgainAfterMs = 700;

/** What each learner has answered in their open round, while they look at something else in the app. */
const begun = new Map<string | undefined, { round: string; answers: WorkoutState["answers"] }>();
// Without this, an account that is forgotten and then used again under the same id would find the
// old answers.
registerAccountCleanup((accountId) => void begun.delete(accountId));

/** One round after another, for as long as the learner wants. */
export class CorrectionWorkoutRounds {
  readonly state = new Store<WorkoutState>({
    answers: {},
    revealed: {},
    error: "",
    saving: false,
    loading: true,
    stage: "collecting",
    progress: "",
    hasLearningHistory: false,
  });
  readonly #onBack: () => void;
  /**
   * Two guards, because a save belongs to the visit, while a load can also be replaced within it,
   * as by `retry`.
   */
  readonly #visits = new LatestOnly();
  readonly #loads = new LatestOnly();
  #visit: Latest = this.#visits.begin();
  #afterId: string | undefined;
  #intent: WorkoutIntent = "end";

  constructor(onBack: () => void) {
    this.#onBack = onBack;
  }

  /** Returns the function that ends it. */
  enter(): () => void {
    this.#visit = this.#visits.begin();
    void this.#load(undefined);
    return () => {
      // The first keeps a running save from going on to a round or calling #onBack, the second
      // stops the asking.
      this.#visits.cancel();
      this.#loads.cancel();
    };
  }

  readonly retry = (): void => void this.#load(this.#afterId);

  readonly answer = (exerciseId: string, answer: string): void => {
    const { round, answers: before } = this.state.get();
    const answers = { ...before, [exerciseId]: answer };
    this.state.patch({ answers });
    // Kept with the round's id, since the answers fit that round's exercises; #take compares the
    // id before it restores them.
    if (round) begun.set(currentAccountId(), { round: round.id, answers });
  };

  readonly reveal = (exerciseId: string): void => {
    this.state.patch({ revealed: { ...this.state.get().revealed, [exerciseId]: true } });
  };

  readonly proceed = async (intent: WorkoutIntent): Promise<void> => {
    const { round, answers, saving, loading } = this.state.get();
    if (!round || saving || loading) return;
    this.#intent = intent;
    if (round.status === "completed") return this.#goOn(round);
    if (!isAnswered(round, answers)) return;
    // Read before the await: by the time the save returns, `enter` may have put a newer visit in
    // the field.
    const visit = this.#visit;
    this.state.patch({ saving: true, error: "" });
    try {
      const saved = (await api("correction-workout/complete", { id: round.id, answers })) as SavedWorkout;
      this.state.patch({ round: saved.workout, achievement: saved.achievement, saving: false });
      if (visit.current() && !saved.achievement) this.#goOn(round);
    } catch (error) {
      this.state.patch({ error: failureText(error, "Couldn't save the review."), saving: false });
    }
  };

  readonly closeAchievement = (): void => {
    this.state.patch({ achievement: undefined });
    this.#goOn(this.state.get().round);
  };

  #goOn(after: CorrectionWorkout | null | undefined): void {
    if (this.#intent === "end") this.#onBack();
    else void this.#load(after?.id);
  }

  async #load(afterId: string | undefined): Promise<void> {
    const { current } = this.#loads.begin();
    this.#afterId = afterId;
    this.state.patch({ loading: true, error: "", preview: undefined, stage: "collecting", progress: "" });
    try {
      // A pending answer is followed by 700 ms and the same question, until a round or null comes,
      // an error is thrown or the load is out of date.
      while (await this.#isPending(afterId, current)) await pause(askAgainAfterMs);
    } catch (error) {
      if (current()) this.state.patch({ error: failureText(error, "Couldn't prepare the review.") });
    }
    if (current()) this.state.patch({ loading: false });
  }

  /** Asks the backend for a round. True while that is still being prepared: then the app has to ask again. */
  async #isPending(afterId: string | undefined, current: () => boolean): Promise<boolean> {
    if (!current()) return false;
    // A field rather than a plain variable: TypeScript doesn't follow assignments made in a
    // callback and would take the variable for undefined below.
    const end: { done?: Extract<WorkoutEvent, { type: "done" }> } = {};
    await apiNdjson("correction-workout/rounds", afterId ? { afterId } : {}, (line) => {
      const event = line as WorkoutEvent;
      if (event.type === "error") throw new Error(event.error);
      if (event.type === "done") end.done = event;
      else if (!current()) return;
      else if (event.type === "progress") this.state.patch({ stage: event.stage });
      else if (event.type === "partial") this.state.patch({ preview: event.data });
    });
    if (!current()) return false;
    // The stream can end without a "done" line. That counts as a failure and not as a pending
    // round, so the asking stops.
    if (!end.done) throw new Error("Review connection interrupted. Please retry.");
    const { pending = false, processed = 0, total, hasLearningHistory = false, workout } = end.done;
    this.state.patch({ hasLearningHistory, ...(total && { progress: `${processed} / ${total}` }) });
    if (!pending) this.#take(workout ?? null);
    return pending;
  }

  /** Whatever the learner had typed stays when the same open round comes back. */
  #take(round: CorrectionWorkout | null): void {
    const last = begun.get(currentAccountId());
    const typed = round && round.status !== "completed" && round.id === last?.round && last.answers;
    // Answers on the round itself come last and win over typed ones. Spreading false, null or
    // undefined adds nothing, so a null round leaves the answers empty.
    this.state.patch({ round, answers: { ...typed, ...round?.answers }, revealed: {} });
  }
}

export function isAnswered({ content }: CorrectionWorkout, answers: WorkoutState["answers"]): boolean {
  // Blanks alone don't count: "  " trims to an empty string and fails, like a missing entry.
  return content.exercises.every(({ id }) => answers[id]?.trim());
}
