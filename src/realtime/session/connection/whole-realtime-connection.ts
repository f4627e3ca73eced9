import { uiText } from "../../../ui/ui-text";
import { updateSnapshot } from "../../../update/update-store";
import { ReadingRealtimeClient } from "../../protocol/turn-client";
import { articleTalk, lostTake, TakeMark } from "../saving/take-mark";
import { PushToTalk } from "../turns/push-to-talk";
import { turnClientPort } from "../turns/turn-client-port";
import { pushToTalkPort } from "../turns/voice-turns";
import { RealtimeConnection } from "../voice-session";
import { failVoice, losesTake, pauseVoice } from "./end-voice";
import { REALTIME_IDLE_NOTICE, RealtimeIdleTimer } from "./idle-timer";
import { VoiceLine } from "./voice-line";

/** A connection with all its parts, each tied to what it may reach. */
export class WholeRealtimeConnection extends RealtimeConnection {
  readonly conversation = this.session.kind.converse(this);
  readonly client = new ReadingRealtimeClient(turnClientPort(this));
  readonly talk = new PushToTalk(pushToTalkPort(this));
  readonly idle = new RealtimeIdleTimer(() => pauseVoice(this, REALTIME_IDLE_NOTICE));
  readonly line = new VoiceLine({
    mode: this.conversation.mode,
    idle: this.idle,
    maxTakeSeconds: this.maxVoiceSeconds,
    owned: this.owned,
    post: (path, body) => this.post(path, body),
    journalOwner: () => ({ sessionId: this.sessionId, ...this.conversation.journalOwner?.() }),
    waits: (waitingStage) => {
      if (this.session.connection === this) this.session.state.patch({ waitingStage });
    },
    opened: () => {
      this.opening.cancel();
      this.connected.open();
      void this.#tellOfLostTake();
      this.session.setStatus("ready");
      if (!this.closed) this.conversation.opened?.();
    },
    received: (event) => {
      try {
        this.client.handle(event);
        this.conversation.incoming?.(event);
      } catch {
        this.#garbled();
      }
    },
    garbled: () => this.#garbled(),
    silent: () => failVoice(this, "No response. Please reconnect."),
    journalFailed: (message) => pauseVoice(this, message),
    lost: () => failVoice(this, connectionLost(), { lost: true }),
  });

  readonly #place = this.itemId ? articleTalk(this.conversation.mode, this.itemId) : this.sessionId;
  readonly #mark = new TakeMark(this.accountId ?? "", this.#place);

  /** Between the end of a take and its submission nobody seems to listen for a moment. */
  followTake(): void {
    queueMicrotask(() => {
      this.#mark.follow(this.session.takeLost || (!this.closed && losesTake(this)));
    });
  }

  loseTakeUnseen(): void {
    this.#mark.lose();
  }

  forgetLostTakes(): void {
    this.#mark.answered();
  }

  async #tellOfLostTake(): Promise<void> {
    const lost = await lostTake(this.accountId ?? "", this.#place).catch(() => false);
    if (lost && !this.closed) this.session.loseTake();
  }

  #garbled(): void {
    this.session.showError("Invalid realtime event");
  }
}

function connectionLost(): string {
  return uiText(updateSnapshot().language, "Connection lost. Please reconnect.", "连接已中断，请重新连接。");
}
