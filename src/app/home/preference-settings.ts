import { apiForAccount } from "../../api/client";
import { type JsonRecord, record } from "../../common/read-json";
import { Store } from "../../common/store";
import { onDeviceEvent } from "../../platform/device-events";
import { keyValueStore } from "../../platform/key-value-store";
import { defaultPreferences, type Preferences, type VoiceOption } from "../../settings/preferences";
import { COACH_PREFERENCES_EVENT, type SpokenDisplayReceipt } from "../../settings/spoken-display";
import { NextTry } from "./next-try";

export type PreferenceState = {
  /** The defaults until the first load answers. */
  preferences: Preferences;
  /** The level that was set when the app was opened. */
  firstLevel?: Preferences["freeChatLevel"];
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
  /** Only a first load that failed is tried again by itself. */
  readonly #nextTry = new NextTry(() => void this.load());
  /** The record as the backend holds it, as far as that is known. */
  #stored = defaultPreferences;
  #loadDue = false;
  /** What the learner has changed and the backend hasn't saved yet, oldest first. */
  readonly #asked: Partial<Preferences>[] = [];

  constructor(accountId: string) {
    this.#accountId = accountId;
  }

  /** Returns the function that ends it. */
  start(): () => void {
    const stops = [
      this.#nextTry.start(),
      onDeviceEvent(COACH_PREFERENCES_EVENT, (event) => {
        if (record(event)?.accountId === this.#accountId) this.load();
      }),
    ];
    this.load();
    return () => {
      for (const stop of stops) stop();
    };
  }

  readonly load = (): Promise<void> => {
    this.#loadDue = true;
    return this.#proceed();
  };

  /** Doesn't wait for the next try while the learner's record is still missing. */
  loadIfMissing(): void {
    if (!this.state.get().ready) this.load();
  }

  /** Saves what the learner changed: after the request that runs, and never before their own record is known. */
  readonly update = (change: Partial<Preferences>): Promise<void> => {
    this.#asked.push(change);
    return this.state.get().ready ? this.#proceed() : this.load();
  };

  /** A screen hands the record back: what differs from the one that shows is what the learner changed. */
  readonly takeBack = (record: Preferences): Promise<void> => {
    const shown = new Map<string, unknown>(Object.entries(this.state.get().preferences));
    const changed = Object.entries(record).filter(([field, value]) => value !== shown.get(field));
    return this.update(Object.fromEntries(changed));
  };

  /** Takes up the record that another request has changed. */
  takeSaved(preferences: Preferences): void {
    this.#stored = preferences;
    this.#show({});
  }

  /** Takes up what the learner changed by voice and the backend has saved. */
  readonly takeSpoken = ({ captions, storyPauseSeconds }: SpokenDisplayReceipt): void => {
    this.#stored = {
      ...this.#stored,
      captions: captions ?? this.#stored.captions,
      storyPauseSeconds: storyPauseSeconds ?? this.#stored.storyPauseSeconds,
    };
    this.#show({});
  };

  /** One request at a time, until nothing is left to ask for. */
  async #proceed(): Promise<void> {
    if (this.state.get().busy) return;
    this.#nextTry.cancel();
    // Why there is no record yet stays in sight until there is one.
    this.#show({ busy: true, ...(this.state.get().ready && { error: "" }) });
    let error = "";
    while (this.#loadDue || (this.#asked.length > 0 && this.state.get().ready))
      error = (await (this.#loadDue ? this.#load() : this.#save())) || error;
    this.#show({ busy: false, error });
    if (!this.state.get().ready) this.#nextTry.arm();
  }

  /** Gives what went wrong, like `#save`. */
  async #load(): Promise<string> {
    this.#loadDue = false;
    try {
      const answer = await apiForAccount(this.#accountId, "preferences");
      const preferences = readPreferences(answer);
      const captions = answer.configured === false ? await this.#earlierCaptions() : undefined;
      this.#stored = captions === undefined ? preferences : await this.#post({ ...preferences, captions });
      const { firstLevel = preferences.freeChatLevel } = this.state.get();
      this.#show({ voiceOptions: (answer.voiceOptions ?? []) as VoiceOption[], firstLevel, ready: true });
      return "";
    } catch {
      return "Couldn't load settings";
    }
  }

  /** What can't be saved is tried again with what was asked for meanwhile, and given up without that. */
  async #save(): Promise<string> {
    const { length } = this.#asked;
    try {
      // The whole record is saved, and another device may have changed the rest of it since.
      const current = readPreferences(await apiForAccount(this.#accountId, "preferences"));
      this.#stored = await this.#post(Object.assign({}, current, ...this.#asked));
      this.#asked.splice(0, length);
      return "";
    } catch {
      if (this.#asked.length > length) return "";
      this.#asked.splice(0);
      return "Settings not saved. Please try again.";
    }
  }

  async #post(preferences: Preferences): Promise<Preferences> {
    return readPreferences(await apiForAccount(this.#accountId, "preferences", preferences));
  }

  /** The learner sees at once what they changed, and no answer to an older change takes it back for a moment. */
  #show(change: Partial<PreferenceState>): void {
    this.state.patch({ ...change, preferences: Object.assign({}, this.#stored, ...this.#asked) });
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
