import { api } from "../../api/client";
import { LatestOnly } from "../../common/latest-only";
import { type JsonRecord, record } from "../../common/read-json";
import { Store } from "../../common/store";
import { onDeviceEvent } from "../../platform/device-events";
import { keyValueStore } from "../../platform/key-value-store";
import { defaultPreferences, type Preferences, type VoiceOption } from "../../settings/preferences";
import { COACH_PREFERENCES_EVENT, type SpokenDisplayReceipt } from "../../settings/spoken-display";

export type PreferenceState = {
  /** The defaults until the first load answers. */
  preferences: Preferences;
  voiceOptions: readonly VoiceOption[];
  busy: boolean;
  /** A load has succeeded. */
  ready: boolean;
  error: string;
};

/** How the learner wants to be coached, kept by the backend. */
export class PreferenceSettings {
  readonly state = new Store<PreferenceState>({
    preferences: defaultPreferences,
    voiceOptions: [],
    busy: false,
    ready: false,
    error: "",
  });
  readonly #accountId: string;
  readonly #requests = new LatestOnly();

  constructor(accountId: string) {
    this.#accountId = accountId;
  }

  /** Gives back what ends it. */
  start(): () => void {
    const stopListening = onDeviceEvent(COACH_PREFERENCES_EVENT, (event) => {
      if (record(event)?.accountId === this.#accountId) this.load();
    });
    this.load();
    return () => {
      stopListening();
      this.#requests.cancel();
    };
  }

  readonly load = (): Promise<void> =>
    this.#request("Couldn't load settings", async (current) => {
      const answer = await api("preferences");
      const voiceOptions = (answer.voiceOptions ?? []) as VoiceOption[];
      const preferences = readPreferences(answer);
      const captions = answer.configured === false ? await this.#earlierCaptions() : undefined;
      if (captions === undefined || !current()) return { preferences, voiceOptions, ready: true };
      const saved = readPreferences(await api("preferences", { ...preferences, captions }));
      return { preferences: saved, voiceOptions, ready: true };
    });

  /** Saves the whole record. Nothing is sent before the learner's own record is known, or while a request runs. */
  readonly update = async (next: Preferences): Promise<void> => {
    const { ready, busy } = this.state.get();
    if (!ready || busy) return;
    await this.#request("Settings not saved. Please try again.", async () => ({
      preferences: readPreferences(await api("preferences", next)),
    }));
  };

  /** Takes up what the learner changed by voice and the backend has saved. */
  readonly takeSpoken = ({ captions, storyPauseSeconds }: SpokenDisplayReceipt): void => {
    const { preferences } = this.state.get();
    this.state.patch({
      preferences: {
        ...preferences,
        captions: captions ?? preferences.captions,
        storyPauseSeconds: storyPauseSeconds ?? preferences.storyPauseSeconds,
      },
    });
  };

  /** The newest request alone changes the state. */
  async #request(failure: string, work: (current: () => boolean) => Promise<Partial<PreferenceState>>): Promise<void> {
    const request = this.#requests.begin();
    this.state.patch({ busy: true, error: "" });
    let outcome: Partial<PreferenceState>;
    try {
      outcome = await work(request.current);
    } catch {
      outcome = { error: failure };
    }
    if (request.current()) this.state.patch({ ...outcome, busy: false });
  }

  /** The choice that older versions of the app kept on the device. */
  async #earlierCaptions(): Promise<boolean | undefined> {
    const stored = await keyValueStore.get(`quorvel.captions.v1:${this.#accountId}`);
    return stored === null ? undefined : stored === "true";
  }
}

function readPreferences(answer: JsonRecord): Preferences {
  const preferences = record(answer.preferences);
  if (!preferences) throw new Error("The answer holds no preferences.");
  return preferences as Preferences;
}
