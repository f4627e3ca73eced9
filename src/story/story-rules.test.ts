/*
 * Checks the story rules that need neither a player nor a network: what counts as heard, how a
 * part stops, which story follows, what a failed load falls back to, how a talk is rebuilt and
 * which word is lit. The observation and highlighting tests share one list with a word per second,
 * so a position in seconds is also the index of a word.
 */
import { expect, test } from "vitest";
import "../../backend/test-device";
import { ApiError } from "../api/api-error";
import type { DailyArticle } from "../daily/article-records";
import type { ArticleWord } from "../daily/article-words";
import { storySegments } from "../realtime/protocol/story-segments";
import { litWord } from "./lit-word";
import { loadStoryArticle } from "./load-story";
import { readingHistory } from "./reading-history";
import { nextStory } from "./story-listening";
import { createStoryPlaybackObservations } from "./story-observations";
import { storyCheckpointMode } from "./story-state";

/** A second for every word; a part for every 25 of them. */
const words: ArticleWord[] = Array.from({ length: 50 }, (_, i) => ({ i, text: "“word,”", start: i, end: i + 1 }));
const segments = storySegments(words);
const plays = { playing: true, buffering: false, didJustFinish: false };

test("only what was seen to move and reached its end counts as heard", () => {
  const { begin, observe, interrupt } = createStoryPlaybackObservations(segments);
  const from = (...positions: number[]) => positions.flatMap((position) => observe({ ...plays, position }));
  begin(0, 0);
  // Nothing moved before the interruption, and afterwards no part is open to observe.
  expect([interrupt(), observe({ ...plays, position: 1 })]).toEqual([[], []]);
  begin(0, 0);
  // 0.7 is too far from the start to be a first position, so 12 has nothing to be compared with.
  expect(from(0.7, 12)).toEqual([]);
  expect(observe({ ...plays, position: 0.1, buffering: true })).toEqual([]);
  // 0.1 is only remembered, 0.2 is the first movement, and 12 doesn't raise the event again.
  expect(from(0.1, 0.2, 12)).toEqual(["narration_started"]);
  // Somebody went back.
  expect(from(0, 26)).toEqual([]);
  // After the jump back the part has to begin near 0 again; the move to 3 makes it count as
  // started, so leaving it is an interruption.
  expect([...from(0, 3), ...interrupt()]).toEqual(["narration_interrupted"]);
  // Part 1 heard twice still counts as one, so the story is finished only with part 0.
  for (const part of [1, 1, 0]) {
    expect(begin(part, part * 25)).toEqual([]);
    expect(from(part * 25, part * 25 + 24)).toEqual([]);
    const end = observe({ ...plays, position: part * 25 + 25 });
    expect(end).toEqual(part === 0 ? ["narration_segments_finished"] : []);
  }
});

// Every third part stops for a discussion, unless it is the last.
test.each([
  [0, false, "narration"],
  [2, false, "discussion"],
  [2, true, "closing"],
  [5, false, "discussion"],
])("part %i, the last: %s, ends in a %s stop", (index, isLast, mode) => {
  expect(storyCheckpointMode(index, isLast)).toBe(mode);
});

// The list wraps round, an unknown id gives the first story, and a story alone has no next.
test.each([
  [["a", "b", "c"], "b", "c"],
  [["a", "b", "c"], "c", "a"],
  [["a", "b"], "gone", "a"],
  [["a"], "a", undefined],
  [[], "a", undefined],
])("of %s, the one after %s is %s", (ids, id, next) => {
  expect(
    nextStory(
      ids.map((other) => ({ id: other })),
      id,
    )?.id,
  ).toBe(next);
});

test("a story that is gone gives way to the first of the list; one that can't be read now doesn't", async () => {
  const load = (status: number, sources: { initialArticleId?: string; savedArticleId?: string }) =>
    loadStoryArticle({
      ...sources,
      readList: async () => [{ id: "first" }],
      async readArticle(id) {
        if (id === "mine") throw new ApiError("No", status);
        return { id } as DailyArticle;
      },
    });
  expect(await load(404, { savedArticleId: "mine" })).toEqual({ id: "first" });
  // Only a missing saved story is replaced; one asked for by `initialArticleId` fails even with
  // 404.
  await expect(load(503, { savedArticleId: "mine" })).rejects.toThrow("No");
  await expect(load(404, { initialArticleId: "mine", savedArticleId: "first" })).rejects.toThrow("No");
});

test("a talk comes back from its messages, without what belongs to no turn", () => {
  const message = (id: string, role: string, content = id) => ({ id, role, content });
  // The two halves of `b` are joined although others stand between them. Dropped are a user id
  // with the assistant's role, an empty id and an unknown prefix.
  const turns = readingHistory([
    message("daily_assistant_a_1", "assistant", "Hello"),
    message("daily_user_b", "user", "Hi"),
    message("daily_user_c", "assistant"),
    message("daily_assistant_", "assistant"),
    message("u_b", "user"),
    message("daily_assistant_b", "assistant", "How are you?"),
  ]);
  expect(turns.map(({ id, user, assistant }) => [id, user, assistant])).toEqual([
    ["a_1", "", "Hello"],
    ["b", "Hi", "How are you?"],
  ]);
});

test("of the text, the word that sounds is lit, without the marks around it", () => {
  const [, second] = segments;
  // Each word with its marks takes 7 characters and a space, so the second begins at 8 and its
  // letters at 9. Word 3 lies in the other part and gives an empty range.
  expect(litWord(second!, words, words[26])).toEqual({ from: 9, to: 13 });
  expect(litWord(second!, words, words[3])).toEqual({ from: 0, to: 0 });
});
