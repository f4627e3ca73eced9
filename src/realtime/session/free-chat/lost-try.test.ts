/*
 * Checks that a practice can be finished after one try went wrong. The right sentence is sent
 * while a fault or a turn from another device stands in its way, the chat falls into an error, and
 * the same sentence is said again on a new connection. That second saying must count as the
 * successful attempt.
 */
import { expect, test } from "vitest";
import { sessionOf } from "../../../../backend/free-chat/chat-sessions";
import { takeTypedTurn } from "../../../../backend/free-chat/typed-turn";
import { backend } from "../../../../backend/test-device";
import { ApiError } from "../../../api/api-error";
import { randomUuid } from "../../../platform/ids";
import { freeChatVoice, until } from "../played-voice.fixture";

const wrong = "My sister work in a hospital.";
const right = "My sister works in a hospital.";

test.each<[what: string, spoil: (chat: Awaited<ReturnType<typeof freeChatVoice>>) => unknown]>([
  ["whose answer was lost", () => backend.faults.cut("preferences/spoken")],
  ["that was refused", () => backend.faults.fail("preferences/spoken", new ApiError("Not now.", 400))],
  [
    "that came after one typed on another device",
    ({ accountId, sessionId }) => takeTypedTurn(backend, sessionOf(backend, accountId, sessionId), randomUuid(), wrong),
  ],
])("a practice goes on after a try %s, once the learner has connected again", async (_what, spoil) => {
  const chat = await freeChatVoice();
  const say = async (words: string) => {
    // sendText tells whether the words were taken at all; without this check a refused text would
    // show only as a wait for "speaking".
    expect(chat.sendText(words)).toBe(true);
    await chat.reach("speaking");
    await chat.reach("ready");
  };
  void chat.connect();
  await chat.reach("ready");
  for (const words of [wrong, "Can we review my sentences?", wrong]) await say(words);
  await spoil(chat);
  chat.sendText(right);
  // The learner connects again only after the failed try has stopped saving.
  await until(() => expect(chat.state()).toMatchObject({ status: "error", saving: false }));
  void chat.connect();
  await chat.reach("ready");
  await say(right);
  expect(chat.state().turns.at(-1)?.review?.attempt?.kind).toBe("supported_success");
  await chat.disconnect();
});
