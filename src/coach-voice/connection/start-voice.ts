/*
 * Starts a voice connection and takes it as far as the backend's answer. `startVoice` picks the
 * conversation, publishes that it is connecting and turns failures into a pause or a retry.
 * `establish` delivers waiting words, looks up the conversation, opens the sound and then hands
 * `line.connect` a callback that trades the local description for the backend's. Both work on the
 * shared context, whose current connection tells whether an attempt still counts.
 */
import { ApiError } from "../../api/api-error";
import { installationId } from "../../api/installation-id";
import { stopReplay } from "../../audio/replay-store";
import type { ChatMessage, PracticeTask } from "../../chat/chat-message";
import { isRefusal } from "../../common/failed-delivery";
import { failureText } from "../../common/failure-text";
import { NoVoiceCalls } from "../../realtime/session/connection/voice-line";
import { sayAgain } from "../../realtime/session/turns/take-notices";
import type { ConversationChoice } from "../../topics/conversation-session";
import type { ChatPicture } from "../../ui/pictures/chat-picture";
import { CoachConversation } from "../coach-conversation";
import { deliverOtherWords, deliverOwnWords, saveConversation } from "../saving/voice-saves";
import { findConversation } from "./find-conversation";
import { loseVoice, stopVoice } from "./stop-voice";
import { VoiceConnection } from "./voice-connection";
import type { CoachVoiceContext } from "./voice-context";

/**
 * Runs through saving, lookup, sound and request until `opened` cancels it.
 */
const LONGEST_CONNECT_MS = 40_000;

type Wish = ConversationChoice & {
  /** Nobody asked for it. */
  automatic?: boolean;
};

/**
 * Connects the learner with the coach: for the conversation under way, unless they choose another. Resolves when the
 * backend's answer is applied or the attempt is over; never fails.
 */
export async function startVoice(context: CoachVoiceContext, wish: Wish = {}): Promise<void> {
  const { connection: live } = context;
  const chosen = wish.restart === true || wish.resumeSessionId !== undefined;
  // Just an explicit choice replaces a live connection, and then one that began by itself or is
  // finishing its farewell; otherwise the start is ignored.
  const givesWay = live?.automatic || live?.timers.farewell.armed;
  if (!context.onScreen || (live && !(chosen && givesWay))) return;
  if (live) stopVoice(context);
  const conversation = conversationFor(context, wish, chosen);
  context.turnTo(conversation);
  stopReplay();
  const error = conversation.lostTake ? sayAgain() : "";
  const connecting = { status: "connecting", waitingStage: "voice_connect", error, sync: "" } as const;
  context.publish({ ...conversation.shown(), ...connecting });
  let connection: VoiceConnection | undefined;
  try {
    connection = new VoiceConnection(context, conversation, wish.automatic === true);
    // Set before `establish`, so a second start during the attempt finds it live.
    context.connection = connection;
    await establish(connection);
  } catch (error) {
    // An attempt that was stopped or replaced keeps its failure to itself; reporting it would
    // disturb the connection that came after.
    if (context.connection !== connection) return;
    const refused = isRefusal(error) || (error instanceof ApiError && [401, 409].includes(error.status));
    const reason = failureText(error, "Connection unavailable");
    // Without a voice call to be had, or after a refusal, trying again by itself is pointless, so
    // it pauses. A dropped network, for example, leads to a retry.
    const next = refused || error instanceof NoVoiceCalls ? "pause" : "retry";
    loseVoice(context, "connection_failed", reason, next);
  }
}

function conversationFor({ conversation: last }: CoachVoiceContext, wish: Wish, chosen: boolean): CoachConversation {
  const { restart = false, resumeSessionId: id, topicId } = wish;
  // `chosen` goes first, so a restart or resume gets a new object even while the last conversation
  // is still open.
  if (chosen || !last) return new CoachConversation({ id, topicId, fresh: restart });
  // Whoever connects after the end talks about the same once more.
  return last.ended ? new CoachConversation({ topicId: last.topicId, fresh: true }) : last;
}

async function establish(connection: VoiceConnection): Promise<void> {
  const { context, conversation, automatic, line, timers } = connection;
  timers.connect.arm(LONGEST_CONNECT_MS, () =>
    loseVoice(context, "connection_timeout", "Connection lost. Trying to reconnect…"),
  );
  const clientInstanceId = await line.whileOpen(installationId);
  await line.whileOpen(() => context.rest);
  // With an id, this conversation's words must reach the backend before it is looked up or
  // resumed. An automatic start without one delivers the others; a start by the learner without
  // one goes straight on.
  if (conversation.id) await line.whileOpen(() => deliverOwnWords(context));
  else if (automatic) await line.whileOpen(() => deliverOtherWords(context));
  line.timings.mark("saves_and_settings_ready");
  // The lookup replaces the transcript, so a conversation already known here is left out.
  if (!conversation.known && !conversation.fresh) await findConversation(connection, clientInstanceId);
  await line.openSound((reason) => connection.show({ error: reason.message }));
  await line.connect(async (sdp) => {
    // Read when the callback runs, after the lookup may have set `id` and `known`. If it found
    // nothing, an automatic start sends `fresh: true` and the topic.
    const { id, known, fresh, topicId } = conversation;
    const answer = await context.ask<VoiceSessionAnswer>("voice/session", {
      sdp,
      fresh: fresh || (automatic && !known),
      clientInstanceId,
      ...(known ? { resumeSessionId: id } : { topicId }),
    });
    // Set before the check for closing, so the line learns its call's id even from a late answer.
    line.callId = answer.usageCallId;
    if (!connection.closed) {
      takeAnswer(connection, answer);
      connection.showConversation();
    } else if (!conversation.known) {
      // It came too late, and yet tells of a conversation that nobody here knew.
      takeAnswer(connection, answer);
      // Saved at once, as no connection is left that would do it later.
      void saveConversation(context, conversation);
    }
    // The description goes back to `line.connect` in either case; a closed connection doesn't make
    // this callback fail.
    return answer.sdp;
  });
}

type VoiceSessionAnswer = {
  sessionId: string;
  sdp: string;
  speakerLanguages: { target: string; native: string };
  sessionInstructions: string;
  /** The backend compiles every turn anew. */
  topicPolicyScene?: string;
  usageCallId?: string;
  realtimeNextTurnGate?: boolean;
  message?: ChatMessage;
  planOpening?: ChatMessage;
  opening?: string;
  readingText?: string;
  task?: PracticeTask;
  picture?: ChatPicture;
  course?: unknown;
};

/**
 * Connection settings change with each answer. Task, picture and opening change while the opening
 * is due, and a missing field keeps its earlier value.
 */
function takeAnswer(connection: VoiceConnection, answer: VoiceSessionAnswer): void {
  const { conversation } = connection;
  const { sessionId, message, planOpening, readingText } = answer;
  conversation.id = sessionId;
  conversation.known = true;
  connection.languages = answer.speakerLanguages;
  connection.sessionInstructions = answer.sessionInstructions;
  connection.topicPolicyScene = answer.topicPolicyScene || undefined;
  connection.nextTurnGate = answer.realtimeNextTurnGate === true;
  connection.course = answer.course;
  if (message) conversation.transcript.addCard(message);
  // A first connection may have ended before the coach could begin: what it brought stays.
  if (!conversation.openingDue) return;
  if (readingText) conversation.reading.setSource(readingText);
  conversation.task = answer.task ?? conversation.task;
  conversation.picture = answer.picture ?? conversation.picture;
  conversation.openingInstructions = answer.opening ?? conversation.openingInstructions;
  if (!planOpening) return;
  // The session's id comes first in the spread, so it serves as a default for an opening without a
  // `speechSessionId`.
  conversation.planOpening = { speechSessionId: sessionId, ...planOpening };
  conversation.transcript.addCard(conversation.planOpening);
}
