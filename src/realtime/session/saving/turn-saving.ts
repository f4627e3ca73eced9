import { api } from "../../../api/client";
import { LatestOnly } from "../../../common/latest-only";
import type { ReadingTurn } from "../../protocol/turn-client-types";
import { articlePath } from "../article/article-path";
import { endVoice } from "../connection/end-voice";
import type { VoiceConnection, VoiceSessionContext } from "../voice-session";
import { freeChatOutbox } from "./free-chat-outbox";
import { type ReadingSavePayload, readingOutbox } from "./reading-outbox";
import { FreeChatSaveError } from "./save-failure";

const ANSWER_WAITS =
  "The answer is waiting to be saved. Keep this page open and retry saving; no new AI reply will be generated.";
const WORDS_WAIT =
  "Your words are waiting to be saved without an assessment. Keep this page open and retry saving; no new AI reply will be generated.";
const EARLIER_ANSWER_WAITS =
  "A previous material answer is waiting to be saved. Retry saving when connected; no new AI reply will be generated.";

/** Brings a finished turn to the backend. The connection may be over by then; what fails waits on the device. */
export async function saveTurn(connection: VoiceConnection, turn: ReadingTurn): Promise<void> {
  const { session, conversation } = connection;
  if (!connection.closed) session.state.patch({ saving: true });
  try {
    await conversation.save(turn);
  } catch (error) {
    if (connection.closed) return;
    conversation.saveFailed?.();
    session.showError(noticeOf(error, turn.unassessed ? WORDS_WAIT : ANSWER_WAITS));
  }
}

function noticeOf(error: unknown, usual: string): string {
  return error instanceof FreeChatSaveError && error.reason === "noStorage" ? error.message : usual;
}

/** A turn about an article, as it is saved. */
export function materialTurn({ itemId, sessionId }: VoiceConnection, turn: ReadingTurn): ReadingSavePayload {
  const { id: requestId, user, assistant, extensions, silentContinue } = turn;
  return { itemId, sessionId, requestId, user, assistant, extensions: [...extensions], silentContinue };
}

/** What nobody asked for: a stretch of the story, or the coach's words about it. */
export function unaskedWords(
  { itemId, sessionId }: { itemId: string; sessionId: string },
  requestId: string,
  assistant: string,
): ReadingSavePayload {
  return { itemId, sessionId, requestId, user: "", assistant, extensions: [], assistantOnly: true, story: true };
}

/** Saves what was said about an article. */
export async function saveMaterial(
  { saveQueue }: VoiceSessionContext,
  accountId: string | undefined,
  payload: ReadingSavePayload,
): Promise<void> {
  if (accountId) return readingOutbox(accountId).save(payload);
  const { itemId, ...body } = payload;
  await saveQueue.save(`${body.sessionId}:${body.requestId}`, () => api(articlePath(itemId, "realtime-log"), body));
}

/** Sends everything that still waits; a failure reaches the caller. */
export async function flushSaves(session: VoiceSessionContext): Promise<void> {
  const { freeChat, itemId } = session.options;
  if (freeChat) {
    await freeChatOutbox(freeChat.accountId).flush();
    return;
  }
  await session.saveQueue.flush();
  const { accountId } = session;
  if (accountId) await readingOutbox(accountId).flush(itemId);
}

export async function retrySaving(session: VoiceSessionContext): Promise<void> {
  try {
    await endVoice(session);
    await flushSaves(session);
    session.showError("");
    session.countSaves();
  } catch (error) {
    session.showError(noticeOf(error, ANSWER_WAITS));
  }
}

/** Follows the saves of a free chat until the returned function is called. */
export function followFreeChatSaves(session: VoiceSessionContext, accountId: string): () => void {
  const outbox = freeChatOutbox(accountId);
  const stopCounting = followPending(session, outbox, () => outbox.count());
  const stopListening = outbox.subscribeAcknowledged((receipt) => {
    const { payload, state } = receipt;
    const { connection } = session;
    const live = payload.sessionId === connection?.sessionId && payload.connectionId === connection.terms.connectionId;
    if (live) connection.conversation.acknowledged?.(receipt);
    else session.handOver({ accountId, sessionId: payload.sessionId }, state);
  });
  return () => {
    stopCounting();
    stopListening();
  };
}

/** Follows the saves about an article, and sends what an earlier visit left behind. */
export function followReadingSaves(session: VoiceSessionContext, accountId: string, itemId: string): () => void {
  const outbox = readingOutbox(accountId);
  let left = false;
  outbox.flush(itemId).catch(() => {
    if (!left) session.showError(EARLIER_ANSWER_WAITS);
  });
  const stopCounting = followPending(session, outbox, () => outbox.count(itemId));
  return () => {
    left = true;
    stopCounting();
  };
}

type Pending = { subscribe(listener: () => void): () => void };

function followPending(session: VoiceSessionContext, outbox: Pending, countPending: () => Promise<number>): () => void {
  const counts = new LatestOnly();
  const count = async () => {
    const { current } = counts.begin();
    try {
      const pending = await countPending();
      if (current()) session.state.patch({ saving: pending > 0 });
    } catch (error) {
      if (current()) session.state.patch({ saving: true, error: noticeOf(error, ANSWER_WAITS) });
    }
  };
  const unsubscribe = outbox.subscribe(count);
  session.countSaves = count;
  void count();
  return () => {
    counts.cancel();
    unsubscribe();
  };
}
