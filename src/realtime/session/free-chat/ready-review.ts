import { replayState } from "../../../audio/replay-store";
import { SingleFlight } from "../../../common/single-flight";
import type { FreeChatSessionState } from "../../../learning/free-chat-state";
import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewContext,
} from "../../../learning/review/review-records";
import { appState } from "../../../platform/app-state";
import type { InputType } from "../../protocol/turn-client-types";
import { openForInput, sendText } from "../turns/voice-turns";
import type { FreeChatVoice } from "./free-chat-voice";
import type { LiveFreeChatContext } from "./live-free-chat";
import { freeChatTextLease, type TextLease } from "./text-lease";

/** What the backend has for a quiet moment: a review to start, an invitation to say aloud, or nothing. */
type ReadyReview = {
  account?: string;
  learningReview?: FreeChatReviewContext;
  sessionInstructions?: string;
  state?: FreeChatSessionState;
  start?: boolean;
  /** The review is about the card that the learner just finished. */
  card?: boolean;
  focus?: unknown;
  id?: string;
  text?: string;
};

const checks = new SingleFlight<void>();

/** Asks whether a speaking review is ready. The coach takes it up only if nobody has said anything since. */
export async function checkReadyReview(session: LiveFreeChatContext): Promise<void> {
  const voice = session.connection?.conversation;
  if (voice?.terms.reviewReadyEnabled) await checks.run(() => check(session, voice), voice);
}

async function check(session: LiveFreeChatContext, voice: FreeChatVoice): Promise<void> {
  const { connection, terms } = voice;
  const { sessionId, accountId: expectedAccount } = connection;
  let ready: ReadyReview = {};
  const lease = textLease(session, () => !replaying() && takeUp(voice, ready));
  if (!lease || replaying()) return;
  try {
    const { connectionId } = terms;
    ready = await connection.post<ReadyReview>("chat2/review-ready", { sessionId, connectionId, expectedAccount });
    lease("saved assistant review invitation");
  } catch {
    // The next quiet moment asks again.
  }
}

/** The coach never speaks over what the learner wants to hear again. */
const replaying = () => replayState().status !== "idle";

function takeUp(voice: FreeChatVoice, ready: ReadyReview): boolean {
  const { connection, terms } = voice;
  if (ready.account !== connection.accountId) return false;
  terms.learningReview = ready.learningReview ?? terms.learningReview;
  connection.instructions = ready.sessionInstructions ?? connection.instructions;
  if (ready.state) voice.handOver(ready.state);
  if (ready.start) {
    terms.readyReviewFocus = ready.focus;
    const request = ready.card ? FREE_CHAT_CARD_REVIEW_REQUEST : FREE_CHAT_DUE_REVIEW_REQUEST;
    return sendText(connection.session, request, "extension");
  }
  if (!ready.id || !ready.text) return false;
  voice.unasked.say(ready.id, ready.text);
  voice.connection.client.recall(ready.text);
  return true;
}

/** The right to type one text on this very connection. */
export function prepareTextAction(session: LiveFreeChatContext): { connectionId: string; send: TextLease } | undefined {
  const connectionId = session.connection?.conversation.terms.connectionId;
  const send = textLease(session, (text, inputType) => sendText(session, text, inputType));
  return connectionId && send ? { connectionId, send } : undefined;
}

function textLease(
  session: LiveFreeChatContext,
  send: (text: string, inputType: InputType) => boolean,
): TextLease | undefined {
  const { connection } = session;
  const voice = connection?.conversation;
  if (!voice?.terms.connectionId) return undefined;
  return freeChatTextLease(
    connection,
    () => session.connection,
    () => openForInput(session) === connection && voice.current() && appState() === "active",
    send,
    () => session.statusRevision,
  );
}
