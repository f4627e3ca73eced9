import { Hono } from "hono";
import { stream } from "hono/streaming";
import { ApiError } from "../../src/api/api-error";
import { boolean } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { changed, findMessage, keptConversation } from "../conversations/conversations";
import { turnOf } from "../free-chat/turns";
import { readOut } from "../mouth/read-out";
import { resampled } from "../mouth/resampled";
import { soundBytes, soundFile } from "../mouth/sound-file";
import { requestBody } from "../request-body";
import { speakerFor } from "../voice/speaker";

/** What the app's player for raw speech expects: 16 bits, one channel. */
const streamRate = 24_000;

/** Messages read aloud, whole or piece by piece, and what the learner heard of them. */
export function speechRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  // Players tell a WAV file by its content, so it also serves those that asked for a compressed one.
  routes.post("text-voice/speech", async (c) => {
    const { itemId, index, format } = await requestBody(c);
    const sourceText = spokenText(context, c.get("learner"), String(itemId), Number(index));
    const sound = await context.mouth.read(sourceText, speakerFor(context, c));
    const audio = format === "pcm" ? soundBytes(resampled(sound, streamRate)) : soundFile(sound);
    return c.json({ audio: Buffer.from(audio).toString("base64"), sourceText });
  });

  routes.get("text-voice/speech-stream", async (c) => {
    const { itemId = "", index, format } = c.req.query();
    const words = spokenText(context, c.get("learner"), itemId, Number(index));
    const speaker = speakerFor(context, c);
    if (format !== "pcm")
      return c.body(soundFile(await context.mouth.read(words, speaker)), 200, { "Content-Type": "audio/wav" });
    c.header("Content-Type", "audio/pcm");
    return stream(c, async (body) => {
      try {
        for await (const part of readOut(context.mouth, words, speaker))
          await body.write(soundBytes(resampled(part, streamRate)));
      } catch (error) {
        // Nobody listens any more.
        if (!speaker.signal?.aborted) throw error;
      }
    });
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
