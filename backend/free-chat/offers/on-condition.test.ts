import { afterAll, expect, test } from "vitest";
import { createBackend } from "../../backend";
import { isStory, libraryCards } from "../../library/library-cards";
import { noted, sessionOf } from "../chat-sessions";
import { chattingLearner } from "../chatting-learner.fixture";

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
