import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { boolean } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { changed, findMessage, keptConversation } from "../conversations/conversations";
import { turnOf } from "../free-chat/turns";
import type { Manner } from "../mouth/mouth";
import { soundBytes, soundFile } from "../mouth/sound-file";
import { requestBody } from "../request-body";
import { resampled } from "../voice/resampled";
import { speakerOf } from "../voice/speaker";

/** What the app's player for raw speech expects: 16 bits, one channel. */
const streamRate = 24_000;

/** Messages read aloud, whole or piece by piece, and what the learner heard of them. */
export function speechRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("text-voice/speech", async (c) => {
    const { itemId, index, format } = await requestBody(c);
    const sourceText = spokenText(context, c.get("learner"), String(itemId), Number(index));
    const audio = await speech(sourceText, format, mannerFor(c));
    return c.json({ audio: Buffer.from(audio).toString("base64"), sourceText });
  });

  routes.get("text-voice/speech-stream", async (c) => {
    const { itemId = "", index, format } = c.req.query();
    const words = spokenText(context, c.get("learner"), itemId, Number(index));
    const audio = await speech(words, format, mannerFor(c));
    return c.body(audio, 200, { "Content-Type": format === "pcm" ? "audio/pcm" : "audio/wav" });
  });

  routes.post("text-voice/played", async (c) => {
    const learner = c.get("learner");
    const { sessionId, itemId, heard } = await requestBody(c);
    if (boolean(heard) === undefined) throw new ApiError("This report can't be read.", 400);
    const id = wholeMessage(String(itemId));
    const conversation = keptConversation(context, learner, sessionId);
    if (!conversation) spokenText(context, learner, id, 0);
    else {
      const messages = conversation.messages.map((message) =>
        message.id === id ? { ...message, spoken: true, interrupted: !heard } : message,
      );
      changed(context, conversation, { messages });
    }
    return c.json({});
  });

  const mannerFor = (c: Context<LearnerEnv>): Manner => ({
    ...speakerOf(context, c.get("learner")),
    signal: c.req.raw.signal,
  });

  /** Players tell a WAV file by its content, so it also serves those that asked for a compressed one. */
  async function speech(words: string, format: unknown, manner: Manner): Promise<Uint8Array<ArrayBuffer>> {
    const sound = await context.mouth.read(words, manner);
    return format === "pcm" ? soundBytes(resampled(sound, streamRate)) : soundFile(sound);
  }

  return routes;
}

/** A reply that is shown in pieces is named by one of them when it is broken off there. */
const wholeMessage = (id: string) => id.replace(/__speech_\d+$/, "");

function spokenText(context: BackendContext, learner: string, id: string, index: number): string {
  const message = findMessage(context, learner, id);
  const words = message ? (message.speechSegments?.[index] ?? message.content) : chatText(context, learner, id);
  if (!words) throw new ApiError("This message doesn't exist.", 404);
  return words;
}

function chatText(context: BackendContext, learner: string, id: string): string | undefined {
  const [kind, request] = id.split("_");
  const turn = turnOf(context, learner, request);
  return kind === "u" ? turn?.learner : turn?.coach;
}
