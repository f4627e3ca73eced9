import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { mistakeAtOnce } from "./at-once";

const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
afterAll(() => backend.close());

test.each([
  ["My uncle have a dental practice in Cairo, he want help people.", "My uncle has a dental practice in Cairo"],
  ["When I was child, my brother teached me chess.", "my brother taught me chess."],
  ["My mother is very sick since two weeks.", undefined],
  ["I losed my job yesterday.", undefined],
])("“%s”: one clause is corrected at once, and nothing beside bad news", (words, better) => {
  expect(mistakeAtOnce(words)?.improved).toBe(better);
});

test("eyes that have looked tell of more, if all of the clause is right then", () => {
  const [said, improved] = ["I am waiting my sister.", "I am waiting for my sister."];
  const edits = [{ from: 13, to: 13, better: "for ", lessons: ["preposition" as const] }];
  expect(mistakeAtOnce(said, { edits, right: [{ from: 0, to: said.length }] })?.improved).toBe(improved);
  expect(mistakeAtOnce(said, { edits, right: [] })).toBeUndefined();
});

test("whoever wants it hears of one mistake at once, in a chat as in a topic", async () => {
  const { chat, ask, open, type } = await recordedLearner(backend);
  await ask("preferences", { correctionMode: "immediate_and_review" });
  const said = "My uncle don't like jazz, but he love the guitar.";
  await chat.say(said);
  expect(chat.state.messages.at(-1)?.content).toMatch(/^You could say: "My uncle doesn't like jazz\." \S/);
  await open({ topicId: "lost-luggage" });
  const { userMessage } = await type(said);
  expect(userMessage?.correction).toMatchObject({ correctedText: "My uncle doesn't like jazz." });
  expect((await type("My mother is very sick since two weeks.")).userMessage?.correction).toBeUndefined();
});
