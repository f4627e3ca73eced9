import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { listOf, text } from "../../src/common/read-json";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { preferencesOf, savePreferences } from "../learner/stored-preferences";
import type { ChatSession } from "./chat-sessions";
import { ownBody, ownSession } from "./own-request";
import { captionLines } from "./translations";
import { messagesOf, turnOf } from "./turns";

const mostAtOnce = 100;

/** The coach's words in the learner's language. */
export function captionRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  const nativeLanguage = (learner: string) =>
    context.records.get<LanguageProfile>(learner, "languages")?.nativeLanguage ?? "zh";

  const captionOf = (session: ChatSession, messageId: string) => {
    const turn = turnOf(context, session.learner, messageId.slice(2));
    const message = messagesOf(turn?.session === session.id ? [turn] : []).find(({ id }) => id === messageId);
    if (message?.role !== "assistant") return undefined;
    const language = nativeLanguage(session.learner);
    return { source: message.content, nativeLanguage: language, lines: captionLines(message.content, language) };
  };

  routes.post("chat2/caption-preferences", async (c) => {
    const learner = c.get("learner");
    const { enabled } = await ownBody(c);
    const { captions } =
      enabled === undefined
        ? preferencesOf(context, learner)
        : savePreferences(context, learner, { captions: enabled });
    return c.json({ enabled: captions, nativeLanguage: nativeLanguage(learner) });
  });

  routes.post("chat2/caption", async (c) => {
    const { body, session } = await ownSession(context, c);
    const caption = captionOf(session, String(body.messageId));
    if (!caption) throw new ApiError("This message can't be translated.", 404);
    return c.json(caption);
  });

  routes.post("chat2/captions-cached", async (c) => {
    const { body, session } = await ownSession(context, c);
    const ids = listOf(text(), { min: 1, max: mostAtOnce })(body.messageIds);
    if (!ids) throw new ApiError("These messages can't be translated.", 400);
    const captions = ids.flatMap((id) => {
      const caption = captionOf(session, id);
      return caption ? [[id, caption]] : [];
    });
    return c.json({ nativeLanguage: nativeLanguage(session.learner), captions: Object.fromEntries(captions) });
  });

  return routes;
}
