import { api } from "../../api/client";
import { failureText } from "../../common/failure-text";
import { LatestOnly } from "../../common/latest-only";
import { Store } from "../../common/store";
import {
  answeredLanguageProfile,
  type LanguageProfile,
  saveCachedLanguageProfile,
} from "../../settings/language-profile";
import type { ConversationSession } from "../../topics/conversation-session";
import { NextTry } from "./next-try";

export type LanguageState = {
  /** Null for a learner who hasn't chosen a native language. */
  profile: LanguageProfile | null;
  /** Something is known of the profile. */
  loaded: boolean;
  saving: boolean;
  error: string;
};

type LanguagePorts = {
  accountId: string;
  /** What is known already; undefined for nothing. */
  known: LanguageProfile | null | undefined;
  session(): Pick<ConversationSession, "park" | "stop">;
  onSaved(): void;
};

const notLoaded = "Couldn't load your language settings. Choose again and save.";

/** The learner's native language, kept by the backend. */
export class LanguageSettings {
  readonly state: Store<LanguageState>;
  readonly #ports: LanguagePorts;
  readonly #loads = new LatestOnly();
  readonly #nextTry = new NextTry(() => void this.load());

  constructor(ports: LanguagePorts) {
    this.#ports = ports;
    this.state = new Store<LanguageState>({
      profile: ports.known ?? null,
      loaded: ports.known !== undefined,
      saving: false,
      error: "",
    });
  }

  /** Returns the function that ends it. */
  start(): () => void {
    const stop = this.#nextTry.start();
    return () => {
      this.#loads.cancel();
      stop();
    };
  }

  /** Asks the backend again; a save that begins meanwhile overtakes the answer. */
  async load(): Promise<void> {
    if (this.state.get().saving) return;
    const load = this.#loads.begin();
    this.#nextTry.cancel();
    try {
      const profile = answeredLanguageProfile(await api("languages"));
      if (!load.current()) return;
      this.state.patch({ profile, loaded: true, error: "" });
      saveCachedLanguageProfile(this.#ports.accountId, profile).catch(() => {});
    } catch {
      if (!load.current()) return;
      this.state.patch({ loaded: true, error: notLoaded });
      this.#nextTry.arm();
    }
  }

  /**
   * Ends the running conversation, which was held in the old language. Whoever keeps the saved one only loses the
   * complaint.
   */
  readonly save = async (chosen: LanguageProfile): Promise<void> => {
    const { saving, profile: saved } = this.state.get();
    if (saving) return;
    if (chosen.nativeLanguage === saved?.nativeLanguage) {
      this.state.patch({ error: "" });
      return;
    }
    this.#loads.cancel();
    this.#nextTry.cancel();
    this.state.patch({ saving: true, error: "" });
    const { accountId, session, onSaved } = this.#ports;
    try {
      await session().park();
      const profile = answeredLanguageProfile(await api("languages", chosen));
      this.state.patch({ profile });
      // The backend has it: the device only remembers it for the next start.
      await saveCachedLanguageProfile(accountId, profile).catch(() => {});
      session().stop();
      onSaved();
    } catch (error) {
      this.state.patch({ error: failureText(error, "Couldn't save. Please try again.") });
    } finally {
      this.state.patch({ saving: false });
    }
  };
}
