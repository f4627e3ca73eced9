import { createHash } from "node:crypto";
import type { Context } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { preferencesOf } from "../learner/stored-preferences";
import type { Manner } from "../mouth/mouth";

/** How the coach sounds to a learner. */
export function speakerOf(context: BackendContext, learner: string): Manner {
  const { ttsVoice: voice, playbackSpeed: speed } = preferencesOf(context, learner);
  return { voice, speed };
}

/** The same for a request, whose end ends the speech. */
export function speakerFor(context: BackendContext, c: Context<LearnerEnv>): Manner {
  return { ...speakerOf(context, c.get("learner")), signal: c.req.raw.signal };
}

/** Names how the coach sounds to a learner. Under another name, the app has the same words said anew. */
export function soundOf(context: BackendContext, learner: string): string {
  const sound = JSON.stringify([speakerOf(context, learner), context.mouth.reader]);
  return createHash("sha256").update(sound).digest("hex").slice(0, 8);
}
