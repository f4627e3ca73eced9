/*
 * Opens a live voice connection and gets the coach talking on it. `startVoice` settles which
 * conversation it is for, then `establish` goes through a fixed order: pending saves, stored
 * conversation, audio, WebRTC offer, backend's answer. When the data channel opens, `opened` takes
 * over, plans the renewal and lets the coach begin or go on. The conversation outlives its
 * connections and carries the id, the opening and unanswered words from one to the next. A failure
 * on the way to the answer ends in the one catch of `startVoice`.
 */
import { ApiError, isRefusal } from "../../api/api-error";
import { installationId } from "../../api/installation-id";
import { restoreLocalAudio } from "../../audio/local-voice-files";
import { stopReplay } from "../../audio/replay-store";
import { playTextReply } from "../../audio/text-reply";
import { type ChatMessage, hasBegun, type PracticeTask } from "../../chat/chat-message";
import { failureText } from "../../common/failure-text";
import { promptTemplate } from "../../prompt-policy/prompt-text";
import { sayAgain } from "../../realtime/session/turns/lost-take";
import type { ConversationChoice } from "../../topics/conversation-session";
import type { ChatPicture } from "../../ui/pictures/chat-picture";
import { CoachConversation } from "../coach-conversation";
import { receive } from "../model/model-events";
import { sendToModel } from "../model/send-to-model";
import { systemNote } from "../model/system-note";
import { deliverSaves, saveConversation } from "../saving/voice-saves";
import { endByBackend } from "../tools/tool-calls";
import { answerText } from "../turns/learner-actions";
import { loseVoice, stopVoice } from "./stop-voice";
import { VoiceConnection } from "./voice-connection";
import type { VoiceContext } from "./voice-context";

/**
 * Counts from before the first wait until the data channel opens, not just until the backend has
 * answered.
 */
const LONGEST_CONNECT_MS = 40_000;
/** A connection is renewed in the first quiet moment after the first time, and at the second one at the latest. */
const RENEWAL_MS = 600_000;
const LAST_RENEWAL_MS = 840_000;

type Wish = ConversationChoice & {
  /** Nobody asked for it. */
  automatic?: boolean;
};

/**
 * Connects the learner with the coach: for the conversation under way, unless they choose another. Resolves when the
 * backend's answer is applied or the attempt is over; never fails.
 */
export async function startVoice(context: VoiceContext, wish: Wish = {}): Promise<void> {
  const { connection: live } = context;
  const chosen = wish.restart === true || wish.resumeSessionId !== undefined;
  // A live connection yields to an explicit choice if it began by itself or is just finishing its
  // farewell. A plain start during a talk does nothing, and neither does a resume during a talk
  // that the learner started.
  const givesWay = live?.automatic || live?.timers.farewell.armed;
  if (!context.onScreen || (live && !(chosen && givesWay))) return;
  if (live) stopVoice(context);
  const conversation = conversationFor(context, wish, chosen);
  context.conversation = conversation;
  stopReplay();
  const error = conversation.lostTake ? sayAgain() : "";
  const connecting = { status: "connecting", waitingStage: "voice_connect", error, sync: "" } as const;
  // `connecting` is spread last, so its status and error win over what the conversation shows.
  context.publish({ ...conversation.shown(), ...connecting });
  let connection: VoiceConnection | undefined;
  try {
    connection = new VoiceConnection(context, conversation, wish.automatic === true);
    // Set before the first wait, so that a second start sees this one as live and a stop can find
    // it.
    context.connection = connection;
    await establish(connection);
  } catch (error) {
    // If this connection was stopped or replaced meanwhile, its failure is no longer news, and
    // reporting it would hit its successor.
    if (context.connection !== connection) return;
    // Refusals and the statuses 401 and 409 ask for a pause, as trying again by itself wouldn't
    // help; other failures ask for a retry.
    const refused = isRefusal(error) || (error instanceof ApiError && [401, 409].includes(error.status));
    const reason = failureText(error, "Connection unavailable");
    loseVoice(context, "connection_failed", reason, refused ? "pause" : "retry");
  }
}

/**
 * An ongoing conversation is returned as the same object, so its transcript and a due opening
 * carry over to the next connection.
 */
function conversationFor({ conversation: last }: VoiceContext, wish: Wish, chosen: boolean): CoachConversation {
  const { restart = false, resumeSessionId: id, topicId } = wish;
  if (chosen || !last) return new CoachConversation({ id, topicId, fresh: restart });
  // Whoever connects after the end talks about the same once more.
  return last.ended ? new CoachConversation({ topicId: last.topicId, fresh: true }) : last;
}

async function establish(connection: VoiceConnection): Promise<void> {
  const { context, conversation, automatic, peer, phone, timings, timers } = connection;
  // Listeners are attached before the offer exists, so neither the channel's opening nor the
  // coach's track can be missed.
  followChannel(connection);
  timers.connect.arm(LONGEST_CONNECT_MS, () =>
    loseVoice(context, "connection_timeout", "Connection lost. Trying to reconnect…"),
  );
  const clientInstanceId = await connection.whileOpen(installationId);
  await connection.whileOpen(() => context.rest);
  // The backend gets waiting words before it is asked about the conversation, or its answer would
  // lack them. A start by the learner without an id has no such lookup by id and doesn't wait for
  // this.
  if (conversation.id || automatic) await connection.whileOpen(() => deliverSaves(context));
  timings.mark("saves_and_settings_ready");
  // A known conversation keeps its local transcript, which the lookup would replace; a fresh one
  // has nothing to look up.
  if (!conversation.known && !conversation.fresh) await findConversation(connection, clientInstanceId);
  await connection.whileOpen(() => phone.open());
  timings.mark("audio_session_ready");

  const offer = await connection.whileOpen(() => peer.createOffer());
  // WebRTC accepts the remote answer further down only once the local offer is set.
  await connection.whileOpen(() => peer.setLocalDescription(offer));
  timings.mark("local_offer_ready");
  // Read after the lookup, which may have set `id` and `known`; earlier copies would ask for a new
  // conversation instead of resuming the found one.
  const { id, known, fresh, topicId } = conversation;
  // Asked without `whileOpen`, so an answer is still handled when the connection has closed
  // meanwhile. An automatic start that found nothing sends `fresh: true` with the topic; a known
  // conversation sends its id instead.
  const answer = await context.ask<VoiceSessionAnswer>("voice/session", {
    sdp: offer.sdp,
    fresh: fresh || (automatic && !known),
    clientInstanceId,
    ...(known ? { resumeSessionId: id } : { topicId }),
  });
  // A late answer about a known conversation brings nothing needed. For an unknown one it carries
  // the id, without which its words couldn't be saved to it, so it is taken up and saved below.
  if (connection.closed && conversation.known) return;
  takeAnswer(connection, answer);
  if (connection.closed) {
    void saveConversation(context, conversation);
    return;
  }
  connection.showConversation();
  timings.mark("server_answer_received");
  await connection.whileOpen(() => peer.setRemoteDescription({ type: "answer", sdp: answer.sdp }));
  timings.mark("remote_description_applied");
}

/** Takes up what the backend has of a conversation, if it is still open there. */
async function findConversation(connection: VoiceConnection, clientInstanceId: string): Promise<void> {
  const { context, conversation } = connection;
  const path = conversation.id ?? `current?clientInstanceId=${encodeURIComponent(clientInstanceId)}`;
  const answer = await connection.whileOpen(() => context.ask(`conversations/${path}`));
  // A lookup by id returns the conversation itself, one for the current conversation wraps it and
  // may hold none.
  const found = (conversation.id ? answer : answer.conversation) as StoredConversation | undefined;
  if (!found) return;
  // Awaited before the first field is set, so a failure here leaves the conversation as it was.
  const messages = await connection.whileOpen(() => restoreLocalAudio(context.accountId, found.messages));
  conversation.id = found.id;
  conversation.known = true;
  conversation.transcript.messages = messages;
  conversation.task = found.task;
  conversation.picture = found.picture;
  // A stored conversation without messages still waits for the coach's first words.
  conversation.openingDue = messages.length === 0;
  connection.showConversation();
}

type StoredConversation = { id: string; messages: ChatMessage[]; task?: PracticeTask; picture?: ChatPicture };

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
 * Settings for the connection are replaced with each answer, while the opening's material is taken
 * just as long as the opening is due. With `??`, a field missing from this answer keeps what an
 * earlier one brought.
 */
function takeAnswer(connection: VoiceConnection, answer: VoiceSessionAnswer): void {
  const { conversation } = connection;
  const { sessionId, message, planOpening, readingText } = answer;
  conversation.id = sessionId;
  conversation.known = true;
  connection.languages = answer.speakerLanguages;
  connection.sessionInstructions = answer.sessionInstructions;
  connection.topicPolicyScene = answer.topicPolicyScene || undefined;
  connection.usageCallId = answer.usageCallId;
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
  // The opening is spread last, so a `speechSessionId` of its own wins over this session's id.
  conversation.planOpening = { speechSessionId: sessionId, ...planOpening };
  conversation.transcript.addCard(conversation.planOpening);
}

/** Follows the peer and its data channel until the connection ends. */
function followChannel(connection: VoiceConnection): void {
  const { peer, channel, transportLoss } = connection;
  channel.addEventListener("open", () => opened(connection));
  channel.addEventListener("message", ({ data }) => receive(connection, data));
  channel.addEventListener("close", transportLoss.channelClosed);
  channel.addEventListener("error", transportLoss.channelError);
  peer.addEventListener("connectionstatechange", () => transportLoss.peerChanged(peer.connectionState));
  peer.addEventListener("track", ({ streams, track }) => {
    // A track may arrive without a stream; it then gets one of its own, so `coach` is set either
    // way.
    connection.coach = streams[0] ?? new MediaStream([track]);
  });
}

function opened(connection: VoiceConnection): void {
  const { context, conversation, timers } = connection;
  if (connection.closed) return;
  timers.connect.cancel();
  connection.timings.mark("channel_open");
  // Idle time runs on across renewals: starting it anew with each connection would keep an idle
  // learner connected.
  if (!context.idle.running) context.idle.start();
  connection.setStatus("listening");
  context.autoConnect.connected();
  const since = Date.now();
  // At 600 seconds it looks for quiet. If someone is talking it looks again each second, and from
  // 840 seconds on it renews even in the middle of speech.
  const renew = () => {
    if (connection.quiet || Date.now() - since >= LAST_RENEWAL_MS) stopVoice(context, { next: "refresh" });
    else timers.renewal.arm(1000, renew);
  };
  timers.renewal.arm(RENEWAL_MS, renew);
  speakFirst(connection);
  // Cleared after `speakFirst` has read it, so the next connection doesn't answer the same words
  // again.
  conversation.unanswered = undefined;
}

/** The coach begins, once in a conversation, and later goes on where the last connection broke off. */
function speakFirst(connection: VoiceConnection): void {
  const { conversation } = connection;
  const { lastWords, openingDue, transcript, unanswered } = conversation;
  // The first words may have gone with their connection before any of them came.
  if (openingDue || !hasBegun(transcript.messages)) openConversation(connection);
  else if (lastWords === "heard now") endByBackend(connection);
  else if (unanswered) answerText(connection, unanswered);
}

function openConversation(connection: VoiceConnection): void {
  const { conversation, meter } = connection;
  const { planOpening, openingInstructions: instructions } = conversation;
  conversation.openingDue = false;
  meter.begin();
  // A prepared opening is played by the app; without one the model speaks, with tools turned off
  // for this response.
  if (planOpening) void playOpening(connection, planOpening);
  else sendToModel(connection, { type: "response.create", response: { tool_choice: "none", instructions } });
}

/** The app itself speaks an opening that is laid down, and tells the model. */
async function playOpening(connection: VoiceConnection, opening: ChatMessage): Promise<void> {
  const { intentVersion, meter } = connection;
  const quoted = JSON.stringify(opening.content);
  connection.send(systemNote(promptTemplate("openingSpokenByApp", quoted)));
  connection.setStatus("speaking");
  // Both outcomes become a text, so this can't reject; an empty one means that the audio played.
  const error = await playTextReply(opening).then(
    () => "",
    () => "The opening audio didn't play. Tap it to try again.",
  );
  // If the connection closed or its intent moved on during playback, the status belongs to
  // something newer and stays untouched.
  if (connection.closed || connection.intentVersion !== intentVersion) return;
  meter.report().catch(() => {});
  connection.setStatus("listening", { error });
}
