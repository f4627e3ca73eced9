import { playTextReply } from "../../audio/text-reply";
import { type ChatMessage, hasBegun } from "../../chat/chat-message";
import { promptTemplate } from "../../prompt-policy/prompt-text";
import { onceAudible } from "../../realtime/session/connection/once-audible";
import { sendToModel } from "../model/send-to-model";
import { systemNote } from "../model/system-note";
import { endByBackend } from "../tools/tool-calls";
import { answerText } from "../turns/learner-actions";
import { stopVoice } from "./stop-voice";
import type { VoiceConnection } from "./voice-connection";

/** A connection is renewed in the first quiet moment after the first time, and at the second one at the latest. */
const RENEWAL_MS = 600_000;
const LAST_RENEWAL_MS = 840_000;

/** The model can be reached: the coach begins, or goes on. */
export function opened(connection: VoiceConnection): void {
  const { context, timers } = connection;
  timers.connect.cancel();
  connection.setStatus("listening");
  context.autoConnect.connected();
  const since = Date.now();
  const renew = () => {
    if (connection.quiet || Date.now() - since >= LAST_RENEWAL_MS) stopVoice(context, { next: "refresh" });
    else timers.renewal.arm(1000, renew);
  };
  timers.renewal.arm(RENEWAL_MS, renew);
  const free = () => connection.closed || connection.quiet;
  onceAudible(context.session, free, () => {
    if (!connection.closed) speakFirst(connection);
  });
}

/** The coach begins, once in a conversation, and later goes on where the last connection broke off. */
function speakFirst(connection: VoiceConnection): void {
  const { conversation } = connection;
  const { lastWords, openingDue, transcript, unanswered } = conversation;
  conversation.unanswered = undefined;
  // The first words may have gone with their connection before any of them came.
  if (openingDue || !hasBegun(transcript.messages)) openConversation(connection);
  else if (lastWords === "heard now") endByBackend(connection);
  else if (unanswered) answerText(connection, unanswered.message, unanswered.called);
}

function openConversation(connection: VoiceConnection): void {
  const { conversation, line } = connection;
  const { planOpening, openingInstructions: instructions } = conversation;
  conversation.openingDue = false;
  line.meter.begin();
  if (planOpening) void playOpening(connection, planOpening);
  else sendToModel(connection, { type: "response.create", response: { tool_choice: "none", instructions } });
}

/** The app itself speaks an opening that is laid down, and tells the model. */
async function playOpening(connection: VoiceConnection, opening: ChatMessage): Promise<void> {
  const { intentVersion, line } = connection;
  const quoted = JSON.stringify(opening.content);
  connection.send(systemNote(promptTemplate("openingSpokenByApp", quoted)));
  connection.beginWork("speaking");
  const error = await playTextReply(opening).then(
    () => "",
    () => "The opening audio didn't play. Tap it to try again.",
  );
  if (connection.closed || connection.intentVersion !== intentVersion) return;
  line.meter.report().catch(() => {});
  connection.setStatus("listening", { error });
}
