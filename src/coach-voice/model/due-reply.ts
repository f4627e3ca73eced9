import { failedReplyRetryMs } from "../../realtime/protocol/realtime-errors";
import type { RealtimeResponse } from "../../realtime/protocol/realtime-event";
import type { VoiceConnection } from "../connection/voice-connection";
import { breakOffReply } from "../saving/recordings";
import { endByBackend } from "../tools/tool-calls";
import { silenceCoach } from "../turns/learner-actions";
import { giveUpTakes } from "../turns/words-of-takes";
import { sendToModel } from "./send-to-model";

const MOST_RETRIES = 2;
const NO_ANSWER = "The AI didn't respond. Please say it again.";

/** A reply has come, or won't. After a mere call, the coach still has to speak. */
export function takeReply(
  connection: VoiceConnection,
  { status, output, status_details }: RealtimeResponse = {},
): void {
  const { lastReply } = connection;
  if (status === "failed") retryReply(connection, status_details);
  else if (lastReply && output?.some((item) => item.type === "message")) lastReply.came = true;
}

/** Asks once more for a reply that failed, unless the learner has gone on. */
function retryReply(connection: VoiceConnection, details: unknown): void {
  const { lastReply, timers } = connection;
  const overtaken = () => lastReply !== undefined && lastReply.intentVersion !== connection.intentVersion;
  if (overtaken()) return;
  const delay = failedReplyRetryMs(details);
  if (delay === undefined || !lastReply || connection.replyRetries === MOST_RETRIES) {
    giveUpTakes(connection, NO_ANSWER);
    return;
  }
  connection.replyRetries++;
  timers.replyRetry.arm(delay, () => {
    if (connection.owned && !overtaken()) sendToModel(connection, lastReply.event);
  });
}

/** Nothing more comes of the reply: it is the learner's turn again, unless they were hearing the coach's goodbye. */
export function giveUpReply(connection: VoiceConnection): void {
  if (connection.conversation.lastWords === "heard now") {
    endByBackend(connection);
    return;
  }
  silenceCoach(connection);
  breakOffReply(connection);
  giveUpTakes(connection, NO_ANSWER);
}
