/*
 * Drives a backend through a simulated learner, who speaks in the chat or calls the endpoints, and
 * checks which cards come back and in what order. The tests share one backend but each gets its
 * learner from the fixture, and the steps within a test build on each other: what was offered,
 * opened or said to be liked changes the next answer. A search returns cards directly, while the
 * offers of a chat turn are read from the learner's state afterwards.
 */
import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { freeChatRecommendedIds } from "../../src/learning/cards/card-recommendation";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { libraryCards } from "../library/library-cards";
import { openTopics } from "../topics/all-topics";

const backend = createBackend();
afterAll(() => backend.close());

type Learner = Awaited<ReturnType<typeof chattingLearner>>;

/**
 * Reads the offers as they are at the moment of the call, so it has to be called again after each
 * `say`.
 */
const titles = ({ state }: Learner) => state.offers.map(({ title }) => title);

/** Asks aloud, as the speech model reports it, and takes what the app would. */
async function search({ ask, state: { sessionId } }: Learner, wish: JsonRecord): Promise<FreeChatCard[]> {
  // The wish is spread last and so overrides these defaults: `{ query: "a story", mode: "story" }`
  // replaces the query and "any", and leaves the rest.
  const anything = { query: "something", mode: "any", subjects: [], excludedSubjects: [], unseenOnly: false };
  return (await ask("chat2/card-search", { sessionId, ...anything, ...wish })).cards;
}

test("whoever asks for another story gets others, and at last those that were shown longest ago", async () => {
  const learner = await chattingLearner(backend);
  const shown: string[] = [];
  for (let time = 0; time < 3; time++) {
    await learner.say("Another story, please.");
    shown.push(...titles(learner));
  }
  // Three rounds of three cards make nine different titles only if no round repeats a card from an
  // earlier one.
  expect(new Set(shown).size).toBe(9);
  await learner.say("I'd like another story.");
  // With all nine shown lately, the first round is the oldest and comes back. Both sides are
  // sorted because only the set matters, not the order within it.
  expect(titles(learner).sort()).toEqual(shown.slice(0, 3).sort());
  // What somebody names comes in any case.
  const last = titles(learner)[0];
  // This card was on the screen a moment ago. Being named by its title outweighs that, so it must
  // still come first.
  expect((await search(learner, { query: `the story “${last}”`, mode: "story" }))[0]?.title).toBe(last);
  await learner.say("Tell me a story about rain.");
  // The umbrella was offered just before, but it is named by its subject and must not give way to
  // the others, which are only alternatives.
  await learner.say("Tell me a story about rain, please.");
  expect(learner.state.offers).toMatchObject([
    { title: "The blue umbrella", alternative: false },
    { alternative: true },
    { alternative: true },
  ]);
  // The leading "No," answers the offers. Read as a refusal, it would leave nothing wanted and put
  // the cat story among what is refused.
  await learner.say("No, I want to hear a story about a cat.");
  expect(titles(learner)).toHaveLength(3);
});

test("whatever kind a search has, it finds what is named by its title or its subject", async () => {
  const learner = await chattingLearner(backend);
  const named = [...openTopics, ...libraryCards(backend, learner.email)].map(({ title }) => title);
  // `Promise.all` keeps the order of the titles, so each result can be compared with the title at
  // the same place.
  const found = await Promise.all(named.map((title) => search(learner, { query: `the one called “${title}”` })));
  expect(found.map(([first]) => first?.title)).toEqual(named);
  // Goes one step beyond the search: takes the first id that the recommendation picks from the
  // cards found, and gives `undefined` if it picks none.
  const first = async (wish: JsonRecord) => {
    const cards = await search(learner, wish);
    const [id] = freeChatRecommendedIds([], cards, { requested: true });
    return cards.find((card) => card.id === id);
  };
  for (const mode of ["any", "knowledge"]) {
    expect((await first({ query: "a lesson about the past tense", mode }))?.title).toBe("A short grammar lesson");
    expect((await first({ query: "something about bees", mode }))?.verifiedTagTerms).toContain("bees");
  }
  // "Grammar" also occurs in the lesson found above, but a story is asked for, so the shared word
  // must not win.
  expect((await first({ query: "a story about a grammar school" }))?.kind).toBe("daily");
  expect((await first({ query: "talking to angry customers" }))?.title).toBe("An angry guest at the reception");
});

test("tastes choose among equal cards, unless that is switched off", async () => {
  const learner = await chattingLearner(backend);
  const first = async () => (await search(learner, { query: "a story", mode: "story" }))[0]?.verifiedTagTerms;
  await learner.say("I love music.");
  // Equal cards are ordered with `Math.random`, so a single hit could be luck; the taste has to
  // decide five times running.
  for (let time = 0; time < 5; time++) expect(await first()).toContain("music");
  const { settings } = await learner.ask("chat2/interests");
  await learner.ask("chat2/interests", { action: "set_enabled", enabled: false, expectedRevision: settings.revision });
  const some = await Promise.all(Array.from({ length: 30 }, first));
  // Without tastes only chance orders the equal cards. One search of the thirty that starts with
  // something other than music is enough.
  expect(some.every((terms) => terms?.includes("music"))).toBe(false);
});

test("a kind of practice comes at any level, and again unless it must be new", async () => {
  const learner = await chattingLearner(backend);
  await learner.ask("preferences", { freeChatLevel: "A1" });
  const business = { query: "something about business", mode: "business_case" };
  const [card, ...others] = await search(learner, business);
  // The empty rest shows that exactly one card fits, so the later checks can only be about this
  // one.
  expect([card?.practiceMode, others]).toEqual(["business_case", []]);
  const { sessionId } = learner.state;
  const turn = { sessionId, requestId: randomUUID(), user: "Business!", assistant: "Here.", extensions: [card?.id] };
  await learner.ask("chat2/realtime-log", turn);
  const { selectionId } = await learner.ask("chat2/action", { sessionId, action: "select", cardId: card?.id });
  // Returning needs the `selectionId` that selecting gave, so these two calls can't change places.
  await learner.ask("chat2/action", { sessionId, action: "return", selectionId });
  expect(await search(learner, business)).toMatchObject([{ id: card?.id, seenBefore: true }]);
  expect(await search(learner, { ...business, unseenOnly: true })).toEqual([]);
});

test("only what somebody has read is discussed", async () => {
  const learner = await chattingLearner(backend);
  const discussion = { query: "an article to discuss", mode: "article_discussion" };
  expect(await search(learner, discussion)).toEqual([]);
  await learner.ask("daily/articles/swifts-a1/complete-reading", {});
  const cards = await search(learner, discussion);
  // Reading the article to its end is the only step between the empty search and this one, so that
  // is what brings the topic in.
  expect(freeChatRecommendedIds([], cards, { requested: true })).toEqual(["topic:about-swifts"]);
});

test("a story that was opened or heard is no longer new", async () => {
  const learner = await chattingLearner(backend);
  const isNew = async (subject: string) => {
    const [story] = await search(learner, { query: `a story about ${subject}`, mode: "story" });
    // Makes sure that the answer is about the intended story; otherwise a different one, never
    // opened, would pass as new.
    expect(story?.verifiedTagTerms).toContain(subject);
    return !story?.seenBefore;
  };
  await learner.say("Tell me a story about rain.");
  const [umbrella] = learner.state.offers;
  const { sessionId } = learner.state;
  // Being offered doesn't make a story seen; only the selection that follows does.
  expect(await isNew("rain")).toBe(true);
  await learner.ask("chat2/action", { sessionId, action: "select", cardId: umbrella?.id });
  expect(await isNew("rain")).toBe(false);
  // The session id is a fresh one, not the chat's, so hearing the story must count for the learner
  // and not just within one chat.
  const heard = { sessionId: randomUUID(), story: { segmentIndex: 0 }, conversationHistory: [] };
  expect(await isNew("bicycle")).toBe(true);
  await learner.ask("daily/articles/slow-race-a1/story-context", heard);
  expect(await isNew("bicycle")).toBe(false);
});

test("the scene that somebody names comes first, also above the cards of its kind", async () => {
  const learner = await chattingLearner(backend);
  const scenes: [words: string, first: string][] = [
    ["Can we play a job interview?", "Your job interview"],
    ["You are an angry guest and I work at the reception.", "An angry guest at the reception"],
    ["I'm a nurse, and I want to practise talking with patients.", "The nurse and the new patient"],
    ["I have to phone the clinic tomorrow, can we practise the call?", "A call to the doctor"],
    ["You are the waiter and I am the guest.", "There's a mistake on the bill"],
  ];
  for (const [words, first] of scenes) {
    // A card on the screen would open.
    await learner.visit({ fresh: true });
    await learner.say(words);
    // Checks the number as well: the named scene leads, and two more cards still fill the offer.
    expect([titles(learner)[0], titles(learner).length]).toEqual([first, 3]);
  }
});

test("tastes choose topics, too, in the chat as well as under “Topic”", async () => {
  const learner = await chattingLearner(backend);
  const next = async () => (await learner.ask("topics/next")).topic.id;
  expect(await next()).toBe("lost-luggage");
  await learner.say("I hate travelling.");
  expect(await next()).toBe("two-offers");
  await learner.say("Can we do a role play?");
  // The dislike of travelling is still in force here, so the order expected depends on what was
  // said earlier in this test.
  expect(titles(learner)).toEqual(["Your job interview", "A call to the doctor", "Shoes that don't fit"]);
  await learner.say("I love cooking.");
  // A liking moves a topic forward just as the dislike moved one back: "favourite-dish" now comes
  // before "two-offers".
  expect(await next()).toBe("favourite-dish");
});
