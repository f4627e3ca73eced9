import { stopReplay } from "../../audio/replay-store";
import { appState } from "../../platform/app-state";
import type { CoachConversation } from "../coach-conversation";
import { breakOffReply } from "../saving/recordings";
import { saveConversation, storeConversation } from "../saving/voice-saves";
import { forgetUnheardTakes } from "../turns/words-of-takes";
import type { VoiceConnection } from "./voice-connection";
import type { CoachVoiceContext } from "./voice-context";

type End = {
  /** The conversation is over, not just its connection. */
  ended?: boolean;
  /** What went wrong. */
  message?: string;
  /** "pause" lets nothing connect by itself until the learner comes back. */
  next?: "retry" | "refresh" | "pause";
  /** The caller sends what was said; it is only stored here. */
  unsent?: boolean;
};

/** Ends the connection, if there is one, and all that belongs to it, at once. */
export function stopVoice(context: CoachVoiceContext, { ended = false, message = "", next, unsent }: End = {}): void {
  const { connection, conversation, autoConnect } = context;
  // What plays while the learner is elsewhere belongs to another screen.
  if (context.active) stopReplay();
  if (ended || next === "pause") autoConnect.pause();
  if (next !== "refresh") context.idle.stop();
  const closed = connection && close(connection);
  context.connection = undefined;
  if (conversation && (connection || (ended && !conversation.ended))) {
    conversation.ended = ended;
    const recordings = connection?.recordings ?? [];
    const saved = (unsent ? storeConversation : saveConversation)(context, conversation);
    context.rest = Promise.allSettled([context.rest, closed, saved, ...recordings]);
  }
  const status = message ? "error" : "idle";
  const silent = { recording: false, preparing: false, audioLevel: 0 };
  context.publish({ ...conversation?.shown(), ...silent, status, error: message });
  if (next === "refresh") autoConnect.refresh();
  if (next === "retry") retry(context);
}

/** The connection broke, or couldn't be made. */
export function loseVoice(
  context: CoachVoiceContext,
  category: string,
  message: string,
  next: "retry" | "pause" = "retry",
): void {
  const { connection, conversation } = context;
  connection?.line.timings.mark("failed");
  context.tell("voice/error", { sessionId: conversation?.id, category });
  stopVoice(context, { message, next });
}

function retry(context: CoachVoiceContext): void {
  const { autoConnect, active } = context;
  const outcome = autoConnect.retry();
  // Paused before, it stays so until the learner connects.
  if (outcome === "exhausted" || (outcome === "inactive" && active && appState() === "active"))
    context.publish({ error: "Automatic reconnection stopped. Tap reconnect to try again." });
}

function close(connection: VoiceConnection): Promise<void> {
  const { conversation, talk, line, takes } = connection;
  const { transcript, reading } = conversation;
  conversation.lostTake ||= talk.recording || takes.unheard;
  conversation.unanswered ??= unanswered(connection);
  line.meter.report().catch(() => {});
  talk.close();
  const silence = line.close();
  connection.followTake();
  connection.livePreferences.close();
  for (const timer of Object.values(connection.timers)) timer.cancel();
  reading.interrupt();
  breakOffReply(connection);
  // The next connection answers nothing yet.
  transcript.status = "listening";
  forgetUnheardTakes(connection);
  return silence;
}

/** The learner's words that the coach was about to answer. */
function unanswered(connection: VoiceConnection): CoachConversation["unanswered"] {
  const { conversation, timers, topicTurn, takes, tools, reply } = connection;
  const { latencyInput } = reply;
  const asked = reply.wanted ? reply.due : tools.called.length > 0;
  const awaited = timers.reply.armed || topicTurn?.pending || asked;
  if (!awaited || takes.unheard || !latencyInput || latencyInput.kind === "practice") return undefined;
  const { messages } = conversation.transcript;
  // A take may have had no words.
  const message = takes.answered
    ? messages.find(({ id }) => id === takes.answered)
    : messages.findLast(({ role }) => role === "user");
  return message && { message, called: tools.called };
}
