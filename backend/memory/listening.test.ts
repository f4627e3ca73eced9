import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import { sessionOf } from "../free-chat/chat-sessions";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { beginRecord } from "../free-chat/reviews/stored-reviews";
import { keepTurn } from "../free-chat/turns";
import type { Asked } from "../mind/model-server.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { factsInstructions, rememberFacts } from "./known-facts";
import { memoryOf } from "./learner-memory";

const { server, backend } = await thinkingBackend();

/** A model that hears of a cat and of hiking. */
function told({ form, said }: Asked) {
  if (form !== "told") return { wish: "none", words: "I see." };
  const messages: { message: number; said: string }[] = JSON.parse(said[0]?.content ?? "{}").messages;
  const saying = (words: string) => messages.filter((each) => each.said.includes(words)).map(({ message }) => message);
  const cat = { about: "pet", value: "a cat called Tom", lasts: true, corrects: false };
  return {
    facts: [
      ...saying("Tom rules").map((message) => ({ message, quote: "tom rules our sofa", ...cat })),
      { message: 1, quote: "I live on the moon", ...cat, about: "city", value: "the moon" },
      { message: 1, quote: "", about: "shoe size" },
    ],
    tastes: saying("mountains").map((message) => ({ message, thing: "Hiking", likes: true, quote: "mountains" })),
  };
}

test("whoever looks at what is known of them finds what they have just told, and nothing that they had deleted", async () => {
  const { ask, say, email } = await chattingLearner(backend);
  const pets = async () => (await ask("chat2/profile")).facts.map(({ value }: { value: string }) => value);
  const change = (action: string) => {
    const expectedRevision = memoryOf(backend, email).profile.revision;
    return ask("chat2/profile", { action, dimension: "pet", expectedAccount: email, expectedRevision });
  };
  server.answers = () => ({ status: 500 });
  await say("Tom rules our sofa.").catch(() => {});
  expect(await pets()).toEqual([]);
  server.answers = told;
  expect(await pets()).toEqual(["a cat called Tom"]);
  await say("Every Sunday I am in the mountains.");
  const { interests } = await ask("chat2/interests");
  expect(interests).toMatchObject([{ tag: { value: "hiking" }, polarity: "like" }]);

  // The model still thinks about it when the learner deletes it, and even when they allow new facts again.
  await say("Yes, Tom rules our sofa.");
  let deleted = false;
  let then = async () => {};
  server.answers = async (asked) => {
    if (asked.form === "told" && !deleted) {
      deleted = true;
      await change("forget");
      await change("resume");
      await then();
    }
    return told(asked);
  };
  expect(await pets()).toEqual([]);
  expect(await pets()).toEqual([]);

  // What they say from then on counts.
  await say("Tom rules our sofa!");
  deleted = false;
  then = async () => void (await say("And again Tom rules our sofa."));
  expect(await pets()).toEqual(["a cat called Tom"]);
});

test("what is said while a model listens is listened to afterwards, without another word", async () => {
  const { say } = await chattingLearner(backend);
  let listen = () => {};
  const listens = new Promise<void>((resolve) => {
    listen = resolve;
  });
  const heard: string[] = [];
  server.answers = async (asked) => {
    if (asked.form !== "told") return told(asked);
    await listens;
    for (const { said } of JSON.parse(asked.said[0]?.content ?? "{}").messages) heard.push(said);
    return told(asked);
  };
  const all = Array.from({ length: 10 }, (_, place) => `I own ${place + 2} umbrellas.`);
  // Talking breaks it off a few times, and then it goes on beside the talk.
  for (const words of all) await say(words);
  listen();
  await vi.waitFor(() => expect(new Set(heard)).toEqual(new Set(all)));
});

test("news that a learner tells in a practice is listened to, with a word of where it was, but no old sentence said again", async () => {
  const { ask, state, email } = await chattingLearner(backend);
  server.answers = told;
  const point = { sourceId: "s", explanation: "", original: "I work in Tesco", improved: "I work at Tesco." };
  beginRecord(backend, sessionOf(backend, email, state.sessionId), [point], {});
  const learner = "Tom rules our sofa now. What is the next sentence?";
  for (const words of ["I work at Tesco", learner, "I work in Tesco"]) {
    const turn = { session: state.sessionId, request: randomUUID(), learner: words, coach: "Here it is." };
    keepTurn(backend, { ...turn, practice: true });
  }
  expect((await ask("chat2/profile")).facts).toMatchObject([{ value: "a cat called Tom" }]);
  const [heard] = server.asked.filter(({ form }) => form === "told").slice(-1);
  expect(JSON.parse(heard?.said[0]?.content ?? "").messages).toEqual([
    expect.objectContaining({ said: learner, practises: true }),
  ]);
});

test("a model that looks for facts knows the plans, and what a live talk has noted from the same words", async () => {
  const { ask, say, email, state } = await chattingLearner(backend);
  const knownThen = () =>
    JSON.parse(server.asked.findLast(({ form }) => form === "told")?.said[0]?.content ?? "").known;
  const plan = { message: 1, about: "plan", value: "interview at Tesco", date: "", quote: "interview" };
  server.answers = (asked) => (asked.form === "told" ? { facts: [plan], tastes: [] } : told(asked));
  await say("I have an interview at Tesco.");
  await ask("chat2/profile");
  expect(knownThen()).toEqual([]);
  const requestId = randomUUID();
  await say("We are four at home.", requestId);
  const fact = { field: "family", value: "household of four", scope: "durable", evidence: "four at home" };
  const recognition = { profileFacts: [fact], signals: [] } as unknown as Recognition;
  rememberFacts(backend, email, recognition, { sessionId: state.sessionId, requestId });
  await ask("chat2/profile");
  expect(knownThen()).toEqual([
    expect.stringMatching(/^plan: interview at Tesco \(told /),
    "family: household of four",
  ]);
});

test("what a bad answer has passed over is asked about once more", async () => {
  const { ask, say } = await chattingLearner(backend);
  const facts = async () => (await ask("chat2/profile")).facts.length;
  await say("Tom rules our sofa.");
  server.answers = (asked) => (asked.form === "told" ? "Tom sounds lovely!" : told(asked));
  expect(await facts()).toBe(0);
  server.answers = told;
  await say("It rained.");
  expect(await facts()).toBe(1);
});

test("nobody looks for facts while the learner wants none remembered, and one refused message doesn't end the memory", async () => {
  const { ask, say, email } = await chattingLearner(backend);
  const facts = async () => (await ask("chat2/profile")).facts.length;
  const switchBoth = async (enabled: boolean) => {
    for (const what of ["profile", "interests"] as const) {
      const { profile, interests } = memoryOf(backend, email);
      const { revision: expectedRevision } = { profile, interests: interests.settings }[what];
      await ask(`chat2/${what}`, { action: "set_enabled", enabled, expectedAccount: email, expectedRevision });
    }
  };
  const listens = () => server.asked.filter(({ form }) => form === "told").length;
  server.answers = told;
  server.habit = { refuses: (request) => JSON.stringify(request).includes("bomb") && "Content policy" };
  await switchBoth(false);
  const before = listens();
  await say("Tom rules our sofa.");
  expect([await facts(), listens()]).toEqual([0, before]);
  await switchBoth(true);
  await say("It was the bomb!").catch(() => {});
  await say("Look, Tom rules our sofa.");
  // The second time, it is certain that nobody takes it.
  expect([await facts(), await facts()]).toEqual([1, 1]);
  const after = listens();
  await facts();
  expect(listens()).toBe(after);
  server.habit = {};
});

test("the next plan leaves an interview in its place, and each has the day that was meant where the learner is", async () => {
  const learner = await chattingLearner(backend);
  const { ask, say, email } = learner;
  backend.clock.advanceToNoon();
  // In Berlin, tomorrow has begun.
  backend.clock.advance(11.5 * 3_600_000);
  const sayings = { Tesco: "interview at Tesco", baseball: "baseball game" };
  server.answers = ({ form, said, instructions }) => {
    if (form !== "told") return { wish: "none", words: "Good luck!" };
    const messages: Record<string, string>[] = JSON.parse(said[0]?.content ?? "{}").messages;
    const days = instructions.split("\nThe days: ")[1]?.split("; ") ?? [];
    const facts = messages.flatMap(({ message, written = "", said: words = "" }) =>
      Object.entries(sayings)
        .filter(([word]) => words.includes(word))
        .map(([word, value]) => {
          const tomorrow = days[days.indexOf(written) + 1];
          return { message, about: "work_study", value, lasts: false, date: tomorrow, corrects: false, quote: word };
        }),
    );
    return { facts, tastes: [] };
  };
  const dayFromNow = (days: number) => new Date(backend.clock.now() + days * 86_400_000).toISOString().slice(0, 10);
  const [interview, game] = [dayFromNow(2), dayFromNow(3)];
  // The speech model understands it first, without the day.
  const heard = { scope: "dated", operation: "provide", evidence: "an interview" };
  const profileFacts = [
    { ...heard, field: "plan", value: "interview" },
    { ...heard, field: "city", value: "Leeds", scope: "durable" },
  ];
  const requestId = randomUUID();
  const recognition = { profileFacts, signals: [] } as unknown as Recognition;
  rememberFacts(backend, email, recognition, { sessionId: learner.state.sessionId, requestId });
  await say("Tomorrow I have an interview at Tesco.", requestId);
  await ask("chat2/profile");
  backend.clock.advance(86_400_000);
  await say("And tomorrow I play baseball.");
  const { facts } = await ask("chat2/profile");
  expect(facts).toMatchObject([
    { dimension: "city" },
    { dimension: "plan", scope: "dated", value: `interview at Tesco (${interview}); baseball game (${game})` },
  ]);
  expect(factsInstructions(backend, email)).toContain(
    `interview at Tesco (${interview}, today); baseball game (${game}, tomorrow)`,
  );
  backend.clock.advance(15 * 86_400_000);
  expect((await ask("chat2/profile")).facts).toMatchObject([{}, { value: `baseball game (${game})` }]);
  backend.clock.advance(86_400_000);
  expect((await ask("chat2/profile")).facts).toMatchObject([{ dimension: "city" }]);
});

test("what the speech model has passed over in a learner's words is taken in afterwards, beside what it has understood", async () => {
  const { ask, say, email, state } = await chattingLearner(backend);
  const requestId = randomUUID();
  const fact = { scope: "durable", operation: "provide", evidence: "I live in Leeds", field: "city", value: "Leeds" };
  const recognition = { profileFacts: [fact], signals: [] } as unknown as Recognition;
  rememberFacts(backend, email, recognition, { sessionId: state.sessionId, requestId });
  server.answers = told;
  await say("I live in Leeds, where Tom rules our sofa.", requestId);
  const { facts } = await ask("chat2/profile");
  expect(facts.map(({ value }: { value: string }) => value)).toEqual(["Leeds", "a cat called Tom"]);
});
