import { failedReplyRetryMs } from "../../realtime/protocol/realtime-errors";
import type {
  RealtimeError,
  RealtimeEvent,
  RealtimeItem,
  RealtimeResponse,
  SentEvent,
} from "../../realtime/protocol/realtime-event";
import type { VoiceConnection } from "../connection/voice-connection";
import { breakOffReply } from "../saving/recordings";
import { endByBackend } from "../tools/tool-calls";
import { silenceCoach } from "../turns/learner-actions";
import { forgetMessage, giveUpTakes } from "../turns/words-of-takes";
import { sendToModel } from "./send-to-model";

const NO_ANSWER = "The AI didn't respond. Please say it again.";

/**
 * Whether an event belongs to a reply that began too late: the learner had already said or done something else, which
 * can't cancel a reply that hasn't begun. So it is cancelled here, and nothing of it counts.
 */
export function isOvertaken(connection: VoiceConnection, { type, response, response_id }: RealtimeEvent): boolean {
  const id = response?.id ?? response_id;
  if (type === "response.created" && !connection.reply.begin(id)) {
    connection.send({ type: "response.cancel", response_id: id });
    connection.send({ type: "output_audio_buffer.clear" });
  }
  return connection.reply.isOvertaken(id);
}

/** A response of the model is over. If it only called a tool, the coach still has to speak. */
export function takeReply(connection: VoiceConnection, response: RealtimeResponse = {}): void {
  const { status, output = [], status_details } = response;
  const { conversation, reply } = connection;
  const { wanted } = reply;
  if (status === "cancelled") {
    // The half of an opening that broke off: the coach has been asked to open the conversation anew.
    if (wanted) for (const { id } of conversation.halfOpening) forgetMessage(connection, id);
    return;
  }
  conversation.opened ||= output.some(isHeard);
  if (!wanted) return;
  if (status === "failed") retryReply(connection, wanted.event, failedReplyRetryMs(status_details));
  else if (output.some(isHeard)) reply.settle();
  else if (!output.some(({ type }) => type === "function_call")) giveUpTakes(connection, NO_ANSWER);
}

const isHeard = ({ content = [] }: RealtimeItem) => content.some(({ transcript }) => transcript?.trim());

/** Takes an error by which the service refuses to reply at all. False when the error means something else. */
export function refuseReply(connection: VoiceConnection, error: RealtimeError): boolean {
  const { reply } = connection;
  if (!reply.isRefusedBy(error)) return false;
  const { wanted } = reply;
  if (wanted) retryReply(connection, wanted.event, failedReplyRetryMs({ error }));
  return true;
}

/** Asks once more after a delay, if another try may help. */
function retryReply(connection: VoiceConnection, event: SentEvent, delay: number | undefined): void {
  const { intentVersion, reply, timers } = connection;
  if (delay === undefined || !reply.retry()) {
    giveUpTakes(connection, NO_ANSWER);
    return;
  }
  timers.replyRetry.arm(delay, () => {
    if (connection.owned && connection.intentVersion === intentVersion) sendToModel(connection, event);
  });
}

/** Nothing more comes of the reply: it is the learner's turn again, unless they were hearing the coach's goodbye. */
export function giveUpReply(connection: VoiceConnection): void {
  if (connection.conversation.goodbye === "heard now") {
    endByBackend(connection);
    return;
  }
  silenceCoach(connection);
  breakOffReply(connection);
  giveUpTakes(connection, NO_ANSWER);
}
