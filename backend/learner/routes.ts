import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { NATIVE_LANGUAGES } from "../../src/learning/native-languages";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";
import { savePicture } from "./picture";
import { preferencesOf, savePreferences, voiceOptions } from "./stored-preferences";
import { userOf } from "./user-of";

/** Who the learner is, and how they like to be taught. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const { records } = context;
  const routes = new Hono<LearnerEnv>();

  routes.get("me", (c) => c.json({ user: userOf(context, c.get("learner"), c.req.url) }));

  routes.post("profile/avatar", async (c) => {
    savePicture(context, c.get("learner"), (await requestBody(c)).image);
    return c.json({ user: userOf(context, c.get("learner"), c.req.url) });
  });

  routes.get("languages", (c) => c.json({ profile: records.get(c.get("learner"), "languages") ?? null }));

  routes.post("languages", async (c) => {
    const { nativeLanguage, targetLanguage } = await requestBody(c);
    const known = NATIVE_LANGUAGES.find(({ code }) => code === nativeLanguage);
    if (!known || targetLanguage !== "en") throw new ApiError("This language can't be chosen.", 400);
    const profile: LanguageProfile = { nativeLanguage: known.code, targetLanguage };
    records.set(c.get("learner"), "languages", profile);
    return c.json({ profile });
  });

  routes.get("preferences", (c) => {
    const learner = c.get("learner");
    const configured = records.get(learner, "preferences") !== undefined;
    return c.json({ preferences: preferencesOf(context, learner), configured, voiceOptions: voiceOptions(context) });
  });

  routes.post("preferences", async (c) =>
    c.json({ preferences: savePreferences(context, c.get("learner"), await requestBody(c)) }),
  );

  return routes;
}
