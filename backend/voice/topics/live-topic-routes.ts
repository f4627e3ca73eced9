import { randomUUID } from "node:crypto";
import { Hono } from "hono";
import { ApiError } from "../../../src/api/api-error";
import { boolean, filled, optional, recordOf, text, uuid } from "../../../src/common/read-json";
import type { LanguageProfile } from "../../../src/settings/language-profile";
import type { BackendContext, LearnerEnv } from "../../context";
import { changed, conversationOf, type KeptConversation } from "../../conversations/conversations";
import { begun, written } from "../../conversations/lead";
import { recordUsesIn } from "../../conversations/own-uses";
import { lookSoon } from "../../corrections/look-at-words";
import { requestBody } from "../../request-body";
import { sayThis } from "../../speech-model/exact-words";
import { negotiated, sdpOffer } from "../negotiated";
import { cardMessage } from "./reply-aloud";
import { readMessages, withSnapshot } from "./saved-messages";
import { planOf, recognitionInstructions, topicInstructions } from "./topic-instructions";
import { topicScript } from "./topic-script";
import { endTool, gateTool, practiceTool } from "./topic-tools";

const sessionStart = recordOf("dropped", {
  sdp: sdpOffer,
  fresh: boolean,
  clientInstanceId: text({ min: 1, max: 200 }),
  resumeSessionId: optional(filled),
  topicId: optional(filled),
});

/** Names the conversations whose turns each have a context of their own. */
const SCENE = "topic";

/** Topic conversations as a live voice: connecting, and saving what was said. */
export function liveTopicRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("voice/session", async (c) => {
    const start = sessionStart(await requestBody(c));
    if (!start) throw new ApiError("The voice connection can't be made.", 400);
    const { sdp: offer, resumeSessionId, clientInstanceId: device, topicId: topic } = start;
    const learner = c.get("learner");
    const conversation = resumeSessionId
      ? conversationOf(context, learner, resumeSessionId)
      : openedAloud(context, learner, device, topic);
    const { id, task, picture } = conversation;
    const { liveTurns, openingBy } = context.topicEngine;
    const compiled = conversation.topic !== undefined && liveTurns === "compiled";
    const gated = compiled || (conversation.topic !== undefined && liveTurns === "gated");

    const usageCallId = randomUUID();
    const sessionInstructions = gated
      ? recognitionInstructions(context, conversation)
      : topicInstructions(context, conversation);
    const tools = gated ? [gateTool] : [practiceTool, endTool];
    const script = topicScript(context, { learner, conversation: id, gated });
    const call = { id: usageCallId, conversation: id, offer, script, instructions: sessionInstructions, tools };
    const sdp = await negotiated(context, c, call);

    // Until the learner has spoken, the opening may still be due.
    const { aloud, messages } = conversation;
    const unanswered = messages.every(({ role }) => role === "assistant");
    return c.json({
      sessionId: id,
      sdp,
      sessionInstructions,
      speakerLanguages: languagesOf(context, learner),
      usageCallId,
      realtimeNextTurnGate: gated,
      topicPolicyScene: compiled ? SCENE : undefined,
      message: unanswered && aloud?.card ? cardMessage(context, id, aloud.card) : undefined,
      planOpening: unanswered && openingBy === "app" ? messages[0] : undefined,
      opening: aloud && sayThis(aloud.text),
      course: gated ? undefined : { place: conversation.place },
      task,
      picture,
    });
  });

  routes.post("voice/topic-context", async (c) => {
    const conversation = conversationOf(context, c.get("learner"), (await requestBody(c)).sessionId);
    if (!conversation.topic) throw new ApiError("This conversation has no topic.", 409);
    const sessionInstructions = recognitionInstructions(context, conversation);
    return c.json({ topicPolicyScene: SCENE, sessionInstructions, tools: [gateTool] });
  });

  routes.post("voice/course-progress", async (c) => {
    const { sessionId, requestId, text: words } = await requestBody(c);
    if (!uuid(requestId) || !filled(words)) throw new ApiError("This report can't be read.", 400);
    const conversation = conversationOf(context, c.get("learner"), sessionId);
    return c.json({ course: { place: conversation.place }, instructions: planOf(conversation) });
  });

  // The app sends the whole conversation again whenever it has changed.
  routes.post("voice/save", async (c) => {
    const { sessionId, messages: snapshot, ended } = await requestBody(c);
    const conversation = conversationOf(context, c.get("learner"), sessionId);
    const said = readMessages(snapshot);
    if (!said || boolean(ended) === undefined) throw new ApiError("This conversation can't be saved.", 400);
    const endedAt = conversation.endedAt ?? (ended ? context.clock.now() : undefined);
    const messages = withSnapshot(conversation.messages, said);
    recordUsesIn(context, conversation, messages);
    changed(context, conversation, { messages, endedAt });
    lookSoon(context, conversation.learner);
    return c.json({});
  });

  return routes;
}

/** A new conversation that the coach is about to open. */
function openedAloud(context: BackendContext, learner: string, device: string, topic?: string): KeptConversation {
  const { conversation, opening } = begun(context, { learner, device, topic });
  const { text: content, card } = opening;
  const byApp = context.topicEngine.openingBy === "app";
  const first = written(context, { id: `a_plan_${conversation.id}`, role: "assistant", content });
  return changed(context, conversation, { aloud: { words: "", text: content, card }, messages: byApp ? [first] : [] });
}

function languagesOf({ records }: BackendContext, learner: string) {
  const profile = records.get<LanguageProfile>(learner, "languages");
  return { target: profile?.targetLanguage ?? "en", native: profile?.nativeLanguage ?? "zh" };
}
