import { promptTemplate } from "../../prompt-policy/prompt-text";
import { languageName, NATIVE_LANGUAGES } from "../native-languages";

const CHINESE_NAMES = ["chinese", "mandarin", "汉语", "普通话"];

/** The code that a typed language name, in English or its own language, stands for. */
export function nativeLanguageCode(text: string): string | undefined {
  const typed = text.normalize("NFKC").trim().toLowerCase();
  const row = NATIVE_LANGUAGES.find(({ code, label, name }) =>
    [code, label, name].some((known) => known.normalize("NFKC").toLowerCase() === typed),
  );
  return row?.code ?? (CHINESE_NAMES.includes(typed) ? "zh" : undefined);
}

/** Tells the model which language the learner speaks, and that they learn English. */
export function learningLanguageInstructions(profile: { nativeLanguage: string } | undefined): string {
  if (!profile) return "";
  const language = languageName(profile.nativeLanguage);
  return promptTemplate("learningLanguage", language, language);
}
