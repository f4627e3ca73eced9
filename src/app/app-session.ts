import type { ComponentType } from "react";
import { apiForAccount } from "../api/client";
import { captureLearningContext, learningUser } from "../api/learner";
import { setExpiredHandler } from "../api/refresh";
import { restore } from "../api/session";
import type { User } from "../api/user";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import {
  answeredLanguageProfile,
  type LanguageProfile,
  loadCachedLanguageProfile,
  saveCachedLanguageProfile,
} from "../settings/language-profile";
import type { CoachProps } from "./home/coach";
import { hydrateLearningProfile } from "./hydrate-learning-profile";

type CoachModule = { Coach: ComponentType<CoachProps> };

export type AppView =
  | { name: "starting" }
  | { name: "failed"; error: string }
  | { name: "signedOut" }
  /** The profile is null for a learner without one, undefined while nothing is known. */
  | ({ name: "signedIn"; user: User; languageProfile: LanguageProfile | null | undefined } & CoachModule);

const longestStartMs = 3000;

/** Who uses the app: brings the last sign-in back, activates learners and lets them go. */
export class AppSession {
  readonly view = new Store<AppView>({ name: "starting" });
  readonly #boots = new LatestOnly();
  readonly #activations = new LatestOnly();
  readonly #loadCoach: () => Promise<CoachModule>;

  constructor(loadCoach: () => Promise<CoachModule>) {
    this.#loadCoach = loadCoach;
  }

  /** Returns the function that ends it. */
  start(): () => void {
    setExpiredHandler(this.signedOut, this.boot);
    this.boot();
    // Ready before anyone waits for it; on a phone it runs in one go, so the start is drawn first.
    const afterDrawing = setTimeout(() => this.#loadCoach().catch(() => {}));
    return () => {
      clearTimeout(afterDrawing);
      this.#boots.cancel();
      this.#activations.cancel();
      setExpiredHandler(() => {});
    };
  }

  /** The home of who was signed in last loads while the backend is asked whether they still are. */
  readonly boot = async (): Promise<void> => {
    const { current } = this.#boots.begin();
    this.view.set({ name: "starting" });
    const begunAt = Date.now();
    let opening: Promise<void> | undefined;
    try {
      const user = await restore((stored) => {
        opening = this.#open(stored);
      });
      await opening;
      if (!current()) return;
      if (user) await this.#open(user);
      if (!user || this.view.get().name === "starting") this.signedOut();
    } catch (error) {
      // By then they may be talking there, and every request of the home confirms them anew.
      const atHome = this.view.get().name === "signedIn" && Date.now() - begunAt > longestStartMs;
      if (current() && !atHome) this.#fail(error);
    }
  };

  /** Shows the coach home to this user, or to the test learner who stands in; overtaken activations change nothing. */
  readonly activateUser = (user: User): Promise<void> => {
    this.#boots.cancel();
    return this.#open(user);
  };

  async #open(user: User): Promise<void> {
    const learner = learningUser(user);
    const { email } = learner;
    const view = this.view.get();
    if (view.name === "signedIn" && view.user.email === email) {
      this.#activations.cancel();
      this.view.set({ ...view, user: learner });
      return;
    }
    const context = captureLearningContext();
    const { current } = this.#activations.begin(() => context.accountId === email && context.current());
    const found = await hydrateLearningProfile({
      current,
      cached: () => loadCachedLanguageProfile(email),
      remote: async () => answeredLanguageProfile(await apiForAccount(email, "languages")),
      save: (profile) => saveCachedLanguageProfile(email, profile ?? null),
    });
    if (!found) return;
    try {
      const { Coach } = await this.#loadCoach();
      if (current()) this.view.set({ name: "signedIn", user: learner, languageProfile: found.profile, Coach });
    } catch (error) {
      if (current()) this.#fail(error);
    }
  }

  /** The learner has signed out, deleted the account or been signed out by the backend. */
  readonly signedOut = (): void => {
    this.#boots.cancel();
    this.#activations.cancel();
    this.view.set({ name: "signedOut" });
  };

  #fail(error: unknown): void {
    this.#activations.cancel();
    this.view.set({ name: "failed", error: failureText(error, "Couldn't restore your sign-in") });
  }
}
