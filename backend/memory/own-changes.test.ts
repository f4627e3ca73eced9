import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import { newestWords } from "../corrections/newest-words";
import { sessionOf } from "../free-chat/chat-sessions";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { saidLately } from "../free-chat/earlier-chats";
import type { Asked } from "../mind/model-server.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { rememberFacts } from "./known-facts";
import { memoryOf } from "./learner-memory";
import { textOf } from "./texts";

const { server, backend } = await thinkingBackend();

/** What a model understands of each message, by a word in it. */
const meant = {
  Selma: ["name", "Selma"],
  Tesco: ["plan", "interview at Tesco"],
  cat: ["pet", "a black cat"],
  dog: ["pet", "a dog"],
  dentist: ["plan", "goes to the dentist"],
  flat: ["plan", "looks for a flat"],
  brother: ["family", "a brother in New Castle, 15"],
};

function understand({ form, said }: Asked) {
  if (form !== "told") return { wish: "none", words: "I see." };
  const messages: { message: number; said: string }[] = JSON.parse(said[0]?.content ?? "{}").messages;
  const facts = messages.flatMap(({ message, said: words }) =>
    Object.entries(meant)
      .filter(([word]) => words.includes(word))
      .map(([quote, [about, value]]) => ({ message, about, value, lasts: about !== "plan", quote })),
  );
  return { facts, tastes: [] };
}

async function knownLearner() {
  server.answers = understand;
  const learner = await chattingLearner(backend);
  const { ask, email, state } = learner;
  return {
    ...learner,
    async known(): Promise<string[]> {
      const { facts } = await ask("chat2/profile");
      return facts.map(({ value }: { value: string }) => value.replace(/ \(told .*?\)/g, ""));
    },
    /** Changes what stands on the page, without a look at it that would wait for the model. */
    write(dimension: string, change: (text: string) => string) {
      const { facts, revision: expectedRevision } = memoryOf(backend, email).profile;
      const previousValue = textOf(facts.filter((fact) => fact.dimension === dimension));
      const value = change(previousValue);
      return ask("chat2/profile", { action: "edit", dimension, previousValue, value, expectedRevision });
    },
    /** What the coach knows of the talk itself. */
    talk: () => saidLately(backend, sessionOf(backend, email, state.sessionId)),
  };
}

test("who corrects their name while a slow model listens is known by it, with all that they told before", async () => {
  const { say, known, write, talk, ask } = await knownLearner();
  await say("My name is Selma.");
  expect(await known()).toEqual(["Selma"]);
  await say("Tomorrow I have an interview at Tesco.");
  const answer = server.holdBack("told");
  const looks = known();
  await write("name", () => "Salma");
  for (const [expectedRevision, enabled] of [false, true].entries())
    await ask("chat2/interests", { action: "set_enabled", enabled, expectedRevision });
  await ask("chat2/resume-interest-learning", {});
  answer();
  expect(await looks).toEqual(["Salma", "interview at Tesco"]);
  expect(talk()).toContain("interview at Tesco");
});

test("only what the learner has deleted stays away, from the talk before it as well", async () => {
  const { say, known, write, talk, email } = await knownLearner();
  await say("Tomorrow I go to the dentist.");
  expect(await known()).toEqual(["goes to the dentist"]);
  // An addition takes nothing back.
  await write("plan", (plans) => `${plans}; my own plan`);
  expect(talk()).toContain("dentist");
  await say("Oh, the dentist! And I look for a flat.");
  const answer = server.holdBack("told");
  const looks = known();
  await write("plan", () => "my own plan");
  expect(talk()).not.toContain("dentist");
  await say("What do you know about me?");
  expect(JSON.stringify(server.asked.findLast(({ form }) => form !== "told")?.body)).not.toContain("dentist");
  answer();
  expect(await looks).toEqual(["my own plan; looks for a flat"]);
  expect(JSON.stringify(memoryOf(backend, email))).not.toContain("goes to");
  await say("The dentist was nice.");
  expect(await known()).toEqual(["my own plan; looks for a flat; goes to the dentist"]);
});

test.each([
  ["a brother in Newcastle, 15", true],
  ["a brother in York, 15", false],
  ["a brother in New Castle, 16", false],
])("who mends a brother in New Castle, 15, to “%s” has still told all that they said: %s", async (mended, isKnown) => {
  const { say, known, write, talk } = await knownLearner();
  await say("I visit my brother.");
  await known();
  await write("family", () => mended);
  expect(await known()).toEqual([mended]);
  expect(talk().includes("I visit my brother.")).toBe(isKnown);
});

test("the coach's question about what the learner has deleted isn't sent along with their answer", async () => {
  const { say, known, write, email } = await knownLearner();
  const question = "What did the doctor say about your heart?";
  const tellsOf = (words: unknown) => JSON.stringify(words).includes("heart");
  server.answers = ({ form, said }) => {
    if (form !== "told") return { wish: "none", words: question };
    const messages: { message: number; said: string }[] = JSON.parse(said[0]?.content ?? "{}").messages;
    const plan = { about: "plan", value: "has a weak heart", lasts: false };
    return { facts: messages.filter(tellsOf).map(({ message, said: quote }) => ({ message, quote, ...plan })) };
  };
  await say("I saw the doctor because of my heart.");
  expect(await known()).toEqual(["has a weak heart"]);
  await write("plan", () => "no plans");
  await say("Oh, fine.");
  expect(await known()).toEqual(["no plans"]);
  // Nor to the search for mistakes.
  expect(newestWords(backend, email, 1)).toEqual([{ said: "Oh, fine." }]);
});

test("no quotation tells of what the learner has deleted, whichever message it comes from, nor a note of it", async () => {
  const { ask, say, email } = await knownLearner();
  const pets = ["cat", "dog", "parrot"];
  server.answers = ({ form, said }) => {
    if (form !== "told") return { wish: "none", words: "I see." };
    const messages: { message: number; said: string }[] = JSON.parse(said[0]?.content ?? "{}").messages;
    const facts = messages.flatMap(({ message, said: quote }) => {
      const pet = pets.find((each) => quote.includes(each));
      const city = quote.includes("moved") ? [{ about: "city", value: "Leeds" }] : [];
      return [...city, { about: "pet", value: `a ${pet}` }].map((fact) => ({ message, quote, lasts: true, ...fact }));
    });
    return { facts, tastes: [{ message: 1, thing: "cats", likes: true, quote: messages[0]?.said }] };
  };
  const quotes = async () => {
    const { facts } = await ask("chat2/profile");
    const { interests } = await ask("chat2/interests");
    return [...facts, ...interests].map(({ source }: { source: { quote: string } }) => source.quote);
  };
  const change = async (what: "profile" | "interests", more: JsonRecord) => {
    const { profile, interests } = memoryOf(backend, email);
    const { revision: expectedRevision } = { profile, interests: interests.settings }[what];
    await ask(`chat2/${what}`, { ...more, expectedRevision });
  };
  await say("I moved to Leeds with my cat.");
  await say("My dog is from Leeds, too.");
  expect((await quotes()).filter((quote) => quote.includes("Leeds"))).toHaveLength(4);
  await say("My parrot hates Leeds!");
  await change("profile", { action: "forget", dimension: "city" });
  expect(await quotes()).toEqual(["a cat", "a dog", "a parrot", "likes cats"]);

  await say("My parrot is loud.");
  await change("profile", { action: "set_enabled", enabled: false });
  await change("interests", { action: "set_enabled", enabled: false });
  await say("My parrot is very loud.");
  await change("profile", { action: "forget", dimension: "pet" });
  expect(JSON.stringify(memoryOf(backend, email))).not.toContain("parrot");
});

test("of a cat and a dog in one sentence both are known, though the speech model has noted one", async () => {
  const { say, known, email, state } = await knownLearner();
  const requestId = randomUUID();
  const cat = { field: "pet", value: "cat", scope: "durable", operation: "provide", evidence: "a cat" };
  const recognition = { profileFacts: [cat], signals: [] } as unknown as Recognition;
  rememberFacts(backend, email, recognition, { sessionId: state.sessionId, requestId });
  await say("I have a cat and a dog.", requestId);
  expect(await known()).toEqual(["a black cat", "a dog"]);
});
