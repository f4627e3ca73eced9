import type { Phrase } from "../phrase";
import { threads } from "../threads/all-threads";
import { englishFor } from "../words/meaning-of";

/** The words of all subjects, English and Chinese; the longest first, so that plurals come before their singular. */
export const vocabulary = threads
  .flatMap(({ words }) => Object.entries(words).map(([word, chinese]): Phrase => [word, chinese]))
  .sort(([one, chinese], [other, otherChinese]) => otherChinese.length - chinese.length || other.length - one.length);

/** Chinese has no list of its own: the coach can explain all its words in Chinese. */
export const fromChinese = (chinese: string): string | undefined =>
  vocabulary.findLast(([, known]) => known === chinese)?.[0] ?? englishFor(chinese);
