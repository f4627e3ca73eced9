import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import { REVIEW_PATIENCE } from "../../src/learning/review/preparation-wait";
import { FREE_CHAT_DUE_REVIEW_REQUEST } from "../../src/learning/review/review-records";
import { applyFreeChatReview } from "../../src/learning/review/review-transitions";
import { sessionOf } from "../free-chat/chat-sessions";
import { type ChattingLearner, chattingLearner } from "../free-chat/chatting-learner.fixture";
import { findMistakes } from "../mind/found-mistakes";
import { LanguageModel } from "../mind/language-model";
import type { Asked } from "../mind/model-server.fixture";
import { answererAt } from "../mind/server";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { liveLearner } from "../voice/topics/live-learner.fixture";
import { correctorFor, mistakesOf } from "./kept-mistakes";

const betterWords: Readonly<Record<string, string>> = {
  "My mother teached me.": "My mother taught me.",
  "We was talking.": "We were talking.",
  "I have two childs.": "I have two children.",
};

const { server, backend } = await thinkingBackend();
beforeEach(() => {
  server.asked.length = 0;
  server.answers = ({ form, said }) =>
    form === "mistakes" ? { mistakes: found(said) } : { wish: "none", words: "I see." };
});

type Message = { message: number; said: string };

const looks = () => server.asked.filter(({ form }) => form === "mistakes");
const messagesIn = (said: { content: string }[]): Message[] => JSON.parse(said[0]?.content ?? "[]");
const lookedAt = () => looks().flatMap(({ said }) => messagesIn(said).map(({ said: words }) => words));
const why = "You mean the past.";

function found(said: { content: string }[]) {
  return messagesIn(said).flatMap(({ message, said: words }) =>
    Object.entries(betterWords)
      .filter(([wrong]) => words.includes(wrong))
      .map(([wrong, better]) => ({ message, said: wrong, better, why, lesson: "past_simple", kind: "correction" })),
  );
}

/** Asks to practise as the app does, which waits until that is prepared. */
async function practise({ say, ask, state }: ChattingLearner): Promise<string | undefined> {
  const requestId = randomUUID();
  expect(await say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId)).toBeUndefined();
  while ("pending" in (await ask("chat2/review-context", { sessionId: state.sessionId, requestId })));
  return say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId);
}

test.each([
  ["She don’t eat meat.", "she don't eat meat", "She doesn't eat meat.", ["She don’t eat meat"]],
  ["i dont like it", "i dont like it", "I don't like it.", []],
  ["I am tired", "I am tired", "I'm tired.", []],
  ["I like the colour.", "I like the colour.", "I like the color.", []],
  ["I eated soup.", "I eated a soup.", "I ate soup.", []],
  ["I eated soup.", "I eated soup.", " ", []],
  ["Hello! I eated soup. It was good.", "I eated soup. It was good.", "I ate soup. It was good.", ["I eated soup."]],
])("of “%s”, where “%s” should be “%s”, the app practises %j", async (words, said, better, originals) => {
  const model = new LanguageModel(answererAt({ url: server.url, model: "m" }), () => {});
  server.answers = () => ({ mistakes: [{ message: 1, said, better, why }, { message: 2 }, null] });
  const [{ mistakes: points } = { mistakes: [] }] = await findMistakes(model, [{ said: words }], {
    explain: "",
    search: { awaited: AbortSignal.abort(), madeRoom: 0 },
  });
  const accept = { action: "accept", requested: true, points: points.map((point) => ({ sourceId: "u", ...point })) };
  const source = { id: "u", scope: "current", position: 0, content: words };
  const review = applyFreeChatReview(undefined, accept as never, 1, [source]);
  expect(review?.points.map(({ original }) => original)).toEqual(originals);
});

test("what was said is looked at once, and comes back to be practised, with the reason", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I like tea.");
  await learner.say("My mother teached me.");
  await vi.waitFor(() => expect(mistakesOf(backend, learner.email, "My mother teached me.")).toHaveLength(1));
  server.asked.length = 0;
  await learner.say("My mother teached me.");
  expect(await practise(learner)).toMatch(/"My mother teached me\.".*"My mother taught me\." You mean the past\./);
  expect(lookedAt()).toEqual([]);
});

test("a live topic is saved again and again, and each of its sentences looked at once", async () => {
  const { ask, connect } = await liveLearner(backend);
  const { sessionId } = await connect({ topicId: "lost-luggage" });
  const said = ["We was talking.", "It rained."].map((content, place) => {
    const createdAt = new Date(backend.clock.now() + place * 1000).toISOString();
    return { id: `item_${place}`, role: "user", content, createdAt };
  });
  for (const count of [1, 1, 2, 2]) {
    await ask("voice/save", { sessionId, messages: said.slice(0, count), ended: false });
    await vi.waitFor(() => expect(lookedAt()).toHaveLength(count));
  }
  await ask("voice/save", { sessionId, messages: said, ended: true });
  expect(lookedAt()).toEqual(["We was talking.", "It rained."]);
});

test("written tries are judged by what they say, and a question is answered in between", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My mother teached me.");
  await practise(learner);
  const answers = server.answers;
  const judge = async (said: string, attempt: string, words = "", wish = "none") => {
    server.answers = (asked) => (asked.form === "try" ? { attempt, wish, words } : answers(asked));
    return [await learner.say(said), learner.state.speakingReview?.index];
  };
  expect(await judge("Is “teach” always so?", "clarification", "Yes, always.")).toEqual([
    'Yes, always. The sentence is: "My mother taught me." Now it\'s your turn: say the better sentence.',
    0,
  ]);
  expect(await judge("She teached me", "needs_work", "The past is “taught”.")).toEqual([
    "The past is “taught”. Try it once more.",
    0,
  ]);
  expect((await judge("I was taught by her.", "supported_success"))[0]).toMatch(/^Exactly right! Now try something/);
  expect((await judge("My dad taught me chess.", "independent_success"))[0]).toMatch(
    /^Thank you.* That's it for now, well done!$/,
  );
  expect(learner.state).toMatchObject({ stage: "chat", outcome: { review: { independent: 1, attempts: 3 } } });
});

test("who would rather talk about something else than practise does so", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My mother teached me.");
  await practise(learner);
  const answers = server.answers;
  server.answers = (asked) => (asked.form === "try" ? { wish: "stop", words: "I see." } : answers(asked));
  expect(await learner.say("I saw a whale today!")).toBe("I see.");
  expect(learner.state.stage).toBe("chat");
});

test("what nobody could look at is looked at for a practice; a failure there costs no mistake its place", async () => {
  const learner = await chattingLearner(backend);
  const answers = server.answers;
  server.answers = (asked) => (asked.form === "mistakes" ? { status: 401 } : answers(asked));
  await learner.say("We was talking.");
  expect(await practise(learner)).toMatch(/^I can't prepare your review right now/);
  expect(looks().length).toBeGreaterThan(1);
  server.answers = answers;
  await learner.visit({ fresh: true });
  expect(await practise(learner)).toContain('"We were talking."');
});

test("a sentence about which the model talked nonsense is looked at again with the next message, and then no more", async () => {
  const learner = await chattingLearner(backend);
  const { answers } = server;
  const nonsense = (words: string) => (asked: Asked) =>
    asked.form === "mistakes" && asked.said[0]?.content.includes(words) ? "Were you?" : answers(asked);
  server.answers = nonsense("was talking");
  await learner.say("We was talking.");
  await vi.waitFor(() => expect(lookedAt()).toEqual(["We was talking."]));
  server.answers = nonsense("rained");
  await learner.say("It rained.");
  await vi.waitFor(() =>
    expect(lookedAt().slice(1)).toEqual(expect.arrayContaining(["It rained.", "We was talking."])),
  );
  expect(await practise(learner)).toContain('"We were talking."');
  server.asked.length = 0;
  await learner.visit({ fresh: true });
  await learner.say("It was cold.");
  await vi.waitFor(() => expect(lookedAt()).toEqual(["It was cold."]));
});

test("a practice that is asked for again and again while the model is silent waits for one look", async () => {
  const { say, ask, state } = await chattingLearner(backend);
  const { answers } = server;
  server.answers = (asked) => (asked.form === "mistakes" ? { status: 401 } : answers(asked));
  await say("We was talking.");
  await vi.waitFor(() => expect(looks()).toHaveLength(1));
  let fail = () => {};
  const silence = new Promise<{ status: number }>((resolve) => {
    fail = () => resolve({ status: 401 });
  });
  server.answers = () => silence;
  const requestId = randomUUID();
  const asked = [1, 2, 3].map(() => ask("chat2/review-context", { sessionId: state.sessionId, requestId }));
  await vi.waitFor(() => expect(looks()).toHaveLength(2));
  fail();
  for (const { completed, total } of await Promise.all(asked)) expect([completed, total]).toEqual([0, 2]);
  expect(looks()).toHaveLength(2);
});

test.each([
  ["mistakes", 0],
  ["questions", 1],
])("a practice begins without the %s that a model doesn't find before the app gives up", async (form, after) => {
  const { email, say, ask, state } = await chattingLearner(backend);
  const { sessionId } = state;
  await say("We was talking.");
  await vi.waitFor(() => expect(mistakesOf(backend, email, "We was talking.")).toHaveLength(1));
  const { answers } = server;
  let wake = () => {};
  const silence = new Promise<{ status: number }>((resolve) => {
    wake = () => resolve({ status: 401 });
  });
  server.answers = (asked) => (asked.form === form ? silence : answers(asked));
  await say("It rained.");
  const requestId = randomUUID();
  await say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId);
  const prepare = async () => {
    while ("pending" in (await ask("chat2/review-context", { sessionId, requestId })));
  };
  const waiting = prepare();
  const step = () => sessionOf(backend, email, sessionId).notes.preparation?.step?.after;
  await vi.waitFor(() => expect(step()).toBe(after));
  backend.clock.advance(REVIEW_PATIENCE - 50_000);
  await prepare();
  expect(await say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId)).toContain('"We were talking."');
  wake();
  await waiting;
});

test("who leaves while a practice is being prepared and tries again later still gets all of it", async () => {
  const { say, ask, state } = await chattingLearner(backend);
  const { answers } = server;
  server.answers = (asked) => (asked.form === "mistakes" ? { status: 401 } : answers(asked));
  for (const said of ["We was talking.", "It rained.", "I got wet.", "I ran home.", "I ate soup.", "I slept."])
    await say(said);
  server.answers = answers;
  const wake = server.holdBack("mistakes");
  const requestId = randomUUID();
  await say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId);
  const prepare = (preparationAttempt: string) =>
    ask("chat2/review-context", { sessionId: state.sessionId, requestId, preparationAttempt });

  server.asked.length = 0;
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const first = prepare(randomUUID());
  await vi.waitFor(() => expect(looks()).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await first).toMatchObject({ pending: true });
  vi.useRealTimers();
  backend.clock.advance(REVIEW_PATIENCE);
  wake();
  const attempt = randomUUID();
  while ("pending" in (await prepare(attempt)));
  expect(await say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId)).toContain('"We were talking."');
});

test.each(["in words", "as a request"])(
  "a text that the model refuses %s costs the others nothing, and is refused once",
  async (way) => {
    const learner = await chattingLearner(backend);
    const { answers } = server;
    const looksAtBomb = ({ form, said }: Asked) => form === "mistakes" && said[0]?.content.includes("bomb");
    server.answers = (asked) => (asked.form === "mistakes" ? { status: 401 } : answers(asked));
    for (const said of ["The bomb were loud.", "We was talking.", "It rained."]) await learner.say(said);
    if (way === "as a request")
      server.habit = { refuses: (request) => JSON.stringify(request).includes("bomb were loud") && "Content policy" };
    server.answers = (asked) => (looksAtBomb(asked) ? "I'm sorry, I can't help with that." : answers(asked));
    expect(await practise(learner)).toContain('"We were talking."');
    server.asked.length = 0;
    await learner.visit({ fresh: true });
    await learner.say("It was cold.");
    await vi.waitFor(() => expect(lookedAt()).toEqual(["It was cold."]));
    // Nobody knows whether it is right.
    const refused = "The bomb were loud.";
    expect(correctorFor(backend, learner.email).isRight(refused, refused)).toBe(false);
    server.habit = {};
  },
);

test("nobody looks at a single word, at another script or at a sentence that was practised", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("We was talking.");
  await practise(learner);
  await learner.visit({ fresh: true });
  for (const said of ["Yes.", "你好，我叫小明。", "We were talking.", "It rained."]) await learner.say(said);
  await vi.waitFor(() => expect(lookedAt()).toEqual(["We was talking.", "It rained."]));
});

test("a text that is shared to be corrected is corrected, and said to be right only where somebody knows", async () => {
  const { open, turn, ask } = await recordedLearner(backend);
  await open({ topicId: "lost-luggage" });
  const correct = (text: string, requestId = randomUUID()) =>
    turn({ attachment: { kind: "text", intent: "correct", text } }, requestId);
  const { userMessage } = await correct("We was talking. It rained.");
  expect(userMessage?.correction).toEqual({ correctedText: "We were talking. It rained.", notes: [why] });
  expect(server.asked.at(-1)?.instructions).toContain('"improved":"We were talking."');
  await correct("It rained.");
  expect(server.asked.at(-1)?.instructions).toContain("no mistake was found");
  const { answers } = server;
  server.answers = (asked) => (asked.form === "mistakes" ? { status: 402 } : answers(asked));
  // A photo waits for no correction of the words beside it.
  await ask("preferences", { correctionMode: "immediate_and_review" });
  const photo = { kind: "photo", image: "/9j/".repeat(8) };
  expect((await turn({ text: "This is our cat.", attachment: photo })).userMessage?.content).toBe("This is our cat.");
  const request = randomUUID();
  await expect(correct("I have two childs.", request)).rejects.toThrow("no credit left");
  server.answers = answers;
  expect((await correct("I have two childs.", request)).userMessage?.correction).toBeDefined();
});

test("the review of a conversation judges every sentence, and a workout is made of its mistakes", async () => {
  const { ask, say, request } = await chattingLearner(backend);
  await say("I have two childs.");
  await say("They go to school.");
  const lastOf = async (path: string, body: object) =>
    JSON.parse((await (await request(path, { ...body })).text()).trim().split("\n").at(-1) ?? "");
  const { sessions } = await ask("conversations?offset=0&kind=conversation");
  const { review } = (await lastOf("review-stream", { sessionId: sessions[0].id, brief: false })).data;
  expect(review).toMatchObject({
    focus: [{ tip: why }],
    sentences: [
      { ok: false, corrected: "I have two children." },
      { ok: true, corrected: "They go to school." },
    ],
  });
  const { workout } = await lastOf("correction-workout/rounds", {});
  expect(workout.content.exercises[0]).toMatchObject({ sourceQuote: "I have two childs.", explanation: why });
  expect((await ask("achievements")).learning.topIssues).toEqual([{ type: "tense", examples: ["I have two childs."] }]);
});
