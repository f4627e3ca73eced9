import type { Availability, Monitor } from "./page/own-model";

/** What a test knows of the translator in a browser, and how it steers it. */
export type OwnTranslator = {
  /** How far each language is; others are unknown. One that is downloading doesn't come until the test says so. */
  languages: Record<string, Availability>;
};

/**
 * Takes the place of the translator that some browsers have on board, in a page (`addInitScript`); so it can't use anything
 * from outside. It is as strict as a browser. `ownTranslator` steers it there.
 */
export function putOwnTranslator(settings: Partial<OwnTranslator> = {}): void {
  const own: OwnTranslator = { languages: {}, ...settings };
  // Whatever a test asks the page counts as a press for the browser itself.
  let pressedAt = Number.NEGATIVE_INFINITY;
  const press = () => {
    pressedAt = performance.now();
  };
  for (const type of ["mousedown", "keydown"]) addEventListener(type, press, true);
  const failure = (name: string) => new DOMException(name, name);

  class Translator {
    readonly #language: string;

    constructor(language: string) {
      this.#language = language;
    }

    static async create({
      targetLanguage,
      monitor,
    }: {
      targetLanguage: string;
      monitor?: Monitor;
    }): Promise<Translator> {
      const state = () => own.languages[targetLanguage] ?? "unavailable";
      if (state() === "unavailable") throw failure("NotSupportedError");
      if (state() !== "available" && performance.now() - pressedAt > 5000) throw failure("NotAllowedError");
      if (state() === "downloadable") {
        const download = new EventTarget();
        monitor?.(download);
        download.dispatchEvent(new Event("downloadprogress"));
        await new Promise((done) => setTimeout(done, 500));
        own.languages[targetLanguage] = "available";
      }
      while (state() !== "available") await new Promise((done) => setTimeout(done, 100));
      return new Translator(targetLanguage);
    }

    async translate(text: string): Promise<string> {
      return `${this.#language.toUpperCase()} ${text}`;
    }
  }

  Object.assign(globalThis, { Translator, ownTranslator: own });
}
