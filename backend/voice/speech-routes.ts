import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { turnOf } from "../free-chat/turns";
import { preferencesOf } from "../learner/preferences";
import { requestBody } from "../request-body";
import { SPEECH_RATE, speechFile, speechSamples } from "../speech-model/speech";
import { resampled } from "./resampled";

const longestText = 8000;
/** What the app's player for raw speech expects: 16 bits, one channel. */
const streamRate = 24_000;

/** Texts read aloud in the learner's chosen voice. */
export function speechRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  const speaker = (learner: string) => {
    const { ttsVoice: voice, playbackSpeed: speed } = preferencesOf(context, learner);
    return { voice, speed };
  };

  routes.post("voice/speak", async (c) => {
    const words = text({ min: 1, max: longestText })((await requestBody(c)).text);
    if (!words) throw new ApiError("There is nothing to read aloud.", 400);
    return c.json({ audio: base64(await speechFile(words, speaker(c.get("learner")))), format: "wav" });
  });

  routes.post("voice/preview", async (c) => {
    const voice = text({ min: 1, max: 40 })((await requestBody(c)).voice);
    if (!voice) throw new ApiError("This voice is unknown.", 400);
    return c.json({ audio: base64(await speechFile(sample, { voice })), format: "wav" });
  });

  // Recordings of the learner stay on the device.
  routes.get("voice/audio/:id", () => {
    throw new ApiError("This recording isn't stored here.", 404);
  });

  routes.post("text-voice/speech", async (c) => {
    const { itemId, format } = await requestBody(c);
    const sourceText = messageText(context, c, itemId);
    const audio = await speech(sourceText, format, speaker(c.get("learner")));
    return c.json({ audio: base64(audio), sourceText });
  });

  routes.get("text-voice/speech-stream", async (c) => {
    const { itemId, format } = c.req.query();
    const audio = await speech(messageText(context, c, itemId), format, speaker(c.get("learner")));
    return c.body(new Uint8Array(audio), 200, { "Content-Type": format === "pcm" ? "audio/pcm" : "audio/wav" });
  });

  routes.post("text-voice/played", async (c) => {
    messageText(context, c, (await requestBody(c)).itemId);
    return c.json({});
  });

  return routes;
}

const sample = "Hi, this is how I sound. Shall we have a little chat?";

/** Players tell a WAV file by its content, so it also serves those that asked for a compressed one. */
async function speech(words: string, format: unknown, speaker: Parameters<typeof speechFile>[1]): Promise<Uint8Array> {
  if (format !== "pcm") return speechFile(words, speaker);
  const { buffer } = resampled(await speechSamples(words, speaker), SPEECH_RATE, streamRate);
  return new Uint8Array(buffer);
}

function messageText(context: BackendContext, c: Context<LearnerEnv>, id: unknown): string {
  const [kind, request] = String(id).split("_");
  const turn = turnOf(context, c.get("learner"), request);
  const words = kind === "u" ? turn?.learner : turn?.coach;
  if (!words) throw new ApiError("This message doesn't exist.", 404);
  return words;
}

const base64 = (bytes: Uint8Array) => Buffer.from(bytes).toString("base64");
