/*
 * Runs one store update at a time and publishes its progress and outcome in a store that the
 * buttons read. The word that the delivery returns picks the next step: a question about the
 * install permission, a question about the restart, or nothing. A failed delivery, settings page
 * or restart leaves the release's label in the state.
 */
import { Store } from "../common/store";
import { showAlert } from "../platform/alerts";
import { appState } from "../platform/app-state";
import { openUrl } from "../platform/browser";
import { uiText } from "../ui/ui-text";
import { completePlayUpdate, openInstallPermission, openRelease } from "./store-delivery";
import { releaseLabel, type StorePolicy } from "./store-policy";
import { mayRestart, updateSnapshot } from "./update-store";

export type DeliveryState = {
  working: boolean;
  /** The downloaded share of a website APK, from 0 to 1. */
  progress: number | undefined;
  /** The release that couldn't be delivered. */
  failed: string | undefined;
};

/** What the update buttons do: starts the delivery and asks the learner for what it still needs. */
export class UpdateDelivery {
  readonly state = new Store<DeliveryState>({ working: false, progress: undefined, failed: undefined });

  async deliver(policy: StorePolicy): Promise<void> {
    if (this.state.get().working) return;
    // Set before the first await, so that a second press can't start a parallel delivery. The
    // failure of an earlier attempt goes at the same time.
    this.state.patch({ working: true, failed: undefined });
    try {
      const result = await openRelease(policy, (progress) => this.state.patch({ progress }));
      // The alerts aren't awaited: `working` ends while the question is still open, so the button
      // can be pressed again once the permission is given.
      if (result === "permission") this.#askForPermission(policy);
      if (result === "downloaded") this.#askForRestart(policy);
    } catch {
      this.#fail(policy);
    } finally {
      this.state.patch({ working: false, progress: undefined });
    }
  }

  async openPage(policy: StorePolicy): Promise<void> {
    const { language } = updateSnapshot();
    await openUrl(policy.storeUrl).catch(() => showAlert(uiText(language, "Couldn't open the page", "无法打开页面")));
  }

  #askForPermission(policy: StorePolicy): void {
    const { language } = updateSnapshot();
    showAlert(
      uiText(language, "Allow installation", "允许安装应用"),
      uiText(
        language,
        "Allow Quorvel in ‘Install unknown apps’, then return and tap Update again. The APK is already verified.",
        "请在“安装未知应用”中允许 Quorvel，返回后再次点击更新。APK 已校验。",
      ),
      [
        { text: uiText(language, "Later", "以后再说"), style: "cancel" },
        {
          text: uiText(language, "Open settings", "打开设置"),
          // `deliver` has ended by the time of this press, so its catch can't see the failure.
          onPress: () => openInstallPermission().catch(() => this.#fail(policy)),
        },
      ],
    );
  }

  #askForRestart(policy: StorePolicy): void {
    const { language } = updateSnapshot();
    const restart = () => {
      // Checked at the press, because the alert may have stood open for a while. A required update
      // needs only the foreground, an optional one also the consent of `mayRestart`.
      if (appState() !== "active" || !(policy.updateMode === "required" || mayRestart(true))) return;
      completePlayUpdate().catch(() => this.#fail(policy));
    };
    showAlert(
      uiText(language, "Update ready", "更新已准备好"),
      uiText(language, "Restart to finish installing?", "是否重启完成安装？"),
      [
        { text: uiText(language, "Later", "以后再说"), style: "cancel" },
        { text: uiText(language, "Restart", "立即重启"), onPress: restart },
      ],
    );
  }

  #fail(policy: StorePolicy): void {
    this.state.patch({ failed: releaseLabel(policy) });
  }
}
