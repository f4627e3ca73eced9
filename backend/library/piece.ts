import type { DailyLevel } from "../../src/daily/levels";
import type { DailyArticleCategory } from "../../src/learning/article-categories";

/** Something to read and to listen to, written anew for every level. `library.test.ts` knows how long each may be. */
export type Piece = {
  /** Also the name of its file, and of its drawing in `scripts/assets/library-covers/`. */
  id: string;
  kind: "article" | "story";
  category: DailyArticleCategory;
  /** Words under which a learner may look for it, besides those of its titles and teasers. */
  subjects: readonly string[];
  levels: Partial<Record<DailyLevel, PieceText>>;
};

export type PieceText = {
  title: string;
  teaser: string;
  /**
   * Every sentence stands on a line of its own with its Chinese below it; a blank line begins a paragraph. "? " begins a
   * question that the sentence above answers, which readers are offered to tap: each text has two or more. Whoever asks why
   * gets only such a sentence, also for other words than those written here. Where the coach may stop
   * to talk, "> " begins its question and the Chinese of it; at least every second part needs one. It also asks this when
   * the whole text has been read: a question names what it is about. The topic about a piece follows its text at A2, or at
   * the nearest level: there, "< " begins how an answer to the question may sound.
   */
  text: string;
  /** The recap, with something to choose and something to write. */
  questions: readonly RecapQuestion[];
};

export type RecapQuestion = Choice | Writing;

export type Choice = {
  ask: string;
  right: string;
  wrong: readonly string[];
  /** Said whatever was chosen. */
  because: string;
};

export type Writing = {
  ask: string;
  /** What a reader could say to it, as the end of "You could say that ...". Without any, every answer is a good one. */
  says?: readonly string[];
};
