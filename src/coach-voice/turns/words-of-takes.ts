import { removeLocalAudio } from "../../audio/local-voice-files";
import { nothingHeard } from "../../realtime/session/turns/take-notices";
import type { VoiceConnection } from "../connection/voice-connection";

// The words of a take come later than its sound, or never.

const LONGEST_RECOGNITION_MS = 25_000;

export function awaitWords(connection: VoiceConnection): void {
  connection.timers.transcript.arm(LONGEST_RECOGNITION_MS, () =>
    giveUpTakes(connection, "That took too long to recognize. Hold the button and say it again."),
  );
}

/** A take has its words, or will never have any. */
export function wordsSettled({ takes, timers }: VoiceConnection, itemId: string): void {
  takes.settle(itemId);
  if (!takes.unheard) timers.transcript.cancel();
}

/** Nothing more is expected of what was said so far: it is the learner's turn again. */
export function giveUpTakes(connection: VoiceConnection, error: string): void {
  connection.timers.transcript.cancel();
  connection.takes.giveUp();
  connection.tools.called = [];
  connection.reply.settle();
  forgetUnheardTakes(connection);
  connection.setStatus("listening", { ...connection.conversation.shown(), error });
}

/** A take has no words. */
export function dropTake(connection: VoiceConnection, itemId: string, error: string): void {
  wordsSettled(connection, itemId);
  connection.takes.drop(itemId);
  forgetMessage(connection, itemId);
  connection.setStatus("listening", { ...connection.conversation.shown(), error });
}

/** A take without words is nobody's turn: the talk goes on as if neither it nor the call that tells so had been. */
export function nobodySpoke(connection: VoiceConnection, take: string, call?: string): void {
  dropTake(connection, take, connection.takes.whyUnheard ?? nothingHeard());
  connection.takes.forgetAnswered();
  connection.takes.silent = take;
  connection.tools.called = [];
  connection.reply.forget();
  for (const item_id of [take, call]) if (item_id) connection.send({ type: "conversation.item.delete", item_id });
}

/** Takes whose words nobody has told by now don't stay as empty messages. */
export function forgetUnheardTakes(connection: VoiceConnection): void {
  for (const { id, delivery } of connection.conversation.transcript.messages)
    if (delivery) forgetMessage(connection, id);
}

/** Takes a message away, with its sound. */
export function forgetMessage({ context, conversation }: VoiceConnection, itemId: string): void {
  conversation.transcript.discard(itemId);
  removeLocalAudio(context.accountId, itemId).catch(() => {});
}
