import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext } from "../context";
import type { Listening } from "./ears";

/** What ears have to know of a learner. */
export function listeningTo({ records }: BackendContext, learner: string): Pick<Listening, "accent"> {
  const accent = records.get<LanguageProfile>(learner, "languages")?.nativeLanguage;
  // Whoever chose English has grown up with a language that the app doesn't offer.
  return accent === "en" ? {} : { accent };
}
