/*
 * Checks, on sentences with one marked mistake, that the edit read from the mark leads to the
 * right sentence and to the lesson it should teach. In "[cook>cooks]" the left side is what was
 * said and the right side what is correct; an empty side means a word too many or one missing.
 */
import { expect, test } from "vitest";
import { changeAt, changed } from "./edit-at";
import { lessonOf } from "./lesson-of";
import { readMarked, rightIn } from "./marked";

test.each([
  ["My mother [cook>cooks] every day.", "third_person"],
  ["I have two [brother>brothers].", "plural"],
  ["We [see>saw] a fox yesterday.", "past_simple"],
  ["Somebody [buyed>bought] it yesterday.", "past_simple"],
  ["I am [>an] engineer.", "article"],
  ["[>The] Weather was fine.", "article"],
  ["[The>] Life is hard.", "no_article"],
  ["I must [to>] go.", "plain_verb"],
  ["I [have>am] hungry.", "am_hungry"],
  ["I have [ate>eaten] it.", "done_form"],
  ["I go there [in>on] Mondays.", "time_preposition"],
  ["Everything depends [of>on] him.", "preposition"],
  ["[Is>It's] raining.", "subject"],
  ["I want [>to] sleep.", "to_verb"],
  ["I don't know where [is the station>the station is].", "word_order"],
  ["I [go always>always go] by bus.", "word_order"],
  ["What are you waiting [>for]?", "preposition"],
])("“%s” is read as an edit that mends it, and teaches %s", (line, lesson) => {
  const { said, sentences } = readMarked(line);
  const [{ words, kinds } = { words: [], kinds: [] }] = sentences;
  // Only the first edit of a line is tried, so a line with two could never come out right.
  const at = kinds.findIndex((kind) => kind !== "keep");
  const kind = kinds[at] ?? "";
  const change = changeAt(said, words, at, kind);
  // Capitals are left out of the comparison. Without a change, `undefined` is compared and the
  // test fails.
  expect(change && changed(said, change).toLowerCase()).toBe(rightIn(line).toLowerCase());
  expect(
    lessonOf(
      kind,
      words.map(({ low }) => low),
      at,
    ),
  ).toBe(lesson);
});
