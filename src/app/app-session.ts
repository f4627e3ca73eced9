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
import { hydrateLearningProfile } from "./hydrate-learning-profile";

export type AppView =
  | { name: "starting" }
  | { name: "failed"; error: string }
  | { name: "signedOut" }
  /** The profile is null for a learner without one, undefined while nothing is known. */
  | { name: "signedIn"; user: User; languageProfile: LanguageProfile | null | undefined };

/** Who uses the app: brings the last sign-in back, activates learners and lets them go. */
export class AppSession {
  readonly view = new Store<AppView>({ name: "starting" });
  readonly #activations = new LatestOnly();

  /** Gives back what ends it. */
  start(): () => void {
    setExpiredHandler(this.signedOut);
    this.boot();
    return () => {
      this.#activations.cancel();
      setExpiredHandler(() => {});
    };
  }

  readonly boot = async (): Promise<void> => {
    this.view.set({ name: "starting" });
    try {
      const user = await restore();
      if (user) await this.activate(user);
      if (this.#starting()) this.signedOut();
    } catch (error) {
      if (this.#starting())
        this.view.set({ name: "failed", error: failureText(error, "Couldn't restore your sign-in") });
    }
  };

  /** Shows the coach home to this user, or to the test learner who stands in; overtaken activations change nothing. */
  readonly activate = async (user: User): Promise<void> => {
    const learner = learningUser(user);
    const { email } = learner;
    const context = captureLearningContext();
    const { current } = this.#activations.begin(() => context.accountId === email && context.current());
    const found = await hydrateLearningProfile({
      current,
      cached: () => loadCachedLanguageProfile(email),
      remote: async () => answeredLanguageProfile(await apiForAccount(email, "languages")),
      save: (profile) => saveCachedLanguageProfile(email, profile ?? null),
    });
    if (found) this.view.set({ name: "signedIn", user: learner, languageProfile: found.profile });
  };

  /** The learner has signed out, deleted the account or been signed out by the backend. */
  readonly signedOut = (): void => {
    this.#activations.cancel();
    this.view.set({ name: "signedOut" });
  };

  #starting(): boolean {
    return this.view.get().name === "starting";
  }
}
