import { randomUUID } from "node:crypto";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import { rememberFacts } from "../memory/known-facts";
import { memoryOf } from "../memory/learner-memory";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { sessionOf } from "./chat-sessions";
import { chattingLearner } from "./chatting-learner.fixture";
import type { SessionAnswer } from "./session-answer";

const { server, backend } = await thinkingBackend();
const hour = 3_600_000;
const day = 24 * hour;

const greeting = /^Good to see you again!/;
const aboutInterview = { about: "interview at Tesco", words: "Today is your interview at Tesco. How was it?" };
const openings = () => server.asked.filter(({ form }) => form === "opening");
const newest = ({ messages }: SessionAnswer) => messages.at(-1)?.content;

beforeEach(() => {
  backend.clock.advanceToNoon();
  server.asked.length = 0;
  server.answers = ({ form }) =>
    form === "opening" ? aboutInterview : form === "reply" ? { wish: "none", words: "Good luck!" } : {};
});
afterEach(() => void vi.useRealTimers());

/** Comes to the chat, and asks for its opening once. */
async function arriving({ ask }: Awaited<ReturnType<typeof chattingLearner>>, more = {}): Promise<SessionAnswer> {
  const entryId = randomUUID();
  const { sessionId } = await ask("chat2/session", { timeZone: "UTC", entryId, opening: true, ...more });
  return ask("chat2/opening", { sessionId, entryId });
}

test("the next day begins with what was told, once for all who wait for it", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("Tomorrow I have an interview at Tesco.");
  backend.clock.advance(day);
  for (const _reload of [1, 2])
    expect(await arriving(learner)).toMatchObject({ openingStatus: "pending", messages: [] });
  expect(newest(await learner.visit())).toBe(aboutInterview.words);
  expect(newest(await learner.visit())).toBe(aboutInterview.words);
  const [{ instructions } = { instructions: "" }, ...others] = openings();
  expect(others).toEqual([]);
  expect(instructions).toContain(
    `Today is ${new Date(backend.clock.now()).toLocaleDateString("en", { weekday: "long", timeZone: "UTC" })}`,
  );
  // The synthesiser may read it out.
  expect(instructions).toContain("Speak only English");
  const yesterday = '{"yesterday":["Tomorrow I have an interview at Tesco."]}';
  expect(instructions).toContain(yesterday);
  // Now the coach knows it, however the day goes on.
  await vi.waitFor(() => expect(server.asked.at(-1)?.form).toBe("told"));
  const toldForReply = () => server.asked.findLast(({ form }) => form === "reply")?.instructions;
  await learner.say("Do you remember?");
  expect(toldForReply()).toContain(yesterday);
  const { revision: expectedRevision } = await learner.ask("chat2/profile");
  await learner.ask("chat2/profile", { action: "forget", dimension: "plan", expectedRevision });
  await learner.say("And now?");
  expect(toldForReply()).not.toContain("Tesco");
});

test("whoever writes before the coach has thought of an opening has come back as well, and may soon be invited", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("Tomorrow I have an interview at Tesco.");
  backend.clock.advance(day);
  const release = server.holdBack("opening");
  const { sessionId } = await arriving(learner);
  await (await learner.request("chat2/turn", { sessionId, requestId: randomUUID(), user: "Hi!" })).text();
  release();
  const notes = () => sessionOf(backend, learner.email, sessionId).notes;
  await vi.waitFor(() => expect(notes().openingPending).toBe(false));
  expect(notes().review?.returnOpportunity).toEqual({ baseline: 1 });
});

test("nobody waits who is new, begins a second chat or talks at midnight", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("Tomorrow I have an interview at Tesco.");
  expect(newest(await arriving(learner, { fresh: true }))).toMatch(greeting);
  backend.clock.advance(11.9 * hour);
  await learner.visit({ timeZone: "UTC" });
  await learner.say("I can't sleep.");
  backend.clock.advance(0.2 * hour);
  expect(newest(await arriving(learner))).toMatch(greeting);
  // A voice that is connected moves on to the new day, however long it was silent.
  backend.clock.advance(day);
  const { sessionId } = learner.state;
  expect(newest(await learner.ask("chat2/rollover", { sessionId, connectionId: "any" }))).toMatch(greeting);
  expect(openings()).toEqual([]);
});

test("where the coach finds nothing to come back to, or not in time, it greets", async () => {
  const learner = await chattingLearner(backend);
  const nextDay = async () => {
    await learner.say("I like trains.");
    backend.clock.advance(day);
    return newest(await learner.visit());
  };
  expect(await nextDay()).toBe(aboutInterview.words);
  // It would only ask the same again.
  expect(await nextDay()).toMatch(greeting);
  for (const nothing of [
    { about: "", words: "" },
    { about: "trains", words: "Trains! ".repeat(50) },
    { status: 500 },
  ]) {
    server.answers = ({ form }) => (form === "opening" ? nothing : { wish: "none", words: "I see." });
    expect(await nextDay()).toMatch(greeting);
  }
  await learner.say("I like trains.");
  backend.clock.advance(day);
  server.answers = () => new Promise(() => {});
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  await arriving(learner);
  await vi.advanceTimersByTimeAsync(5900);
  expect((await arriving(learner)).openingStatus).toBe("pending");
  await vi.advanceTimersByTimeAsync(200);
  expect(newest(await arriving(learner))).toMatch(greeting);
});

test("what the learner has deleted doesn't go to the model again, and the coach doesn't come back to it", async () => {
  const learner = await chattingLearner(backend);
  const forget = async () => {
    const expectedRevision = memoryOf(backend, learner.email).profile.revision;
    await learner.ask("chat2/profile", { action: "forget", dimension: "plan", expectedRevision });
  };
  const nextDay = async () => {
    await learner.say("I like trains.");
    backend.clock.advance(day);
    return newest(await learner.visit());
  };
  const asked = () => JSON.parse(openings().at(-1)?.said[0]?.content ?? "{}").asked;
  expect(await nextDay()).toBe(aboutInterview.words);
  await nextDay();
  expect(asked()).toEqual([aboutInterview.about]);
  await forget();
  expect(await nextDay()).toMatch(greeting);
  expect(asked()).toEqual([]);

  // The model thinks about it while the learner deletes it.
  server.answers = async ({ form }) => {
    if (form !== "opening") return { wish: "none", words: "I see." };
    await forget();
    return { about: "exam in maths", words: "Today is your exam. How was it?" };
  };
  expect(await nextDay()).toMatch(greeting);
});

test("whoever deletes something else is asked about something new the next day, not greeted", async () => {
  const learner = await chattingLearner(backend);
  const subjects = ["sister in Rome", "exam in maths"];
  const facts = subjects.map((value) => ({
    ...{ field: value.startsWith("exam") ? "education" : "family", value, scope: "durable" },
    ...{ operation: "provide", evidence: value },
  }));
  const recognition = { profileFacts: facts, signals: [] } as unknown as Recognition;
  rememberFacts(backend, learner.email, recognition, { sessionId: learner.state.sessionId, requestId: randomUUID() });
  server.answers = ({ form, said }) => {
    if (form !== "opening") return { wish: "none", words: "I see." };
    const { asked } = JSON.parse(said[0]?.content ?? "");
    const about = subjects.find((subject) => !asked.includes(subject)) ?? "";
    return { about, words: about && `How is your ${about}?` };
  };
  for (const subject of subjects) {
    await learner.say("I like trains.");
    backend.clock.advance(day);
    expect(newest(await learner.visit())).toBe(`How is your ${subject}?`);
    const { revision: expectedRevision } = await learner.ask("chat2/profile");
    await learner.ask("chat2/profile", { action: "forget", dimension: "pet", expectedRevision });
  }
});

test("an opening that comes after the learner's own words isn't said any more", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("Tomorrow I have an interview at Tesco.");
  backend.clock.advance(day);
  let tell = (_opening: JsonRecord) => {};
  const thinks = new Promise<JsonRecord>((resolve) => {
    tell = resolve;
  });
  server.answers = async ({ form }) => (form === "opening" ? thinks : { wish: "none", words: "Congratulations!" });
  await arriving(learner);
  await learner.say("I have got the job!");
  tell(aboutInterview);
  await learner.say("I begin on Monday.");
  expect((await arriving(learner)).messages.map(({ content }) => content)).toEqual([
    "I have got the job!",
    "Congratulations!",
    "I begin on Monday.",
    "Congratulations!",
  ]);
});
