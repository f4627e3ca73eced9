import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { languagePoints } from "../shell/lesson-content";
import { lessonAgainst, lessonOnRule } from "../shell/lesson-on";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { liveLearner } from "../voice/topics/live-learner.fixture";

const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
afterAll(() => backend.close());

const topicId = "lost-luggage";
const point = (id: string) => languagePoints.find(({ node }) => node.id === id)?.node;

test.each([
  ["third person", "daily-routine"],
  ["When do I use the present perfect and when the past simple?", "perfect-or-past"],
  ["How do you make a question?", "do-questions"],
  ["questions in the past", "did-questions"],
  ["How do I ask for the bill?", undefined],
])("the lesson on “%s”", (words, expected) => {
  expect(lessonOnRule(words)?.id).toBe(expected);
});

test("a mistake leads to no lesson that is far above the learner", () => {
  expect(lessonAgainst(["article", "present_perfect"], "A2")?.id).toBe("perfect-or-past");
  expect(lessonAgainst(["present_perfect"], "A1")).toBeUndefined();
  expect(lessonAgainst(["article"], "C2")).toBeUndefined();
});

test("in a topic, whoever asks about a rule gets the short lesson on it once, and can open it", async () => {
  const { open, type, ask } = await recordedLearner(backend);
  await open({ topicId });
  const asked = "Can you explain the past simple?";
  const { cards, message } = await type(asked);
  const { title = "" } = point("past-events") ?? {};
  expect(cards).toMatchObject([{ content: expect.any(String), practice: { kind: "knowledge", title } }]);
  expect(message.content).toBe("Good evening, how can I help you?");
  const lesson = await ask(`knowledge/lessons/${cards[0]?.practice?.lessonId}`);
  expect(lesson).toMatchObject({ node: { title }, completed: false });
  expect((await type(asked)).cards.flatMap(({ practice }) => practice ?? [])).toEqual([]);
});

test("whoever wants corrections at once gets the lesson on their mistake, aloud, too", async () => {
  const learner = await liveLearner(backend);
  await learner.connect({ topicId });
  const practised = () => learner.messages.flatMap(({ practice }) => practice?.title ?? []);
  await learner.take("My sister work here.");
  expect(practised()).toEqual([]);
  await learner.ask("preferences", { correctionMode: "immediate_and_review" });
  await learner.take("My brother work here.");
  await learner.take("My mother work here.");
  expect(practised()).toEqual([point("daily-routine")?.title]);
});

test("whoever asks for grammar in the chat gets a topic that begins with their next lesson", async () => {
  const { chat, ask, open, turn, email } = await recordedLearner(backend);
  await chat.say("Can we do some grammar?");
  const [card] = chat.state.offers;
  expect(card).toMatchObject({ kind: "topic", resourceId: "short-lesson" });
  const { messages } = await open({ topicId: card?.resourceId });
  const { lessonId } = messages[0].practice;
  expect((await ask(`knowledge/lessons/${lessonId}`)).node.id).toBe(languagePoints[0]?.node.id);
  // An app that has no opening asks for it.
  expect((await turn({ opening: true })).cards).toMatchObject([{ practice: { lessonId } }]);

  const right = { correct: true, corrected: "", explanation: "" };
  const assessment = { answers: [right, right, right, right] };
  const masteredAt = backend.clock.now();
  const mastered = languagePoints.map(({ node }) => ({ id: node.id, nodeId: node.id, assessment, masteredAt }));
  backend.records.set(email, "lessons", mastered);
  const again = await open({ topicId: card?.resourceId });
  expect(again.messages[0].practice).toEqual({ kind: "knowledge", title: "Language points" });
});

test.each([
  ["Can you explain the present perfect?", /^This begins with a short lesson/, "perfect-or-past"],
  ["I don't understand the past simple.", /^This begins with a short lesson/, "past-events"],
  ["Can you explain the articles?", /^I have no lesson on that, but here is one on something else/, undefined],
])("the topic begins with the lesson for which somebody has asked in the chat: %s", async (asked, said, lesson) => {
  const { chat, ask, open, email } = await recordedLearner(backend);
  // Whoever has had it gets it again.
  const right = { correct: true, corrected: "", explanation: "" };
  const had = { nodeId: lesson ?? "any", assessment: { answers: [right] }, masteredAt: backend.clock.now() };
  backend.records.set(email, "lessons", [{ id: "had", ...had }]);
  await chat.say(asked);
  const { messages: talk, offers, sessionId } = chat.state;
  expect(talk.at(-1)?.content).toMatch(said);
  expect(offers).toMatchObject([{ resourceId: "short-lesson" }]);
  await ask("chat2/action", { sessionId, action: "select", cardId: offers[0]?.id });
  const { messages } = await open({ topicId: "short-lesson" });
  const { node } = await ask(`knowledge/lessons/${messages[0].practice.lessonId}`);
  expect(node.id).toBe(lesson ?? languagePoints[0]?.node.id);
});
