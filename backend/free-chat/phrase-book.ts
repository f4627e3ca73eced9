import { NATIVE_LANGUAGES } from "../../src/learning/native-languages";
import { sentences } from "../coach/split-sentences";
import { chinesePhrases } from "./chinese-phrases";

/** A text without a translator: what no phrase covers stays as it is, behind the name of the language. */
export function translated(text: string, nativeLanguage: string): string {
  if (nativeLanguage === "en") return text;
  const known = nativeLanguage === "zh" ? sentences(text).map(chinesePhrases) : [];
  if (known.length > 0 && known.every((sentence) => sentence !== undefined)) return known.join("");
  const language = NATIVE_LANGUAGES.find(({ code }) => code === nativeLanguage);
  return `〔${language?.label ?? nativeLanguage}〕${text.trim()}`;
}
