/*
 * Translates one text from a request into the learner's native language, with one translator for
 * all requests to the route.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text } from "../../src/common/read-json";
import { NATIVE_LANGUAGES } from "../../src/learning/native-languages";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { Translator } from "../free-chat/translator";
import { requestBody } from "../request-body";

export function translate(context: BackendContext): Hono<LearnerEnv> {
  const translator = new Translator(context);
  return new Hono<LearnerEnv>().post("translate", async (c) => {
    const body = await requestBody(c);
    const source = text({ min: 1, max: 10_000 })(body.text);
    const learner = c.get("learner");
    // A language in the request goes before the saved one. Only null or undefined falls back to
    // the record: an unknown code doesn't, and ends in the 400 below.
    const wanted = body.nativeLanguage ?? context.records.get<LanguageProfile>(learner, "languages")?.nativeLanguage;
    const language = NATIVE_LANGUAGES.find(({ code }) => code === wanted);
    if (!source || !language) throw new ApiError("This text can't be translated.", 400);
    // The translator works on lists, so the text goes in as a list of one.
    const [translation] = await translator.translate(learner, [source], language.code);
    return c.json({ translation, nativeLanguage: language.code });
  });
}
