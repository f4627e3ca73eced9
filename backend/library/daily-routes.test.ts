/*
 * Drives the daily pages through requests to a whole backend: lists, articles, media, recaps, the
 * coach's cards and stored practice. One backend, one learner and one article are set up before
 * the tests and shared, so what a test stores for that learner is still there in the next. Tests
 * that move the clock or finish many articles make a backend of their own, and close it when they
 * end.
 */
import { randomUUID } from "node:crypto";
import { afterAll, expect, onTestFinished, test } from "vitest";
import type { DailyArticle, DailyArticleList, DailyPracticeEvent } from "../../src/daily/article-records";
import { dailySentenceGroups } from "../../src/daily/article-words";
import { DAILY_LEVELS } from "../../src/daily/levels";
import { freeChatDay } from "../../src/learning/local-day";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { allPieces } from "./all-pieces";

const backend = createBackend();
afterAll(() => backend.close());

/**
 * Awaited at the top of the module, since the tests below take the article's id, words and
 * exercises from it.
 */
const learner = await chattingLearner(backend);
const { article }: { article: DailyArticle } = await learner.ask("daily/articles/swifts-a1");

/** Asks for a media path as a player or an image view does: without a token. */
const media = (path = "", headers = {}) => backend.fetch(new Request(`http://localhost${path}`, { headers }));

test("there is something to read at every level, in the easiest version that comes close", async () => {
  for (const level of DAILY_LEVELS) {
    const { articles }: DailyArticleList = await learner.ask(`daily/articles?level=${level}`);
    expect(articles).toHaveLength(allPieces.length);
    for (const { level: given, availableLevels } of articles) {
      // Levels compare as strings, "A1" before "A2", and availableLevels has to ascend for
      // findLast to give the hardest one within reach. At A1, a piece that exists only in A2 comes
      // in A2, through the fallback to its first version.
      expect(given).toBe(availableLevels.findLast((other) => other <= level) ?? availableLevels[0]);
    }
    const dates = articles.map(({ publishedAt }) => Date.parse(publishedAt));
    // The newest comes first. The copy matters: sort works in place, and would otherwise reorder
    // the very list it is compared with.
    expect(dates).toEqual([...dates].sort((one, other) => other - one));
  }
  const { articles }: DailyArticleList = await learner.ask("daily/articles");
  const entry = articles.find(({ id }) => id === article.id);
  // The list counts words by splitting the transcript, the article by its timed words; both must
  // come to the same number.
  expect(entry?.wordCount).toBe(article.words.length);
  expect(entry?.durationSec).toBe(article.words.at(-1)?.end);
  expect((await media(entry?.coverUrl)).headers.get("Content-Type")).toBe("image/jpeg");
});

test("an article comes at the level asked for, with a translation for each sentence where the learner reads it", async () => {
  expect(article.translations).toEqual([]);
  // The language profile is stored by learner, so a second one is made rather than changing the
  // shared one's.
  const chinese = await chattingLearner(backend);
  await chinese.ask("languages", { nativeLanguage: "zh", targetLanguage: "en" });
  const { translations } = (await chinese.ask(`daily/articles/${article.id}`)).article;
  expect(translations).toHaveLength(dailySentenceGroups(article.words).length);
  // The level in the query wins over the one in the id: asking for swifts-a1 at A2 brings
  // swifts-a2.
  const { article: harder } = await learner.ask(`daily/articles/${article.id}?level=A2`);
  expect(harder).toMatchObject({ id: "swifts-a2", level: "A2", availableLevels: article.availableLevels });
  const { topic } = await learner.ask(`topics/${article.discussionTopicId}`);
  expect(topic).toMatchObject({ id: article.discussionTopicId, dailyFamilyId: "swifts" });
  expect((await learner.request("daily/articles/unknown")).status).toBe(404);
});

// The last two columns are the arguments of subarray. A range includes its last byte, so 0-9 ends
// at 10 here. An end beyond the file is cut to its length, a range that runs backwards is ignored
// and brings the whole file, and a start beyond the end brings nothing but a 416.
test.each([
  ["bytes=0-9", 206, 0, 10],
  ["bytes=100-", 206, 100, undefined],
  ["bytes=-20", 206, -20, undefined],
  ["bytes=40-99999999999", 206, 40, undefined],
  ["bytes=9-3", 200, 0, undefined],
  ["bytes=99999999999-", 416, 0, 0],
])("a player that asks for %s of a narration gets it", async (range, status, from, to) => {
  const whole = Buffer.from(await (await media(article.audioUrl)).arrayBuffer());
  const part = await media(article.audioUrl, { Range: range });
  expect(part.status).toBe(status);
  const bytes = Buffer.from(await part.arrayBuffer());
  expect(bytes.equals(whole.subarray(from, to))).toBe(true);
  // Turns a start counted from the end into a place in the file: with 1000 bytes, -20 gives 980,
  // and the header reads "bytes 980-999/1000". A start such as 40 stays 40.
  const first = (from + whole.length) % whole.length;
  const sent = `bytes ${first}-${first + bytes.length - 1}/${whole.length}`;
  expect(part.headers.get("Content-Range")).toBe({ 200: null, 206: sent, 416: `bytes */${whole.length}` }[status]);
});

test("a recap is checked answer by answer", async () => {
  const [choice, , writing] = article.exercises;
  // The option is looked up by its text, because its id depends on the length of the question.
  const right = choice?.options?.find(({ text }) => text === "In the air")?.id ?? "";
  const check = async (answers: object[]): Promise<DailyPracticeEvent[]> => {
    const response = await learner.request(`daily/articles/${article.id}/practice-stream`, { answers });
    // The answer has one JSON event to a line. Without the trim, a line break at the end would
    // leave an empty string, which JSON.parse refuses.
    return (await response.text())
      .trim()
      .split("\n")
      .map((line) => JSON.parse(line));
  };
  const events = await check([
    { questionId: choice?.id, answer: right },
    { questionId: writing?.id, answer: "She drink water." },
  ]);
  expect(events.map(({ type }) => type)).toEqual(["partial", "progress", "partial", "progress", "done"]);
  // The written answer counts as correct in spite of its grammar; the better English comes beside
  // it.
  expect(events.at(-1)).toMatchObject({
    summary: { total: 2, correct: 2 },
    results: [
      { correct: true, correctOptionId: right },
      {
        correct: true,
        explanation: "You could also say that it eats in the air.",
        correctedAnswer: "She drinks water.",
      },
    ],
  });
  // No option has the id "z", so it counts as a wrong choice rather than an error.
  const wrong = await check([
    { questionId: choice?.id, answer: "z" },
    { questionId: writing?.id, answer: "It can't eat." },
  ]);
  expect(wrong.at(-1)).toMatchObject({ summary: { total: 2, correct: 0 } });
});

test("the coach finds something to hear, and first what the learner hasn't read", async () => {
  await learner.ask("daily/articles/swifts-a1/complete-reading", {});
  const { sessionId } = learner.state;
  const wish = { sessionId, query: "anything", mode: "story", subjects: [], excludedSubjects: [] };
  const search = async (more: object) => (await learner.ask("chat2/card-search", { ...wish, ...more })).cards;
  const cards = await search({});
  // This is the only article that the shared learner finishes in these tests, so only its card may
  // be marked as seen, and it has to come last.
  expect(cards.at(-1)).toMatchObject({ familyId: "swifts", seenBefore: true });
  const others = cards.slice(0, -1);
  expect(others.filter(({ seenBefore }: { seenBefore?: boolean }) => seenBefore)).toEqual([]);
  expect(await search({ excludedSubjects: ["birds"] })).not.toContainEqual(cards.at(-1));
  const [first, second, third] = cards;
  for (const { description } of [first, second, third]) expect(description).toContain("A story to read");

  const turn = { requestId: randomUUID(), user: "Tell me a story.", assistant: "Gladly.", extensions: [first.id] };
  const { offers } = await learner.ask("chat2/realtime-log", { sessionId, ...turn });
  expect(offers).toMatchObject([
    { kind: "daily", title: first.title, resourceId: expect.stringContaining(first.familyId) },
  ]);

  // Whoever asks to open one that isn't on the screen yet is told that it opens.
  const cardOpening = { cardId: second.id, title: second.title };
  // The second turn needs a requestId of its own, as the spread would repeat the first one's; the
  // opening is then expected to carry the new id.
  const opens = { ...turn, requestId: randomUUID(), user: "Open another one.", extensions: [second.id], cardOpening };
  expect(await learner.ask("chat2/realtime-log", { sessionId, ...opens })).toMatchObject({
    offers: [{ title: second.title }],
    cardOpening: { requestId: opens.requestId, cardId: second.id },
  });
});

test("the page begins with something unread, and stays the same all day; after everything, with what was read longest ago", async () => {
  const backend = createBackend();
  onTestFinished(() => backend.close());
  backend.clock.advanceToNoon();
  const { ask } = await chattingLearner(backend);
  const read = (id: string) => ask(`daily/articles/${id}/complete-reading`, {});
  const page = async (): Promise<DailyArticleList["articles"]> => (await ask("daily/articles?level=A2")).articles;
  const begins = async () => (await page())[0]?.id;

  const [first, second, ...others] = (await page()).map(({ id }) => id);
  // All but the second are read on the first day, so that the next day has just one unread article
  // to begin with.
  for (const id of [first!, ...others]) await read(id);
  expect(await begins()).toBe(first);
  // On the second day the unread one leads. On the third nothing is unread, and the first was read
  // longest ago; reading it again moves it to the back, which leaves the first of the others for
  // the fourth day.
  for (const expected of [second!, first!, others[0]!]) {
    backend.clock.advance(24 * 3_600_000);
    expect(await begins()).toBe(expected);
    await read(expected);
    expect(await begins()).toBe(expected);
  }
  // Articles are counted, not readings: with five others there were nine readings, but the total
  // is seven.
  expect(await ask("achievements")).toMatchObject({ totals: { dailies: others.length + 2 } });
});

// The number is the hour in UTC at which the zone's midnight falls: São Paulo is three hours
// behind, so 3. Auckland's 11 holds in its summer time, 13 hours ahead.
test.each([
  ["America/Sao_Paulo", 3],
  ["Asia/Singapore", 16],
  ["Pacific/Honolulu", 10],
  ["Pacific/Auckland", 11],
])("in %s, the page changes at the learner's own midnight, and carries the day's date", async (timeZone, midnight) => {
  const backend = createBackend();
  onTestFinished(() => backend.close());
  backend.clock.advanceToNoon();
  const { ask, visit } = await chattingLearner(backend);
  // Whole days keep the clock at noon, from which the way to midnight is counted below.
  backend.clock.advance(48 * 3_600_000);
  await visit({ timeZone });
  const page = async () => {
    const { articles }: DailyArticleList = await ask("daily/articles?level=A2");
    const [{ id, publishedAt } = { id: "", publishedAt: "" }] = articles;
    const now = new Date(backend.clock.now());
    // The date as written in publishedAt and the learner's local day at that moment must both be
    // today's. Taking only one of them could hide a shift over midnight.
    expect([publishedAt.slice(0, 10), freeChatDay(new Date(publishedAt), timeZone)]).toEqual(
      Array(2).fill(freeChatDay(now, timeZone)),
    );
    return id;
  };
  // Hours from noon UTC to the next local midnight: 3 gives 15, and 16 gives 28 % 24, which is 4.
  // A midnight at noon itself would give 0, and means a full day.
  const toMidnight = ((midnight + 12) % 24 || 24) * 3_600_000;
  backend.clock.advance(toMidnight - 60_000);
  const before = await page();
  // Having been read, this article gives way to another, but only once the two minutes below have
  // carried the clock past midnight.
  await ask(`daily/articles/${before}/complete-reading`, {});
  expect(await page()).toBe(before);
  backend.clock.advance(2 * 60_000);
  expect(await page()).not.toBe(before);
});

test("what the learner has read and written down is kept for their own account", async () => {
  const finished = `daily/articles/${article.id}/complete-reading`;
  expect(await learner.ask(finished, { expectedAccount: learner.email })).toEqual({
    account: learner.email,
    record: { itemId: article.id, status: "completed" },
  });
  expect((await learner.request(finished, { expectedAccount: "other@example.com" })).status).toBe(409);

  // Each request may bring just one answer, so two are sent, and the second must not wipe out the
  // first. Only the raw text is expected in the record.
  for (const [questionId, rawText] of [
    ["A1:gaps:0", "warm"],
    ["A1:gaps:1", "up"],
  ]) {
    const dictationAnswers = [{ questionId, submission: { rawText, expected: [rawText], differences: [] } }];
    await learner.ask("practice/records", {
      action: "progress",
      kind: "dictation",
      itemId: article.id,
      dictationAnswers,
    });
  }
  expect(backend.records.get(learner.email, `dictation:${article.id}`)).toEqual({
    "A1:gaps:0": "warm",
    "A1:gaps:1": "up",
  });
});
