import { createHash } from "node:crypto";
import { retry } from "../../src/common/retry";
import { SerialChain } from "../../src/common/serial-chain";
import { SingleFlight } from "../../src/common/single-flight";
import type { ArticleWord } from "../../src/daily/article-words";
import { defaultPreferences } from "../../src/settings/preferences";
import type { BackendContext } from "../context";
import { inAnotherVoice } from "../mouth/another-voice";
import { flite } from "../mouth/flite";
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

  /**
   * The name of the best narration that there is by now, if possible in the voice that the learner has chosen; or of an
   * earlier one, while that can be heard.
   */
  nameOf(article: LibraryArticle, voice: string, earlier = ""): string {
    if (this.#times(earlier)) return earlier;
    return this.#better(article, voice) ?? this.#better(article) ?? reading(article, speakerOf(article, flite, voice));
  }

  /** The words of an article with the times when they are heard in one of its narrations. */
  async words(article: LibraryArticle, name: string, voice: string): Promise<ArticleWord[]> {
    const times = this.#times(name) ?? (await this.#beingRead.run(() => this.#read(article, voice), name));
    return timedWords(article, times);
  }

  /** Seconds; an estimate until the article has been read. */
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
    const row = reading(article, speaker, mouth.reader);
    const read = () => this.#readBetter(article, row, (sentence) => say(sentence, speaker));
    this.#beingRead.run(() => this.#ahead.run(read), row).catch(() => {});
  }

  /** What the better voice has read, if there is one. */
  #better(article: LibraryArticle, voice?: string): string | undefined {
    const { mouth, sql } = this.#context;
    const row = reading(article, speakerOf(article, mouth, voice), mouth.reader);
    const better = sql.get`select name from narrations where article = ${row}`;
    return better && String(better.name);
  }

  async #read(article: LibraryArticle, voice?: string): Promise<HeardTime[]> {
    const speaker = speakerOf(article, flite, voice);
    const row = speaker.voice === speakerOf(article, flite).voice ? article.id : `${article.id} ${speaker.voice}`;
    return this.#keep(row, reading(article, speaker), await narrate(toRead(article), speaker));
  }

  async #readBetter(article: LibraryArticle, row: string, say: SayAhead): Promise<HeardTime[]> {
    const { sql, voices } = this.#context;
    const first = reading(article, speakerOf(article, flite));
    await voices.silence();
    const words = await this.words(article, first, "");
    const { wav } = sql.get`select wav from narrations where name = ${first}` as { wav: Uint8Array };
    const sayAhead = async (sentence: string) => {
      await voices.silence();
      return say(sentence);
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

/**
 * Who reads an article, and how fast. Whoever has chosen another voice than the recommended one hears it here, too; for
 * all others, articles and stories have their own.
 */
function speakerOf({ piece, level }: LibraryArticle, { voices }: Pick<Mouth, "voices">, chosen?: string) {
  const usual = [defaultPreferences.ttsVoice, voices[0]?.id];
  const isChoice = !usual.includes(chosen) && voices.some(({ id }) => id === chosen);
  const own = piece.kind === "story" ? "echo" : "nova";
  return { voice: isChoice ? chosen : own, speed: readingPace[level] };
}

/** Names a reading by what it says and how, so that a changed text is never heard as it was before. */
function reading(article: LibraryArticle, speaker: ReturnType<typeof speakerOf>, reader = ""): string {
  const content = JSON.stringify([speaker, article.sentences.map(({ english }) => english)]);
  return `${article.id}-${digest(content + reader)}`;
}
