import { text } from "../../../common/read-json";
import { startVoiceAudio } from "../../../platform/audio-session";
import type { RealtimeTool } from "../../protocol/realtime-event";
import { articlePath } from "../article/article-path";
import { isCompiled } from "../connection/connect-answer";
import { setMicrophoneCapture } from "../turns/microphone";
import { storyHistory } from "../turns/realtime-history";
import type { VoiceConnection } from "../voice-session";

const filled = text({ min: 1 });

/**
 * Tells the model where the story stands and gets the phone ready for the coach. False when `current` no longer holds:
 * from then on nothing is touched.
 */
export async function prepareCheckpoint(connection: VoiceConnection, current: () => boolean): Promise<boolean> {
  const { session, sessionId, itemId, send, terms } = connection;
  const { segmentIndex, style } = session.options.story ?? {};
  const conversationHistory = storyHistory(session.state.get().turns);
  const place = { sessionId, story: { segmentIndex, style }, conversationHistory };
  const context = await connection.post(articlePath(itemId, "story-context"), place);
  if (!current()) return false;

  const storyCompiled = isCompiled(context.storyPolicyMode);
  const instructions = filled(context.sessionInstructions);
  const tools = Array.isArray(context.tools) ? (context.tools as RealtimeTool[]) : undefined;
  if (storyCompiled && !(instructions && tools)) throw new Error("Story compiled context unavailable");
  terms.storyCompiled = storyCompiled;
  terms.sessionInstructions = instructions ?? terms.sessionInstructions;
  session.state.patch({ storyCompiled });
  send({ type: "session.update", session: { type: "realtime", instructions, ...(tools && { tools }) } });

  await startVoiceAudio();
  if (current()) await setMicrophoneCapture(false);
  return current();
}
