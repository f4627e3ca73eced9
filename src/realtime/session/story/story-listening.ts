import { randomUuid } from "../../../platform/ids";
import type { ReadingTurn } from "../../protocol/turn-client-types";
import { connectVoice } from "../connection/connect-voice";
import { endVoice } from "../connection/end-voice";
import { flushSaves, saveMaterial, unaskedWords } from "../saving/turn-saving";
import type { VoiceConnection, VoiceSessionContext } from "../voice-session";
import { StoryVoice } from "./story-voice";

/** Resolves when the phone can both play the story and talk about it. */
export async function prepareStoryPlayback(session: VoiceSessionContext): Promise<void> {
  await audioReady(session);
}

/** Resolves when the coach has introduced the story. */
export async function introduceStory(session: VoiceSessionContext): Promise<void> {
  const { closed, conversation, terms } = await connected(session);
  if (closed || !terms.introductionText || !(conversation instanceof StoryVoice)) {
    throw new Error("Story opening is unavailable. Please reconnect.");
  }
  await conversation.introduce();
}

/** Stops the story to talk about it. Resolves when the learner can begin. */
export async function prepareStoryDiscussion(session: VoiceSessionContext): Promise<void> {
  setStoryListening(session, false);
  const { closed, conversation } = await connected(session);
  if (closed || !(conversation instanceof StoryVoice)) throw new Error("Story connection is unavailable.");
  await conversation.prepareDiscussion();
}

/** While the learner listens, the connection never counts as idle. What was asked for before belongs to the past. */
export function setStoryListening(session: VoiceSessionContext, on: boolean): void {
  const { listening } = session;
  listening.on = on;
  if (on) {
    listening.epoch++;
    listening.narratedSegment = undefined;
  }
  session.followActivity();
}

/** Shows a stretch of the story among what was said. */
export function showNarration(session: VoiceSessionContext, text: string, narrationPart: number): void {
  const said = { id: randomUuid(), user: "", assistant: text, extensions: [], done: true };
  session.showTurns([{ ...said, inputType: "user_question", narrationPart }]);
}

/** The segment was read out to its end. Settles as its save does. */
export function recordNarration(session: VoiceSessionContext, text: string): Promise<void> {
  const { accountId, sessionId, options } = session;
  session.listening.narratedSegment = options.story?.segmentIndex;
  return saveMaterial(session, accountId, unaskedWords({ itemId: options.itemId, sessionId }, randomUuid(), text));
}

/** Begins a new conversation once the old one is saved. */
export async function resetConversation(session: VoiceSessionContext): Promise<void> {
  await endVoice(session);
  await flushSaves(session);
  // A connection that was made meanwhile still belongs to the old one.
  void endVoice(session);
  session.state.patch({ turns: [], sessionId: randomUuid(), error: "" });
}

/** Goes on with an earlier conversation. */
export function restoreConversation(
  session: VoiceSessionContext,
  sessionId: string,
  turns: readonly ReadingTurn[],
): void {
  if (session.connection || session.options.freeChat) {
    throw new Error("Stop the active connection before restoring a story.");
  }
  session.state.patch({ sessionId, turns });
}

async function audioReady(session: VoiceSessionContext): Promise<VoiceConnection> {
  void connectVoice(session);
  const { connection } = session;
  await connection?.audioReady.opened;
  if (!connection || connection.closed) throw new Error("Voice audio could not be prepared. Please reconnect.");
  return connection;
}

async function connected(session: VoiceSessionContext): Promise<VoiceConnection> {
  const connection = await audioReady(session);
  await connection.connected.opened;
  return connection;
}
