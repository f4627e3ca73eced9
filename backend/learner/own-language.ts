import type { LanguageProfile } from "../../src/settings/language-profile";
import { workFor } from "../accounts/work-for";
import { spoken } from "../coach/phrase";
import { cantTranslate, smallTalk } from "../coach/small-talk";
import type { BackendContext } from "../context";

/** The code of the language in which a learner is at home. */
export const nativeLanguage = ({ records }: BackendContext, learner: string): string =>
  records.get<LanguageProfile>(learner, "languages")?.nativeLanguage ?? "zh";

const readsChinese = (context: BackendContext, learner: string) => nativeLanguage(context, learner) === "zh";

/**
 * Whether the learner can read the coach in their own language: its sentences have their Chinese, all else is translated.
 * Aloud, no request has led here, and the pages that count are the learner's.
 */
export const canReadTranslations = (context: BackendContext, learner: string) =>
  readsChinese(context, learner) ||
  workFor.run(workFor.getStore() ?? learner, () => context.mind.translate !== undefined);

const recommended = spoken(smallTalk.translation.say.flat());
const notThere = spoken([cantTranslate]);

/** The coach's words, which recommend translations only where there are some. */
export const trueOfTranslations = (context: BackendContext, learner: string, text: string) =>
  text.includes(recommended) && !canReadTranslations(context, learner) ? text.replace(recommended, notThere) : text;
