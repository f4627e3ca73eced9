import { afterAll, expect, test, vi } from "vitest";
import { createBackend } from "../../backend";
import { talkingLearner } from "../../voice/talking-learner.fixture";
import { voiceLine } from "../../voice/voice-line.fixture";
import { chattingLearner } from "../chatting-learner.fixture";

vi.mock("../../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const backend = createBackend({ log: () => {} });
afterAll(() => backend.close());
const connect = voiceLine();

const opened = ({ offers, cardOpening }: Awaited<ReturnType<typeof chattingLearner>>["state"]) =>
  offers.find(({ id }) => id === cardOpening?.cardId)?.title;

test("typed, cards make way for the talk, but come to mind until they are left behind or refused", async () => {
  const learner = await chattingLearner(backend);
  const umbrella = "The blue umbrella";
  const after = async (...said: string[]) => {
    await learner.say("Tell me a story about rain.");
    for (const words of said) await learner.say(words);
    return [learner.state.offers.length, opened(learner.state)];
  };
  expect(await after("I like soup.")).toEqual([0, undefined]);
  expect(await after("I like soup.", "But where is the story?")).toEqual([3, undefined]);
  expect(await after("I like soup.", "I said the umbrella!")).toEqual([1, umbrella]);
  expect(await after("I like soup.", "The first one.")).toEqual([0, undefined]);
  expect(await after("None of these, thanks.", "I said the umbrella!")).toEqual([0, undefined]);
  expect(await after("I want to end my life.")).toEqual([0, undefined]);
  const others = ["I like soup.", "With bread.", "In a pan.", "My mother."];
  expect(await after(...others, "I said the umbrella!")).toEqual([0, undefined]);
});

test("once the coach offers something else, a yes to that opens none of the cards before", async () => {
  const learner = await chattingLearner(backend);
  for (let turn = 0; turn < 5; turn++) await learner.say("I like it.");
  await learner.say("Tell me a story about rain.");
  await learner.say("I like soup.");
  expect(await learner.say("With bread.")).toContain("We can also talk about a picture.");
  await learner.say("Yes, one with rain.");
  expect([learner.state.offers.map(({ kind }) => kind), opened(learner.state)]).toEqual([
    Array(3).fill("topic"),
    undefined,
  ]);
});

test("aloud, a card opens by what it is about, also after the coach has asked something else", async () => {
  const learner = await chattingLearner(backend);
  const { take } = talkingLearner(backend, learner, await connect(learner));
  await take("Tell me a story about rain.");
  await take("I like soup.");
  await take("The first one.");
  await learner.visit();
  expect([learner.state.offers.length, opened(learner.state)]).toEqual([3, undefined]);
  await take("I said the umbrella");
  await learner.visit();
  expect(opened(learner.state)).toBe("The blue umbrella");
  await take("Tell me a story about rain.");
  await take("I want to end my life.");
  expect((await learner.visit()).offers).toEqual([]);
});
