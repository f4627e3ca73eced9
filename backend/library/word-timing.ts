import type { ArticleWord } from "../../src/daily/article-words";
import type { DailyLevel } from "../../src/daily/levels";
import type { HeardTime } from "../mouth/word-times";
import type { LibraryArticle } from "./library";

/** How fast each level is read aloud; 1 is the pace of a calm conversation. */
export const readingPace: Record<DailyLevel, number> = { A1: 0.7, A2: 0.78, B1: 0.86, B2: 0.94, C1: 1, C2: 1.06 };

/** The words of an article with the times when they are heard. */
export function timedWords({ sentences }: LibraryArticle, times: readonly HeardTime[]): ArticleWord[] {
  const words = sentences.flatMap(({ english, paragraph }) => english.split(" ").map((text) => ({ text, paragraph })));
  return words.map(({ text, paragraph: para }, i) => ({ i, text, start: 0, end: 0, ...times[i], para }));
}

/** The same before anybody has read it aloud: right to a few seconds in a minute. */
export function roughlyTimedWords(article: LibraryArticle): ArticleWord[] {
  const letter = 0.08 / readingPace[article.level];
  let end = 0;
  const times = article.sentences.flatMap(({ english }) => {
    end += 0.4;
    return english.split(" ").map((word) => {
      const start = end;
      end += word.length * letter;
      return { start, end };
    });
  });
  return timedWords(article, times);
}
