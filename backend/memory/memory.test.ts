import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { factsInstructions, rememberFacts } from "./known-facts";
import { memoryOf } from "./learner-memory";
import { keepMemory } from "./stored-memory";
import { textOf, textsOf } from "./texts";
import { toldIn } from "./told";

const backend = createBackend({ administrators: ["admin@example.com"] });
afterAll(() => backend.close());

/** A learner of whom a speech model reports what it has understood. */
async function understoodLearner() {
  const { email, state, ask } = await chattingLearner(backend);
  const tell = (field: string, value: string, more: { scope?: string; operation?: string } = {}) => {
    const fact = { field, value, scope: "durable", operation: "provide", evidence: value, ...more };
    const recognition = { profileFacts: [fact], signals: [] } as unknown as Recognition;
    rememberFacts(backend, email, recognition, { sessionId: state.sessionId, requestId: randomUUID() });
  };
  return { email, tell, ask };
}

test("the coach knows what was said, and forgets what it is told to forget", async () => {
  const { ask, say, request, email } = await chattingLearner(backend);
  await say("I live in Hamburg.");
  await say("My name is Ann and I live in Berlin. I like old maps, but I hate cold coffee.");
  await say("I live in Germany. I have a cat and I like old maps very much.");
  const profile = await ask("chat2/profile");
  const known = () => profile.facts.map((fact: Record<string, string>) => `${fact.dimension}: ${fact.value}`);
  expect([profile.account, profile.enabled, known()]).toEqual([
    email,
    true,
    ["name: Ann", "city: Berlin", "city: Germany", "pet: I have a cat"],
  ]);

  expect((await ask("me")).user.name).toBe("Ann");

  const change = (body: object, expectedRevision: number) =>
    request("chat2/profile", { ...body, expectedAccount: email, expectedRevision });
  const edit = { action: "edit", dimension: "name", previousValue: "Ann", value: " Anna " };
  expect((await change(edit, profile.revision + 1)).status).toBe(409);
  const edited = await (await change(edit, profile.revision)).json();
  expect(edited).toMatchObject({
    revision: profile.revision + 1,
    facts: [{ value: "Anna", editedAt: expect.any(String) }, {}, {}, {}],
  });
  await change({ action: "forget", dimension: "city" }, edited.revision);
  await say("I live in Paris.");
  const later = await ask("chat2/profile");
  expect([later.paused, later.facts.length]).toEqual([["city"], 2]);
  expect(JSON.stringify(later)).not.toMatch(/Berlin|Paris/);
});

test("what holds for a time is known for two weeks, with the day on which it was told where the learner is", async () => {
  const { email, tell } = await understoodLearner();
  backend.clock.advanceToNoon();
  const hours = (count: number) => backend.clock.advance(count * 3_600_000);
  // In Berlin, it is the next day already.
  hours(11.5);
  tell("work_study", "has the night shift", { scope: "dated" });
  tell("plan", "an exam", { scope: "dated" });
  hours(2);
  expect(factsInstructions(backend, email)).toMatch(
    /work_study: has the night shift \(told \S+, today\); plan: an exam \(told \S+, today\)\.$/,
  );
  hours(24);
  expect(factsInstructions(backend, email)).toMatch(/; plan: an exam \(told \S+, yesterday\)\.$/);
  hours(13 * 24);
  expect(factsInstructions(backend, email)).toContain("14 days ago");
  hours(24);
  expect(factsInstructions(backend, email)).toBe("");
});

test("what learners write about their plans stays, whatever they tell later", async () => {
  const { email, tell, ask } = await understoodLearner();
  backend.clock.advanceToNoon();
  const days = (count: number) => backend.clock.advance(count * 24 * 3_600_000);
  const plans = async () => (await ask("chat2/profile")).facts[0];
  const write = async (value: string) => {
    const { revision: expectedRevision } = await ask("chat2/profile");
    const { value: previousValue } = await plans();
    await ask("chat2/profile", { action: "edit", dimension: "plan", previousValue, value, expectedRevision });
  };
  tell("plan", "has an exam");
  const own = "I work at Tesco since 2026-03\nmoved here (2024-05)";
  await write(own);
  expect(await plans()).toEqual({
    ...{ dimension: "plan", scope: "dated", value: own },
    ...{ source: expect.anything(), editedAt: expect.any(String) },
  });
  days(15);
  expect((await plans()).value).toBe(own);
  await write(own);
  expect(factsInstructions(backend, email)).toMatch(/2026-03 \(told \S+, 15 days ago\)/);
  tell("plan", "looks for a flat");
  expect((await plans()).value).toMatch(
    /^I work at Tesco since 2026-03\nmoved here \(2024-05\); looks for a flat \(told \S+\)$/,
  );
  days(15);
  expect((await plans()).value).toBe(own);
});

test("what learners write about anything else stays, too, and what they tell later joins it", async () => {
  const { email, tell, ask } = await understoodLearner();
  backend.clock.advanceToNoon();
  const write = async (dimension: string, previousValue: string, value: string) => {
    const { revision: expectedRevision } = await ask("chat2/profile");
    await ask("chat2/profile", { action: "edit", dimension, previousValue, value, expectedRevision });
  };
  const known = async (about: string) => {
    const { facts } = await ask("chat2/profile");
    return facts
      .filter((fact: Record<string, string>) => fact.dimension === about)
      .map(({ value }: { value: string }) => value);
  };
  const correct = { operation: "correct" };
  tell("work_study", "studies pharmacy");
  tell("work_study", "finds it hard");
  await write("work_study", "studies pharmacy; finds it hard", "studies chemistry\nfinds it hard");
  tell("work_study", "Finds it hard");
  expect(await known("work_study")).toEqual(["studies chemistry\nFinds it hard"]);
  tell("work_study", "doesn't find it hard any more", correct);
  expect(await known("work_study")).toEqual(["studies chemistry\ndoesn't find it hard any more"]);
  tell("work_study", "Studies chemistry", correct);
  expect(await known("work_study")).toEqual(["studies chemistry\ndoesn't find it hard any more"]);

  tell("practice", "wants games");
  await write("practice", "wants games", "never correct me");
  for (let wish = 10; wish < 50; wish++) tell("practice", `wants game ${wish}`);
  expect((await known("practice"))[0]).toMatch(/^never correct me; wants game 3\d; .*; wants game 49$/);
  tell("practice", "x".repeat(290));
  expect((await known("practice"))[0]).toMatch(/^never correct me; .*; wants game 49; x+$/);

  tell("name", "Selma");
  await write("name", "Selma", "Salma");
  // So it is in memories from before anybody noted what is theirs.
  const { profile, ...rest } = memoryOf(backend, email);
  const facts = profile.facts.map((fact) => (fact.dimension === "name" ? { ...fact, written: undefined } : fact));
  keepMemory(backend, email, { ...rest, profile: { ...profile, facts } });
  tell("name", "Selma", correct);
  expect(await known("name")).toEqual(["Salma"]);

  tell("family", "has a brother, Max, 15");
  await write("family", "has a brother, Max, 15", "has a brother, Max, 16");
  tell("family", "has a brother, Max, 17", correct);
  tell("family", "Has a brother, Max, 16");
  expect(await known("family")).toEqual(["has a brother, Max, 16", "has a brother, Max, 17"]);

  tell("routine", "has the night shift", { scope: "dated" });
  const [shift = ""] = await known("routine");
  await write("routine", shift, "has the night shift in May");
  for (let dish = 1; dish <= 20; dish++) tell("food", `likes dish ${dish}`);
  backend.clock.advance(24 * 3_600_000);
  const instructions = factsInstructions(backend, email);
  for (const own of ["chemistry", "never correct me", "Salma", "Max, 16", "in May"])
    expect(instructions).toContain(own);
});

test.each([
  ["was noted as lasting", "durable", undefined, "wants to move to Canada", "wants to move to Canada"],
  [
    "had a day or none",
    "dated",
    undefined,
    "an exam; a trip in 2027-05; a cat (told 2026-12-20)",
    "a trip in 2027-05 (2027-05)",
  ],
  [
    "the learner had changed",
    "dated",
    "2026-12-26",
    "I work here since 2026-03; a trip (2026-12-28)",
    "I work here since 2026-03",
  ],
])(
  "of plans stored without notes on who wrote them, what %s is read rightly",
  async (_what, scope, editedAt, value, left) => {
    const backend = createBackend();
    const { email } = await chattingLearner(backend);
    const source = { sessionId: "s", requestId: "r", capturedAt: "2026-12-24T12:00:00Z", quote: "q" };
    const profile = {
      revision: 1,
      enabled: true,
      paused: [],
      facts: [{ dimension: "plan", value, scope, source, editedAt }],
    };
    backend.records.set(email, "memory", { ...memoryOf(backend, email), profile });
    const on = (day: string) => {
      backend.clock.advance(Date.parse(`${day}T12:00:00Z`) - backend.clock.now());
      return textsOf(memoryOf(backend, email).profile.facts).map(textOf);
    };
    expect(on("2027-01-20")).toEqual([left]);
    await backend.close();
  },
);

test("what is told later adds to what is known, and only a correction takes its place", async () => {
  const { email, tell } = await understoodLearner();
  tell("work_study", "studies pharmacy");
  tell("work_study", "finds it hard");
  tell("name", "Selma");
  tell("name", "Salma");
  expect(factsInstructions(backend, email)).toContain("work_study: studies pharmacy; finds it hard; name: Salma.");
  tell("work_study", "studies chemistry", { operation: "correct" });
  for (let day = 1; day < 99; day++) tell("routine", `gets up at ${day}`);
  const { facts } = memoryOf(backend, email).profile;
  const [, , routine] = textsOf(facts).map(textOf);
  expect(factsInstructions(backend, email)).toContain("work_study: finds it hard; studies chemistry; name: Salma;");
  expect(routine).toMatch(/^gets up at 7\d; .*; gets up at 98$/);
});

test("what is true of one day leaves alone what lasts, and a correction all that it isn't about", async () => {
  const { email, tell } = await understoodLearner();
  backend.clock.advanceToNoon();
  tell("name", "Li Na");
  tell("work_study", "is a nurse");
  tell("work_study", "has the night shift today", { scope: "dated" });
  tell("pet", "has a cat");
  tell("pet", "Has a cat", { scope: "dated" });
  for (const brother of ["Tom, 12", "Max, 15", "Leo, 20"]) tell("family", `has a brother, ${brother}`);
  tell("family", "has a brother, Max, 16", { operation: "correct" });
  backend.clock.advance(24 * 3_600_000);
  const family = ["Tom, 12", "Leo, 20", "Max, 16"].map((brother) => `family: has a brother, ${brother}`);
  const told = () =>
    factsInstructions(backend, email).replace(/has the night shift today \(told \S+, yesterday\)/, "…");
  expect(told()).toContain(
    `: ${["name: Li Na", "work_study: is a nurse", "…", "pet: has a cat", ...family].join("; ")}.`,
  );
  for (let dish = 1; dish <= 20; dish++) tell("food", `likes dish ${dish}`);
  expect(told()).toMatch(/name: Li Na; work_study: is a nurse; …; food: likes dish 8;.*dish 20\.$/);
});

test("interests stay forgotten until the learner allows them again and speaks of them anew", async () => {
  const { ask, say, email } = await chattingLearner(backend);
  await say("I like old maps.");
  await say("I don't like football.");
  const { interests, settings } = await ask("chat2/interests");
  expect(interests.map(({ tag, polarity }: Record<string, { value: string }>) => [tag?.value, polarity])).toEqual([
    ["football", "dislike"],
    ["old maps", "like"],
  ]);
  const own = { expectedAccount: email };
  const count = async () => (await ask("chat2/interests")).interests.length;
  expect(await ask("chat2/interests", { ...own, action: "forget", id: interests[1].id })).toEqual({ removed: true });
  await say("I love old maps.");
  expect(await count()).toBe(1);
  await ask("chat2/resume-interest-learning", own);
  expect(await count()).toBe(1);
  await say("I love old maps.");
  expect(await count()).toBe(2);

  const off = { ...own, action: "set_enabled", enabled: false, expectedRevision: settings.revision };
  expect(await ask("chat2/interests", off)).toEqual({ account: email, settings: { enabled: false, revision: 1 } });
  await say("I love long trains.");
  expect(await count()).toBe(2);
});

test.each([
  ["I like it, because it is easy.", []],
  ["I don't like that question.", []],
  ["I like to work in a team.", []],
  ["I like it when Tom sings. I can't stand up.", []],
  ["I don’t like football, but I love to swim.", ["football", "swim"]],
  ["I live in New York with my family.", ["New York"]],
  ["I'm from Spain but I live in Rio de Janeiro now.", ["Rio de Janeiro", "Spain"]],
  ["i live in madrid", ["Madrid"]],
  ["I live in Fear of spiders and I live in a small village.", []],
  ["If I live in Rome one day, I work in a bank.", []],
  ["My aunt thinks I live in Spain. Do I live in Spain?", []],
  ["My name is Élodie.", ["Élodie"]],
  ["My name is Анна and I live in 上海.", ["Анна", "上海"]],
  ["Please call me अनिल.", ["अनिल"]],
  ["I work in a hotel in Malaga since three years, so I have no time.", ["I work in a hotel in Malaga"]],
  ["I´m Cuban, and I‘m a nurse in a hospital.", ["I'm a nurse in a hospital"]],
  ["我叫王伟，你呢？", ["王伟"]],
  ["我叫了外卖。", []],
  ["My name is not important.", []],
  ["My name is Italian. Don't call me Bob, call me Tomorrow!", []],
  ['My brother said: "My name is Batman."', []],
  ["I work as fast as I can, and I study in my room.", []],
  ["I have a dog's life and a hot dog.", []],
  ["I learn English for two years, and I need it for my job.", []],
  ["I learn English for my job.", ["my job"]],
])("what is learnt from %s", (said, learnt) => {
  const { facts, interests } = toldIn(said);
  expect([...facts.map(({ value }) => value), ...interests.map(({ tag }) => tag.value)]).toEqual(learnt);
});

test("only administrators decide how reviews are prepared", async () => {
  const { request } = await chattingLearner(backend);
  expect((await request("chat2/review-preparation-settings")).status).toBe(403);
});
