import { silent } from "../../../audio/replay-store";
import { filled } from "../../../common/read-json";
import { startVoiceAudio } from "../../../platform/audio-session";
import type { RealtimeTool } from "../../protocol/realtime-event";
import { articlePath } from "../article/article-path";
import { isCompiled } from "../article/compiled-policy";
import { setMicrophoneCapture } from "../turns/microphone";
import { storyHistory } from "../turns/realtime-history";
import type { StoryVoice } from "./story-voice";

/**
 * Tells the model where the story stands and gets the phone ready for the coach. False when `current` no longer holds:
 * from then on nothing is touched.
 */
export async function prepareCheckpoint(voice: StoryVoice, current: () => boolean): Promise<boolean> {
  const { connection } = voice;
  const { session, sessionId, itemId, send } = connection;
  const conversationHistory = storyHistory(session.state.get().turns);
  const place = { sessionId, story: voice.place, conversationHistory };
  const context = await connection.post(articlePath(itemId, "story-context"), place);
  if (!current() || !connection.line.phone.inUse) return false;

  const compiled = isCompiled(context.storyPolicyMode);
  const instructions = filled(context.sessionInstructions);
  const tools = Array.isArray(context.tools) ? (context.tools as RealtimeTool[]) : undefined;
  if (compiled && !(instructions && tools)) throw new Error("Story compiled context unavailable");
  voice.compiled = compiled;
  connection.instructions = instructions ?? connection.instructions;
  session.state.patch({ storyCompiled: compiled });
  send({ type: "session.update", session: { type: "realtime", instructions, ...(tools && { tools }) } });

  await startVoiceAudio(silent());
  if (current()) await setMicrophoneCapture(false);
  return current();
}
