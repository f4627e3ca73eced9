/*
 * Loads a learner's interests and carries out changes to them, one at a time, for a view that
 * subscribes to the state. A change starts from the data on show, moves the state from ready to
 * saving, and ends in ready again with either the new data or the old data and an error. Each load
 * or change takes a ticket from one shared LatestOnly, and an answer whose ticket is no longer
 * current is dropped. Permission to relearn runs beside this in a store of its own.
 */
import { ApiError } from "../../api/api-error";
import { apiForAccount } from "../../api/client";
import { LatestOnly } from "../../common/latest-only";
import { type JsonRecord, listOf, record } from "../../common/read-json";
import { Store } from "../../common/store";
import {
  type FreeChatInterest,
  type FreeChatInterestSettings,
  parseFreeChatInterest,
  parseFreeChatInterestSettings,
} from "../../learning/interests";
import type { MemoryRequest } from "./memory-request";

export type InterestPreferencesData = {
  account: string;
  settings: FreeChatInterestSettings;
  interests: FreeChatInterest[];
};

/**
 * Data is missing while loading and after a failed load. The errors "save" and "conflict" come
 * with status ready, so the learner can try again at once.
 */
export type InterestPreferencesState = {
  status: "loading" | "ready" | "saving" | "failed";
  data?: InterestPreferencesData;
  error?: "load" | "save" | "conflict";
};

const readInterests = listOf(parseFreeChatInterest);

/** What the learner likes and dislikes. After a failed change everything stands as before and can be tried again. */
export class InterestPreferencesController {
  readonly #state = new Store<InterestPreferencesState>({ status: "loading" });
  /** Whether interests that were forgotten may be learnt anew from what is shared in future. */
  readonly relearning = new Store<"idle" | "saving" | "done" | "error">("idle");
  readonly #account: string;
  readonly #request: MemoryRequest;
  readonly #work = new LatestOnly();
  #disposed = false;

  constructor(account: string, request: MemoryRequest) {
    this.#account = account;
    this.#request = request;
  }

  get state(): InterestPreferencesState {
    return this.#state.get();
  }

  readonly subscribe = (listener: (state: InterestPreferencesState) => void): (() => void) =>
    this.#state.subscribe(() => listener(this.state));

  /** Ends it for good, and drops whatever is still under way. */
  readonly dispose = (): void => {
    this.#disposed = true;
    this.#work.cancel();
  };

  readonly load = async (): Promise<void> => {
    // A load during a save would take over the ticket, and the answer to the change would be lost.
    if (this.#disposed || this.state.status === "saving") return;
    const work = this.#work.begin();
    this.#state.set({ status: "loading" });
    try {
      const answer = record(await this.#request("GET")) ?? {};
      const settings = this.#settingsOf(answer);
      const interests = readInterests(answer.interests);
      if (!interests) throw new Error("Invalid interests");
      if (work.current()) this.#state.set({ status: "ready", data: { account: this.#account, settings, interests } });
    } catch {
      if (work.current()) this.#state.set({ status: "failed", error: "load" });
    }
  };

  /**
   * The revision tells the backend which settings the learner was looking at, so a change made
   * elsewhere in between can be refused.
   */
  readonly setEnabled = (enabled: boolean): Promise<void> =>
    this.#change(
      (base) => ({ action: "set_enabled", enabled, expectedRevision: base.settings.revision }),
      (base, answer) => {
        const settings = this.#settingsOf(answer);
        // Switching raises the revision by one, and setting the same value again leaves it: from
        // revision 4 and on, turning off must answer 5, turning on must answer 4.
        const revision = base.settings.revision + (enabled === base.settings.enabled ? 0 : 1);
        if (settings.enabled !== enabled || settings.revision !== revision)
          throw new Error("Stale settings acknowledgement");
        return { ...base, settings };
      },
    );

  readonly forget = (id: string): Promise<void> =>
    this.#change(
      () => ({ action: "forget", id }),
      (base, answer) => {
        // False means that the interest was gone already.
        if (typeof answer.removed !== "boolean") throw new Error("Invalid forget acknowledgement");
        return { ...base, interests: base.interests.filter((interest) => interest.id !== id) };
      },
    );

  /**
   * Does not pass through the shared ticket or state, so the list stays usable meanwhile and a
   * failure here leaves it untouched.
   */
  readonly allowRelearning = async (): Promise<void> => {
    this.relearning.set("saving");
    const expectedAccount = this.#account;
    try {
      const { account, allowed } = await apiForAccount(expectedAccount, "chat2/resume-interest-learning", {
        expectedAccount,
      });
      this.relearning.set(account === expectedAccount && allowed ? "done" : "error");
    } catch {
      this.relearning.set("error");
    }
  };

  async #change(
    changeOf: (base: InterestPreferencesData) => object,
    outcome: (base: InterestPreferencesData, answer: JsonRecord) => InterestPreferencesData,
  ): Promise<void> {
    const { status, data: base } = this.state;
    // A second change is refused, not queued, until the first one is settled.
    if (this.#disposed || status !== "ready" || !base) return;
    const work = this.#work.begin();
    this.#state.set({ status: "saving", data: base });
    try {
      const change = { ...changeOf(base), expectedAccount: this.#account };
      const answer = record(await this.#request("POST", change)) ?? {};
      // The outcome is worked out inside the try, so an acknowledgement that does not fit ends as
      // a failed save.
      if (work.current()) this.#state.set({ status: "ready", data: outcome(base, answer) });
    } catch (error) {
      if (!work.current()) return;
      const conflict = error instanceof ApiError && error.status === 409;
      // Status must leave "saving" before the reload below, because load returns at once in that
      // state. A conflict sets no error yet, as the load would wipe it.
      this.#state.set({ status: "ready", data: base, ...(!conflict && { error: "save" }) });
      if (conflict) await this.#loadAfterConflict();
    }
  }

  async #loadAfterConflict(): Promise<void> {
    await this.load();
    const { status, data } = this.state;
    // Added after a successful reload, so the message stands beside the fresh data. If the reload
    // failed, its own "load" error stays.
    if (status === "ready" && data) this.#state.set({ status, data, error: "conflict" });
  }

  #settingsOf(answer: JsonRecord): FreeChatInterestSettings {
    const settings = parseFreeChatInterestSettings(answer.settings);
    // An answer for another account is refused even when its settings can be read.
    if (!settings || answer.account !== this.#account) throw new Error("Invalid interest preferences response");
    return settings;
  }
}
