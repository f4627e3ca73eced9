import { withDeadline } from "../../src/common/deadline";
import { SerialChain } from "../../src/common/serial-chain";
import { SingleFlight } from "../../src/common/single-flight";
import { blanksAfter, sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";
import { ModelFailure } from "../mind/model-failure";
import type { Search } from "../mind/right-of-way";
import { untilDone } from "../mind/until-done";
import { chinesePhrases, fixedPhrases } from "./chinese-phrases";

/** Letters in one request, more or less. Longer texts are translated in parts, side by side. */
const longestRequest = 1500;

/** So long the learner waits at most for translations that they can do without. */
const patience = 4_000;

/**
 * Texts in the languages of the learners. What was translated once is kept until another model translates: the
 * library's and the coach's own sentences for everybody, all others for their learner alone, and so is all that their browser
 * has translated.
 */
export class Translator {
  readonly #sql: BackendContext["sql"];
  readonly #mind: BackendContext["mind"];
  readonly #asked = new SingleFlight<void>();
  readonly #queued = new SingleFlight<void>();
  /** One for each learner whose own browser translates, and one for all others. */
  readonly #queues = new Map<string | null, SerialChain>();
  /** The request that nobody waits for, until somebody does. */
  #ahead: { key: string; awaited: AbortController } | undefined;

  constructor({ database, sql, mind }: BackendContext) {
    database.exec(`
      create table if not exists translations (
        source text not null,
        language text not null,
        learner text references learners on delete cascade,
        translation text not null
      ) strict;
      create unique index if not exists translations_by_source on translations (source, language, ifnull(learner, ''));
      create index if not exists translations_of_learner on translations (learner);
      create table if not exists translated_by (translator text not null) strict;
    `);
    this.#sql = sql;
    this.#mind = mind;
    this.#forgetOthers();
  }

  /** Deletes the translations once another model translates, or bad ones would stay. Without a model, they all stay. */
  #forgetOthers(): void {
    const { translator } = this.#mind;
    if (!translator || this.#sql.get`select 1 from translated_by where translator = ${translator}`) return;
    this.#sql.run`delete from translations`;
    this.#sql.run`delete from translated_by`;
    this.#sql.run`insert into translated_by values (${translator})`;
  }

  /** The translation, as far as it is known without asking anybody. */
  known(learner: string, text: string, language: string): string | undefined {
    const words = text.trim();
    if (language === "en" || !/\p{L}/u.test(words)) return text;
    const whole = (language === "zh" && chinesePhrases(words)) || this.#kept(learner, words, language);
    if (whole) return whole;
    const requests = inRequests(words);
    const parts = requests.length > 1 ? requests : sentences(words);
    if (parts.length === 1) return undefined;
    const translations = parts.map((part) => this.known(learner, part, language));
    if (translations.includes(undefined)) return undefined;
    return translations.map((translation, place) => translation + blanksAfter(parts[place] ?? "", language)).join("");
  }

  /** Translates texts that belong together. Each translation has the place of its text. Fails where nobody can translate. */
  async translate(learner: string, texts: readonly string[], language: string): Promise<string[]> {
    await Promise.all(this.#missing(learner, texts, language).map((group) => this.#ask(learner, group, language)));
    return texts.map((text) => {
      const translation = this.known(learner, text, language);
      if (translation === undefined) throw new ModelFailure("Translation unavailable. Please try again.");
      return translation;
    });
  }

  /** Translates texts after those that were asked for before, as long as nobody needs the model. */
  translateAhead(learner: string, texts: readonly string[], language: string): void {
    const translated = async () => {
      for (const group of this.#missing(learner, texts, language)) {
        // Meanwhile, somebody may have opened the text.
        if (this.#missing(learner, group, language).length === 0) continue;
        const awaited = new AbortController();
        this.#ahead = { key: this.#keyOf(learner, group, language), awaited };
        await this.#ask(learner, group, language, { awaited: awaited.signal, madeRoom: 0 });
      }
    };
    const lender = this.#mind.isLent ? learner : null;
    const queue = this.#queues.get(lender) ?? new SerialChain();
    this.#queues.set(lender, queue);
    // What fails is asked for again by who reads it.
    this.#queued.run(() => queue.run(translated), JSON.stringify([lender, language, texts])).catch(() => {});
  }

  /** What isn't translated yet, as it is asked for. */
  #missing(learner: string, texts: readonly string[], language: string): string[][] {
    const parts = new Set(texts.flatMap(inRequests).map((part) => part.trim()));
    return grouped([...parts].filter((part) => this.known(learner, part, language) === undefined));
  }

  /** For translations that the learner can do without: blank where one takes too long, or where nobody can translate. */
  async translateSoon(learner: string, texts: readonly string[], language: string): Promise<string[]> {
    if (language === "en") return [];
    await withDeadline(patience, () => this.translate(learner, texts, language)).catch(() => {});
    return texts.map((text) => this.known(learner, text, language) ?? "");
  }

  #kept(learner: string, source: string, language: string): string | undefined {
    const row = this.#sql.get`
      select translation from translations
      where source = ${source} and language = ${language} and (learner is null or learner = ${learner})`;
    return row && String(row.translation);
  }

  #ask(learner: string, texts: readonly string[], language: string, search?: Search): Promise<void> {
    const key = this.#keyOf(learner, texts, language);
    if (!search && this.#ahead?.key === key) this.#ahead.awaited.abort();
    return this.#asked.run(async () => {
      const translated = async () => this.#mind.translate?.(texts, language, search);
      const translations = (await untilDone(translated)) ?? [];
      if (translations.length > 0) this.#forgetOthers();
      for (const [place, source] of texts.entries()) {
        const translation = translations[place];
        if (!translation) continue;
        this.#sql.run`
          insert or replace into translations values (${source}, ${language}, ${this.#ownerOf(learner, texts)}, ${translation})`;
      }
    }, key);
  }

  /**
   * If one of some texts is the learner's own, all translations are kept for them alone: their words may have told the model
   * how to translate the others.
   */
  #ownerOf(learner: string, texts: readonly string[]): string | null {
    return texts.every(isPublic) && !this.#mind.isLent ? null : learner;
  }

  #keyOf(learner: string, texts: readonly string[], language: string): string {
    return JSON.stringify([this.#ownerOf(learner, texts), language, texts]);
  }
}

const isPublic = (text: string) => sentences(text).every((sentence) => fixedPhrases.has(sentence.trim()));

const inRequests = (text: string) => grouped(sentences(text)).map((group) => group.join(""));

/** Neighbours together, as far as they fit into one request. */
function grouped(texts: readonly string[]): string[][] {
  const groups: string[][] = [];
  let length = 0;
  for (const text of texts) {
    const group = groups.at(-1);
    length += text.length;
    if (group && length <= longestRequest) group.push(text);
    else {
      groups.push([text]);
      length = text.length;
    }
  }
  return groups;
}
