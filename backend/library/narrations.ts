import { retry } from "../../src/common/retry";
import { SerialChain } from "../../src/common/serial-chain";
import { SingleFlight } from "../../src/common/single-flight";
import type { ArticleWord } from "../../src/daily/article-words";
import type { BackendContext } from "../context";
import { inAnotherVoice } from "../mouth/another-voice";
import { flite } from "../mouth/flite";
import type { Mouth } from "../mouth/mouth";
import { type Narration, narrate } from "../mouth/narration";
import type { HeardTime } from "../mouth/word-times";
import { knownTimes, readTimes } from "./known-times";
import type { LibraryArticle } from "./library";
import { digest, readingName, readingsHere, type Speaker, speakerOf, toRead } from "./ways-to-read";
import { roughlyTimedWords, timedWords } from "./word-timing";

type SayAhead = NonNullable<Mouth["readAhead"]>;

const MINUTE_MS = 60_000;
/** So long a better voice is left alone when it has failed, the first time and the second. */
const rests = [2 * MINUTE_MS, 20 * MINUTE_MS];

/**
 * Articles read aloud, kept in the database: each once somebody wants to hear it, and once more by a better voice that
 * reads ahead, if there is one. Both stay, since somebody may be listening.
 */
export class Narrations {
  readonly #context: BackendContext;
  readonly #beingRead = new SingleFlight<void>();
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

  /**
   * The name of the best narration that there is by now, if possible in the voice that the learner has chosen; or of an
   * earlier one, while that can be heard.
   */
  nameOf(article: LibraryArticle, voice: string, earlier = ""): string {
    if (this.#times(earlier)) return earlier;
    return (
      this.#better(article, voice) ?? this.#better(article) ?? readingName(article, speakerOf(article, flite, voice))
    );
  }

  /** The words of an article with the times when they are heard in one of its narrations, whose sound may follow. */
  async words(article: LibraryArticle, name: string): Promise<ArticleWord[]> {
    const sound = this.canBeHeard(name);
    const times = this.#times(name);
    if (times) sound.catch(() => {});
    else await sound;
    return timedWords(article, times ?? this.#times(name) ?? []);
  }

  /** Settles once the sound of a narration is there; false where there is no such narration. */
  async canBeHeard(name: string): Promise<boolean> {
    if (this.#context.sql.get`select 1 from narrations where name = ${name}`) return true;
    const reading = readingsHere.get(name);
    if (!reading) return false;
    await this.#beingRead.run(() => this.#read(name, reading), name);
    return true;
  }

  /** Seconds; an estimate for an article that is new in the library. */
  duration(article: LibraryArticle, voice: string): number {
    const words = this.#times(this.nameOf(article, voice)) ?? roughlyTimedWords(article);
    return words.at(-1)?.end ?? 0;
  }

  /** Has the better voice read an article while nobody talks. */
  readAhead(article: LibraryArticle, voice: string): void {
    const { mouth } = this.#context;
    const say = mouth.readAhead?.bind(mouth);
    if (!say || this.#better(article, voice)) return;
    const speaker = speakerOf(article, mouth, voice);
    const row = readingName(article, speaker, mouth.reader);
    const read = () => this.#readBetter(article, row, (sentence) => say(sentence, speaker));
    this.#beingRead.run(() => this.#ahead.run(read), row).catch(() => {});
  }

  /** What the better voice has read, if there is one. */
  #better(article: LibraryArticle, voice?: string): string | undefined {
    const { mouth, sql } = this.#context;
    const row = readingName(article, speakerOf(article, mouth, voice), mouth.reader);
    const better = sql.get`select name from narrations where article = ${row}`;
    return better && String(better.name);
  }

  async #read(name: string, { article, speaker }: { article: LibraryArticle; speaker: Speaker }): Promise<void> {
    const row = speaker.voice === speakerOf(article, flite).voice ? article.id : `${article.id} ${speaker.voice}`;
    this.#keep(row, name, await narrate(toRead(article), speaker));
  }

  async #readBetter(article: LibraryArticle, row: string, say: SayAhead): Promise<void> {
    const { sql, voices } = this.#context;
    const first = readingName(article, speakerOf(article, flite));
    await voices.silence();
    await this.canBeHeard(first);
    const words = this.#times(first) ?? [];
    const { wav } = sql.get`select wav from narrations where name = ${first}` as { wav: Uint8Array };
    const sayAhead = async (sentence: string) => {
      await voices.silence();
      return say(sentence);
    };
    // What has been said is kept while the voice rests.
    const narration = await inAnotherVoice(toRead(article), { wav, words }, (sentence) =>
      retry(() => sayAhead(sentence), { pauses: rests }),
    );
    this.#keep(row, `${article.id}-${digest(narration.wav)}`, narration);
  }

  #keep(row: string, name: string, { wav, words }: Narration): void {
    const times = words.map(({ start, end }) => ({ start: rounded(start), end: rounded(end) }));
    this.#context.sql.run`
      insert or replace into narrations (article, name, times, wav)
      values (${row}, ${name}, ${JSON.stringify(times)}, ${wav})`;
  }

  #times(name: string): HeardTime[] | undefined {
    const known = knownTimes.get(name);
    if (known) return readTimes(known);
    const stored = this.#context.sql.get`select times from narrations where name = ${name}`;
    return stored && JSON.parse(String(stored.times));
  }
}

const rounded = (seconds: number) => Math.round(seconds * 1000) / 1000;
