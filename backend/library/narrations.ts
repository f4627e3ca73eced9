import { createHash } from "node:crypto";
import { retry } from "../../src/common/retry";
import { SerialChain } from "../../src/common/serial-chain";
import { SingleFlight } from "../../src/common/single-flight";
import type { ArticleWord } from "../../src/daily/article-words";
import type { BackendContext } from "../context";
import { inAnotherVoice } from "../mouth/another-voice";
import type { Mouth } from "../mouth/mouth";
import { type Narration, narrate } from "../mouth/narration";
import type { HeardTime } from "../mouth/word-times";
import type { LibraryArticle } from "./library";
import { readingPace, roughlyTimedWords, timedWords } from "./word-timing";

type SayAhead = NonNullable<Mouth["readAhead"]>;

const MINUTE_MS = 60_000;
/** So long a better voice is left alone when it has failed, the first time and the second. */
const rests = [2 * MINUTE_MS, 20 * MINUTE_MS];

/**
 * Articles read aloud, kept in the database: each at once for the first who opens it, and once more by a better voice that
 * reads ahead, if there is one. Both stay, since somebody may be listening.
 */
export class Narrations {
  readonly #context: BackendContext;
  readonly #beingRead = new SingleFlight<HeardTime[]>();
  readonly #ahead = new SerialChain();

  constructor(context: BackendContext) {
    // What the better voice has read stands in a row of its own, beside that of its article.
    context.database.exec(`
      create table if not exists narrations (
        article text primary key,
        name text not null unique,
        times text not null,
        wav blob not null
      ) strict;
    `);
    this.#context = context;
  }

  /** The name of the best narration that there is by now; or of an earlier one, while that can be heard. */
  nameOf(article: LibraryArticle, earlier = ""): string {
    const { mouth, sql } = this.#context;
    if (this.#times(earlier)) return earlier;
    const better = sql.get`select name from narrations where article = ${reading(article, mouth.reader)}`;
    return better ? String(better.name) : reading(article);
  }

  /** The words of an article with the times when they are heard in one of its narrations. */
  async words(article: LibraryArticle, name: string): Promise<ArticleWord[]> {
    const times = this.#times(name) ?? (await this.#beingRead.run(() => this.#read(article), name));
    return timedWords(article, times);
  }

  /** Seconds; an estimate until the article has been read. */
  duration(article: LibraryArticle): number {
    const words = this.#times(this.nameOf(article)) ?? roughlyTimedWords(article);
    return words.at(-1)?.end ?? 0;
  }

  /** Has the better voice read an article while nobody talks. */
  readAhead(article: LibraryArticle): void {
    const { mouth } = this.#context;
    const say = mouth.readAhead?.bind(mouth);
    if (!say || this.nameOf(article) !== reading(article)) return;
    const row = reading(article, mouth.reader);
    this.#beingRead.run(() => this.#ahead.run(() => this.#readBetter(article, row, say)), row).catch(() => {});
  }

  async #read(article: LibraryArticle): Promise<HeardTime[]> {
    const narration = await narrate(toRead(article), speakerOf(article));
    return this.#keep(article.id, reading(article), narration);
  }

  async #readBetter(article: LibraryArticle, row: string, say: SayAhead): Promise<HeardTime[]> {
    const { sql, voices } = this.#context;
    const first = reading(article);
    await voices.silence();
    const words = await this.words(article, first);
    const { wav } = sql.get`select wav from narrations where name = ${first}` as { wav: Uint8Array };
    const sayAhead = async (sentence: string) => {
      await voices.silence();
      return say(sentence, speakerOf(article));
    };
    // What has been said is kept while the voice rests.
    const narration = await inAnotherVoice(toRead(article), { wav, words }, (sentence) =>
      retry(() => sayAhead(sentence), { pauses: rests }),
    );
    return this.#keep(row, `${article.id}-${digest(narration.wav)}`, narration);
  }

  #keep(row: string, name: string, { wav, words }: Narration): HeardTime[] {
    const times = words.map(({ start, end }) => ({ start: rounded(start), end: rounded(end) }));
    this.#context.sql.run`
      insert or replace into narrations (article, name, times, wav)
      values (${row}, ${name}, ${JSON.stringify(times)}, ${wav})`;
    return times;
  }

  #times(name: string): HeardTime[] | undefined {
    const stored = this.#context.sql.get`select times from narrations where name = ${name}`;
    return stored && JSON.parse(String(stored.times));
  }
}

const rounded = (seconds: number) => Math.round(seconds * 1000) / 1000;

const digest = (content: string | Uint8Array) => createHash("sha256").update(content).digest("hex").slice(0, 12);

const toRead = ({ sentences }: LibraryArticle) =>
  sentences.map(({ english, paragraph }) => ({ words: english.split(" "), paragraph }));

function speakerOf({ piece, level }: LibraryArticle) {
  return { voice: piece.kind === "story" ? "echo" : "nova", speed: readingPace[level] };
}

/** Names a reading by what it says and how, so that a changed text is never heard as it was before. */
function reading(article: LibraryArticle, reader = ""): string {
  const content = JSON.stringify([speakerOf(article), article.sentences.map(({ english }) => english)]);
  return `${article.id}-${digest(content + reader)}`;
}
