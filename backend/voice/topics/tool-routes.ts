import { Hono } from "hono";
import { ApiError } from "../../../src/api/api-error";
import { integer, type JsonRecord, listOf, oneOf, record, text } from "../../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../../context";
import { answeredOnce } from "../../conversations/answered-once";
import { conversationOf, type KeptConversation } from "../../conversations/conversations";
import { followed } from "../../conversations/lead";
import type { Card } from "../../conversations/leading-coach";
import { requestedPractice } from "../../conversations/requested-practice";
import { requestBody } from "../../request-body";
import { type Heard, type TalkWish, talkWishes } from "../../topics/about-the-talk";
import { topicById } from "../../topics/find-topic";
import { pictureOf } from "../../topics/topic-cards";
import { savedSettings } from "../operations";
import { cardId, cardMessage, replyAloud } from "./reply-aloud";
import { replyInstructions } from "./topic-instructions";
import { END_TOOL, GATE_TOOL, PRACTICE_TOOL } from "./topic-tools";

type Call = {
  conversation: KeptConversation;
  callId: string;
  args: JsonRecord;
  /** Whether the learner's words, as the call reports them, tell of danger. */
  inDanger: boolean;
};

/** What the speech model does in a topic conversation, and what the learner picks there. */
export function toolRoutes(context: BackendContext): Hono<LearnerEnv> {
  const tools: Readonly<Record<string, (call: Call) => JsonRecord>> = {
    [GATE_TOOL]: nextTurn,
    [PRACTICE_TOOL]: practice,
    [END_TOOL]: () => ({ ok: true, endAfterReply: true }),
  };

  const run = (name: "voice/tool" | "voice/practice", work: (call: Call, body: JsonRecord) => JsonRecord) =>
    routes.post(name, async (c) => {
      const body = await requestBody(c);
      const learner = c.get("learner");
      const current = () => conversationOf(context, learner, body.sessionId);
      const before = current().messages;
      const callId = text({ min: 1, max: 100 })(body.callId);
      if (!callId) throw new ApiError("This action can't be done.", 400);
      const args = record(body.args) ?? {};
      const id = text()(body.wireTurnId) ?? callId;
      const words = text()(args.latestLearnerText) ?? "";
      const inDanger = await context.mind.inDanger({ id, words, before: () => before, aloud: true });
      const conversation = current();
      const call = { conversation, callId, args, inDanger };
      const request = `tool ${conversation.id} ${callId}`;
      return c.json(answeredOnce(context, learner, request, body, () => work(call, body)));
    });

  const routes = new Hono<LearnerEnv>();
  run("voice/tool", (call, { name }) => {
    const tool = tools[String(name)];
    if (!tool) throw new ApiError("This action is unknown.", 400);
    return tool(call);
  });
  run("voice/practice", ({ conversation, callId }, { kind }) => {
    if (kind !== "picture" || !conversation.topic) return unavailable;
    const picture = pictureOf(topicById(conversation.topic));
    return shown(callId, { content: picture.title, picture });
  });

  /** Hears the learner and prepares the reply. */
  function nextTurn({ conversation, callId, args, inDanger }: Call): JsonRecord {
    const words = text({ min: 1, trim: true })(args.latestLearnerText);
    if (!words) return { ok: false, error: "Report the learner's newest words." };
    const { id, learner, topic } = conversation;
    const heard = reported(args);
    const reply = replyAloud(context, learner, id, words, heard, inDanger);
    const { card, ends, settings } = reply;
    return {
      ok: true,
      instructions: replyInstructions(context, conversation, reply, heard?.wish),
      ...(context.topicEngine.liveTurns === "compiled" && topic && { compiledPolicy: { taskScene: "topic" } }),
      ...(card && { message: cardMessage(context, callId, card) }),
      ...(settings && savedSettings(context, learner)),
      ...(ends && { endAfterReply: true }),
    };
  }

  /** Shows what belongs to the coach's reply, or begins what the learner has asked for. */
  function practice({ conversation, callId, args }: Call): JsonRecord {
    const { aloud } = conversation;
    const own = aloud?.card && !aloud.spoken && cardId(aloud.card) === args.id ? aloud.card : undefined;
    if (own) return shown(callId, own);
    const reply = requestedPractice(context, conversation, String(args.id));
    if (!reply?.card) return unavailable;
    followed(context, conversation, reply, { aloud: { words: "", text: reply.text } });
    return shown(callId, reply.card);
  }

  function shown(callId: string, card: Card): JsonRecord {
    const { activity, picture, practice } = card;
    return { ok: true, message: cardMessage(context, callId, card), activity, picture, practice };
  }

  return routes;
}

function reported({ recognition }: JsonRecord): Heard | undefined {
  const heard = record(recognition);
  const id = oneOf(Object.keys(talkWishes) as TalkWish["id"][])(heard?.wish);
  const wish = id && { id, about: text({ min: 1, trim: true })(heard?.about) };
  return heard && { wish, answered: listOf(integer({ min: 0 }))(heard.answered) ?? [] };
}

const unavailable = { ok: false, error: "This practice isn't available here. Go on with the conversation." };
