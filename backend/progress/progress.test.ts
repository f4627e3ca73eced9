import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { topicPlay } from "../topics/topic-play.fixture";
import { liveThreeWeeks } from "./sample-weeks";

const backend = createBackend();
const day = 24 * 3600_000;
afterAll(() => backend.close());

test("who begins has nothing yet; three weeks later every figure comes from what was really done", async () => {
  const { ask, email } = await chattingLearner(backend);
  const before = await ask("achievements?includeReviews=1");
  expect(before).toMatchObject({ account: email, totals: { chats: 0, topics: 0, dailies: 0, reviews: 0 } });
  expect(before.lines[0].next).toEqual({ threshold: 1, remaining: 1, progress: 0 });

  await liveThreeWeeks(backend, email);
  const { totals, learning, lines } = await ask("achievements?includeReviews=1");
  expect(totals).toMatchObject({ chats: 11, topics: 6, dailies: expect.any(Number), reviews: expect.any(Number) });
  expect([totals.dailies > 0, totals.reviews > 0, learning.current.attempts > 0]).toEqual([true, true, true]);
  expect(learning.topIssues.length).toBeGreaterThan(0);
  expect(Date.parse(lines[0].steps[0].achievedAt)).toBeLessThan(Date.now() - 19 * day);
  expect((await ask("chat2/interests")).interests.length).toBeGreaterThan(0);
  const { points, total } = await ask("chat2/learning-progress");
  expect([points.length, points.some(({ isDueNow }: { isDueNow: boolean }) => isDueNow)]).toEqual([total, true]);
  // Several sentences can practise one learning point.
  const lately = points.filter(
    ({ lastPracticedAt }: { lastPracticedAt: string }) => Date.parse(lastPracticedAt) > Date.now() - 7 * day,
  );
  expect(learning.current.practicedPoints).toBe(lately.length);
  // Practice leads somewhere: what is known by now rests for weeks, and nothing is left behind.
  const reviews = points.map(({ nextReviewAt }: { nextReviewAt: string }) => Date.parse(nextReviewAt) - Date.now());
  expect(Math.max(...reviews)).toBeGreaterThan(7 * day);
  expect(Math.min(...reviews)).toBeGreaterThan(-4 * day);
  for (const kind of ["conversation", "topic", "article_chat", "reading_qa"])
    expect((await ask(`conversations?offset=0&kind=${kind}`)).sessions.length).toBeGreaterThan(0);
});

test("the week's issues are also those of whoever only talks about articles", async () => {
  const { ask } = await chattingLearner(backend);
  const ids = { sessionId: randomUUID(), requestId: randomUUID() };
  await ask("daily/articles/swifts-b1/realtime-log", { ...ids, user: "I listen the story.", assistant: "So do I." });
  const issues = async () => (await ask("achievements")).learning.topIssues;
  expect(await issues()).toEqual([{ type: "prepositions", examples: ["I listen the story."] }]);
  backend.clock.advance(8 * day);
  expect(await issues()).toEqual([]);
});

async function reader() {
  const learner = await recordedLearner(backend);
  const { ask } = learner;
  const talkThrough = async (topicId: string) => {
    await learner.open({ topicId });
    for (const turn of topicPlay(topicId).turns) await learner.type(turn.learner);
    await ask(`conversations/${learner.sessionId}/finish`, { activeMilliseconds: 1000 });
    const { total, milestone } = await ask("achievements/chat", { conversationId: learner.sessionId, quiet: false });
    return [total.dailies, total.topics, milestone?.title];
  };
  const read = (article: string) =>
    ask(`daily/articles/${article}/complete-reading`, { expectedAccount: learner.email });
  return { ask, talkThrough, read };
}

test("the talk about an article celebrates what reading it had reached, once", async () => {
  const { talkThrough, read } = await reader();
  await read("swifts-a1");
  await read("venice-a1");
  expect(await talkThrough("about-venice")).toEqual([2, 0, undefined]);
  expect(await talkThrough("about-swifts")).toEqual([2, 0, "Your first article"]);
  expect(await talkThrough("about-swifts")).toEqual([2, 0, undefined]);
});

test("a talk about an article completes that article, once, and no topic", async () => {
  const { ask, talkThrough, read } = await reader();
  const page = async () => {
    const { totals, lines } = await ask("achievements");
    const { steps } = lines.find(({ kind }: { kind: string }) => kind === "dailies");
    return [totals.dailies, totals.topics, steps[0].achievedAt];
  };
  expect(await talkThrough("about-swifts")).toEqual([1, 0, "Your first article"]);
  const then = await page();
  expect(then).toEqual([1, 0, expect.any(String)]);
  backend.clock.advance(day);
  await read("swifts-a1");
  expect(await page()).toEqual(then);
  expect(await talkThrough("about-swifts")).toEqual([1, 0, undefined]);
  await read("venice-a1");
  expect(await talkThrough("about-venice")).toEqual([2, 0, undefined]);
  expect(await talkThrough("lost-luggage")).toEqual([2, 1, "Your first topic"]);
});
