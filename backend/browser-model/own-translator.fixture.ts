import type { Availability } from "./page/own-model";

/** What a test knows of the translator in a browser, and how it steers it. */
export type OwnTranslator = {
  /** How far each language is; others are unknown. */
  languages: Record<string, Availability>;
  /** So long a download takes. */
  seconds: number;
  translated: string[];
};

/**
 * Takes the place of the translator that some browsers have on board, in a page (`addInitScript`); so it can't use anything
 * from outside. It is as strict as a browser. `ownTranslator` steers it there.
 */
export function putOwnTranslator(settings: Partial<OwnTranslator> = {}): void {
  const own: OwnTranslator = { languages: {}, seconds: 0.5, translated: [], ...settings };
  const failure = (name: string) => new DOMException(name, name);

  class Translator {
    readonly #language: string;

    constructor(language: string) {
      this.#language = language;
    }

    static async create({ targetLanguage }: { targetLanguage: string }): Promise<Translator> {
      const state = own.languages[targetLanguage] ?? "unavailable";
      if (state === "unavailable") throw failure("NotSupportedError");
      if (state !== "available") {
        if (!navigator.userActivation.isActive) throw failure("NotAllowedError");
        await new Promise((done) => setTimeout(done, own.seconds * 1000));
        own.languages[targetLanguage] = "available";
      }
      return new Translator(targetLanguage);
    }

    async translate(text: string): Promise<string> {
      own.translated.push(text);
      return `${this.#language.toUpperCase()} ${text}`;
    }
  }

  Object.assign(globalThis, { Translator, ownTranslator: own });
}
