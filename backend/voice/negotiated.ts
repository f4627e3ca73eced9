import type { Context } from "hono";
import { text } from "../../src/common/read-json";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import type { BackendContext, LearnerEnv } from "../context";
import { listeningTo } from "../hearing/listening-to";
import type { Script } from "../speech-model/script";
import { speakerOf } from "./speaker";

export const sdpOffer = text({ min: 1, max: 100_000 });

type Call = {
  id: string;
  conversation: string;
  offer: string;
  script: Script;
  instructions: string;
  tools: RealtimeTool[];
};

/** Connects the app with the speech model, which knows the learner's accent and chosen voice; gives the SDP answer. */
export async function negotiated(context: BackendContext, c: Context<LearnerEnv>, call: Call): Promise<string> {
  const { learner, owner, signIn } = c.var;
  const { id, conversation, offer, script, instructions, tools } = call;
  const { voice, speed } = speakerOf(context, learner);
  const session = { type: "realtime", instructions, tools, audio: { output: { speed } } };
  const caller = { owner, signIn, conversation };
  const talk = { script, voice, session, ...listeningTo(context, learner) };
  const answer = await context.voices.answer(id, offer, { ...talk, caller });
  // The app has given up meanwhile.
  if (c.req.raw.signal.aborted) context.voices.end(id);
  return answer;
}
