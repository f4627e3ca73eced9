import { apiForAccount } from "../../api/client";
import { LatestOnly } from "../../common/latest-only";
import { onDeviceEvent } from "../../platform/device-events";
import { ownedSpokenDisplay, SPOKEN_DISPLAY_EVENT } from "../../settings/spoken-display";
import type { ChatContext } from "./chat-context";
import type { CaptionPreferences } from "./chat-view";

/** As it was known last: the next conversation begins with it, and draws its words at once as they will stay. */
let latest: { accountId: string; captionPreferences: CaptionPreferences } | undefined;

/** Whether the coach's words come with their translation; the learner changes it here, or by voice. */
export class CaptionSwitch {
  readonly #chat: ChatContext;
  readonly #changes = new LatestOnly();
  /** The newest choice: an answer that was asked for earlier may say something else. */
  #chosen: boolean | undefined;

  constructor(chat: ChatContext) {
    this.#chat = chat;
  }

  /** Works until the result is called. */
  open(): () => void {
    if (latest?.accountId === this.#chat.accountId) this.#know(latest.captionPreferences);
    void this.#load();
    return onDeviceEvent(SPOKEN_DISPLAY_EVENT, (payload) => {
      const { captions } = ownedSpokenDisplay(payload, this.#chat.accountId) ?? {};
      if (captions === undefined) return;
      this.#changes.cancel();
      this.#choose(captions);
    });
  }

  /** Captions that aren't known yet are shown as off. */
  async toggle(): Promise<void> {
    const chat = this.#chat;
    const change = this.#changes.begin();
    const enabled = !chat.view.get().captionPreferences?.enabled;
    chat.know({ captionToggling: true });
    try {
      const captionPreferences = await this.#post({ enabled });
      if (change.current()) {
        this.#chosen = captionPreferences.enabled;
        this.#know(captionPreferences);
      }
      chat.know({ captionSaveFailed: false });
    } catch {
      chat.know({ captionSaveFailed: true });
    } finally {
      chat.know({ captionToggling: false });
    }
  }

  async #load(): Promise<void> {
    try {
      const loaded = await this.#post({});
      this.#know({ ...loaded, enabled: this.#chosen ?? loaded.enabled });
    } catch {
      // A change that was saved meanwhile has brought them.
      if (!this.#chat.view.get().captionPreferences) this.#chat.know({ captionSaveFailed: true });
    }
  }

  #choose(enabled: boolean): void {
    const { captionPreferences } = this.#chat.view.get();
    this.#chosen = enabled;
    if (captionPreferences) this.#know({ ...captionPreferences, enabled });
  }

  #know(captionPreferences: CaptionPreferences): void {
    const { accountId } = this.#chat;
    latest = { accountId, captionPreferences };
    this.#chat.know({ captionPreferences });
  }

  async #post(body: { enabled?: boolean }): Promise<CaptionPreferences> {
    return (await apiForAccount(this.#chat.accountId, "chat2/caption-preferences", body)) as CaptionPreferences;
  }
}
