import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";

const backend = createBackend({ administrators: ["admin@example.com"] });
afterAll(() => backend.close());

test("the coach knows what was said, and forgets what it is told to forget", async () => {
  const { ask, say, request, email } = await chattingLearner(backend);
  await say("My name is Ann and I live in Berlin. I like old maps, but I hate cold coffee.");
  await say("I have a cat and I like old maps very much.");
  const profile = await ask("chat2/profile");
  const known = () => profile.facts.map((fact: Record<string, string>) => `${fact.dimension}: ${fact.value}`);
  expect([profile.account, profile.enabled, known()]).toEqual([
    email,
    true,
    ["name: Ann", "city: Berlin", "pet: I have a cat"],
  ]);

  const change = (body: object, expectedRevision: number) =>
    request("chat2/profile", { ...body, expectedAccount: email, expectedRevision });
  const edit = { action: "edit", dimension: "name", previousValue: "Ann", value: " Anna " };
  expect((await change(edit, profile.revision + 1)).status).toBe(409);
  const edited = await (await change(edit, profile.revision)).json();
  expect(edited).toMatchObject({
    revision: profile.revision + 1,
    facts: [{ value: "Anna", editedAt: expect.any(String) }, {}, {}],
  });
  await change({ action: "forget", dimension: "city" }, edited.revision);
  await say("I live in Paris.");
  const later = await ask("chat2/profile");
  expect([later.paused, later.facts.length]).toEqual([["city"], 2]);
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

test("only administrators decide how reviews are prepared", async () => {
  const { request } = await chattingLearner(backend);
  expect((await request("chat2/review-preparation-settings")).status).toBe(403);
});
