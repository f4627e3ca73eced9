import { NATIVE_LANGUAGES } from "../../src/learning/native-languages";
import { chinesePhrases } from "./chinese-phrases";
import { sentences } from "./coach/split-sentences";

/** No translator runs here: what isn't in the phrase book stays as it is, behind the language's name. */
export function translated(text: string, nativeLanguage: string): string {
  if (nativeLanguage === "en") return text;
  const known = nativeLanguage === "zh" ? sentences(text).map(chinesePhrases) : [];
  if (known.length > 0 && known.every((sentence) => sentence !== undefined)) return known.join("");
  const language = NATIVE_LANGUAGES.find(({ code }) => code === nativeLanguage);
  return `〔${language?.label ?? nativeLanguage}〕${text.trim()}`;
}
