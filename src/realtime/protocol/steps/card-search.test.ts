/*
 * Plays free-chat turns against a stubbed port, from the learner's wish through the card search to
 * the model's pick and the saved turn. `wishing` takes a chat as far as the call that carries the
 * recognition; `settled` then has to be awaited, because dispatch and search are asynchronous,
 * before the pick can be sent. The cases cover searches that find, fail or are overtaken, picks
 * that don't fit, offered reviews, and sessions in which the model asks for the search itself.
 */
import { expect, test, vi } from "vitest";
import { freeChatTools } from "../../../../backend/speech-model/session-tools";
import type { ReviewTaskPolicy } from "../../../learning/free-chat-state";
import { promptText } from "../../../prompt-policy/prompt-text";
import { freeChat, NO_RECOGNITION, plainTool, quietReview, settled } from "../played-connection.fixture";
import type { FreeChatCardSearchResult, ReadingRealtimeDependencies } from "../turn-client-types";

const WORDS = "Give me a role play about a train trip.";
const card = {
  id: "topic:42",
  kind: "topic" as const,
  title: "A train trip",
  description: "A trip.",
  practiceMode: "role_play",
};
const found: FreeChatCardSearchResult = {
  sessionInstructions: "Offer.",
  cards: [card],
  spokenCardInvitation: "We can try a role play.",
};
/**
 * These parameters turn into the search query, to which `requested: true` is added on the way.
 */
const wish = {
  id: "request_content",
  parameters: { query: "train trip", mode: "role_play", unseenOnly: false, subjects: ["travel"], excludedSubjects: [] },
  evidence: WORDS,
};
/**
 * Both the status `routed` and this handler are needed for the search to count as taken by the
 * backend, which then also words the result.
 */
const routed = {
  routing: { status: "routed" as const, handler: "freeChatCardSearch", reason: null },
  program: { outcome: "native_search_pending" },
};
/**
 * The id has to be that of the turn and the phase must not be `acknowledgement`, or the result is
 * rejected and the turn fails.
 */
const result = (requestId: string) => ({
  requestId,
  phase: "result",
  status: "prepared",
  instructions: "Name the cards.",
});

/**
 * The model names a card by its short label, such as `C1`; the turn is expected to hold the real
 * id, `topic:42`.
 */
const pick = (card: string) => {
  return { extensions: [card], requested: true, expressionHelp: null, preferenceUpdate: null, unseenOnly: false };
};

/**
 * Starts a chat in which recognition, search and result succeed. `session` is spread last, so a
 * test replaces just the port function it is about; `help` adds expression help to the call and
 * brings in the backend's own tools.
 */
function wishing(session: Partial<ReadingRealtimeDependencies> = {}, intent: object = wish, help?: object) {
  const port: Partial<ReadingRealtimeDependencies> = {
    dispatchRecognition: async (id) => ({
      ok: true,
      conversationReply: { requestId: id, status: "prepared", instructions: "Answer." },
      recognitionExecution: routed,
    }),
    prepareOperationResult: async (id) => ({ ok: true, operationReply: result(id), recognitionExecution: routed }),
    searchCards: async () => found,
    ...session,
  };
  const chat = help ? freeChat(port, freeChatTools()) : freeChat(port);
  chat.take();
  chat.call("set_reading_extensions", {
    recognition: { ...NO_RECOGNITION, intent },
    latestLearnerText: WORDS,
    flow: "continuing",
    ...(help && { expressionHelp: help }),
  });
  return chat;
}

// Follows the whole path once: a single search, a request for the selection, the pick, and the
// spoken reply that gets the turn saved.
test("a wish for content is searched once, and the model picks from what was found", async () => {
  const searchCards = vi.fn(async () => found);
  const chat = wishing({ searchCards });
  await settled();
  // The two arguments after the query are the id of the turn and its index.
  expect(searchCards.mock.calls).toEqual([
    [
      {
        query: "train trip",
        mode: "role_play",
        requested: true,
        unseenOnly: false,
        subjects: ["travel"],
        excludedSubjects: [],
      },
      "turn-1",
      1,
    ],
  ]);
  expect(chat.outputs()).toMatchObject([{ ok: true, cards: [{ id: "C1" }] }]);
  const [tool] = chat.request().tools ?? [];
  expect(chat.request().metadata?.free_chat_decision).toBe("selection");
  // The selection request quotes the search output itself, so the model can pick only from what it
  // is shown there.
  expect(chat.request().instructions).toContain(JSON.stringify(chat.outputs()[0]));
  // The learner's words were already recognised in the first call, so the selection doesn't ask
  // for that again.
  expect(Object.keys(tool?.parameters?.properties ?? {})).not.toContain("recognition");
  chat.call("set_reading_extensions", pick("C1"));
  expect(chat.request().instructions).toContain("APPLICATION CARD DELIVERY DATA");
  expect(chat.request().instructions).toContain(`"learnerSaid":"${WORDS}"`);
  chat.speak("We can try a role play.");
  expect(chat.saved).toMatchObject([{ extensions: ["topic:42"], requestedContent: true }]);
});

// The third case goes one over the limit of 24 cards. The list is then refused as a whole, so it
// ends like a failed search and not with 24 cards.
test.each([
  ["finds nothing", async () => ({ ...found, cards: [] })],
  ["fails", () => Promise.reject(new Error("offline"))],
  ["gives too much", async () => ({ ...found, cards: Array.from({ length: 25 }, () => card) })],
])("the coach says so at once when the search %s", async (_case, searchCards) => {
  const chat = wishing({ searchCards });
  await settled();
  // Audio straight away shows that the selection was skipped: without cards there is nothing to
  // pick.
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"] });
  // The reply is built on the instructions of the operation's result, not on those of the search.
  expect(chat.request().instructions).toMatch(/^Name the cards\./);
  expect(chat.client.turns).toMatchObject([{ extensions: [] }]);
});

test("when the coach picks none of the cards, they say so and the others are shown", async () => {
  // Leaves `recognitionExecution` out, so the receipt kept after the search has a null execution.
  // The search was judged to be the backend's before that and isn't affected.
  const chat = wishing({ prepareOperationResult: async (id) => ({ ok: true, operationReply: result(id) }) });
  await settled();
  chat.call("set_reading_extensions", { ...pick("C1"), extensions: [] });
  expect(chat.request().instructions).toContain(`"cardSearch":${JSON.stringify(promptText("otherCards"))}`);
  chat.speak("I found nothing about trains.");
  // The card is still shown, though the model picked none.
  expect(chat.saved).toMatchObject([{ extensions: [card.id], requestedContent: true }]);
});

// Expression help comes with the first call, before the search, and has to last through the
// selection until the turn is saved.
test("the word that the learner lacked for their wish is taught and remembered", async () => {
  const expressionHelp = { gap: null, key: "dolphin", status: "taught", example: "dolphin", followUp: null };
  const chat = wishing({}, wish, expressionHelp);
  await settled();
  chat.call("set_reading_extensions", pick("C1"));
  expect(chat.request().instructions).toContain('"decision":{"key":"dolphin"');
  chat.speak("“海豚” is dolphin. We can try a role play.");
  expect(chat.saved).toMatchObject([{ expressionHelp: { key: "dolphin" }, extensions: [card.id] }]);
});

// An offered review keeps the selection step even when no card was found, unlike plain chat, where
// the coach answers at once. That is why the second case also sends a pick, with an empty list.
test.each([
  ["with the cards", [card]],
  ["also when there are none", []],
])("a wish for content while a review is offered ends it, %s", async (_case, cards) => {
  const learningReview = () => ({ ...quietReview, status: "offered" as const });
  const reviewTaskPolicy = () => ({ teaching: { instructions: "Teach." } }) as ReviewTaskPolicy;
  const chat = wishing({ learningReview, reviewTaskPolicy, searchCards: async () => ({ ...found, cards }) });
  await settled();
  chat.call("set_reading_extensions", { ...pick("C1"), extensions: cards.length > 0 ? ["C1"] : [] });
  const notFound = `"cardSearch":${JSON.stringify(promptText("noCardFits"))}`;
  // The note that no card fits belongs only to the empty case; with one card it must be absent.
  expect(chat.request().instructions?.includes(notFound)).toBe(cards.length === 0);
  chat.speak("Let's see.");
  expect(chat.saved).toMatchObject([{ review: { action: "finish" }, extensions: cards.map(({ id }) => id) }]);
});

// The title is given in lower case and still finds `The last train`. The pick `C1` stands for the
// other card, so the saved id shows that the title wins.
test("a card on the screen is opened by its title, whatever the model picks beside it", async () => {
  const other = { ...card, id: "topic:7", title: "The last train" };
  const opens = { id: "open_content", parameters: { title: "the last train" }, evidence: "The second one." };
  const cards = [card, other];
  const chat = wishing({ cardsOnScreen: () => cards, searchCards: async () => ({ ...found, cards }) }, opens);
  // The titles on the screen are in the very first request, so the model can recognise which one
  // is meant.
  expect(chat.requests()[0]?.instructions).toContain(JSON.stringify([card.title, other.title]));
  await settled();
  chat.call("set_reading_extensions", pick("C1"));
  chat.speak("Here it is.");
  expect(chat.saved).toMatchObject([{ extensions: [other.id], cardOpening: { cardId: other.id, title: other.title } }]);

  // Who asks about a card is told what was found of it.
  chat.take();
  // This second turn makes no search. The descriptions are still at hand because the first search
  // left them on the engine, under the cards' titles.
  chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, latestLearnerText: WORDS, flow: "continuing" });
  await settled();
  expect(chat.request().instructions).toContain(`["${card.title}: ${card.description}",`);
});

// The known card comes first in the result but is dropped before the labels are given out, so `C1`
// is the new card and resolves to `topic:42`.
test("who wants something new gets no card that they know", async () => {
  const known = { ...card, id: "topic:1", seenBefore: true };
  const parameters = { ...wish.parameters, unseenOnly: true };
  const chat = wishing({ searchCards: async () => ({ ...found, cards: [known, card] }) }, { ...wish, parameters });
  await settled();
  expect(chat.outputs()).toMatchObject([{ cards: [{ id: "C1", title: card.title }] }]);
  chat.call("set_reading_extensions", { ...pick("C1"), unseenOnly: true });
  expect(chat.client.turns).toMatchObject([{ extensions: ["topic:42"] }]);
});

// Neither case proves a result: a missing reply has no id that could match the turn, and an
// acknowledgement has the right id but the wrong phase.
test.each([
  ["says nothing of it", undefined],
  ["only says that it will search", { ...result("turn-1"), phase: "acknowledgement" }],
])("a search keeps the words and ends when the backend %s", async (_case, operationReply) => {
  const chat = wishing({ prepareOperationResult: async () => ({ ok: true, operationReply }) });
  await settled();
  expect(chat.reports.at(-1)).toBe("error: 尚无可核实的操作结果，未生成回复；不会自动重试操作。");
  // The learner's words are saved all the same, marked as not assessed.
  expect(chat.saved).toMatchObject([{ user: WORDS, unassessed: "assessment_unavailable" }]);
});

test("who went on meanwhile hears nothing of a search that fails", async () => {
  // Does nothing until the port is called and puts the real rejection here, so the chat has to
  // settle before `fail` is used.
  let fail = () => {};
  const chat = wishing({
    prepareOperationResult: () => new Promise((_, reject) => (fail = () => reject(new Error()))),
  });
  await settled();
  chat.client.sendText("Never mind.");
  fail();
  await settled();
  // One report for each of the two turns, and no error from the one that was left behind.
  expect(chat.reports).toEqual(["thinking", "thinking"]);
});

// Only `C1` exists, so `C2` is refused. The first refusal leads to another try, the second ends
// the turn, with the learner's words kept and no card.
test("a pick that wasn't offered is asked for again, then the turn is given up", async () => {
  const chat = wishing();
  await settled();
  chat.call("set_reading_extensions", pick("C2"));
  expect(chat.outputs().at(-1)?.ok).toBe(false);
  chat.call("set_reading_extensions", pick("C2"));
  expect(chat.reports.at(-1)).toMatch(/^notice: That turn was not assessed/);
  expect(chat.saved).toMatchObject([{ user: WORDS, extensions: [] }]);
});

// Uses card search version 2 without recognition, where the review is a field of the pick and not
// a tool of its own.
test("where a review is part of the pick, it counts for nothing beside found cards", async () => {
  const chat = freeChat(
    {
      cardSearchVersion: () => 2,
      searchCards: async () => ({ ...found, cardInvitationContext: null }),
      freeChatPolicyMode: () => undefined,
      dispatchRecognition: undefined,
    },
    ["set_reading_extensions", "find_free_chat_cards"].map((name) => ({ ...plainTool, name })),
  );
  chat.client.sendText("A train trip, please.");
  const query = { query: "train", mode: "any", requested: true, unseenOnly: false, subjects: [], excludedSubjects: [] };
  chat.call("find_free_chat_cards", query);
  await settled();
  // A review that asks for nothing; the card is taken and the invitation of the search is spoken
  // as usual.
  const review = { action: "none", requested: false, points: [], attempt: null, practiceMode: null };
  chat.call("set_reading_extensions", { extensions: ["C1"], requested: true, unseenOnly: false, review });
  expect(chat.client.turns).toMatchObject([{ extensions: ["topic:42"] }]);
  expect(chat.request().instructions).toContain("We can try a role play.");
});

test("without a recognition the model asks for the search itself, and may correct its query once", async () => {
  const searchCards = vi.fn(async () => found);
  const chat = freeChat({ searchCards, freeChatPolicyMode: () => undefined, dispatchRecognition: undefined }, [
    plainTool,
  ]);
  chat.client.sendText("A train trip, please.");
  // Without recognition the model is offered the search next to the pick and the separate review
  // tool, and must call one of them.
  expect(chat.request()).toMatchObject({
    tool_choice: "required",
    tools: [{ name: "set_reading_extensions" }, { name: "set_free_chat_review" }, { name: "find_free_chat_cards" }],
  });
  const query = { query: "train", mode: "any", requested: true, unseenOnly: false, subjects: [], excludedSubjects: [] };
  // `mixed` isn't accepted as a mode, which uses up the one correction; the next request therefore
  // forces the search tool.
  chat.call("find_free_chat_cards", { ...query, mode: "mixed" });
  expect(chat.request().tool_choice).toEqual({ type: "function", name: "find_free_chat_cards" });
  // The empty subject spoils the second query as well. No third try follows: the port is never
  // called, the output reports failure, and the model goes on to the selection.
  chat.call("find_free_chat_cards", { ...query, subjects: ["", "travel"] });
  await settled();
  expect(searchCards).not.toHaveBeenCalled();
  expect(chat.outputs().at(-1)).toMatchObject({ ok: false, cards: [] });
  expect(chat.request().tool_choice).toEqual({ type: "function", name: "set_reading_extensions" });
});
