import { blanksAfter, sentences } from "../../coach/split-sentences";
import type { Monitor } from "./own-model";
import { aroundQuotations } from "./quotations";

type OwnTranslator = { translate(text: string, options: { signal: AbortSignal }): Promise<string> };

declare const Translator: {
  create(options: { sourceLanguage: string; targetLanguage: string; monitor: Monitor }): Promise<OwnTranslator>;
};

/** Which languages it knows shows when they are wanted. */
export const hasTranslator = "Translator" in self;

/** One for each language, also while its files are being downloaded. */
const translators = new Map<string, Promise<OwnTranslator>>();

/** Where nothing can be downloaded, some browsers never say so. */
const beginsWithin = 5000;

/** Languages whose files the browser downloads only after a press. */
const awaitPress = new Set<string>();

/** Each translation in the place of its text. */
export async function translate(texts: readonly string[], language: string, signal: AbortSignal): Promise<string[]> {
  const translator = await translatorInto(language);
  const translated = (sentence: string) => translator.translate(sentence, { signal });
  const whole = async (text: string) => {
    const parts = sentences(text);
    const translations = await Promise.all(parts.map((part) => aroundQuotations(part.trim(), translated)));
    return translations.map((translation, place) => translation + blanksAfter(parts[place] ?? "", language)).join("");
  };
  try {
    return await Promise.all(texts.map(whole));
  } catch (error) {
    // It may have ended, and a new one may do better.
    if (!signal.aborted) translators.delete(language);
    throw error;
  }
}

function translatorInto(language: string): Promise<OwnTranslator> {
  const known = translators.get(language);
  if (known) return known;
  let monitor: Monitor = () => {};
  const begins = new Promise((begin, fail) => {
    monitor = (download) => download.addEventListener("downloadprogress", begin);
    setTimeout(() => fail(new Error("The download doesn't begin")), beginsWithin);
  });
  const translator = Translator.create({ sourceLanguage: "en", targetLanguage: language, monitor });
  const soon = Promise.race([translator, begins]).then(() => translator);
  translators.set(language, soon);
  translator.then(
    () => translators.set(language, translator),
    ({ name }: Error) => {
      translators.delete(language);
      if (name === "NotAllowedError") awaitPress.add(language);
    },
  );
  return soon;
}

/** The app comes first: what it opens at a press, such as a choice of files, needs the press, too. */
const afterPress = () =>
  setTimeout(() => {
    for (const language of awaitPress) {
      awaitPress.delete(language);
      translatorInto(language).catch(() => {});
    }
  });
for (const press of ["click", "keyup"]) addEventListener(press, afterPress, true);
