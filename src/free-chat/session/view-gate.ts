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

/** The right to change what the free-chat tab shows. A load has no conversation yet. */
type FreeChatViewOwner = { accountId: string; sessionId?: string; epoch: number };

/**
 * Says which account and which conversation the tab shows. Answers arrive late and out of order: each is offered with the
 * owner for whom it was asked, and everything that changes what is shown retires the owners before it.
 */
export class FreeChatViewGate {
  accountId: string | undefined;
  sessionId: string | undefined;
  epoch = 0;

  setAccount(accountId: string): void {
    if (accountId !== this.accountId) this.#move(accountId);
  }

  close(): void {
    this.#move();
  }

  beginLoad(accountId: string): FreeChatViewOwner | undefined {
    if (accountId !== this.accountId) return undefined;
    this.#move(accountId);
    return { accountId, epoch: this.epoch };
  }

  owns(accountId: string, sessionId: string): boolean {
    return accountId === this.accountId && sessionId === this.sessionId;
  }

  session(accountId: string, sessionId: string): FreeChatViewOwner | undefined {
    return this.owns(accountId, sessionId) ? { accountId, sessionId, epoch: this.epoch } : undefined;
  }

  current(owner: FreeChatViewOwner | undefined): boolean {
    return (
      owner !== undefined &&
      owner.accountId === this.accountId &&
      owner.sessionId === this.sessionId &&
      owner.epoch === this.epoch
    );
  }

  /** An answer for the conversation on screen leaves everything else in flight current, unless it is forced. */
  accept(owner: FreeChatViewOwner | undefined, sessionId: string, force = false): boolean {
    if (!sessionId || !this.current(owner)) return false;
    if (force || sessionId !== this.sessionId) this.#move(this.accountId, sessionId);
    return true;
  }

  #move(accountId?: string, sessionId?: string): void {
    this.accountId = accountId;
    this.sessionId = sessionId;
    this.epoch++;
  }
}

/** Hands out the claims of one learner's tab. */
export class FreeChatClaims {
  readonly #gate = new FreeChatViewGate();
  readonly #accountId: string;
  readonly #show: (state: FreeChatSessionState) => void;

  /** `show` gets every answer that is let in. */
  constructor(accountId: string, show: (state: FreeChatSessionState) => void) {
    this.#accountId = accountId;
    this.#show = show;
  }

  open(): void {
    this.#gate.setAccount(this.#accountId);
  }

  close(): void {
    this.#gate.close();
  }

  /** For a load, whose answer says what is shown next. */
  beginLoad(): Claim {
    return this.#claimOf(this.#gate.beginLoad(this.#accountId));
  }

  /** For a step in a conversation; it counts for nothing unless that is on screen. */
  claim(sessionId: string): Claim {
    return this.#claimOf(this.#gate.session(this.#accountId, sessionId));
  }

  #claimOf(owner: FreeChatViewOwner | undefined): Claim {
    const accountId = this.#accountId;
    const current = () => this.#gate.current(owner);
    return {
      current,
      take: (state, { forced } = {}) => {
        if (!state.messages || !this.#gate.accept(owner, state.sessionId, forced)) return false;
        this.#show(state);
        return true;
      },
      async request<Answer>(kind: string, body: object) {
        if (!current()) throw new Error("Conversation changed. Reopen free chat.");
        return (await apiForAccount(accountId, `chat2/${kind}`, { ...body, expectedAccount: accountId })) as Answer;
      },
    };
  }
}
