/*
 * Runs 400 turns of two learners through the free chat outbox while requests, device storage, the
 * clock and the app itself fail at random, then ends the trouble, sends the rest and compares what
 * the backend has with what the app was told was kept. `badConnection` spoils the network, and
 * `startApp` wraps the store and the requests of one run, which can die at each call. Both read
 * the same `line.bad`, so one assignment ends the trouble for both. Seeded dice decide what goes
 * wrong.
 */
import { randomUUID } from "node:crypto";
import { afterEach, expect, test, vi } from "vitest";
import { turnsBefore } from "../../../../backend/free-chat/turns";
import { backend, keyValueStore, network } from "../../../../backend/test-device";
import { api, apiForAccount } from "../../../api/client";
import { currentAccountId } from "../../../api/learner";
import { held, remember, type Session } from "../../../api/session-store";
import { signUp } from "../../../api/sign-up.fixture";
import { type Dice, dice } from "../../../common/dice.fixture";
import type { OutboxStore } from "../../../common/outbox-shelf";
import { createFreeChatOutbox, type FreeChatOutbox } from "./free-chat-outbox";

vi.mock("../../../platform/ids", () => ({}));

afterEach(() => {
  vi.restoreAllMocks();
  network.answer = undefined;
});

const TURNS = 400;

/** The backend broke down at these in two flushes, and others went before them. */
const setAside = new Set<string>();

type Learner = { session: Session; account: string; chat: string };

async function chattingLearner(account: string): Promise<Learner> {
  await signUp(account);
  const { sessionId } = await api("chat2/session", { timeZone: "UTC" });
  return { account, session: held.session as Session, chat: sessionId as string };
}

/** The way to the backend: four in ten requests are turned away, lost on the way there or back, or arrive late. */
function badConnection({ chance, below }: Dice, changeLearner: () => unknown) {
  const line = { bad: true };
  /** Requests that the app has given up and that still arrive. */
  const late: Request[] = [];
  // Fates 0 and 1 keep the request from the backend. Fates 2 to 4 end in the same error, though
  // the request arrives later, has arrived already or doesn't arrive: the app can't tell which, so
  // sending again must not double a turn.
  network.answer = async (request) => {
    const fate = line.bad && chance(0.4) ? below(5) : undefined;
    if (fate === undefined) return backend.fetch(request);
    if (fate === 0) return Response.json({ error: "Busy" }, { status: 503 });
    if (fate === 1) return Response.json({ error: "Changed" }, { status: 409 });
    if (fate === 2) late.push(request.clone());
    if (fate === 3) await backend.fetch(request);
    if (fate === 4) changeLearner();
    throw new Error("Connection lost");
  };
  const deliverLate = async () => {
    // Picks one at random, so late requests also overtake each other; with none waiting, `splice`
    // gives nothing.
    const [request] = late.splice(below(late.length), 1);
    if (request) await backend.fetch(request);
  };
  return { line, late, deliverLate };
}

/** One run of the app. Once it is killed, before or after any of its calls, nothing that it does has an effect. */
function startApp({ chance }: Dice, trouble: { bad: boolean }) {
  const app = { alive: true, callsLeft: Number.POSITIVE_INFINITY, deviceFull: false };

  async function survive<T>(call: () => Promise<T>): Promise<T> {
    const live = () => {
      // Counts before a call and again after it. With 0 left the app dies before the call; with 1
      // left the first check passes, the call takes effect, and the second check kills the app
      // before it learns of that. `Infinity` doesn't run out.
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
    return async (...values: Arguments) => {
      await falter();
      const result = await survive(() => call(...values));
      await falter();
      return result;
    };
  };
  const { get, remove, keys, removeMany } = keyValueStore;
  // A full device refuses writes only; reading and removing go on.
  const set = async (key: string, value: string) => {
    if (trouble.bad && app.deviceFull) throw new Error("The device is full");
    await keyValueStore.set(key, value);
  };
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
    // Listens before the first flush, since that may already set turns aside.
    outbox.subscribe(() => {
      for (const { requestId } of outbox.refused()) setAside.add(requestId);
    });
    await outbox.flush();
    // Known only after a flush that succeeded: if it fails, the next `connect` starts again with a
    // new outbox on the same store.
    connected.set(account, outbox);
    return outbox;
  };
  return Object.assign(app, { connect });
}

test.each([1, 2])(
  "whatever goes wrong, each turn arrives once, in order, from its learner (%i)",
  async (seed) => {
    const luck = dice(seed);
    const { chance, below } = luck;
    const learners = [await chattingLearner(`ann${seed}@example.com`), await chattingLearner(`ben${seed}@example.com`)];
    const changeLearner = () => remember(learners[below(2)]?.session);
    const { line, late, deliverLate } = badConnection(luck, changeLearner);
    let clock = Date.now();
    vi.spyOn(Date, "now").mockImplementation(() => clock);

    type Turn = { account: string; requestId: string; outbox: FreeChatOutbox; kept?: "words" | "whole" };
    const said: Turn[] = [];
    // `kept` is what the app was promised: without it a turn may be lost, `words` means that the
    // sentence must arrive, `whole` that the answer must, too.
    const keep = (turns: Turn[], kept: Turn["kept"]) => () => {
      for (const turn of turns) turn.kept = kept;
    };
    const pass = () => {};
    let app = startApp(luck, line);
    let runs = 1;
    while (said.length < TURNS) {
      if (!app.alive) {
        app = startApp(luck, line);
        runs++;
      }
      if (chance(0.05)) app.callsLeft = below(30);
      if (chance(0.05)) app.deviceFull = !app.deviceFull;
      if (chance(0.05)) await changeLearner();
      // The clock can stand still or jump back a minute, so a turn may seem as old as the one
      // before it, or older; the order has to hold all the same.
      clock += chance(0.05) ? -60_000 : below(3) * 1000;
      if (chance(0.3)) await deliverLate();

      const { account, chat } = learners.find((learner) => learner.account === currentAccountId())!;
      const outbox = await app.connect(account).catch(() => undefined);
      if (!outbox) continue;
      const turn: Turn = { account, requestId: randomUUID(), outbox };
      // Added before anything is stored, so that `said` has the order of speaking that the backend
      // is measured by.
      said.push(turn);
      const words = { sessionId: chat, requestId: turn.requestId, user: `Sentence ${said.length}`, extensions: [] };
      const draft = { ...words, assistant: "", requested: false, unassessed: "assessment_unavailable" as const };
      const drafted = outbox.draft(draft).then(keep([turn], "words"), pass);
      // A learner speaks more slowly than a device writes, but a connection that closes reports several turns at once.
      if (chance(0.8)) await drafted;
      const staged = outbox.stage({ ...words, assistant: "I see.", requested: false });
      const settled = staged.then((onDevice) => (onDevice ? keep([turn], "whole")() : undefined), pass);
      if (chance(0.8)) await settled;
      if (chance(0.8)) {
        // Taken before the flush: its success promises nothing about turns said later, those of
        // the other learner or those of an earlier run.
        const before = said.filter((other) => other.outbox === outbox);
        outbox.flush().then(() => {
          // What is set aside may be in memory alone.
          for (const turn of before) if (!setAside.has(turn.requestId)) turn.kept = "whole";
        }, pass);
      }
      for (let moments = below(4); moments > 0; moments--) await new Promise(setImmediate);
    }

    // This stops the countdown of calls, too, but an app that is already dead stays dead and has
    // to be replaced.
    line.bad = false;
    if (!app.alive) app = startApp(luck, line);
    for (const { account, session } of learners) {
      await remember(session);
      await (await app.connect(account)).flush();
    }
    // Old requests come after everything else: they must neither double a turn nor replace a whole
    // one by its bare words.
    while (late.length > 0) await deliverLate();

    expect(runs).toBeGreaterThan(5);
    for (const { account, chat } of learners) {
      const turns = turnsBefore(backend, chat, Number.MAX_SAFE_INTEGER, 2 * TURNS);
      const arrived = turns.filter(({ learner }) => learner !== undefined);
      // What the device refused may be lost with the app that was killed, or come late.
      const own = said.filter((turn) => turn.account === account);
      const kept = own.filter((turn) => turn.kept);
      const ids = kept.map(({ requestId }) => requestId);
      const inOrder = arrived.filter(({ request }) => ids.includes(request));
      // Sorted, to show first that nothing kept is missing or doubled, even among the turns set
      // aside. Only the next comparison looks at the order, and it leaves those out, as others
      // went before them.
      expect(inOrder.map(({ request }) => request).sort()).toEqual([...ids].sort());
      const held = (id = "") => !setAside.has(id);
      expect(inOrder.map(({ request }) => request).filter(held)).toEqual(ids.filter(held));
      // The exceptions must stay few, or the comparison of the order would hold for next to
      // nothing.
      expect(ids.filter(held).length).toBeGreaterThan(ids.length * 0.7);
      const whole = new Set(kept.flatMap((turn) => (turn.kept === "whole" ? [turn.requestId] : [])));
      expect(inOrder.filter(({ request, coach }) => whole.has(request) && coach !== "I see.")).toEqual([]);
      expect(kept.length).toBeGreaterThan(own.length * 0.7);
    }
  },
  60_000,
);
