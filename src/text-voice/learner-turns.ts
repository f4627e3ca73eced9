import { broughtIntoView } from "../chat/in-view";
import { failedDelivery } from "../common/failed-delivery";
import { failureText } from "../common/failure-text";
import { files } from "../platform/files";
import { randomUuid } from "../platform/ids";
import type { ConversationView } from "./conversation-view";
import {
  hasAnswer,
  isUntranscribed,
  learnerMessageId,
  type PendingTextVoiceTurn,
  pendingTurnMessage,
} from "./pending-turn";
import type { PlayedAcknowledgements } from "./played-acknowledgements";
import type { StoredTurns } from "./stored-turns";
import { answerTurn, type TextVoiceTurnResult, transcribe } from "./turn-requests";
import { UselessRecording, usableRecordingMs } from "./usable-recording";

type TurnPort = {
  accountId: string;
  sessionId: string;
  stored: StoredTurns;
  view: ConversationView;
  acknowledgements: PlayedAcknowledgements;
  /** What the learner said can't be sent, however often it is tried. */
  lost(): void;
};

const waiting = "This message is waiting. Tap to retry";

/** Has what the learner says answered. Until then it is on the device, and every try goes by the same request id. */
export class LearnerTurns {
  readonly #port: TurnPort;
  /** What isn't answered yet. */
  #pending: PendingTextVoiceTurn | undefined;
  /** The backend has broken down at it once, or an earlier visit has left it behind. */
  #brokenDown = false;
  /** The backend doesn't take it, or breaks down at it each time: it waits until the learner gives it up. */
  #refused = false;

  constructor(port: TurnPort) {
    this.#port = port;
  }

  /** The next turn has to wait for this one. */
  get waits(): boolean {
    return this.#pending !== undefined;
  }

  /** It may still be answered. */
  get mayArrive(): boolean {
    return this.waits && !this.#refused;
  }

  /** Where the recording lies that may still be needed. */
  get recording(): string | undefined {
    return this.#pending?.uri;
  }

  /** Puts a turn on the device, or in memory if that can't write. */
  async add(turn: Partial<PendingTextVoiceTurn>): Promise<void> {
    const { sessionId, stored } = this.#port;
    this.#pending = { sessionId, requestId: randomUuid(), ...turn };
    this.#brokenDown = false;
    // Whoever comes back to a conversation without an opening is asked for one anyway.
    if (!turn.opening) await stored.keep(this.#pending);
  }

  /** Takes up what an earlier visit has left unanswered; it is sent once the learner says so. */
  async restore(turn: PendingTextVoiceTurn): Promise<void> {
    const { stored, view } = this.#port;
    const { requestId, uri: audioUri } = turn;
    const { messages } = view.get();
    if (hasAnswer(messages, turn)) {
      await stored.drop(turn);
      return removeRecording(turn);
    }
    this.#pending = turn;
    this.#brokenDown = true;
    const known = messages.find(({ id }) => id === learnerMessageId(requestId));
    if (known && audioUri) turn.userItemId = known.id;
    const message = known ? { ...known, audioUri } : pendingTurnMessage(turn);
    if (message) view.show(message);
    view.publish({ sync: waiting });
    await this.#checkRecording(turn).catch((error) => this.#fail(turn, error));
  }

  /** Gives the coach's answer to what waits; nothing when it has failed, or nothing waits. */
  async send(): Promise<TextVoiceTurnResult | undefined> {
    const turn = this.#pending;
    if (!turn) return undefined;
    this.#refused = false;
    this.#port.view.publish({ status: "thinking", error: "" });
    try {
      await this.#checkRecording(turn);
      // The backend answers by what was heard of its last words.
      await this.#port.acknowledgements.flush();
      const result = await this.#answer(turn);
      this.#pending = undefined;
      await this.#port.stored.drop(turn);
      return result;
    } catch (error) {
      await this.#fail(turn, error);
      return undefined;
    }
  }

  /** The learner gives up what doesn't arrive. */
  async discard(): Promise<void> {
    const turn = this.#pending;
    if (!turn) return;
    this.#port.view.publish({ error: "" });
    await this.#giveUp(turn);
  }

  /** A recording is on the device before its length is known. The backend is told the same length in every try. */
  async #checkRecording(turn: PendingTextVoiceTurn): Promise<void> {
    if (!isUntranscribed(turn)) return;
    const known = turn.durationMs !== undefined;
    turn.durationMs = await usableRecordingMs(turn);
    if (!known) await this.#port.stored.keep(turn);
  }

  async #answer(turn: PendingTextVoiceTurn): Promise<TextVoiceTurnResult> {
    const { accountId, view } = this.#port;
    const own = pendingTurnMessage(turn, true);
    if (own) view.show(own);
    if (isUntranscribed(turn)) {
      const message = await transcribe(accountId, turn);
      turn.userItemId = message.id;
      view.show({ ...message, audioUri: turn.uri });
    }
    const id = streamedId(turn);
    const createdAt = new Date().toISOString();
    const result = await answerTurn(accountId, turn, (content) => {
      // A reply that broke off is taken back.
      if (content) view.show({ id, role: "assistant", content, createdAt });
      else view.hide(id);
    });
    const learner = result.userMessage ?? pendingTurnMessage(turn);
    view.hide(id);
    view.show(...(learner ? [learner] : []), ...result.cards, result.message);
    view.publish({ ...Object.assign({}, ...result.cards.map(broughtIntoView)), sync: "Saved" });
    if (result.preferences) view.takePreferences(result.preferences);
    return result;
  }

  async #fail(turn: PendingTextVoiceTurn, error: unknown): Promise<void> {
    const { view } = this.#port;
    const failed = failedDelivery(error);
    this.#refused = failed === "refused" || (failed === "broken down" && this.#brokenDown);
    this.#brokenDown ||= failed === "broken down";
    view.publish({ error: failureText(error, "Request failed. Please try again."), status: "listening" });
    const onlyWish = turn.taskId !== undefined && !turn.opening;
    if (error instanceof UselessRecording) this.#port.lost();
    if (error instanceof UselessRecording || (onlyWish && failed === "refused")) {
      await this.#giveUp(turn);
      return;
    }
    const message = pendingTurnMessage(turn);
    if (message) view.show(message);
    view.publish({ sync: waiting });
  }

  async #giveUp(turn: PendingTextVoiceTurn): Promise<void> {
    const { stored, view } = this.#port;
    this.#pending = undefined;
    view.hide(learnerMessageId(turn.requestId));
    view.hide(streamedId(turn));
    view.publish({ sync: "" });
    await stored.drop(turn);
    await removeRecording(turn);
  }
}

/** The coach's reply while it arrives. */
const streamedId = ({ requestId }: PendingTextVoiceTurn) => `a_stream_${requestId}`;

async function removeRecording({ uri }: PendingTextVoiceTurn): Promise<void> {
  if (uri) await files.remove(uri).catch(() => {});
}
