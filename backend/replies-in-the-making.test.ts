/*
 * Runs the backend against a model server whose answers each test sets, and compares what a
 * learner reads while a reply is written with what is kept afterwards. The first tests go through
 * the typed chat, where each line carries the reply from its beginning; the last goes through
 * articles, photos and texts, where the app joins parts by itself. The backend and the server are
 * shared by all tests, so beforeEach puts the usual answers back.
 */
import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import { type ChattingLearner, chattingLearner } from "./free-chat/chatting-learner.fixture";
import { thinkingBackend } from "./mind/thinking-backend.fixture";
import { recordedLearner } from "./text-voice/recorded-learner.fixture";

// Pauses end at once, so no test waits for the time between two parts of a reply.
vi.mock("../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const { server, backend } = await thinkingBackend();

const words = "Rome is a good idea. It is warm there, and the food is wonderful. Who goes with you?";
const reply = (more = {}) => ({ wish: "none", about: "", words, ...more });

beforeEach(() => {
  server.aside = { mistakes: () => ({ mistakes: [] }), told: () => ({}) };
  // The shape follows the form that is asked for: a photo needs what was seen beside the words,
  // other forms get the usual reply record, and without a form the words come bare.
  server.answers = ({ form }) => (form === "photo" ? { seen: "A square.", words } : form ? reply() : words);
  server.pause = 2;
});

type Line = { type: string; text: string; error?: string };

async function linesOf(response: Response): Promise<Line[]> {
  // The response is one JSON record a line.
  return (await response.text())
    .trim()
    .split("\n")
    .map((line) => JSON.parse(line));
}

const texts = (lines: Line[]) => lines.flatMap(({ type, text }) => (type === "text" ? text : []));

/** Each text that somebody reads in a chat, and the message that stays. */
async function readBy({ request, state }: ChattingLearner, requestId: string) {
  const lines = await linesOf(
    await request("chat2/turn", { sessionId: state.sessionId, requestId, user: "I go to Rome." }),
  );
  const { messages } = (await request("chat2/snapshot", { sessionId: state.sessionId, requestId }).then((answer) =>
    answer.json(),
  )) as ChattingLearner["state"];
  // The reply is kept under the request's id with "a_" before it; content is undefined when no
  // such message stayed.
  return { read: texts(lines), last: lines.at(-1), kept: messages.find(({ id }) => id === `a_${requestId}`)?.content };
}

test("a typed reply grows while it is written, in every tab that asks for it, and stays as it was read", async () => {
  const learner = await chattingLearner(backend);
  const { length } = server.asked;
  const requestId = randomUUID();
  const tabs = await Promise.all([readBy(learner, requestId), readBy(learner, requestId)]);
  // Two tabs, but only one more question to the model: the second reads along with the first.
  expect(server.asked).toHaveLength(length + 1);
  for (const { read, kept } of tabs) {
    // The words have only three sentences, so more than six texts show that the reply grew in
    // smaller steps than that.
    expect(read.length).toBeGreaterThan(6);
    for (const text of read) expect(words.startsWith(text)).toBe(true);
    expect([read.at(-1), kept]).toEqual([words, words]);
  }
});

test("two learners whose requests have one id get a reply each", async () => {
  const learners = [await chattingLearner(backend), await chattingLearner(backend)];
  const requestId = randomUUID();
  const replies = await Promise.all(learners.map((learner) => readBy(learner, requestId)));
  // Replies in the making are found by learner and request together; by the request alone, one
  // learner would read the other's.
  expect(replies.map(({ kept }) => kept)).toEqual([words, words]);
});

test("what the app itself goes on with isn't read before", async () => {
  server.answers = () => reply({ wish: "slower" });
  const { read, kept } = await readBy(await chattingLearner(backend), randomUUID());
  // With this wish, no half sentence may be seen: each text has to stop at the end of a sentence,
  // perhaps with the space after it.
  expect(read.every((text) => /[.?!] ?$/.test(text))).toBe(true);
  expect(read.at(-1)).toBe(kept);
});

test("what sounds like a correction is read once it turns out to be one", async () => {
  server.answers = () => reply({ words: 'Nice! You could say: "I go to Rome." When?' });
  const { read, kept } = await readBy(await chattingLearner(backend), randomUUID());
  expect(kept).toBe("Nice! Yes, that works. When?");
  // The quoted sentence is what the learner had said already, so it gives way to "Yes, that
  // works." Every text must be a beginning of the kept reply, which shows that the quotation was
  // never read.
  for (const text of read) expect(kept?.startsWith(text)).toBe(true);
});

test("a reply that breaks off isn't kept, and the next try gives a whole one", async () => {
  const learner = await chattingLearner(backend);
  const requestId = randomUUID();
  // The first 35 characters are JSON before the words, so the answer stops within them, after "It
  // is warm the".
  server.answers = () => JSON.stringify(reply()).slice(0, 70);
  const broken = await readBy(learner, requestId);
  expect(broken.read.at(-1)).toMatch(/^Rome is/);
  expect([broken.last?.type, broken.kept]).toEqual(["error", undefined]);
  server.answers = () => reply({ words: "Rome! How long?" });
  // The same request id works again, because a reply that failed is no longer among those in the
  // making.
  expect((await readBy(learner, requestId)).kept).toBe("Rome! How long?");
});

const topicId = "lost-luggage";
const photo = { kind: "photo", image: "/9j/".repeat(8) };
const letter = { kind: "text", text: "We met in Rome.", intent: "ask" };

test.each([["an article"], ["a photo", photo], ["a text", letter]])(
  "the answer about %s comes in parts, which begin anew after one that broke off",
  async (_name, attachment?: object) => {
    const learner = await recordedLearner(backend);
    const { sessionId } = attachment ? await learner.open({ topicId }) : { sessionId: randomUUID() };
    const asked = { sessionId, requestId: randomUUID() };
    const currentInput = { type: "user_question", content: "Where is it?" };
    const ask = async () =>
      linesOf(
        await (attachment
          ? learner.request("text-voice/turn-stream", { ...asked, attachment })
          : learner.request("daily/articles/swifts-b1/ask-stream", { ...asked, currentInput })),
      );
    const { answers } = server;
    // What the app would have on its screen. It outlives both tries, so the second has to cope
    // with what the first left there.
    let soFar = "";
    const read = (lines: Line[]) => {
      const parts = lines.filter(({ type }) => !["done", "error"].includes(type));
      for (const part of parts) soFar = part.type === "replace" ? part.text : soFar + part.text;
      return parts.length;
    };
    // The line to the model breaks.
    server.habit = { ends: (response) => response.destroy() };
    server.answers = () => (attachment === photo ? '{"seen": "A square.", "words": "It is in' : "It is in");
    const broken = await ask();
    expect(broken.at(-1)?.type).toBe("error");
    expect(read(broken)).toBeGreaterThan(1);
    // The last part before the error replaces everything with nothing, so no half answer stays on
    // the screen.
    expect(soFar).toBe("");
    // beforeEach doesn't reset the habit, so it has to be undone here, or the second try would
    // break off too.
    server.habit = {};
    server.answers = answers;
    expect(read(await ask())).toBeGreaterThan(6);
    expect(soFar).toBe(words);
  },
);
