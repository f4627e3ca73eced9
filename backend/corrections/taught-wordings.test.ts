/*
 * A wording that somebody asked for has to become something to practise, whether the question came
 * by chat, live voice, a saved topic or an article. The tests with a model share one backend and
 * one scripted server: they bring in the question, have it looked at together with its reply where
 * the turn doesn't carry its wording along, and read the points that a practice would choose.
 * Where there is no model, the coach's own reply has to yield the wording. Clock and recorded
 * requests are shared as well, so what one test advances or asks is still there for the next.
 */
import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import { createBackend } from "../backend";
import { addConversation } from "../conversations/conversations";
import { sessionOf } from "../free-chat/chat-sessions";
import { type ChattingLearner, chattingLearner } from "../free-chat/chatting-learner.fixture";
import { choosePoints, freshPoints } from "../free-chat/reviews/choose-points";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { keepArticleTurn } from "../voice/articles/article-turns";
import { voiceLine } from "../voice/voice-line.fixture";
import { nextRound } from "../workout/workout-rounds";
import { mistakesOf } from "./kept-mistakes";
import { lookAt, lookThrough } from "./look-at-words";
import { mayAskForWording } from "./taught-wordings";

// Pauses end at once here, while the rest of the module stays real.
vi.mock("../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const { server, backend } = await thinkingBackend();
const connect = voiceLine();
backend.clock.advanceToNoon();

const day = 24 * 3_600_000;
const question = "How do you say 借口 in English?";
const answer = "That's “an excuse”.";
const why = "For a reason that isn't the real one.";
// Looks at mistakes get two wordings for each message that comes with a reply, and nothing for one
// without. The reply holds “an excuse” but not “a pretext”, so a test that expects exactly one
// point also shows that the second wording was dropped.
server.answers = ({ form, said }) => {
  if (form === "try") return { attempt: "skip", wish: "none", about: "", words: "" };
  if (form !== "mistakes") return { wish: "none", about: "", words: answer };
  const entry = { said: "借口", why, lesson: "missing_word", kind: "asked" };
  return {
    mistakes: (JSON.parse(said[0]?.content ?? "[]") as { message: number; reply?: string }[])
      .filter(({ reply }) => reply)
      .flatMap(({ message }) => ["an excuse", "a pretext"].map((better) => ({ ...entry, message, better }))),
  };
};

const sessionOfNow = ({ email, state }: ChattingLearner) => sessionOf(backend, email, state.sessionId);
const toPractise = (learner: ChattingLearner) => choosePoints(backend, sessionOfNow(learner));

/**
 * Starts a review on a new visit and gives the coach's latest message, which holds the task.
 */
async function practise(learner: ChattingLearner): Promise<string | undefined> {
  const { sessionId } = await learner.visit();
  const state = await learner.ask("chat2/start-review", { sessionId, requestId: randomUUID() });
  return state.messages.at(-1)?.content;
}

test("what somebody asked how to say comes back as practice on another day, as far as the very answer held it", async () => {
  const learner = await chattingLearner(backend);
  await learner.say(question);
  await vi.waitFor(() => expect(toPractise(learner)).toMatchObject([{ original: "借口", improved: "an excuse" }]));
  // `mistakesOf` gives an empty list for unseen words, too. The check tells something only after
  // the wait above, as a look keeps the mistakes before the wordings.
  expect(mistakesOf(backend, learner.email, question)).toEqual([]);
  expect(freshPoints(backend, sessionOfNow(learner))).toEqual([]);
  // Who makes no mistakes still has something to review.
  const prompt = 'You asked how to say "借口". Write it in English: an e_____';
  const exercises = [{ type: "speak", prompt, acceptedAnswers: ["an excuse", "excuse"] }];
  expect(nextRound(backend, learner.email, [])?.workout.content).toMatchObject({ exercises });

  // The first practice, two days on, still tells the wording and has it repeated. Three days after
  // that, the task only asks for it.
  backend.clock.advance(2 * day);
  const task = `You asked how to say "借口". In English, that is "an excuse". ${why} Now it's your turn: say it.`;
  expect(await practise(learner)).toContain(task);
  await learner.say("An excuse.");
  await learner.say("next");
  backend.clock.advance(3 * day);
  expect(await practise(learner)).toContain('You asked how to say "借口". How do you say it now?');
});

test("so does what was asked aloud, and the next connection knows what was taught", async () => {
  const learner = await chattingLearner(backend);
  expect((await connect(learner)).expressionHelpState).toBeUndefined();
  const learning = { key: "excuse", label: "An excuse", types: ["expression_gap"] };
  const gap = { basis: "explicit_help", quote: "借口", explanation: why, learning };
  const expressionHelp = { gap, key: "excuse", status: "taught", example: "an excuse", followUp: null };
  const turn = { requestId: randomUUID(), user: question, assistant: answer, expressionHelp };
  // The logged turn says itself what was taught, so the point is expected as soon as this request
  // returns, without waiting for a look.
  await learner.ask("chat2/realtime-log", { sessionId: learner.state.sessionId, ...turn });
  expect(toPractise(learner)).toMatchObject([{ original: "借口", improved: "an excuse" }]);
  const { items } = (await connect(learner)).expressionHelpState;
  expect(items).toMatchObject({ excuse: { taught: 1, example: "an excuse" } });
});

test("words are looked at together with their answer: in a topic, the app saves them before that comes", async () => {
  const learner = await chattingLearner(backend);
  const { id: sessionId } = addConversation(backend, { learner: learner.email, fromCard: false, place: {} });
  const said = (role: string, content: string) => ({
    id: randomUUID(),
    role,
    content,
    createdAt: "2026-12-28T12:00:00Z",
  });
  const messages = [said("user", question)];
  await learner.ask("voice/save", { sessionId, messages, ended: false });
  // Nothing is looked at yet: the question is the last message of a talk that hasn't ended (index
  // 0, length 1), so `newestWords` holds it back. With the answer saved the length is 2, and the
  // question is passed on with its reply.
  await lookThrough(backend, learner.email);
  messages.push(said("assistant", answer));
  await learner.ask("voice/save", { sessionId, messages, ended: false });
  await lookThrough(backend, learner.email);
  expect(toPractise(learner)).toMatchObject([{ original: "借口", improved: "an excuse" }]);
});

test("who is corrected at once learns from the answer, too: it is looked at later", async () => {
  const { ask, chat, open, type } = await recordedLearner(backend);
  await ask("preferences", { correctionMode: "immediate_and_review" });
  await open({ topicId: "lost-luggage" });
  // The server is shared, and earlier tests asked the same question: without this, their looks
  // would be counted below.
  server.asked.length = 0;
  expect((await type(question)).message.content).toBe(answer);
  await vi.waitFor(() => expect(toPractise(chat)).toMatchObject([{ original: "借口", improved: "an excuse" }]));
  await type("I see.");
  await lookThrough(backend, chat.email);
  const looks = server.asked.filter(({ form, said }) => form === "mistakes" && said[0]?.content.includes("借口"));
  expect(looks).toHaveLength(2);
});

test("a review looks at them so, too", async () => {
  const learner = await chattingLearner(backend);
  const turn = { sessionId: randomUUID(), requestId: randomUUID(), user: question, assistant: answer };
  keepArticleTurn(backend, learner.email, "any", turn, { aloud: false });
  // Only the bare question is handed over. `lookAt` has to find its reply among the newest words,
  // here in the article turn, or the scripted server would teach nothing.
  await lookAt(backend, learner.email, [question]);
  expect(toPractise(learner)).toMatchObject([{ original: "借口", improved: "an excuse" }]);
});

// Each row gives the native language, the message, the part of it that was asked about and how its
// explanation begins. The first message also holds a mistake, “catched”, so the checks look for
// one entry among possibly more.
test.each([
  ["de", "I lost my Schlüssel and I catched a cold. How do you say Schlüssel?", "Schlüssel", /^"key" means: /],
  ["zh", "My mother is in the 医院. How do you say it?", "医院", /^"hospital" means: /],
  ["es", "How can I say me da igual to a friend?", "me da igual", /^That's what people usually say\./],
])("without a model, too: %s, “%s”", async (nativeLanguage, asked, original, explanation) => {
  // A backend of its own, without the scripted server: here `keepNamedWordings` reads the wording
  // out of the coach's reply. It has to be closed at the end of each row.
  const scripted = createBackend();
  scripted.clock.advanceToNoon();
  const learner = await chattingLearner(scripted);
  await learner.ask("languages", { nativeLanguage, targetLanguage: "en" });
  await learner.say(asked);
  const exercises = nextRound(scripted, learner.email, [])?.workout.content.exercises;
  const prompt = expect.stringContaining(`You asked how to say "${original}". Write it in English: `);
  expect(exercises).toContainEqual(
    expect.objectContaining({ prompt, explanation: expect.stringMatching(explanation) }),
  );
  scripted.clock.advance(2 * day);
  await learner.visit();
  expect(choosePoints(scripted, sessionOf(scripted, learner.email, learner.state.sessionId))).toContainEqual(
    expect.objectContaining({ original, kind: "expression_gap" }),
  );
  await scripted.close();
});

// Questions count without a question mark, with a missing apostrophe or in another language. The
// last row shares “cuts hair” with the first, so those words alone must not make a question.
test.each([
  ["what do you call the person who cuts hair", true],
  ["how i tell my boss that im ill", true],
  ["как будет по-английски сосед", true],
  ["My brother cuts hair in a small shop.", false],
])("“%s” may ask for a wording: %s", (said, may) => expect(mayAskForWording(said)).toBe(may));
