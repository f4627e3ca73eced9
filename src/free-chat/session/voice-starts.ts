/*
 * Starts voice in two ways: at once when asked, or through a resume that is set up afresh with
 * each view passed in. The view's voice status is read first, to remember whether voice has ever
 * been ready and whether it was lost since; these flags decide the greeting of an asked-for start
 * and the notice about a reconnection.
 */
import { appState } from "../../platform/app-state";
import type { ChatContext } from "./chat-context";
import type { FreeChatView } from "./chat-view";

/** Connects voice when the learner wants it, and by itself where they expect it. */
export class VoiceStarts {
  readonly #chat: ChatContext;
  #wasReady = false;
  #wasLost = false;
  #callOff: (() => void) | undefined;

  constructor(chat: ChatContext) {
    this.#chat = chat;
  }

  /** The coach greets only when voice begins for the first time. */
  connect(): void {
    const chat = this.#chat;
    if (!chat.isShown) return;
    chat.know({ dueReviewRequested: false });
    chat.followLatest();
    chat.takeCharge();
    void chat.voice.connect(false, !this.#wasReady);
  }

  proceed(view: FreeChatView): void {
    this.#followStatus(view.voice.status);
    this.#connectByItself(view);
  }

  close(): void {
    this.#callOff?.();
  }

  #followStatus(status: FreeChatView["voice"]["status"]): void {
    if (status === "ready") {
      if (this.#wasLost) this.#chat.know({ reconnectedNotice: true });
      this.#wasReady = true;
      this.#wasLost = false;
    } else if (status === "idle" || status === "error") {
      // Idle before the first ready is no loss, so a first connection brings no notice. Connecting
      // leaves the flag alone, so it lasts until ready.
      this.#wasLost = this.#wasReady;
    } else if (status !== "connecting") {
      this.#chat.know({ reconnectedNotice: false });
    }
  }

  #connectByItself({ state, voice, voiceEnabled, foreground, busy }: FreeChatView): void {
    const chat = this.#chat;
    const { status, saving, reviewPending } = voice;
    // The former resume is called off first, so that two never stand side by side.
    this.#callOff?.();
    this.#callOff = chat.autoVoice.resume(
      { ...state, enabled: voiceEnabled, foreground, busy, saving, reviewPending, status },
      () => chat.isShown && appState() === "active",
      (greet) => void chat.voice.connect(false, greet),
    );
  }
}
