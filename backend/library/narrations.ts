import { createHash } from "node:crypto";
import { SingleFlight } from "../../src/common/single-flight";
import type { ArticleWord } from "../../src/daily/article-words";
import type { BackendContext } from "../context";
import { narrate } from "../mouth/narration";
import type { HeardTime } from "../mouth/word-times";
import type { LibraryArticle } from "./library";
import { readingPace, roughlyTimedWords, timedWords } from "./word-timing";

/** Articles read aloud: each once, for the first who opens it, and then kept in the database. */
export class Narrations {
  readonly #sql: BackendContext["sql"];
  readonly #beingRead = new SingleFlight<HeardTime[]>();

  constructor({ database, sql }: BackendContext) {
    database.exec(`
      create table if not exists narrations (
        article text primary key,
        name text not null unique,
        times text not null,
        wav blob not null
      ) strict;
    `);
    this.#sql = sql;
  }

  /** The words of an article with the times when they are heard. */
  async words(article: LibraryArticle): Promise<ArticleWord[]> {
    const name = narrationName(article);
    const stored = this.#sql.get`select times from narrations where name = ${name}`;
    const times = stored
      ? (JSON.parse(String(stored.times)) as HeardTime[])
      : await this.#beingRead.run(() => this.#read(article), name);
    return timedWords(article, times);
  }

  /** Seconds; an estimate until somebody has opened the article. */
  duration(article: LibraryArticle): number {
    const stored = this.#sql.get`select times from narrations where name = ${narrationName(article)}`;
    const words = stored ? (JSON.parse(String(stored.times)) as HeardTime[]) : roughlyTimedWords(article);
    return words.at(-1)?.end ?? 0;
  }

  async #read(article: LibraryArticle): Promise<HeardTime[]> {
    const sentences = article.sentences.map(({ english, paragraph }) => ({ words: english.split(" "), paragraph }));
    const { wav, words } = await narrate(sentences, speakerOf(article));
    const times = words.map(({ start, end }) => ({ start: rounded(start), end: rounded(end) }));
    this.#sql.run`
      insert or replace into narrations (article, name, times, wav)
      values (${article.id}, ${narrationName(article)}, ${JSON.stringify(times)}, ${wav})`;
    return times;
  }
}

const rounded = (seconds: number) => Math.round(seconds * 1000) / 1000;

function speakerOf({ piece, level }: LibraryArticle) {
  return { voice: piece.kind === "story" ? "echo" : "nova", speed: readingPace[level] };
}

/** Names the file by what it says, so that a changed text is never heard as it was before. */
export function narrationName(article: LibraryArticle): string {
  const content = JSON.stringify([speakerOf(article), article.sentences.map(({ english }) => english)]);
  return `${article.id}-${createHash("sha256").update(content).digest("hex").slice(0, 12)}`;
}
