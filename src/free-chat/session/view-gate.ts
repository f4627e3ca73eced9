/** The right to change what the free-chat tab shows. A load has no session yet. */
export type FreeChatViewOwner = { accountId: string; sessionId?: string; epoch: number };

/**
 * Says which account and which conversation the tab shows. Answers arrive late and out of order; each is offered with
 * the owner for whom it was asked, and everything that changes what is shown retires the owners before it.
 */
export class FreeChatViewGate {
  #accountId: string | undefined;
  #sessionId: string | undefined;
  #epoch = 0;

  setAccount(accountId: string): void {
    if (accountId !== this.#accountId) this.#move(accountId);
  }

  close(): void {
    this.#move();
  }

  beginLoad(accountId: string): FreeChatViewOwner | undefined {
    if (accountId !== this.#accountId) return undefined;
    this.#move(accountId);
    return { accountId, epoch: this.#epoch };
  }

  session(accountId: string, sessionId: string): FreeChatViewOwner | undefined {
    const owned = accountId === this.#accountId && sessionId === this.#sessionId;
    return owned ? { accountId, sessionId, epoch: this.#epoch } : undefined;
  }

  current(owner: FreeChatViewOwner | undefined): boolean {
    return (
      owner !== undefined &&
      owner.accountId === this.#accountId &&
      owner.sessionId === this.#sessionId &&
      owner.epoch === this.#epoch
    );
  }

  /**
   * Tests and claims in one step. An answer for the conversation on screen leaves everything else in flight current,
   * unless it is forced.
   */
  accept(owner: FreeChatViewOwner | undefined, sessionId: string, force = false): boolean {
    if (!sessionId || !this.current(owner)) return false;
    if (force || sessionId !== this.#sessionId) this.#move(this.#accountId, sessionId);
    return true;
  }

  #move(accountId?: string, sessionId?: string): void {
    this.#accountId = accountId;
    this.#sessionId = sessionId;
    this.#epoch++;
  }
}
