/*
 * Starts, continues and leaves test runs, each of which changes who is signed in. `load` finds out
 * whether the tools are enabled and which run exists; the actions then go through `#act`, which
 * lets one run at a time and hands the resulting user to the callback. A failed action drops the
 * status, so that the next step doesn't build on an outdated run.
 */
import { api } from "../api/client";
import { switchTestRun } from "../api/switch-test-run";
import type { CycleTestRun } from "../api/test-run";
import type { User } from "../api/user";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import { randomUuid } from "../platform/ids";

export type CycleTestStatus = {
  /** The signed-in account may use the tools. */
  enabled: boolean;
  run?: CycleTestRun;
  progress?: { savedExchanges?: number; stage?: string; review?: string };
};

export type TestRunState = {
  status?: CycleTestStatus;
  error: string;
  busy: boolean;
  /** Ordinary learners see nothing of the tools. */
  visible: boolean;
};

/** Enters and leaves the runs in which a tester learns as somebody new. */
export class TestRunTools {
  readonly state: Store<TestRunState>;
  /**
   * The run the user is in now, fixed at construction. `status.run` is the one the backend
   * reported last, which can exist while the user is outside it.
   */
  readonly #current: CycleTestRun | undefined;
  readonly #onChange: (user: User) => void;
  readonly #loads = new LatestOnly();

  constructor(testRun: CycleTestRun | undefined, onChange: (user: User) => void) {
    this.#current = testRun;
    this.#onChange = onChange;
    // Inside a run the tools show at once, so it can be left even if the status can't be loaded.
    this.state = new Store<TestRunState>({ error: "", busy: false, visible: testRun !== undefined });
  }

  readonly load = async (): Promise<void> => {
    const load = this.#loads.begin();
    this.state.patch({ status: undefined, error: "" });
    try {
      const status = (await api("cycle-test/status")) as CycleTestStatus;
      // The answer is cast and not checked, so just an exact `true` shows the tools.
      if (load.current()) this.state.patch({ status, visible: status.enabled === true });
    } catch {
      // `visible` is left as it was: tools that were showing stay on screen with the error, and
      // hidden ones stay hidden.
      if (load.current()) this.state.patch({ error: "测试工具状态未确认，请重新加载。" });
    }
  };

  readonly startRun = (): Promise<void> =>
    this.#act(async (run) => {
      // Sends null when no run is known, because JSON would leave out an undefined field. Each
      // call makes a new request id.
      const answer = await api("cycle-test/start", { requestId: randomUuid(), expectedRun: run?.id ?? null });
      return switchTestRun(answer.run as CycleTestRun);
    });

  readonly continueRun = (): Promise<void> => this.#act((run) => switchTestRun(run));

  readonly leaveRun = (): Promise<void> =>
    this.#act(async () => {
      // Uses the run from construction and not the status, so leaving still works after a failure
      // has cleared the status.
      await api("cycle-test/leave", { expectedRun: this.#current?.id });
      return switchTestRun(undefined);
    });

  stop(): void {
    this.#loads.cancel();
  }

  /** After a failure the status is unknown, so nothing more can be done before it is loaded again. */
  async #act(action: (run: CycleTestRun | undefined) => Promise<User>): Promise<void> {
    const { busy, status } = this.state.get();
    if (busy) return;
    this.state.patch({ busy: true, error: "" });
    try {
      this.#onChange(await action(status?.run));
    } catch (error) {
      this.state.patch({ status: undefined, error: failureText(error, "操作结果未确认，请重新加载。") });
    } finally {
      this.state.patch({ busy: false });
    }
  }
}
