/*
 * Tests the free-chat outbox against storage in memory and a backend whose answers are scripted.
 * Each `outbox` has its own log of posts, but all share the entries of `keyValueStore`, so a
 * second one in a test acts as a later run or another tab that finds what the first left there.
 * The entries are cleared after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { keyValueStore } from "../../../../backend/test-device";
import { forgetAccount } from "../../../api/account-cleanup";
import { ApiError } from "../../../api/api-error";
import { createFreeChatOutbox, type FreeChatSavePayload, freeChatOutbox } from "./free-chat-outbox";

/**
 * `vi.mock` factories run before the imports, so the object they read has to be hoisted too.
 */
const learner = vi.hoisted(() => ({ account: "ann@example.com" }));
vi.mock("../../../api/learner", () => ({ currentAccountId: () => learner.account }));
// Echoes the body, whose `sessionId` then matches the turn's, so the check of the acknowledgement
// passes.
vi.mock("../../../api/client", () => ({
  apiForAccount: async (_account: string, _path: string, body: object) => body,
}));

afterEach(() => keyValueStore.entries.clear());

const ann = "ann@example.com";
/**
 * Has to equal the outbox's prefix plus `sessionId:requestId`, as tests plant and look up entries
 * by it.
 */
const key = (requestId: string) => `quorvel.free-chat-save.v1:${ann}:chat:${requestId}`;
const turn = (requestId: string, change: Partial<FreeChatSavePayload> = {}): FreeChatSavePayload => ({
  sessionId: "chat",
  requestId,
  user: "Hello",
  assistant: "Hi",
  extensions: [],
  requested: true,
  ...change,
});

/** An outbox whose backend answers as told: with a failure, or in the name of a session. */
function outbox(...answers: (ApiError | Error | string)[]) {
  const posted: string[] = [];
  const waits: number[] = [];
  const account = { current: true };
  const slowKeys = async () => {
    const keys = await keyValueStore.keys();
    await new Promise(setImmediate);
    return keys;
  };
  // A copy, so a test can replace its methods without touching the shared store; `entries` is
  // still the same map.
  const store = { ...keyValueStore, keys: slowKeys };
  const box = createFreeChatOutbox(ann, {
    store,
    canSend: () => account.current,
    wait: async (milliseconds) => void waits.push(milliseconds),
    post: async ({ requestId, sessionId }) => {
      posted.push(requestId);
      // Once the scripted answers run out, each post succeeds. "chat" is a success too, being the
      // session that `turn` fills in.
      const answer = answers.shift() ?? sessionId;
      if (typeof answer !== "string") throw answer;
      return { sessionId: answer } as never;
    },
  });
  return { box, posted, waits, account, store };
}

const busy = new ApiError("Busy", 503);

test("turns go out in order; a passing failure is tried again, a lasting one leaves the rest for later", async () => {
  const { box, posted, waits } = outbox("chat", busy, new Error("Offline"), "chat", new ApiError("Changed", 409));
  const acknowledged: string[] = [];
  box.subscribeAcknowledged(() => {
    throw new Error("A screen that failed");
  });
  box.subscribeAcknowledged(({ payload }) => acknowledged.push(payload.requestId));
  // Staged against the alphabet, so sorting by id would show. `b` takes three posts, with waits of
  // 250 and 500 ms between them; `a` gets a 409 and isn't retried in this flush.
  for (const id of ["c", "b", "a"]) void box.stage(turn(id));
  await expect(box.flush()).rejects.toThrow("Changed");
  expect(posted).toEqual(["c", "b", "b", "b", "a"]);
  expect([waits, acknowledged, await box.count()]).toEqual([[250, 500], ["c", "b"], 1]);
  expect((await box.flush()).map(({ payload }) => payload.requestId)).toEqual(["a"]);
  expect(await box.flush()).toEqual([]);

  // Three failed tries end the flush, and the turn stays stored.
  const down = outbox(busy, busy, busy);
  await down.box.stage(turn("d"));
  await expect(down.box.flush()).rejects.toBe(busy);
  expect(await down.box.count()).toBe(1);
});

test("a turn refused for good holds up no other, waits for its learner, and is tried again by the next run", async () => {
  const refusal = new ApiError("This turn can't be saved.", 400);
  const { box, posted } = outbox(refusal, "chat", "chat", refusal, "chat", "chat", refusal);
  const refused = () => box.refused().map(({ requestId }) => requestId);
  await box.stage(turn("a"));
  await box.save(turn("b"));
  // `a` was refused during the save of `b` and isn't posted again here; a refused turn is left out
  // of the count.
  await box.save(turn("c"));
  expect([posted, refused(), await box.count()]).toEqual([["a", "b", "c"], ["a"], 0]);

  await expect(box.save(turn("a"))).rejects.toBe(refusal);
  expect(refused()).toEqual(["a"]);
  // A new outbox on the same entries posts `a` once more before `d`, and its first answer refuses
  // `a` again.
  const next = outbox(refusal, "chat").box;
  await next.save(turn("d"));
  expect(next.refused().map(({ requestId }) => requestId)).toEqual(["a"]);

  await box.save(turn("a"));
  await box.draft(turn("e"));
  await box.discard(turn("e"));
  expect([refused(), keyValueStore.entries.size]).toEqual([[], 0]);
});

test("a turn at which the backend breaks down each time holds up no other for longer than one flush", async () => {
  const fault = new ApiError("Something went wrong.", 502);
  // Six failures are two flushes of three tries for `a`: the first flush rejects, the second sets
  // `a` aside and gets on to `b`. The next three meet the first `save` of `a`, and the last answer
  // lets the second through.
  const { box } = outbox(...Array(6).fill(fault), "chat", ...Array(3).fill(fault), "chat");
  await box.stage(turn("a"));
  await box.stage(turn("b"));
  await expect(box.flush()).rejects.toBe(fault);
  expect((await box.flush()).map(({ payload }) => payload.requestId)).toEqual(["b"]);
  expect([box.refused().length, await box.count()]).toEqual([1, 0]);
  // Whoever opens the app again isn't kept from the chat at all.
  const next = outbox(...Array(3).fill(fault)).box;
  expect([await next.flush(), next.refused().length]).toEqual([[], 1]);
  await expect(box.save(turn("a"))).rejects.toBe(fault);
  await box.save(turn("a"));
  expect(box.refused()).toEqual([]);
});

test("a turn that was set aside while the backend was down arrives by itself once that is back", async () => {
  const fault = new ApiError("Something went wrong.", 500);
  const { box, posted } = outbox(...Array(7).fill(fault));
  await box.stage(turn("a"));
  await expect(box.flush()).rejects.toBe(fault);
  // The first of these flushes tries three times and sets the turn aside, the second tries it
  // once: with the three before, 3 + 3 + 1 = 7 posts.
  for (let flush = 0; flush < 2; flush++) expect(await box.flush()).toEqual([]);
  expect([box.refused().length, posted.length]).toEqual([1, 7]);
  await box.save(turn("b"));
  expect([posted.slice(7), box.refused(), keyValueStore.entries.size]).toEqual([["a", "b"], [], 0]);
});

test("what was set aside while another tab was sending it is refused no longer once it has arrived from there", async () => {
  const { box } = outbox();
  const elsewhere = outbox(new ApiError("It is being saved.", 409)).box;
  await box.stage(turn("a"));
  await elsewhere.flush();
  expect(elsewhere.refused()).toHaveLength(1);
  // Sends `a` and removes its entry; the other outbox's next flush then drops its refusal and
  // tells its subscribers once.
  await box.flush();
  const changed = vi.fn();
  elsewhere.subscribe(changed);
  await elsewhere.flush();
  expect([elsewhere.refused(), changed.mock.calls.length]).toEqual([[], 1]);
});

test("the words of a turn that another tab is still in are saved by that tab, and by the next one only if it is closed", async () => {
  const running = new Set(["first", "second", "third"]);
  const goesOn = async (run: string) => running.has(run);
  const tab = (id: string) => {
    const posted: string[] = [];
    const post = async ({ assistant, sessionId }: FreeChatSavePayload) => {
      posted.push(assistant);
      return { sessionId } as never;
    };
    const box = createFreeChatOutbox(ann, {
      store: keyValueStore,
      canSend: () => true,
      run: { id, goesOn },
      post,
    });
    return { box, posted };
  };
  const [first, second, third] = [tab("first"), tab("second"), tab("third")];
  await first.box.flush();
  await first.box.draft(turn("a", { assistant: "H" }));
  await first.box.draft(turn("b", { assistant: "W" }));
  await second.box.flush();
  await first.box.save(turn("a"));
  // Until now `goesOn` was true for the first run, so the second tab left its drafts alone. From
  // here `b` belongs to a run that has ended, and the third tab posts it as it stands.
  running.delete("first");
  await third.box.flush();
  expect([first.posted, second.posted, third.posted]).toEqual([["Hi"], [], ["W"]]);
});

test("what an earlier run left behind goes first, even if the clock was set back since", async () => {
  // Stamped a minute ahead, so by time alone `a` would come before it.
  keyValueStore.entries.set(key("left"), JSON.stringify({ payload: turn("left"), queuedAt: Date.now() + 60_000 }));
  const { box, posted } = outbox(new ApiError("Expired", 401));
  await expect(box.flush()).rejects.toThrow("Expired");
  await box.stage(turn("a"));
  await box.flush();
  expect(posted).toEqual(["left", "left", "a"]);
});

test("a turn counts from the moment it is staged, and once", async () => {
  const { box } = outbox();
  const counts: Promise<number>[] = [];
  // Asks for the count inside the notification, so a turn has to count by the time its listeners
  // hear of it. Staging `a` again notifies but adds nothing.
  box.subscribe(() => counts.push(box.count()));
  await Promise.all([box.stage(turn("a")), box.stage(turn("a"))]);
  const first = keyValueStore.entries.get(key("a"));
  await box.stage(turn("a"));
  await box.stage(turn("b"));
  expect(await Promise.all(counts)).toEqual([1, 1, 1, 2]);
  expect(keyValueStore.entries.get(key("a"))).toBe(first);
});

test("a device that can't write keeps no turn from the backend, and says so only when the network fails too", async () => {
  const { box, posted, store } = outbox("chat", "chat", new ApiError("Changed", 409));
  await box.stage(turn("a"));
  const refuse = async () => {
    throw new Error("SQLITE_FULL");
  };
  Object.assign(store, { set: refuse, removeMany: refuse });
  await box.save(turn("b"));
  expect([posted, await box.count()]).toEqual([["a", "b"], 0]);
  // `c` is neither stored nor accepted, which is why its save rejects. The outbox still holds it
  // and posts it again before `d`.
  const late = [box.save(turn("c")), box.save(turn("d"))];
  await expect(late[0]).rejects.toThrow("Device storage is unavailable. Keep this page open and retry saving.");
  await late[1];
  expect([posted, await box.count()]).toEqual([["a", "b", "c", "c", "d"], 0]);

  Object.assign(store, keyValueStore);
  // The entry of `a` outlived its failed removal; this flush clears it without a sixth post.
  await box.flush();
  expect([posted.length, keyValueStore.entries.size]).toEqual([5, 0]);
  Object.assign(store, { keys: refuse });
  await expect(box.flush()).rejects.toThrow("Device storage is unavailable.");
});

test("an id belongs to one message", async () => {
  const { box } = outbox();
  // Not awaited, so the conflict may be met while the first staging is still under way. The second
  // outbox below can know of it only from the entry.
  void box.stage(turn("a"));
  await expect(box.stage(turn("a", { user: "Bye" }))).rejects.toMatchObject({ status: 409 });
  await expect(outbox().box.stage(turn("a", { user: "Bye" }))).rejects.toMatchObject({
    message: "This saved reply belongs to another message",
    status: 409,
  });
  expect((await box.flush())[0]?.payload.user).toBe("Hello");
});

test("a turn that was cut off asks for no content", async () => {
  const cut = { unassessed: "assessment_unavailable", assistant: "" } as const;
  const { box } = outbox();
  // `a` shows that a given `unseenOnly` becomes false, `b` that a missing one isn't added, and `c`
  // that an unassessed turn with a whole reply keeps its request.
  await box.stage(turn("a", { ...cut, unseenOnly: true }));
  await box.stage(turn("b", cut));
  await box.stage(turn("c", { ...cut, assistant: "Hi" }));
  const sent = (await box.flush()).map(({ payload }) => [payload.requested, payload.unseenOnly]);
  expect(sent).toEqual([
    [false, false],
    [false, undefined],
    [true, undefined],
  ]);
});

test("nothing leaves while another learner is signed in, or while a stored turn can't be read", async () => {
  const { box, posted, account } = outbox("another chat");
  account.current = false;
  expect(await box.flush()).toEqual([]);
  await box.stage(turn("a"));
  await expect(box.flush()).rejects.toMatchObject({
    message: "Sign in to the original account to save this conversation",
    status: 401,
  });
  account.current = true;
  // Broken JSON, an object without a payload, and a good payload stored under another turn's key
  // all stop the flush before `a` is posted.
  for (const text of ["{", "{}", JSON.stringify({ payload: turn("other"), queuedAt: 1 })]) {
    keyValueStore.entries.set(key("damaged"), text);
    await expect(box.flush()).rejects.toThrow("A saved reply could not be read.");
  }
  expect(posted).toEqual([]);
  // It is said once, and then the others go.
  await expect(box.flush()).rejects.toThrow("The save acknowledgement belongs to another conversation");
  // The mismatched answer left `a` in the outbox, and with no scripted answer left it now goes
  // through.
  expect(await box.flush()).toHaveLength(1);
});

test("a deleted account's turns go, and the same address can register and chat again", async () => {
  keyValueStore.entries.set(key("unused"), JSON.stringify({ payload: turn("unused"), queuedAt: 1 }));
  keyValueStore.entries.set("quorvel.free-chat-save.v1:ben@example.com:chat:a", "{}");
  await forgetAccount(ann);
  const held = freeChatOutbox(ann);
  // Not awaited: a write under way mustn't leave an entry behind after the removal.
  void held.stage(turn("a"));
  expect(await forgetAccount(ann)).toBe(true);
  expect([...keyValueStore.entries.keys()]).toEqual(["quorvel.free-chat-save.v1:ben@example.com:chat:a"]);
  for (const late of [held.stage(turn("b")), held.flush()]) {
    await expect(late).rejects.toMatchObject({
      message: "This account's pending replies were removed",
      status: 410,
    });
  }
  // Asking again gives a new outbox, while the one held from before stays closed.
  await freeChatOutbox(ann).stage(turn("c"));
  expect((await freeChatOutbox(ann).flush())[0]?.payload.requestId).toBe("c");
});
