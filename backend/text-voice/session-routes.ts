import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { ChatMessage } from "../../src/chat/chat-message";
import {
  filled,
  integer,
  type JsonRecord,
  oneOf,
  optional,
  recordOf,
  text,
  uuid,
  where,
} from "../../src/common/read-json";
import { sentences } from "../coach/split-sentences";
import type { BackendContext, LearnerEnv } from "../context";
import { answeredOnce, isAnswered } from "../conversations/answered-once";
import { changed, conversationOf } from "../conversations/conversations";
import { DICTATION } from "../conversations/dictation-coach";
import { begun, meantIn, written } from "../conversations/lead";
import { heardRecording } from "../hearing/heard-recording";
import { requestBody } from "../request-body";
import { storeRecording } from "./stored-recordings";

const sessionStart = recordOf("dropped", {
  requestId: uuid,
  mode: oneOf(["conversation", "practice"]),
  clientInstanceId: text({ min: 1, max: 200 }),
  resumeSessionId: optional(filled),
  topicId: optional(filled),
  taskId: optional(filled),
});

type SessionStart = NonNullable<ReturnType<typeof sessionStart>>;

const take = recordOf("dropped", {
  sessionId: text(),
  requestId: uuid,
  audio: filled,
  durationMs: where(integer({ min: 1 }), (length) => length <= 300_000),
});

const unheard = () => new ApiError("I didn't catch any words. Hold the button and say it again.", 422);

/** Conversations on recorded turns: opening them, and taking what was said. */
export function sessionRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("text-voice/session", async (c) => {
    const body = await requestBody(c);
    const start = sessionStart(body);
    if (!start) throw new ApiError("This conversation can't be opened.", 400);
    const learner = c.get("learner");
    if (start.mode === "conversation") context.mind.ears.attend?.();
    return c.json(answeredOnce(context, learner, `session ${start.requestId}`, body, () => opened(learner, start)));
  });

  function opened(learner: string, start: SessionStart): JsonRecord {
    const { resumeSessionId, mode, taskId: practice, topicId: topic, clientInstanceId: device } = start;
    if (resumeSessionId) {
      const { id, messages, task, picture } = conversationOf(context, learner, resumeSessionId);
      return { sessionId: id, resumed: true, messages, task, picture };
    }
    if (mode === "practice" && practice !== DICTATION) throw new ApiError("This practice isn't available yet.", 404);
    const about = mode === "practice" ? { practice } : { topic };
    const { conversation, opening } = begun(context, { learner, device, ...about });
    const { id: sessionId, task, picture } = conversation;
    // Without a topic, the opening comes as the first turn.
    if (!topic) return { sessionId, resumed: false, messages: [], task, picture };
    const card = opening.card && written(context, { id: `card_${sessionId}`, role: "assistant", ...opening.card });
    const topicOpening = openingMessage(sessionId, opening.text);
    const messages = [...(card ? [card] : []), topicOpening];
    changed(context, conversation, { messages });
    return { sessionId, resumed: false, topicOpening, messages, task, picture };
  }

  /** The question is spoken by itself, so that nobody waits for the whole opening. */
  function openingMessage(sessionId: string, content: string): ChatMessage {
    const said = sentences(content);
    const speechSegments = [said.slice(0, -1).join("").trim(), said.at(-1) ?? ""].filter(Boolean);
    const marks = { speechSessionId: sessionId, speechSegments };
    return written(context, { id: `a_topic_${sessionId}`, role: "assistant", content, ...marks });
  }

  routes.post("text-voice/transcribe", async (c) => {
    const body = await requestBody(c);
    const recorded = take(body);
    if (!recorded) throw unheard();
    const learner = c.get("learner");
    const { sessionId, requestId, durationMs } = recorded;
    const name = `transcribe ${requestId}`;
    const recording = Buffer.from(recorded.audio, "base64");
    let heard = "";
    if (!isAnswered(context, learner, name)) {
      conversationOf(context, learner, sessionId);
      heard = await heardRecording(context, learner, name, recording);
      if (!heard) throw unheard();
    }
    const answer = answeredOnce(context, learner, name, body, () => {
      const conversation = conversationOf(context, learner, sessionId);
      const content = meantIn(context, conversation, heard);
      const audio = { id: storeRecording(context, learner, recording), durationMs };
      const message = written(context, { id: `u_${requestId}`, role: "user", content, spoken: true, audio });
      changed(context, conversation, { messages: [...conversation.messages, message] });
      return { message };
    });
    return c.json(answer);
  });

  routes.post("text-voice/finish-practice", async (c) => {
    const practice = conversationOf(context, c.get("learner"), (await requestBody(c)).sessionId);
    changed(context, practice, { endedAt: practice.endedAt ?? context.clock.now() });
    return c.json({});
  });

  return routes;
}
