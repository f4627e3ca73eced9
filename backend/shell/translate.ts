import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text } from "../../src/common/read-json";
import { NATIVE_LANGUAGES } from "../../src/learning/native-languages";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { translated } from "../free-chat/translations";
import { requestBody } from "../request-body";

export function translate({ records }: BackendContext): Hono<LearnerEnv> {
  return new Hono<LearnerEnv>().post("translate", async (c) => {
    const body = await requestBody(c);
    const source = text({ min: 1, max: 10_000 })(body.text);
    const wanted = body.nativeLanguage ?? records.get<LanguageProfile>(c.get("learner"), "languages")?.nativeLanguage;
    const language = NATIVE_LANGUAGES.find(({ code }) => code === wanted);
    if (!source || !language) throw new ApiError("This text can't be translated.", 400);
    return c.json({ translation: translated(source, language.code), nativeLanguage: language.code });
  });
}
