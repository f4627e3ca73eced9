import { apiForAccount } from "../../api/client";
import type { FreeChatSessionState } from "../../learning/free-chat-state";

/**
 * What one step may do to the chat, from the moment when it began. A step takes its claim first and tests it after every
 * wait: once something newer has changed what is shown, nothing of the step counts any more.
 */
export type Claim = {
  current(this: void): boolean;
  /**
   * Offers an answer; false when it came too late or says nothing. A forced one changes what is shown, which ends every
   * claim taken before it, this one too.
   */
  take(state: FreeChatSessionState, options?: { forced?: boolean }): boolean;
  request<Answer = FreeChatSessionState>(kind: string, body: object): Promise<Answer>;
};

/**
 * Says whether an answer may still be shown: they arrive late and out of order. Each is offered by the claim with which it
 * was asked for, and everything that changes what the free-chat tab shows ends the claims before it.
 */
export class FreeChatViewGate {
  readonly #accountId: string;
  readonly #show: (state: FreeChatSessionState) => void;
  #open = false;
  /** The conversation on screen. */
  #sessionId: string | undefined;
  #epoch = 0;

  /** `show` gets every answer that is let in. */
  constructor(accountId: string, show: (state: FreeChatSessionState) => void) {
    this.#accountId = accountId;
    this.#show = show;
  }

  open(): void {
    this.#open = true;
  }

  close(): void {
    this.#open = false;
    this.#move();
  }

  /** For a load, whose answer says what is shown next. */
  beginLoad(): Claim {
    this.#move();
    return this.claim();
  }

  /** For a step in a conversation; it counts for nothing unless that is on screen. */
  claim(sessionId?: string): Claim {
    const accountId = this.#accountId;
    const epoch = this.#epoch;
    const current = () => this.#open && sessionId === this.#sessionId && epoch === this.#epoch;
    return {
      current,
      take: (state, { forced = false } = {}) => {
        if (!state.sessionId || !state.messages || !current()) return false;
        if (forced || state.sessionId !== this.#sessionId) this.#move(state.sessionId);
        this.#show(state);
        return true;
      },
      async request<Answer>(kind: string, body: object) {
        if (!current()) throw new Error("Conversation changed. Reopen free chat.");
        return (await apiForAccount(accountId, `chat2/${kind}`, { ...body, expectedAccount: accountId })) as Answer;
      },
    };
  }

  #move(sessionId?: string): void {
    this.#sessionId = sessionId;
    this.#epoch++;
  }
}
