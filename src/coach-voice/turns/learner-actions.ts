import { replayState, stopReplay } from "../../audio/replay-store";
import type { ChatMessage } from "../../chat/chat-message";
import { randomUuid } from "../../platform/ids";
import type { VoiceConnection } from "../connection/voice-connection";
import type { CoachVoiceContext } from "../connection/voice-context";
import { replySoon, retryTurn } from "../model/send-to-model";
import { storeConversation } from "../saving/voice-saves";
import type { Call } from "../tools/voice-tools";
import { realtimeItemId } from "../transcript";
import { followCourse } from "./course-progress";

/** The learner acts: whatever the coach says or prepares is out of date, a goodbye included. */
function overtakeCoach(connection: VoiceConnection): void {
  const { conversation, line, takes, tools } = connection;
  stopReplay();
  line.meter.report().catch(() => {});
  tools.interrupt();
  connection.intentVersion++;
  takes.silent = undefined;
  conversation.reading.interrupt();
  conversation.transcript.interrupt();
  conversation.lostTake = false;
  conversation.goodbye = undefined;
  connection.sounding = false;
  connection.setMuted(false);
}

export function silenceCoach(connection: VoiceConnection): void {
  overtakeCoach(connection);
  connection.send({ type: "response.cancel" });
  connection.send({ type: "output_audio_buffer.clear" });
}

/** The last turn's request never left: that has failed, or else nobody would learn what the learner said. */
function goesOnFirst({ topicTurn, takes }: VoiceConnection): boolean {
  return topicTurn?.pending === true && (topicTurn.failed || takes.unheard);
}

export function pressToTalk({ connection }: CoachVoiceContext): void {
  if (!connection?.open || connection.takes.unnamed) return;
  if (goesOnFirst(connection)) {
    // Whoever talks hears the answer, also after they had turned to the keyboard.
    stopReplay();
    connection.conversation.goodbye = undefined;
    connection.setMuted(false);
    retryTurn(connection);
    return;
  }
  overtakeCoach(connection);
  connection.timers.reply.cancel();
  connection.setStatus("listening", { error: "" });
  void connection.talk.press();
}

/**
 * Whoever interrupts the coach's goodbye stays. All of the coach's first words still come: without them, nobody would know
 * what to talk about. So does an answer that isn't heard yet, but in writing.
 */
export function interruptReply(context: CoachVoiceContext, toRead = true): void {
  const { connection } = context;
  if (!connection?.open) return;
  const { conversation, status } = connection;
  if (toRead) conversation.transcript.leaveToRead(replayState().id);
  stopReplay();
  const begun = !conversation.openingDue;
  if (!(begun && status === "speaking") && suppressReplyPlayback(context)) {
    conversation.goodbye = "taken back";
    if (toRead || status !== "speaking") conversation.toRead = toRead;
    // Whoever writes reads the rest of what they may have begun to hear.
    if (toRead) connection.replyRecorder.stop().catch(() => {});
  } else if (begun) {
    silenceCoach(connection);
    connection.setStatus("listening", conversation.shown());
  }
}

/** Lets the coach go on unheard, until the end of the reply; also of one that still has to begin. */
export function suppressReplyPlayback({ connection }: CoachVoiceContext): boolean {
  if (!connection?.line.coach || !connection.answering) return false;
  connection.setMuted(true);
  return true;
}

/** False when the words can't be taken now. */
export function sayInWriting({ connection }: CoachVoiceContext, text: string): boolean {
  const content = text.trim();
  if (!content || !connection?.takesTurn) return false;
  if (goesOnFirst(connection)) {
    retryTurn(connection);
    return false;
  }
  const { context, conversation } = connection;
  const id = realtimeItemId(randomUuid());
  const message = { id, role: "user", content, createdAt: new Date().toISOString() } as const;
  conversation.transcript.leaveToRead(replayState().id);
  silenceCoach(connection);
  conversation.transcript.addCard(message);
  void storeConversation(context, conversation);
  answerText(connection, message);
  void followCourse(connection, content);
  return true;
}

/** Lets the coach answer words that the model can't have heard; `called` is what it called for them before its line broke. */
export function answerText(
  connection: VoiceConnection,
  { id, content }: ChatMessage,
  called: readonly Call[] = [],
): void {
  connection.tools.called = called;
  connection.conversation.goOn();
  connection.line.meter.begin();
  connection.reply.answers("text");
  connection.takes.forgetAnswered();
  connection.heard = content;
  connection.send({
    type: "conversation.item.create",
    item: { id, type: "message", role: "user", content: [{ type: "input_text", text: content }] },
  });
  connection.setStatus("listening", connection.conversation.shown());
  replySoon(connection);
}

/** The learner waits for something that the backend works on; gives whether they still do. */
export function beginRequest(connection: VoiceConnection): () => boolean {
  silenceCoach(connection);
  connection.conversation.goOn();
  connection.timers.reply.cancel();
  const { intentVersion } = connection;
  connection.beginWork("thinking", { waitingStage: "response_wait", error: "" });
  return () => connection.owned && connection.intentVersion === intentVersion;
}
