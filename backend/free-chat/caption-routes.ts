import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { listOf, text } from "../../src/common/read-json";
import type { LanguageProfile } from "../../src/settings/language-profile";
import { sentences } from "../coach/split-sentences";
import type { BackendContext, LearnerEnv } from "../context";
import { preferencesOf, savePreferences } from "../learner/stored-preferences";
import type { ChatSession } from "./chat-sessions";
import { ownBody, ownSession } from "./own-request";
import { Translator } from "./translator";
import { messagesOf, turnOf } from "./turns";

const mostAtOnce = 100;

/** The coach's words in the learner's language. */
export function captionRoutes(context: BackendContext): Hono<LearnerEnv> {
  const translator = new Translator(context);
  const routes = new Hono<LearnerEnv>();
  const nativeLanguage = (learner: string) =>
    context.records.get<LanguageProfile>(learner, "languages")?.nativeLanguage ?? "zh";

  const textOf = (session: ChatSession, messageId: string) => {
    const turn = turnOf(context, session.learner, messageId.slice(2));
    const message = messagesOf(turn?.session === session.id ? [turn] : []).find(({ id }) => id === messageId);
    return message?.role === "assistant" ? message.content : undefined;
  };

  /** Each sentence with its translation. */
  const captionOf = (source: string, nativeLanguage: string, translations: readonly (string | undefined)[]) => ({
    source,
    nativeLanguage,
    lines: sentences(source).map((sentence, place) => ({ source: sentence, translation: translations[place] })),
  });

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
    const source = textOf(session, String(body.messageId));
    if (!source) throw new ApiError("This message can't be translated.", 404);
    const language = nativeLanguage(session.learner);
    const translations = await translator.translate(session.learner, sentences(source), language);
    return c.json(captionOf(source, language, translations));
  });

  routes.post("chat2/captions-cached", async (c) => {
    const { body, session } = await ownSession(context, c);
    const ids = listOf(text(), { min: 1, max: mostAtOnce })(body.messageIds);
    if (!ids) throw new ApiError("These messages can't be translated.", 400);
    const language = nativeLanguage(session.learner);
    const captions = ids.flatMap((id) => {
      const source = textOf(session, id) ?? "";
      const known = sentences(source).map((part) => translator.known(session.learner, part, language));
      return source && !known.includes(undefined) ? [[id, captionOf(source, language, known)]] : [];
    });
    return c.json({ nativeLanguage: language, captions: Object.fromEntries(captions) });
  });

  return routes;
}
