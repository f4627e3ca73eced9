/*
 * Connects the handling of tool calls to one voice connection: `voiceToolsHost` hands out the
 * callbacks, and `runTool` puts a call to the backend. For the next-turn call, the words that the
 * model reports are first settled in the transcript and stored, and then the call goes out. What
 * the learner said is looked up in the answered take or, without one, in `heard`.
 * `conversation.goodbye` carries a wish to end from one callback to another, and once it is "taken
 * back" neither of them ends the conversation.
 */
import { type JsonRecord, parseJson, record, text } from "../../common/read-json";
import { promptText } from "../../prompt-policy/prompt-text";
import { stopVoice } from "../connection/stop-voice";
import type { VoiceConnection } from "../connection/voice-connection";
import { blockUnrequestedAmbientPractice } from "../cues/ambient-practice";
import { sendToModel } from "../model/send-to-model";
import { storeConversation } from "../saving/voice-saves";
import { giveUpTakes, nobodySpoke, wordsSettled } from "../turns/words-of-takes";
import { NEXT_TURN_TOOL, type VoiceToolResult } from "./voice-tool-result";
import type { Call, VoiceToolsHost } from "./voice-tools";

const spokenWords = text({ min: 1, trim: true });

/** What the tools of a connection can do to it. */
export function voiceToolsHost(connection: VoiceConnection): VoiceToolsHost {
  return {
    run: (name, callId, args) => runTool(connection, name, callId, args),
    heardNobody: (call) => heardNobody(connection, call),
    send: (event) => sendToModel(connection, event),
    closed: () => connection.closed,
    nextTurnParameters: () => connection.nextTurnParameters,
    async applyPreferences({ livePreferences, preferences }) {
      if (livePreferences) await connection.livePreferences.apply(livePreferences);
      if (preferences) connection.show({ updatedPreferences: preferences });
    },
    show(message) {
      connection.conversation.add(message);
      connection.showConversation();
    },
    end() {
      const { conversation, status } = connection;
      if (conversation.goodbye === "taken back") return;
      // While the coach speaks, the end is just noted, so that the goodbye isn't cut off.
      // Otherwise it happens at once.
      if (status === "speaking") conversation.goodbye = "heard now";
      else endByBackend(connection);
    },
    endAfterReply() {
      const { conversation } = connection;
      if (conversation.goodbye !== "taken back") conversation.goodbye = "asked for";
    },
    failed(tool) {
      if (tool === NEXT_TURN_TOOL) settleGoalToolFailure(connection);
      else if (tool === "offer_practice") connection.show({ error: "The practice didn't load. Please try again." });
      else connection.show({ error: "The action didn't finish. Please try again." });
    },
    recovered: () => connection.show({ error: "" }),
  };
}

async function runTool(
  connection: VoiceConnection,
  name: string,
  callId: string,
  args: JsonRecord,
): Promise<VoiceToolResult> {
  // Taken before anything is awaited: `intentVersion` is compared with the connection's current
  // one once the answer is there.
  const { conversation, intentVersion, topicPolicyScene, topicTurn, heard } = connection;
  // With a policy scene, a missing `topicTurn` fails here too. The check comes first, so a call
  // from the wrong turn changes no words.
  if (topicPolicyScene && !topicTurn?.acceptToolCall(callId)) throw new Error("Topic tool response owner changed");
  if (blockUnrequestedAmbientPractice(conversation.task, heard, name))
    return { ok: false, error: promptText("exerciseNotRequested") };
  if (name === NEXT_TURN_TOOL) {
    const known = knownWords(connection);
    takeReportedWords(connection, args.latestLearnerText);
    // What was written or transcribed is known, even where the model reports no words.
    if (known && !spokenWords(args.latestLearnerText)) args.latestLearnerText = known;
  }
  const { id: sessionId } = conversation;
  const wireTurnId = topicPolicyScene ? topicTurn?.wireId : undefined;
  const body = { sessionId, name, callId, args, wireTurnId };
  const answer = () => connection.context.ask<VoiceToolResult>("voice/tool", body);
  const result = await connection.patiently(() => conversation.toolAnswers.run(answer, callId));
  // The connection may have closed or the learner's intent moved on during the wait. The result is
  // still returned, but it no longer changes the reading source.
  const current = !connection.closed && connection.intentVersion === intentVersion;
  if (current && result.ok && result.activity !== undefined) conversation.reading.setSource(result.reference?.text);
  return result;
}

/**
 * True just for a next-turn call that reports an empty text for an answered take of which no words
 * are known. A missing or unreadable `latestLearnerText` gives undefined, not "", and so doesn't
 * count as silence.
 */
function heardNobody(connection: VoiceConnection, { name, itemId, arguments: args = "" }: Call): boolean {
  const take = connection.takes.answered;
  const reported = text()(record(parseJson(args))?.latestLearnerText);
  if (name !== NEXT_TURN_TOOL || !take || reported?.trim() !== "" || knownWords(connection)) return false;
  nobodySpoke(connection, take, itemId);
  return true;
}

/** What the model answers, as far as it is known by now. */
function knownWords({ conversation, takes, heard, reply }: VoiceConnection): string | undefined {
  // A practice is answered here, so words heard earlier must not be passed off as the learner's.
  if (reply.latencyInput?.kind === "practice") return undefined;
  // An answered take without a transcript gives undefined; `heard` doesn't fill in for it, as it
  // may belong to other words.
  return takes.answered ? conversation.transcript.find(takes.answered)?.content : heard;
}

/** The model heard the learner before any transcription did. */
function takeReportedWords(connection: VoiceConnection, reported: unknown): void {
  const { context, conversation, takes, topicTurn } = connection;
  const itemId = takes.answered;
  const words = spokenWords(reported)?.slice(0, 500);
  // Without words, without a take, or when the transcript doesn't accept them, nothing below may
  // happen.
  if (!words || !itemId || !conversation.transcript.finalizeModelTranscript(itemId, words)) return;
  const message = conversation.transcript.find(itemId);
  // Set before the conversation is stored, so that the saved message carries the turn's id.
  if (message && topicTurn) message.wireTurnId = topicTurn.wireId;
  wordsSettled(connection, itemId);
  takes.forgetAnswered();
  // With the take forgotten, `knownWords` reads `heard`, so it has to hold the same words.
  connection.heard = words;
  void storeConversation(context, conversation);
  connection.showConversation();
}

/** The backend is through with the conversation: the home ends it, and asks for its review. */
export function endByBackend({ context, conversation }: VoiceConnection): void {
  conversation.goodbye = undefined;
  stopVoice(context, { next: "pause" });
  // A counter rather than a flag, so a further request also changes the value.
  context.publish({ reviewRequested: context.session.get().reviewRequested + 1 });
}

/** The coach can't answer. */
function settleGoalToolFailure(connection: VoiceConnection): void {
  connection.timers.reply.cancel();
  giveUpTakes(connection, "Couldn't prepare this reply. Please try again.");
}
