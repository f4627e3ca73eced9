/*
 * Holds whole chats with one backend and judges by the replies when the coach brings something up,
 * what it is, and how a yes, a no or another wish changes what comes next. A helper talks on in
 * neutral words until a reply ends in such a question, and the tests compare how many answers that
 * took. Learners are made anew in each test, but the backend and its clock are shared, so days
 * that one test lets pass have passed for the next.
 */
import { randomUUID } from "node:crypto";
import { afterAll, expect, test, vi } from "vitest";
import { createBackend } from "../../backend";
import { type ChattingLearner, chattingLearner, knowsApp } from "../chatting-learner.fixture";

// Only the waiting is replaced, the rest of the module stays real. Otherwise chats of twenty and
// more exchanges could wait in real time.
vi.mock("../../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const backend = createBackend({ log: () => {} });
backend.clock.advanceToNoon();
afterAll(() => backend.close());

/** How the coach ends whatever it brings up by itself. */
const asks = /(Shall we practi[cs]e .+|Would you like (?!more money).+)\?$/;

/** Talks on until the coach brings something up, and gives the number of answers that took. */
async function untilAsked(learner: ChattingLearner, most = 20): Promise<[answers: number, asked: string]> {
  for (let answers = 1; answers <= most; answers++) {
    const reply = (await learner.say("I like it.")) ?? "";
    if (asks.test(reply)) return [answers, reply];
  }
  // Without a question the words are empty, which the test of several days reads as a quiet day.
  return [Number.POSITIVE_INFINITY, ""];
}

const titles = ({ state }: ChattingLearner) => state.offers.map(({ title }) => title);

test.each(["newcomer", "learner who knows the app"])(
  "a %s who always says no is asked twice in a chat",
  async (who) => {
    const learner = await chattingLearner(backend);
    if (who !== "newcomer") knowsApp(backend, learner);
    await learner.say("My sister have a car.");
    const turns: number[] = [];
    // The sentence about the car was turn 1, so counting goes on at 2.
    for (let turn = 2; turn <= 28; turn++) {
      const question = turn % 3 === 0 ? "Who wrote Hamlet?" : "I like it.";
      // A no must directly follow the question: if the reply in turn 8 asked, turn 9 refuses.
      const reply = (await learner.say(turns.at(-1) === turn - 1 ? "No, thanks." : question)) ?? "";
      if (asks.test(reply)) turns.push(turn);
    }
    expect(turns).toHaveLength(2);
    expect(turns[1]! - turns[0]!).toBeGreaterThan(5);
  },
);

test("a newcomer hears of one kind of practice after another, unless they know it", async () => {
  const learner = await chattingLearner(backend);
  const [first, introduction] = await untilAsked(learner);
  expect(first).toBeGreaterThan(6);
  expect(introduction).toContain("about a picture");
  await learner.say("Yes, I like pictures.");
  expect(titles(learner)).toHaveLength(3);
  // They leave the cards, which is no refusal.
  const [answers, next] = await untilAsked(learner);
  // The count starts anew after the yes, so this is the distance between two introductions.
  expect(answers).toBeGreaterThan(5);
  expect(next).toContain("short articles");
  await learner.say("Yes, please.");
  const [article] = learner.state.offers;
  const act = (action: string, more = {}) =>
    learner.ask("chat2/action", { sessionId: learner.state.sessionId, action, ...more });
  // Returning needs the selection's id, so the article has to be opened first.
  const { selectionId } = await act("select", { cardId: article?.id });
  await act("return", { selectionId });
  await learner.visit({ fresh: true });
  expect((await untilAsked(learner))[1]).toContain("listen to stories");
});

test("whoever wants something else than what is offered gets that, and still hears of the other kinds", async () => {
  const learner = await chattingLearner(backend);
  const introductions = ["about a picture", "short articles", "listen to stories"];
  // Each wish names another kind than the one just introduced. Asking for an article early must
  // not use up the introduction to articles that comes next.
  const wishes = ["Rather something to read.", "No article, please, but a story would be nice.", "Better a picture!"];
  for (const [at, wish] of wishes.entries()) {
    expect((await untilAsked(learner))[1]).toContain(introductions[at]);
    await learner.say(wish);
    expect(learner.state.offers.map(({ kind }) => kind)).toEqual(Array(3).fill(at < 2 ? "daily" : "topic"));
    await learner.visit({ fresh: true });
  }
});

test.each([
  [8, ["new", "practice", "new", "practice"]],
  [5, ["", "practice", "", "practice"]],
])("a newcomer who says %i things a day gets, day after day: %j", async (most, expected) => {
  const learner = await chattingLearner(backend);
  const asked: string[] = [];
  // With 5 answers a day, practice on day 2 makes day 3 hold back for an introduction, which needs
  // 6 exchanges and so never comes. On day 4 the last lead is older than the last chat, and
  // practice returns.
  for (let day = 1; day <= 4; day++) {
    const [, words] = await untilAsked(learner, most);
    asked.push(words.includes("practice") ? "practice" : words && "new");
    await learner.say("Yes, but later. My sister have a car.");
    backend.clock.advance(24 * 3_600_000);
    await learner.visit();
  }
  expect(asked).toEqual(expected);
});

test("nothing is brought up while the talk may still be about something sad", async () => {
  const learner = await chattingLearner(backend);
  const other = await chattingLearner(backend);
  const [answers] = await untilAsked(other);
  // The other learner shows when a question is due. If that is answer 7, five neutral ones and the
  // sad one come before it, and the question moves to answer 10.
  for (let turn = 1; turn < answers - 1; turn++) await learner.say("I like it.");
  await learner.say("My mother died.");
  expect((await untilAsked(learner))[0]).toBe(4);
});

test("whoever knows all that there is gets something to do", async () => {
  const learner = await chattingLearner(backend);
  knowsApp(backend, learner);
  const [answers, offer] = await untilAsked(learner);
  expect(answers).toBeGreaterThan(6);
  await learner.say("No, thanks.");
  const [, other] = await untilAsked(learner);
  const title = /“(.+)”/.exec(other)?.[1];
  expect(offer).not.toContain(title);
  await learner.say("Yes, why not?");
  expect(titles(learner)).toContain(title);
});

test("whoever says little each day is invited to practise as well, until they have said no to that on two days of a week", async () => {
  const learner = await chattingLearner(backend);
  knowsApp(backend, learner);
  await learner.say("My sister have a car. She like it.");
  const nextDay = async (...said: string[]) => {
    backend.clock.advance(24 * 3_600_000);
    await learner.visit();
    const replies: unknown[] = [];
    for (const words of ["I like it.", "It is good.", "I like it.", ...said]) replies.push(await learner.say(words));
    // The dot doesn't match a line break, so sentence and question must stand in the same reply.
    return /“(.+)”.+ Shall we practice it\?/.exec(replies.join("\n"))?.[1];
  };
  const [first, second, third] = [await nextDay("No, thanks."), await nextDay("Not today."), await nextDay()];
  // Sorted, because only the change of sentence after a no matters, not which comes first.
  expect([first, second].sort()).toEqual(["My sister have a car", "She like it"]);
  expect(third).toBeUndefined();
  backend.clock.advance(7 * 24 * 3_600_000);
  expect(await nextDay("No, thanks.")).toBeDefined();
  const practice = randomUUID();
  const { sessionId } = learner.state;
  await learner.say("Can we practise my sentences?", practice);
  // Asks again until the result for this request is there. The words are then repeated under the
  // same id.
  while ("pending" in (await learner.ask("chat2/review-context", { sessionId, requestId: practice })));
  await learner.say("Can we practise my sentences?", practice);
  await learner.say("stop");
  await learner.say("My brother have a dog.");
  // The no and the stop fell on the same day, as the clock stood still between them, so an
  // invitation is still expected.
  expect(await nextDay()).toBeDefined();
});
