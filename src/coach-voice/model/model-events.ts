import { removeLocalAudio } from "../../audio/local-voice-files";
import type { ChatMessage } from "../../chat/chat-message";
import { filled } from "../../common/read-json";
import { implausibleForDuration, unexpectedScript } from "../../learning/plausible-words";
import { benignAudioRace, learnerNotice, realtimeErrorNotice } from "../../realtime/protocol/realtime-errors";
import type { RealtimeError, RealtimeEvent, RealtimeSession } from "../../realtime/protocol/realtime-event";
import { stopVoice } from "../connection/stop-voice";
import type { VoiceConnection } from "../connection/voice-connection";
import { keepSound, recordReply } from "../saving/recordings";
import { saveConversation, storeConversation } from "../saving/voice-saves";
import { endByBackend } from "../tools/tool-calls";
import { NEXT_TURN_TOOL } from "../tools/voice-tool-result";
import { NOT_CAUGHT } from "../transcript";
import { followCourse } from "../turns/course-progress";
import { answerText } from "../turns/learner-actions";
import { dropTake, giveUpTakes, wordsSettled } from "../turns/words-of-takes";
import { isOvertaken, refuseReply, takeReply } from "./due-reply";
import { startsSpokenOutput } from "./response-latency";
import { replySoon } from "./send-to-model";

const MOST_MESSAGES = 180;
const REPAINT_MS = 80;
const SAVE_MS = 3000;
const TRANSCRIBED = "conversation.item.input_audio_transcription.completed";

const concealedTasks = new Set<string | undefined>(["repeat", "numbers"]);

/** Takes whatever the model and its service tell. */
export function receive(connection: VoiceConnection, event: RealtimeEvent): void {
  const { type, response, session } = event;
  connection.livePreferences.handle(event);
  if (type === "session.created" || type === "session.updated") takeSession(connection, session);
  measure(connection, event);
  if (isOvertaken(connection, event)) return;
  if (type === "response.done") takeReply(connection, response);

  if (type === "error") takeError(connection, event.error);
  else if (type === "conversation.item.input_audio_transcription.failed") missWords(connection, event);
  else followTalk(connection, event);
}

/** The order of the steps is the behaviour: each relies on those before it. */
function followTalk(connection: VoiceConnection, received: RealtimeEvent): void {
  const { context, conversation, takes, topicTurn, timers } = connection;
  const { transcript, task } = conversation;
  const { type } = received;
  if (type === "input_audio_buffer.committed") takeCommitted(connection, received.item_id);
  const event = type === TRANSCRIBED ? understood(connection, received) : received;
  // The end of a reply takes its id away.
  const { playingId } = transcript;
  conversation.reading.handle(event);
  const changed = transcript.apply(event);
  const late = takes.silent && type === TRANSCRIBED && transcript.find(takes.silent);
  if (late) answerText(connection, late);
  topicTurn?.bind(event, transcript.messages);
  recordReply(connection, type, playingId ?? event.item_id);
  followSound(connection, type);
  if (concealedTasks.has(task?.kind)) conceal(transcript.find(event.item_id ?? event.item?.id));
  if (!connection.topicPolicyScene || topicTurn?.acceptToolEvent(event)) void connection.tools.handle(event);
  if (heardReply(connection, type)) return;

  timers.repaint.armOnce(REPAINT_MS, () => connection.show({ ...conversation.shown(), status: connection.status }));
  if (changed) {
    // The coach may think for a long while, and the learner leave meanwhile.
    if (type === TRANSCRIBED) void storeConversation(context, conversation);
    conversation.dirty = true;
    timers.save.arm(SAVE_MS, () => void saveConversation(context, conversation));
  }
  if (transcript.messages.length >= MOST_MESSAGES)
    stopVoice(context, { ended: true, message: "This practice round is complete. Start a new one." });
}

/**
 * The learner may silence a reply before it begins, while the end of the one that they cut short is still to be reported:
 * that end doesn't bring the sound back, only the silenced reply's own does.
 */
function followSound(connection: VoiceConnection, type: string): void {
  if (type === "output_audio_buffer.started") connection.sounding = true;
  const ended = type === "output_audio_buffer.stopped" || type === "output_audio_buffer.cleared";
  if (!ended || !connection.sounding) return;
  connection.sounding = false;
  connection.setMuted(false);
}

function takeSession(connection: VoiceConnection, { tools, instructions }: RealtimeSession = {}): void {
  const parameters = tools?.find(({ name }) => name === NEXT_TURN_TOOL)?.parameters;
  if (parameters?.type === "object") connection.nextTurnParameters = parameters;
  connection.sessionInstructions = filled(instructions) ?? connection.sessionInstructions;
}

/** Notes how long the coach took to begin, and what the model used. */
function measure({ latency, line }: VoiceConnection, event: RealtimeEvent): void {
  const { type, response } = event;
  if (type === "response.created" && response?.id) latency.created(response.id);
  if (startsSpokenOutput(type)) latency.audioStarted(Date.now(), event.response_id, type);
  const firstAudioLatencyMs = type === "response.done" && response?.id ? latency.done(response.id) : undefined;
  const heard = firstAudioLatencyMs !== undefined && { firstAudioLatencyMs, firstAudioLatencyBasis: "output_signal" };
  line.reportUsage(event, heard || {});
}

function takeError(connection: VoiceConnection, error: RealtimeError = {}): void {
  if (error.code === "input_audio_buffer_commit_empty") {
    connection.heard = "";
    connection.send({ type: "response.cancel" });
    connection.send({ type: "output_audio_buffer.clear" });
    connection.reportError("no_audio");
    giveUpTakes(connection, "I didn't hear enough. Hold the button and say it again.");
  } else if (!benignAudioRace(error)) {
    const { event_id: eventId, ...details } = error;
    connection.reportError("realtime_rejected", { ...details, eventId });
    if (refuseReply(connection, error)) return;
    const notice = realtimeErrorNotice(error);
    if (notice) connection.setStatus("listening", { error: notice });
  }
}

/** A transcription has failed. The model may have told the words already. */
function missWords(connection: VoiceConnection, { item_id: itemId = "", error }: RealtimeEvent): void {
  const { conversation, takes } = connection;
  connection.reportError("transcription_failed");
  if (conversation.transcript.find(itemId)?.content) return;
  takes.whyUnheard = learnerNotice(error);
  dropTake(connection, itemId, takes.whyUnheard ?? "I didn't catch any words. Hold the button and say it again.");
}

/** The model has taken what the learner said, and named it. */
function takeCommitted(connection: VoiceConnection, itemId: string | undefined): void {
  const { takes, talk } = connection;
  const { sound } = takes;
  takes.sound = undefined;
  if (!itemId) return;
  if (sound) keepSound(connection, itemId, sound);
  if (takes.name(itemId, talk.lastTakeMs) && connection.nextTurnGate) answerTake(connection, itemId);
}

/**
 * Words have arrived. In place of those that can't be right stand the ones that the model has told, or none; it still
 * answers what it heard.
 */
function understood(connection: VoiceConnection, event: RealtimeEvent): RealtimeEvent {
  const { context, conversation, languages, takes } = connection;
  const { item_id: itemId = "", transcript = "" } = event;
  const foreign = languages && unexpectedScript(transcript, [languages.target, languages.native]);
  const believed = !foreign && !implausibleForDuration(transcript, takes.lengthOf(itemId));
  const words = believed ? transcript : conversation.transcript.find(itemId)?.content || NOT_CAUGHT;
  wordsSettled(connection, itemId);
  if (words.trim() && words !== NOT_CAUGHT) {
    connection.heard = words;
    void followCourse(connection, words);
  } else {
    removeLocalAudio(context.accountId, itemId).catch(() => {});
  }
  if (!connection.nextTurnGate) answerTake(connection, itemId);
  return { ...event, transcript: words };
}

function answerTake(connection: VoiceConnection, itemId: string): void {
  if (connection.takes.answer(itemId)) replySoon(connection);
}

/** Some tasks are about listening: the backend learns by a mark which of the coach's words belong to them. */
function conceal(message: ChatMessage | undefined): void {
  if (message?.role === "assistant") message.concealed = true;
}

/** Follows a reply to its end; true when nothing is to follow on this connection. */
function heardReply(connection: VoiceConnection, type: string): boolean {
  const { context, conversation, line, timers } = connection;
  if (type === "output_audio_buffer.started" && conversation.goodbye === "asked for")
    conversation.goodbye = "heard now";
  if (type !== "output_audio_buffer.stopped") return false;
  line.meter.report().catch(() => {});
  if (timers.farewell.armed) stopVoice(context);
  else if (conversation.goodbye === "heard now") endByBackend(connection);
  return connection.closed;
}
