/*
 * Checks how turns about articles are stored, ordered, sent again and forgotten, with `post` in
 * place of the backend and a store in memory. Most tests first make `post` fail so that turns stay
 * pending, then let it succeed and read the order of sending from its calls. The last one tests
 * the queue for sessions without an account.
 */
import { afterEach, expect, test, vi } from "vitest";
import { keyValueStore } from "../../../../backend/test-device";
import { forgetAccount } from "../../../api/account-cleanup";
import { ApiError } from "../../../api/api-error";
import { type ReadingSavePayload, readingOutbox } from "./reading-outbox";
import { ReadingSaveQueue } from "./reading-save-queue";

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory needs `post` by then.
 */
const { post } = vi.hoisted(() => ({ post: vi.fn() }));
vi.mock("../../../api/learner", () => ({ currentAccountId: () => "a" }));
vi.mock("../../../api/client", () => ({ apiForAccount: post }));

afterEach(() => {
  post.mockReset();
  keyValueStore.entries.clear();
});

const turn = (itemId: string, requestId: string): ReadingSavePayload => ({
  itemId,
  sessionId: "talk",
  requestId,
  user: "Why?",
  assistant: "Because.",
  extensions: [],
});

test("a turn waits for its article only, and goes to that article's log", async () => {
  const outbox = readingOutbox("a");
  post.mockRejectedValueOnce(new ApiError("Changed", 409));
  await expect(outbox.save(turn("news/1", "one"))).rejects.toThrow("Changed");
  await outbox.save(turn("news", "two"));
  expect([await outbox.count("news/1"), await outbox.count("news")]).toEqual([1, 0]);
  await outbox.save(turn("news/1", "three"));
  const { itemId: _, ...body } = turn("news/1", "one");
  // The first two calls were the failed try of `one` and the turn about `news`. Saving `three`
  // then sends `one` again before it, so the article's log keeps its order.
  expect(post.mock.calls.slice(2)).toEqual([
    ["a", "daily/articles/news%2F1/realtime-log", body],
    ["a", "daily/articles/news%2F1/realtime-log", { ...body, requestId: "three" }],
  ]);
});

test("while turns about other articles are sent, the one in hand waits for no more than one of them", async () => {
  const outbox = readingOutbox("a");
  post.mockRejectedValue(new ApiError("Expired", 401));
  for (const id of ["one", "two", "three"]) await outbox.save(turn("news", id)).catch(() => {});
  post.mockReset();
  post.mockImplementationOnce(async () => {
    void outbox.save(turn("story", "in hand"));
    // Gives the new save time to get in line while `one` is still on its way.
    await new Promise(setImmediate);
  });
  await outbox.flushAll();
  expect(post.mock.calls.map(([, , { requestId }]) => requestId)).toEqual(["one", "in hand", "two", "three"]);
});

test("a deleted account takes its unsent turns and its place in every story along", async () => {
  post.mockRejectedValue(new ApiError("Refused", 400));
  await readingOutbox("a")
    .save(turn("news", "one"))
    .catch(() => {});
  const progress = (scope: string) => keyValueStore.entries.set(`quorvel.story-listening.v1:${scope}`, "{}");
  for (const scope of ["a", "a:chat2:visit", "ab", "ab:chat2:visit"]) progress(scope);
  await forgetAccount("a");
  // The account `ab` begins with `a`, too: its keys stay because the cleanup wants the exact key
  // or one that goes on with `:chat2:`.
  expect([...keyValueStore.entries.keys()]).toEqual([
    "quorvel.story-listening.v1:ab",
    "quorvel.story-listening.v1:ab:chat2:visit",
  ]);
});

test("without an account, saves of one turn share a request and stay until it succeeds", async () => {
  const queue = new ReadingSaveQueue();
  const first = vi.fn().mockRejectedValueOnce(new Error("Please sign in first")).mockResolvedValue("saved");
  const second = vi.fn();
  const both = [queue.save("turn", first), queue.save("turn", second)];
  expect((await Promise.allSettled(both)).map(({ status }) => status)).toEqual(["rejected", "rejected"]);
  // The turn still waits with its first `send`, so `first` runs a second time and `second` isn't
  // called.
  expect(await queue.save("turn", second)).toBe("saved");
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([2, 0]);

  const late = vi.fn();
  // `b` joins while `a` is being sent. `flush` looks again until nothing is pending, and one more
  // flush must not send `b` twice.
  void queue.save("a", async () => void queue.save("b", late));
  await queue.flush();
  await queue.flush();
  expect(late).toHaveBeenCalledOnce();
});
