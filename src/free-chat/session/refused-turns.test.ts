/*
 * Plays whole chats against the test backend while `network.answer` refuses to save certain spoken
 * turns. A refused turn must stay visible with its words until it is either saved again or
 * discarded, and the tests follow it into a later chat of the same account or in from an article.
 * Since the chat runs on fake timers, results are awaited with `until` or `settled`.
 */
import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import { backend, network } from "../../../backend/test-device";
import { api } from "../../api/client";
import { until } from "../../realtime/session/played-voice.fixture";
import { readingOutbox } from "../../realtime/session/saving/reading-outbox";
import { playedChat } from "./played-chat.fixture";

// Vitest hoists this call above the imports, so the chat loads with the fixture as its app state.
vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));

test("a spoken turn that the backend refuses for good ends nothing, and can be sent again or given up", async () => {
  const chat = await playedChat();
  await chat.settled();
  let first: string | undefined;
  network.answer = async (request) => {
    if (!request.url.endsWith("/chat2/realtime-log")) return backend.fetch(request);
    // A body can be read only once; the clone leaves the request intact for `backend.fetch`.
    const { requestId } = await request.clone().json();
    // The first request id is remembered, so every try of that turn fails while the second turn
    // gets through.
    first ??= requestId;
    if (requestId !== first) return backend.fetch(request);
    return Response.json({ error: "This turn can't be saved." }, { status: 400 });
  };
  await chat.say();
  await chat.settled();
  await chat.say();
  await chat.settled();
  const refused = () => chat.view().refusedTurns.map(({ user }) => user);
  const words = refused()[0]!;
  // Two turns make four lines, the learner's and the coach's for each. The refused one keeps its
  // place at the top, index 0.
  expect([refused().length, chat.lines().indexOf(words), chat.lines().length]).toEqual([1, 0, 4]);

  await chat.type("I can still write.");
  expect(chat.view()).toMatchObject({ screenError: "", draft: "" });
  chat.leave();
  const later = await playedChat({ accountId: chat.accountId });
  await until(() => expect(later.view().refusedElsewhere).toMatchObject([{ user: words }]));
  later.actions.connectVoice();
  await later.settled();

  const [{ id }] = later.view().refusedTurns as unknown as [{ id: string }];
  // This try must go by the same request id: under a new one the handler would pass it on, and no
  // error would appear.
  later.actions.saveTurnAgain(id);
  await until(() => expect(later.view().voice.error).toBe("This turn can't be saved."));
  network.answer = undefined;
  later.actions.saveTurnAgain(id);
  await until(() => expect(later.view().refusedTurns).toEqual([]));
  expect(later.lines()).toContain(words);
  later.leave();
});

test("what is refused of an article while its learner is elsewhere stands in the chat, with its ways on", async () => {
  const { accountId, view, actions, leave } = await playedChat();
  const ids = { sessionId: randomUUID(), itemId: "blue-umbrella-a2" };
  network.answer = (request) =>
    request.url.endsWith("/realtime-log") ? Response.json({}, { status: 404 }) : backend.fetch(request);
  const said = ["Why is it blue?", "Who has it now?"].map((user) => ({ ...ids, requestId: randomUUID(), user }));
  const articles = readingOutbox(accountId);
  // The refusal rejects `save`, but the turn stays in the outbox, which is where the chat finds
  // it.
  for (const turn of said) await articles.save({ ...turn, assistant: "I see.", extensions: [] }).catch(() => {});
  await until(() => expect(view().refusedElsewhere).toMatchObject(said.map(({ user }) => ({ user }))));
  network.answer = undefined;
  actions.saveTurnAgain(said[0]!.requestId);
  actions.discardTurn(said[1]!.requestId);
  await until(() => expect(view().refusedElsewhere).toEqual([]));
  const { messages } = await api(`conversations/${ids.sessionId}`);
  // Exactly one turn, two messages, reached the backend; the discarded one left nothing there.
  expect(messages).toMatchObject([{ content: "Why is it blue?" }, { content: "I see." }]);
  leave();
});

test("who gives up a refused turn doesn't see it again", async () => {
  const chat = await playedChat();
  await chat.settled();
  network.answer = async (request) =>
    request.url.endsWith("/chat2/realtime-log") ? Response.json({}, { status: 404 }) : backend.fetch(request);
  await chat.say();
  await chat.settled();
  const [{ id, user }] = chat.view().refusedTurns as unknown as [{ id: string; user: string }];
  // A failed retry puts an error on the screen first, so that discarding has to clear it along
  // with the turn.
  chat.actions.saveTurnAgain(id);
  await until(() => expect(chat.view().voice.error).not.toBe(""));
  chat.actions.discardTurn(id);
  await until(() => expect(chat.view().refusedTurns).toEqual([]));
  expect(chat.view().voice.error).toBe("");
  expect(chat.lines()).not.toContain(user);
  chat.leave();
  // A second chat for the same account shows that the turn was given up for good, not just hidden
  // in the first one.
  const later = await playedChat({ accountId: chat.accountId });
  await later.settled();
  expect([later.view().refusedTurns, later.lines().includes(user)]).toEqual([[], false]);
  later.leave();
});
