import { wordForm } from "../../src/learning/text-forms";
import { newWords } from "../history/new-words";
import { type LibraryArticle, transcript } from "./library";

/**
 * Up to two questions that readers of an article may ask next: one that the text answers, and one about a rare word. None
 * is in the recap, and the coach here can answer them all.
 */
export function questionsToTap(article: LibraryArticle, asked: readonly string[]): string[] {
  const known = [...asked, ...article.questions.map(({ ask }) => ask)].map(wordForm);
  const isNew = (question: string) => !known.includes(wordForm(question));
  const [first, ...others] = article.sentences.flatMap(({ answers }) => answers ?? []).filter(isNew);
  const words = newWords([{ role: "assistant", content: transcript(article) }]);
  const aboutWords = words.map(({ text }) => `What does “${text}” mean?`).filter(isNew);
  return [...(first ? [first] : []), ...aboutWords, ...others].slice(0, 2);
}
