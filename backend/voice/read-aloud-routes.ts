import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { soundFile } from "../mouth/sound-file";
import { requestBody } from "../request-body";
import { recordingOf } from "../text-voice/stored-recordings";
import { speakerFor } from "./speaker";

const longestText = 8000;

/** Texts read aloud in the learner's chosen voice. */
export function readAloudRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("voice/speak", async (c) => {
    const words = text({ min: 1, max: longestText })((await requestBody(c)).text);
    if (!words) throw new ApiError("There is nothing to read aloud.", 400);
    const sound = await context.mouth.read(words, speakerFor(context, c));
    return c.json({ audio: base64(soundFile(sound)), format: "wav" });
  });

  routes.post("voice/preview", async (c) => {
    const voice = text({ min: 1, max: 40 })((await requestBody(c)).voice);
    if (!voice) throw new ApiError("This voice is unknown.", 400);
    if (context.mind.service) throw new ApiError("You will hear this voice when you talk with the coach.", 404);
    const sound = await context.mouth.read(sample, { voice, signal: c.req.raw.signal });
    return c.json({ audio: base64(soundFile(sound)), format: "wav" });
  });

  routes.get("voice/audio/:id", (c) => {
    const recording = recordingOf(context, c.get("learner"), c.req.param("id"));
    if (!recording) throw new ApiError("This recording isn't stored here.", 404);
    return c.json({ audio: base64(recording.audio), format: recording.format });
  });

  return routes;
}

const sample = "Hi, this is how I sound. Shall we have a little chat?";

const base64 = (bytes: Uint8Array) => Buffer.from(bytes).toString("base64");
