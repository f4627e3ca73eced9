/*
 * Reads and changes an account's settings for preparing reviews, both through one endpoint. `load`
 * and `save` meet in `#ask`, which marks the store busy, checks the answer and then stores either
 * valid settings or a failure. `save` depends on an earlier successful `load`, as it sends the
 * revision it started from.
 */
import { apiForAccount } from "../api/client";
import { LatestOnly } from "../common/latest-only";
import { boolean, integer, oneOf, record, recordOf, text, where } from "../common/read-json";
import { Store } from "../common/store";

export type ReviewPreparationConfig = {
  account: string;
  enabled: boolean;
  dailyCallLimit: number;
  revision: number;
  perJobCallLimit: number;
  budgetTimezone: "UTC";
};

/**
 * Checks the backend's answers and also stops the step buttons of the settings view, so both agree
 * on the range.
 */
export const dailyCallLimits = { min: 1, max: 60 };

/**
 * Throws instead of returning part of the settings. An answer that names another account is
 * rejected like a malformed one.
 */
export function readReviewPreparationSettings(answer: unknown, account: string): ReviewPreparationConfig {
  if (!record(answer)) throw new Error("Missing settings");
  const settings = recordOf("dropped", {
    account: where(text(), (name) => name === account),
    enabled: boolean,
    dailyCallLimit: integer(dailyCallLimits),
    revision: integer({ min: 0 }),
    perJobCallLimit: integer({ min: 1, max: 20 }),
    budgetTimezone: oneOf(["UTC"]),
  })(answer);
  if (!settings) throw new Error("Invalid settings");
  return settings;
}

type ReviewPreparationState = { settings?: ReviewPreparationConfig; busy: boolean; failed: boolean };

/** How far the backend prepares reviews ahead. After any failure the settings must be read again before a change. */
export class ReviewPreparation {
  /**
   * Busy from the start, so the first draw shows the spinner and `save` does nothing before `load`
   * has finished.
   */
  readonly state = new Store<ReviewPreparationState>({ busy: true, failed: false });
  readonly #account: string;
  readonly #requests = new LatestOnly();

  constructor(account: string) {
    this.#account = account;
  }

  readonly stop = (): void => this.#requests.cancel();

  readonly load = (): Promise<void> => {
    this.state.patch({ settings: undefined });
    return this.#ask();
  };

  readonly save = async (
    change: Partial<Pick<ReviewPreparationConfig, "enabled" | "dailyCallLimit">>,
  ): Promise<void> => {
    const { settings, busy } = this.state.get();
    if (!settings || busy) return;
    // The change is spread over the current values: `{ dailyCallLimit: 21 }` replaces a limit of
    // 20, while `enabled` is sent as it was.
    const { enabled, dailyCallLimit, revision } = settings;
    await this.#ask({
      expectedAccount: this.#account,
      enabled,
      dailyCallLimit,
      ...change,
      expectedRevision: revision,
    });
  };

  async #ask(change?: object): Promise<void> {
    const request = this.#requests.begin();
    this.state.patch({ busy: true, failed: false });
    // Failure is assumed until a valid answer replaces it, which is why the catch can be empty.
    // This outcome has no settings, so `save` is blocked until the next load.
    let outcome: ReviewPreparationState = { busy: false, failed: true };
    try {
      const answer = await apiForAccount(this.#account, "chat2/review-preparation-settings", change);
      outcome = { settings: readReviewPreparationSettings(answer, this.#account), busy: false, failed: false };
    } catch {}
    // An answer overtaken by a newer request, or arriving after `stop`, leaves the store alone.
    if (request.current()) this.state.set(outcome);
  }
}
