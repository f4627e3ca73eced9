/*
 * Plays a scripted practice against the test backend and breaks it off in different ways, to check
 * that what was practised is neither lost nor counted wrongly. The script is a wrong sentence, a
 * request to review, the wrong sentence again as a first try, and then the right one. Trouble
 * comes from backend faults, a replaced network answer or an end of the voice in the middle of a
 * reply. The result is read from the chat's own state or from the session that the backend keeps.
 */
import { afterEach, expect, test } from "vitest";
import { sessionOf } from "../../../../backend/free-chat/chat-sessions";
import { lastTurn } from "../../../../backend/free-chat/current-session";
import { takeTypedTurn } from "../../../../backend/free-chat/typed-turn";
import { onceWritten } from "../../../../backend/replies-in-the-making";
import { backend, keyValueStore, network } from "../../../../backend/test-device";
import { ApiError } from "../../../api/api-error";
import { api } from "../../../api/client";
import type { FreeChatSessionState } from "../../../learning/free-chat-state";
import { randomUuid } from "../../../platform/ids";
import { line } from "../played-line.fixture";
import { freeChatVoice, pass, until } from "../played-voice.fixture";
import { createFreeChatOutbox } from "../saving/free-chat-outbox";

const wrong = "My sister work in a hospital.";
const right = "My sister works in a hospital.";

// The replaced network answer is shared by the tests, and one left in place would go on refusing
// saves in the next.
afterEach(() => {
  network.answer = undefined;
});

test.each<[what: string, spoil: (chat: Awaited<ReturnType<typeof freeChatVoice>>) => unknown]>([
  ["whose answer was lost", () => backend.faults.cut("preferences/spoken")],
  ["that was refused", () => backend.faults.fail("preferences/spoken", new ApiError("Not now.", 400))],
  [
    "that came after one typed on another device",
    ({ accountId, sessionId }) =>
      onceWritten(takeTypedTurn(backend, sessionOf(backend, accountId, sessionId), randomUuid(), wrong)),
  ],
])("a practice goes on after a try %s, once the learner has connected again", async (_what, spoil) => {
  const chat = await freeChatVoice();
  const say = async (words: string) => {
    // The chat is already ready when words are sent, so each turn is followed through "speaking"
    // first; waiting for "ready" alone could be met before the reply has begun.
    expect(chat.sendText(words)).toBe(true);
    await chat.reach("speaking");
    await chat.reach("ready");
  };
  void chat.connect();
  await chat.reach("ready");
  for (const words of [wrong, "Can we review my sentences?", wrong]) await say(words);
  await spoil(chat);
  // Sent without say, because this try is expected to end in an error and not in a spoken reply.
  chat.sendText(right);
  // Both must hold at once: the voice has failed and no save is under way any more, so the new
  // connection starts from a settled state.
  await until(() => expect(chat.state()).toMatchObject({ status: "error", saving: false }));
  void chat.connect();
  await chat.reach("ready");
  await say(right);
  expect(chat.state().turns.at(-1)?.review?.attempt?.kind).toBe("supported_success");
  await chat.disconnect();
});

test.each([
  ["at once", 0],
  ["after a moment without network", 3],
])("a practice whose try the backend refuses %s waits for the learner", async (_when, failures) => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  for (const words of [wrong, "Can we review my sentences?", wrong]) {
    chat.sendText(words);
    await chat.reach("speaking");
    await chat.reach("ready");
  }
  // Counts only the requests that save a turn. With failures at 3, tries 0, 1 and 2 find no
  // network and the fourth gets the 400; with 0 the first one does.
  let tries = 0;
  network.answer = async (request) => {
    if (!request.url.endsWith("realtime-log")) return backend.fetch(request);
    if (tries++ < failures) throw new TypeError("Failed to fetch");
    return Response.json({ error: "No." }, { status: 400 });
  };
  chat.sendText(right);
  await chat.reach("speaking");
  await chat.reach("idle");
  // A refusal ends the voice without an error text, and the learner's words stay among the refused
  // turns.
  expect(chat.state()).toMatchObject({ error: "", refusedTurns: [{ user: right }] });
});

type Chat = Awaited<ReturnType<typeof freeChatVoice>>;

/** The app is gone, and the next run sends what it finds on the device. */
async function nextRun({ accountId }: Chat): Promise<void> {
  // A fresh outbox over the same store finds what the old run left there. Sending is always
  // allowed here, so flush isn't held back.
  const outbox = createFreeChatOutbox(accountId, {
    store: keyValueStore,
    canSend: () => true,
    post: (turn) => api("chat2/realtime-log", turn) as Promise<FreeChatSessionState>,
  });
  await outbox.flush();
}

const ends: [how: string, end: (chat: Chat) => unknown][] = [
  ["the learner ends voice", (chat) => chat.disconnect()],
  ["the line breaks", () => line.peer?.channel.close()],
  ["the app is killed", nextRun],
];

/** Says all this, and leaves when the answer to the last words has come to these of its own; gives what is kept of it. */
async function leftAt(end: (chat: Chat) => unknown, talk: string[], reply: RegExp) {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  // All but the last words get their whole answer; only the last reply is cut off.
  for (const words of talk.slice(0, -1)) {
    chat.sendText(words);
    await chat.reach("speaking");
    await chat.reach("ready");
  }
  chat.sendText(talk.at(-1) ?? "");
  // Not done, but already matching: the reply is still being made when the end comes, and the
  // pattern decides how much of it must be there.
  const begun = { done: false, assistant: expect.stringMatching(reply) };
  await until(() => expect(chat.state().turns.at(-1)).toMatchObject(begun));
  await end(chat);
  await pass(1);
  // Read before the chat is closed, so that nothing closing does can count towards the result.
  const session = sessionOf(backend, chat.accountId, chat.sessionId);
  chat.close();
  await pass(20);
  return { review: session.notes.review, reads: lastTurn(backend, session)?.coach };
}

test.each(ends)("a practice stands where the coach's answer says, though %s in the middle of it", async (_how, end) => {
  const talk = [wrong, "Can we review my sentences?", wrong, right];
  // The talk grows with the attempts: 0 takes the first two lines, 1 adds the wrong try, and 2
  // adds the right one as well.
  for (const attempts of [0, 1, 2]) {
    // With no attempt yet, the answer must already have given the improved sentence, since that is
    // what begins the practice. Later answers may be cut at their first word.
    const { review } = await leftAt(end, talk.slice(0, attempts + 2), attempts === 0 ? /works in a hospital/ : /\w/);
    expect(review).toMatchObject({ status: "practice", progress: [{ attempts }] });
  }
});

test.each(ends)("nobody practises a sentence that never came, though %s", async (_how, end) => {
  const talk = [wrong, "He go to work by bus.", "Can we review my sentences?"];
  // The answer to the request is cut before the sentence has come, so no practice may have begun.
  // A session without a review counts as plain chat.
  expect((await leftAt(end, talk, /\w/)).review?.status ?? "chat").toBe("chat");
  // Now the request is answered in full and only the answer to the skip is cut: the practice still
  // moves from the first sentence to the second, index 1.
  const { review, reads } = await leftAt(end, [...talk, "Skip this one."], /\w/);
  expect(review).toMatchObject({ status: "practice", index: 1 });
  expect(reads).toContain(`This is better: "${review?.points[1]?.improved}"`);
});
