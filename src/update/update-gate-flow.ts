import { LatestOnly } from "../common/latest-only";
import { SingleFlight } from "../common/single-flight";
import { Store } from "../common/store";
import { showAlert } from "../platform/alerts";
import { appState, onAppState } from "../platform/app-state";
import { keyValueStore } from "../platform/key-value-store";
import { readInterfaceLanguage, uiText } from "../ui/ui-text";
import { applyUpdate, downloadUpdate } from "./content-update";
import { openStartWindow } from "./start-window";
import { checkStoreVersion } from "./store-check";
import { completePlayUpdate, playContentReady, subscribePlayDownloaded } from "./store-delivery";
import { offeredUpdate, releaseLabel, releaseNotes, type StorePolicy } from "./store-policy";
import { parseReminder, recordReminder, releaseKey, reminderDue } from "./update-reminder";
import { mayRestart, updateInfo, updateSnapshot, updateState } from "./update-store";

export type GateState = {
  /** The learner may see the app; once true, it stays true. */
  released: boolean;
  active: boolean;
  /** A store update is downloaded and waits for a restart. */
  storeUpdateDownloaded: boolean;
  restartFailed: boolean;
  /** The learner asked to see an optional update. */
  viewing: boolean;
};

export const FOREGROUND_CHECK_MS = 30 * 60 * 1000;

/** Everything that the update gate does while the app runs; the gate itself only draws this state. */
export class UpdateGateFlow {
  readonly state = new Store<GateState>({
    released: !updateInfo().enabled || updateInfo().emergency,
    active: appState() === "active",
    storeUpdateDownloaded: false,
    restartFailed: false,
    viewing: false,
  });
  readonly #life = new LatestOnly();
  readonly #checks = new SingleFlight<void>();
  readonly #restarts = new SingleFlight<void>();
  #lastCheck = 0;

  /** Returns the function that ends it. */
  start(): () => void {
    const { current } = this.#life.begin();
    const stops = [
      subscribePlayDownloaded(() => this.state.patch({ storeUpdateDownloaded: true })),
      onAppState((state) => this.#followAppState(state === "active", current)),
      this.state.get().released ? () => {} : openStartWindow(() => this.state.patch({ released: true })),
    ];
    this.#check(current);
    return () => {
      this.#life.cancel();
      for (const stop of stops) stop();
    };
  }

  closeUpdate(): void {
    this.state.patch({ viewing: false });
  }

  /** Restarts on what was downloaded, unless that would interrupt something by now. */
  async restart(): Promise<void> {
    if (!mayRestart(appState() === "active")) return;
    const apply = this.state.get().storeUpdateDownloaded ? completePlayUpdate : applyUpdate;
    await this.#restarts.run(apply).catch(() => this.state.patch({ restartFailed: true }));
  }

  #followAppState(active: boolean, current: () => boolean): void {
    const returned = active && !this.state.get().active;
    this.state.patch({ active });
    if (!returned || Date.now() - this.#lastCheck < FOREGROUND_CHECK_MS) return;
    this.#check(current);
    if (!updateInfo().emergency) downloadUpdate().catch(() => {});
  }

  /** Nobody is told of a check that failed: the app checks again when the learner returns to it later. */
  #check(current: () => boolean): void {
    this.#lastCheck = Date.now();
    this.#checks.run(() => this.#checkStore(current)).catch(() => {});
  }

  async #checkStore(current: () => boolean): Promise<void> {
    const language = await readInterfaceLanguage().catch(() => undefined);
    if (language && current()) updateState({ language });
    const policy = await checkStoreVersion();
    const storeUpdateDownloaded = await playContentReady().catch(() => this.state.get().storeUpdateDownloaded);
    if (!current()) return;
    this.state.patch({ storeUpdateDownloaded });
    if (policy?.updateMode === "none") this.closeUpdate();
    if (policy?.updateMode === "optional") await this.#remind(policy, () => current() && appState() === "active");
  }

  async #remind(policy: StorePolicy, current: () => boolean): Promise<void> {
    if (!current()) return;
    const key = releaseKey(policy);
    const reminder = parseReminder(await keyValueStore.get(key));
    const now = Date.now();
    if (!reminderDue(reminder, now) || !current()) return;
    await keyValueStore.set(key, JSON.stringify(recordReminder(reminder, now)));
    if (!current()) return;
    const { language } = updateSnapshot();
    const title = `${uiText(language, "Update available", "有可用更新")} · ${releaseLabel(policy)}`;
    showAlert(title, releaseNotes(policy, language), [
      { text: uiText(language, "Later", "以后再说"), style: "cancel" },
      { text: uiText(language, "View update", "查看更新"), onPress: () => this.#view(key) },
    ]);
  }

  /** Opens the update screen, unless the store offers another release by now than the one that was announced. */
  #view(announced: string): void {
    const offered = offeredUpdate(updateSnapshot().policy);
    if (offered && releaseKey(offered) === announced) this.state.patch({ viewing: true });
  }
}
