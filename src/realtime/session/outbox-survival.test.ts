import { afterAll, afterEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network } from "../../../backend/test-device";
import { apiForAccount } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import { remember, type Session } from "../../api/session";
import { held } from "../../api/session-store";
import { register, sendSignupCode } from "../../api/sign-in";
import type { OutboxStore } from "../../common/keyed-outbox";
import { createFreeChatOutbox, type FreeChatOutbox } from "./free-chat-outbox";

vi.mock("../../platform/http", () => import("../../../backend/test-device"));
vi.mock("../../platform/secure-store", () => import("../../../backend/test-device"));
vi.mock("../../platform/key-value-store", () => import("../../../backend/test-device"));
vi.mock("../../platform/app-info", () => import("../../../backend/test-device"));
vi.mock("../../platform/content-updates", () => import("../../../backend/test-device"));
vi.mock("../../platform/ids", () => ({}));
vi.mock("../../platform/browser", () => ({}));

afterEach(() => {
  vi.restoreAllMocks();
  network.answer = undefined;
});
afterAll(() => backend.close());

const TURNS = 400;

type Fortune = { chance(share: number): boolean; below(limit: number): number };

/** Chance that plays the same game again for the same seed. */
function fortune(seed: number): Fortune {
  let state = seed;
  const next = () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
  return { chance: (share) => next() < share, below: (limit) => Math.floor(next() * limit) };
}

async function signUp(email: string): Promise<Session> {
  await sendSignupCode(email);
  await register(email, backend.codes.get(email) ?? "", "correct horse");
  return held.session as Session;
}

/** A backend that takes every turn once, and the bad connection to it. */
function badConnection({ chance, below }: Fortune, mishap: () => unknown) {
  /** The bodies that each learner's backend holds, in the order in which they came. */
  const received: Record<string, Set<string>> = {};
  /** Requests that the app has given up and that still arrive. */
  const late: Request[] = [];
  const line = { bad: true };

  async function take(request: Request): Promise<Response> {
    const whoAsks = new Request(request.url.replace("chat2/realtime-log", "me"), { headers: request.headers });
    const { user } = await (await backend.fetch(whoAsks)).json();
    const body = await request.text();
    received[user.email] = (received[user.email] ?? new Set()).add(body);
    return Response.json({ sessionId: JSON.parse(body).sessionId });
  }

  network.answer = async (request) => {
    const fate = line.bad && chance(0.4) ? below(5) : undefined;
    if (fate === undefined) return take(request);
    if (fate === 0) return Response.json({ error: "Busy" }, { status: 503 });
    if (fate === 1) return Response.json({ error: "Refused" }, { status: 400 });
    if (fate === 2) late.push(request.clone());
    if (fate === 3) await take(request);
    if (fate === 4) mishap();
    throw new Error("Connection lost");
  };
  const deliverLate = async () => {
    const [request] = late.splice(below(late.length), 1);
    if (request) await take(request);
  };
  return { received, line, late, deliverLate };
}

/** One run of the app. It is killed before or after any of its calls; from then on none of them comes back. */
function startApp({ chance }: Fortune, trouble: { bad: boolean }) {
  const app = { alive: true, callsLeft: Number.POSITIVE_INFINITY };
  const never = new Promise<never>(() => {});

  async function survive<T>(call: () => Promise<T>): Promise<T> {
    const killed = () => {
      if (trouble.bad && app.callsLeft-- <= 0) app.alive = false;
      return !app.alive;
    };
    if (killed()) return never;
    const result = await call();
    return killed() ? never : result;
  }

  /** A store that sometimes fails, with its work undone or done. */
  const stored = <Arguments extends unknown[], T>(call: (...values: Arguments) => Promise<T>) => {
    const fail = () => {
      if (trouble.bad && chance(0.015)) throw new Error("Device storage failed");
    };
    return (...values: Arguments) =>
      survive(async () => {
        fail();
        const result = await call(...values);
        fail();
        return result;
      });
  };
  const { get, set, remove, keys, removeMany } = keyValueStore;
  const store: OutboxStore = {
    get: stored(get),
    set: stored(set),
    remove: stored(remove),
    keys: stored(keys),
    removeMany: stored(removeMany),
  };

  const outboxes = new Map<string, FreeChatOutbox>();
  const outbox = (account: string) => {
    const opened =
      outboxes.get(account) ??
      createFreeChatOutbox(account, {
        store,
        canSend: () => currentAccountId() === account,
        post: (body) => survive(() => apiForAccount(account, "chat2/realtime-log", body)) as never,
        wait: () => survive(async () => {}),
      });
    outboxes.set(account, opened);
    return opened;
  };
  return Object.assign(app, { outbox });
}

test.each([1, 2, 3])("whatever goes wrong, each turn arrives once, in order, from its learner (%i)", async (seed) => {
  const dice = fortune(seed);
  const { chance, below } = dice;
  const learners = [await signUp(`ann${seed}@example.com`), await signUp(`ben${seed}@example.com`)];
  const changeLearner = () => remember(learners[below(2)]);
  const { received, line, late, deliverLate } = badConnection(dice, changeLearner);
  let clock = Date.now();
  vi.spyOn(Date, "now").mockImplementation(() => clock);

  const said: { account: string; requestId: string; kept: boolean }[] = [];
  let app = startApp(dice, line);
  let runs = 1;
  for (let number = 1; number <= TURNS; number++) {
    if (!app.alive) {
      app = startApp(dice, line);
      runs++;
    }
    if (chance(0.05)) app.callsLeft = below(30);
    if (chance(0.05)) await changeLearner();
    clock += chance(0.05) ? -60_000 : below(3) * 1000;

    const account = currentAccountId() ?? "";
    const turn = { account, requestId: `${below(1000)}-${number}`, kept: false };
    said.push(turn);
    const payload = {
      sessionId: `chat of ${account}`,
      user: `Sentence ${number}`,
      assistant: "I see.",
      extensions: [],
    };
    const staged = app.outbox(account).stage({ ...payload, requestId: turn.requestId, requested: false });
    staged.then(
      () => Object.assign(turn, { kept: true }),
      () => {},
    );
    if (chance(0.8))
      app
        .outbox(account)
        .flush()
        .catch(() => {});
    for (let moments = below(4); moments > 0; moments--) await new Promise(setImmediate);
    if (chance(0.3)) await deliverLate();
  }

  line.bad = false;
  if (!app.alive) app = startApp(dice, line);
  for (const learner of learners) {
    await remember(learner);
    await app.outbox(learner.user.email).flush();
  }
  while (late.length > 0) await deliverLate();

  expect(runs).toBeGreaterThan(5);
  for (const { user } of learners) {
    const arrived = Array.from(received[user.email] ?? [], (body) => JSON.parse(body));
    const ids = arrived.map(({ requestId }) => requestId);
    const own = said.filter(({ account }) => account === user.email);
    // Only a turn that was cut off before the device had it may be missing.
    const expected = own.filter(({ requestId, kept }) => kept || ids.includes(requestId));
    expect(ids).toEqual(expected.map(({ requestId }) => requestId));
    expect(new Set(arrived.map(({ expectedAccount }) => expectedAccount))).toEqual(new Set([user.email]));
    expect(expected.length).toBeGreaterThan(own.length * 0.8);
  }
});
