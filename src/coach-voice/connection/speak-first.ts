import { playTextReply } from "../../audio/text-reply";
import type { ChatMessage } from "../../chat/chat-message";
import { promptTemplate } from "../../prompt-policy/prompt-text";
import { onceAudible } from "../../realtime/session/connection/once-audible";
import { sendToModel } from "../model/send-to-model";
import { systemNote } from "../model/system-note";
import { endByBackend } from "../tools/tool-calls";
import { answerText } from "../turns/learner-actions";
import { forgetMessage } from "../turns/words-of-takes";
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
  speakUnasked(connection);
}

/** The learner's take may have kept the coach from beginning: if it comes to nothing, they begin after it. */
export function openAfterTake(connection: VoiceConnection): void {
  if (!connection.conversation.openingDue) return;
  const look = () => {
    if (!connection.closed && !connection.quiet) return;
    stop();
    speakUnasked(connection);
  };
  // Between the end of a take and its submission nobody seems to talk for a moment.
  const lookSoon = () => queueMicrotask(look);
  const stop = connection.context.session.subscribe(lookSoon);
  lookSoon();
}

function speakUnasked(connection: VoiceConnection): void {
  const free = () => connection.closed || connection.quiet;
  onceAudible(connection.context.session, free, () => {
    if (!connection.closed) speakFirst(connection);
  });
}

/** The coach begins, once in a conversation, and later goes on where the last connection broke off. */
function speakFirst(connection: VoiceConnection): void {
  const { conversation, reply } = connection;
  // They are about to.
  if (reply.due) return;
  const { goodbye, openingDue, unanswered } = conversation;
  conversation.unanswered = undefined;
  if (openingDue) openConversation(connection);
  else if (goodbye === "heard now") endByBackend(connection);
  else if (unanswered) answerText(connection, unanswered.message, unanswered.called);
}

function openConversation(connection: VoiceConnection): void {
  const { conversation, line } = connection;
  const { planOpening, openingInstructions: instructions, halfOpening } = conversation;
  line.meter.begin();
  if (planOpening) {
    conversation.opened = true;
    void playOpening(connection, planOpening);
    return;
  }
  // Whoever has heard its beginning gets the whole of it in writing.
  if (halfOpening.length > 0) connection.setMuted(true);
  for (const { id } of halfOpening) forgetMessage(connection, id);
  // It answers nothing.
  connection.topicTurn = undefined;
  sendToModel(connection, { type: "response.create", response: { tool_choice: "none", instructions } });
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
