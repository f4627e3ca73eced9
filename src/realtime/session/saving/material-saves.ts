import { api } from "../../../api/client";
import type { ReadingTurn } from "../../protocol/turn-client-types";
import { articlePath } from "../article/article-path";
import type { RefusedSave } from "../conversation-kind";
import type { RealtimeConnection, RealtimeVoiceContext } from "../voice-session";
import { waitingNotices } from "./outbox-errors";
import { type ReadingOutbox, type ReadingSavePayload, readingOutbox } from "./reading-outbox";
import { ReadingSaveQueue } from "./reading-save-queue";
import { refusedSaves } from "./refused-saves";

/**
 * What conversations about an article have in common: how they are saved, by the outbox of their account or from memory
 * where there is none.
 */
export class MaterialSaves<Session extends RealtimeVoiceContext = RealtimeVoiceContext> {
  protected readonly session: Session;
  readonly #queue = new ReadingSaveQueue();
  readonly #outboxes = new Map<string, ReadingOutbox>();

  constructor(session: Session) {
    this.session = session;
  }

  async save(accountId: string | undefined, payload: ReadingSavePayload): Promise<void> {
    if (accountId) return this.#outbox(accountId).save(payload);
    const { itemId, ...body } = payload;
    const send = () => api(articlePath(itemId, "realtime-log"), body);
    await this.#queue.save(`${body.sessionId}:${body.requestId}`, send);
  }

  async countSaves(): Promise<number> {
    const { outbox, itemId } = this.#pending();
    return outbox ? outbox.count(itemId) : 0;
  }

  async flushSaves(): Promise<void> {
    await this.#queue.flush();
    const { outbox, itemId } = this.#pending();
    await outbox?.flush(itemId);
  }

  refusedSaves(): RefusedSave[] {
    const { outbox, itemId } = this.#pending();
    return outbox ? refusedSaves(outbox.refused(itemId), outbox) : [];
  }

  /** Also sends what an earlier visit left behind. */
  followSaves(changed: () => void): () => void {
    const { outbox, itemId } = this.#pending();
    if (!outbox || !itemId) return () => {};
    let left = false;
    outbox.flush(itemId).catch(() => {
      if (!left) this.session.showError(waitingNotices.earlierAnswer);
    });
    const unsubscribe = outbox.subscribe(changed);
    return () => {
      left = true;
      unsubscribe();
    };
  }

  /**
   * The same for as long as the screen lives. It closes when the account is deleted: an answer that comes after that would
   * be written to the device again through a new one.
   */
  #outbox(accountId: string): ReadingOutbox {
    const outbox = this.#outboxes.get(accountId) ?? readingOutbox(accountId);
    this.#outboxes.set(accountId, outbox);
    return outbox;
  }

  #pending() {
    const { accountId, options } = this.session;
    return { outbox: accountId ? this.#outbox(accountId) : undefined, itemId: options.itemId ?? "" };
  }
}

/** A turn about an article, as it is saved. */
export function materialTurn({ itemId, sessionId }: RealtimeConnection, turn: ReadingTurn): ReadingSavePayload {
  const { id: requestId, user, assistant, extensions, silentContinue } = turn;
  return { itemId, sessionId, requestId, user, assistant, extensions: [...extensions], silentContinue };
}
