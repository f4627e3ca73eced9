/*
 * Pins down the rules by which timed words become sentences, paragraphs and dictation exercises,
 * and by which one word is active at a given second. Cases that need times build their words with
 * `timed`, where a word's place, its `i` and its start second are one number, so "at 2.5 s" can be
 * read straight off the text. Odd results are expected on purpose: they are rules of the grouping,
 * not slips in the tables.
 */
import { expect, test } from "vitest";
import {
  type ArticleWord,
  activeWordIndex,
  dailySentenceGroups,
  dailyWordClosesPrevious,
  dailyWordParts,
  dictationSentences,
  gapDictation,
  normalizedDictation,
  paragraphGroups,
  shuffledSentenceWords,
} from "./article-words";

/** One word a second, each half a second long. */
const timed = (text: string): ArticleWord[] =>
  text.split(" ").map((word, i) => ({ i, text: word, start: i, end: i + 0.5 }));
const texts = (groups: ArticleWord[][]) => groups.map((group) => group.map(({ text }) => text).join(" "));

// "no." leaves its sentence open because "No" counts as an abbreviation in either letter case,
// while "May" is not in that list and ends one. A straight quote or bracket may follow the final
// mark, but a curly ” may not, so “He left.” runs on. The group "– ." is closed by its lone period
// and then dropped, as it holds no letter or digit.
test.each([
  ["He said no. Then he left.", ["He said no. Then he left."]],
  ["Mr. Smith arrived. We ate.", ["Mr. Smith arrived.", "We ate."]],
  ["Dr . Lee left. We ate.", ["Dr . Lee left.", "We ate."]],
  ["Come in May. It rains (in Dec.) here.", ["Come in May.", "It rains (in Dec.) here."]],
  ["“He left.” We ate.", ["“He left.” We ate."]],
  ['"He left." We (really.) ate.', ['"He left."', "We (really.)", "ate."]],
  ["It was 5 p.m. Then it rained in the U.S. all day", ["It was 5 p.m. Then it rained in the U.S. all day"]],
  ["Well … Mr! What ?! Yes", ["Well …", "Mr!", "What ?!", "Yes"]],
  ["One. – . Two. –", ["One.", "Two."]],
])("the sentences of: %s", (text, sentences) => {
  expect(texts(dailySentenceGroups(timed(text)))).toEqual(sentences);
});

// A missing number and -1 both become 0, so b, c and e come together in text order ahead of
// paragraph 2.
test("paragraphs are sorted by their number, and words without one are in the first", () => {
  const numbers = [2, undefined, 0, 2, -1];
  const words = timed("a b c d e").map((word, place) => ({ ...word, para: numbers[place] }));
  expect(texts(paragraphGroups(words))).toEqual(["b c e", "a d"]);
});

// The lead of 0.035 s decides the middle rows: 0.964 reaches 0.999 and stays on the first word,
// 0.966 reaches 1.001 and moves on. Punctuation is never active: at 2.5 s the search lands on "."
// and walks back to "one", and with nothing readable behind it takes the first readable word
// ahead.
test.each([
  ["one two three", -5, 0],
  ["one two three", 0.964, 0],
  ["one two three", 0.966, 1],
  ["one two three", 99, 2],
  ["one – . four", 2.5, 0],
  ["“ two", 0, 1],
  ["– .", 1, -1],
])("in '%s' the active word at %s s is %s", (text, seconds, active) => {
  expect(activeWordIndex(timed(text), seconds)).toBe(active);
});

test("of two words that start together the later one is active", () => {
  const words = timed("one two").map((word) => ({ ...word, start: 1 }));
  expect(activeWordIndex(words, 1)).toBe(1);
  expect(activeWordIndex([], 1)).toBe(-1);
});

// The word runs to the last letter or digit, so "U.S." keeps its inner period and gives up the
// last one. Without any letter the whole token counts as `before`.
test.each([
  ["(Hello,)", "(", "Hello", ",)"],
  ["U.S.", "", "U.S", "."],
  ["don’t", "", "don’t", ""],
  ["—", "—", "", ""],
  ["“𝒜”", "“", "𝒜", "”"],
])("the parts of %s", (text, before, word, after) => {
  expect(dailyWordParts(text)).toEqual({ before, word, after });
});

// A straight quote may open as well as close, so it is not drawn against the word before.
test("only closing punctuation is drawn against the word before it", () => {
  for (const token of [",", " ?! ", "%", "…”", "’"]) expect(dailyWordClosesPrevious(token)).toBe(true);
  for (const token of ["", " ", "“", "—", '"', "a."]) expect(dailyWordClosesPrevious(token)).toBe(false);
});

// Only the straight apostrophe survives; the curly one turns into a space, as the dash does. The
// ligature "ﬁ" is spelled out as two letters.
test("answers to a dictation are compared without letter case and punctuation", () => {
  expect(normalizedDictation(" Don't! ")).toBe("don't");
  expect(normalizedDictation("don’t")).toBe("don t");
  expect(normalizedDictation("INSIDE—ﬁsh")).toBe("inside fish");
});

// "Yes!" lasts 0.2 s, so its end moves from 3.2 to 3.5. The hyphen splits "well-known" in `words`
// but stays in `answer`.
test("a sentence to write down has its text, its words and a clip of half a second at least", () => {
  const [first, second] = dictationSentences([
    { i: 0, text: "A", start: 1, end: 1.2 },
    { i: 1, text: "well-known", start: 1.3, end: 2 },
    { i: 2, text: "tune", start: 2, end: 2.4 },
    { i: 3, text: ".", start: 2.4, end: 2.4 },
    { i: 4, text: "Yes!", start: 3, end: 3.2 },
  ]);
  expect(first).toEqual({ answer: "A well-known tune.", start: 1, end: 2.4, words: ["A", "well", "known", "tune"] });
  expect(second).toMatchObject({ start: 3, end: 3.5 });
});

// Nine words give ceil(9 / 5) = 2 gaps. Five of them have four letters or more, so the step is
// floor(5 / 2) = 2 and places 0 and 2 go: "quick" and "jumps". With no long word, all are
// candidates. Twenty-one words would give 5 gaps, but 4 is the limit.
test.each([
  ["The quick brown fox jumps over the lazy dog", "The _____ brown fox _____ over the lazy dog", "quick jumps"],
  ["I am ok", "_____ am ok", "I"],
  ["the bees' nest is in a tree", "the _____ _____ is in a tree", "bees' nest"],
  ["many ".repeat(21).trim(), /^(_____( many){4} ?){4}many$/, "many many many many"],
])("the gaps of: %s", (sentence, prompt, answer) => {
  const gaps = gapDictation({ words: sentence.split(" ") });
  expect(gaps.prompt).toMatch(prompt);
  expect(gaps.answer).toBe(answer);
  expect(gaps.tokens.filter(({ blank }) => blank).map(({ word, index }) => ({ word, index }))).toEqual(gaps.blanks);
});

test.each([
  ["I am here", "am here I"],
  ["alone", "alone"],
  ["a b", "b a"],
  ["b a", "a b"],
])("'%s' is scrambled to '%s'", (sentence, scrambled) => {
  const words = shuffledSentenceWords(sentence.split(" "));
  expect(words.map(({ word }) => word).join(" ")).toBe(scrambled);
});
