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

/** One run of the app. Once it is killed, before or after any of its calls, nothing that it does has an effect. */
function startApp({ chance }: Fortune, trouble: { bad: boolean }) {
  const app = { alive: true, callsLeft: Number.POSITIVE_INFINITY };

  async function survive<T>(call: () => Promise<T>): Promise<T> {
    const live = () => {
      if (trouble.bad && app.callsLeft-- <= 0) app.alive = false;
      if (!app.alive) throw new Error("Killed");
    };
    live();
    const result = await call();
    live();
    return result;
  }

  /** A store that is slow at times, and sometimes fails with its work undone or done. */
  const stored = <Arguments extends unknown[], T>(call: (...values: Arguments) => Promise<T>) => {
    const falter = async () => {
      if (trouble.bad && chance(0.1)) await new Promise(setImmediate);
      if (trouble.bad && chance(0.01)) throw new Error("Device storage failed");
    };
    return (...values: Arguments) =>
      survive(async () => {
        await falter();
        const result = await call(...values);
        await falter();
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

  const connected = new Map<string, FreeChatOutbox>();
  /** As every voice connection does, sends what earlier runs left behind before the learner can speak. */
  const connect = async (account: string): Promise<FreeChatOutbox> => {
    const known = connected.get(account);
    if (known) return known;
    const outbox = createFreeChatOutbox(account, {
      store,
      canSend: () => currentAccountId() === account,
      post: (body) => survive(() => apiForAccount(account, "chat2/realtime-log", body)) as never,
      wait: () => survive(async () => {}),
    });
    await outbox.flush();
    connected.set(account, outbox);
    return outbox;
  };
  return Object.assign(app, { connect });
}

test.each([1, 2, 3])("whatever goes wrong, each turn arrives once, in order, from its learner (%i)", async (seed) => {
  const dice = fortune(seed);
  const { chance, below } = dice;
  const learners = [await signUp(`ann${seed}@example.com`), await signUp(`ben${seed}@example.com`)];
  const changeLearner = () => remember(learners[below(2)]);
  const { received, line, late, deliverLate } = badConnection(dice, changeLearner);
  let clock = Date.now();
  vi.spyOn(Date, "now").mockImplementation(() => clock);

  type Turn = { account: string; requestId: string; outbox: FreeChatOutbox; kept: boolean };
  const said: Turn[] = [];
  const keep = (turns: Turn[]) => () => {
    for (const turn of turns) turn.kept = true;
  };
  const pass = () => {};
  let app = startApp(dice, line);
  let runs = 1;
  while (said.length < TURNS) {
    if (!app.alive) {
      app = startApp(dice, line);
      runs++;
    }
    if (chance(0.05)) app.callsLeft = below(30);
    if (chance(0.05)) await changeLearner();
    clock += chance(0.05) ? -60_000 : below(3) * 1000;
    if (chance(0.3)) await deliverLate();

    const account = currentAccountId() ?? "";
    const outbox = await app.connect(account).catch(() => undefined);
    if (!outbox) continue;
    const turn = { account, requestId: `${below(1000)}-${said.length}`, outbox, kept: false };
    said.push(turn);
    const words = { user: `Sentence ${said.length}`, assistant: "I see.", extensions: [], requested: false };
    const staged = outbox.stage({ sessionId: `chat of ${account}`, requestId: turn.requestId, ...words });
    const settled = staged.then(keep([turn]), pass);
    // A learner speaks more slowly than a device writes, but a connection that closes reports several turns at once.
    if (chance(0.8)) await settled;
    if (chance(0.8)) outbox.flush().then(keep(said.filter((other) => other.outbox === outbox)), pass);
    for (let moments = below(4); moments > 0; moments--) await new Promise(setImmediate);
  }

  line.bad = false;
  if (!app.alive) app = startApp(dice, line);
  for (const { user, ...session } of learners) {
    await remember({ user, ...session });
    await (await app.connect(user.email)).flush();
  }
  while (late.length > 0) await deliverLate();

  expect(runs).toBeGreaterThan(5);
  for (const { user } of learners) {
    const arrived = Array.from(received[user.email] ?? [], (body) => JSON.parse(body));
    const ids = arrived.map(({ requestId }) => requestId);
    const own = said.filter(({ account }) => account === user.email);
    // Only a turn that was said just before the app was killed may be missing.
    const expected = own.filter(({ requestId, kept }) => kept || ids.includes(requestId));
    expect(ids).toEqual(expected.map(({ requestId }) => requestId));
    expect(new Set(arrived.map(({ expectedAccount }) => expectedAccount))).toEqual(new Set([user.email]));
    expect(expected.length).toBeGreaterThan(own.length * 0.9);
  }
});
