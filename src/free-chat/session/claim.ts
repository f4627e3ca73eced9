import { apiForAccount } from "../../api/client";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import type { FreeChatViewOwner } from "./view-gate";

/** Decides whether an answer may still change what the tab shows, and shows it. */
export type ChatStage = {
  owner(accountId: string, sessionId: string): FreeChatViewOwner | undefined;
  isCurrent(owner: FreeChatViewOwner | undefined): boolean;
  show(owner: FreeChatViewOwner | undefined, state: FreeChatSessionState, forced: boolean): boolean;
};

/**
 * What one step may do to the chat, from the moment when it began. A step takes its claim first and tests it after every
 * wait: once something newer has changed what is shown, nothing of the step counts any more.
 */
export class Claim {
  readonly #accountId: string;
  readonly #stage: ChatStage;
  readonly #owner: FreeChatViewOwner | undefined;

  constructor(accountId: string, sessionId: string, stage: ChatStage) {
    this.#accountId = accountId;
    this.#stage = stage;
    this.#owner = stage.owner(accountId, sessionId);
  }

  readonly current = (): boolean => this.#stage.isCurrent(this.#owner);

  /**
   * Offers an answer; false when it came too late. A forced one changes what is shown, which ends every claim taken
   * before it, this one too.
   */
  take(state: FreeChatSessionState, { forced = false } = {}): boolean {
    return this.#stage.show(this.#owner, state, forced);
  }

  async request<Answer = FreeChatSessionState>(kind: string, body: object): Promise<Answer> {
    if (!this.current()) throw new Error("Conversation changed. Reopen free chat.");
    const answer = await apiForAccount(this.#accountId, `chat2/${kind}`, { ...body, expectedAccount: this.#accountId });
    return answer as Answer;
  }
}
