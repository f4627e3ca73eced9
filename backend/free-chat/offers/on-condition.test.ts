import { afterAll, expect, test } from "vitest";
import { EMPTY_ONBOARDING } from "../../../src/learning/backend-rules/onboarding-progress";
import { createBackend } from "../../backend";
import { isStory, libraryCards } from "../../library/library-cards";
import { noted, sessionOf } from "../chat-sessions";
import { chattingLearner } from "../chatting-learner.fixture";
import { record } from "../leads/newcomers";

const backend = createBackend({ log: () => {} });
afterAll(() => backend.close());

test.each([
  ["Yes, please.", "The bear who says yes", "Take one"],
  ["Yes, but one with a piano!", "Two brothers and a piano", "Take one"],
  ["Okay, something about robots please", "Sorry, my mistake", "Take one"],
  ["Yes, one about dragons", "The bear who says yes", "I have nothing like that"],
  ["Yes, with pleasure", "The bear who says yes", "Take one"],
])("offered a story, whoever says “%s” gets first: %s", async (words, first, said) => {
  const learner = await chattingLearner(backend);
  const session = sessionOf(backend, learner.email, learner.state.sessionId);
  const stories = libraryCards(backend, learner.email).filter(isStory);
  const open = { kind: "onboarding", practice: "story", cards: stories.slice(0, 3).map(({ id }) => id) } as const;
  noted(backend, session, { leads: { at: 0, noes: 0, open } });
  expect(await learner.say(words)).toContain(said);
  expect([learner.state.offers[0]?.title, learner.state.offers.length]).toEqual([first, 3]);
});

test("whoever gets other articles than those that were offered still wants to try articles", async () => {
  const learner = await chattingLearner(backend);
  const session = sessionOf(backend, learner.email, learner.state.sessionId);
  const cards = ["library:hello", "library:venice", "library:marathon"];
  const open = { kind: "onboarding", practice: "read_and_listen", cards } as const;
  noted(backend, session, { leads: { at: 0, noes: 0, open } });
  const introduced = { ...EMPTY_ONBOARDING, offered: open.practice };
  backend.records.set(learner.email, record, introduced);
  await learner.say("Yes, one about birds.");
  expect(learner.state.offers.filter(({ id }) => cards.includes(id))).toEqual([]);
  expect(backend.records.get(learner.email, record)).toEqual(introduced);
});
