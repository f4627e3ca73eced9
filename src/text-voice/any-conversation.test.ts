import { AsyncLocalStorage } from "node:async_hooks";
import { afterEach, expect, test, vi } from "vitest";
import type { Conversation } from "../../backend/conversations/conversations";
import { backend, keyValueStore, network } from "../../backend/test-device";
import { held, remember, type Session } from "../api/session-store";
import { signUp } from "../api/sign-up.fixture";
import { replayState } from "../audio/replay-store";
import { type Dice, dice } from "../common/dice.fixture";
import { pause } from "../common/pause";
import { moveApp } from "../platform/app-state.fixture";
import type { ConversationSession } from "./conversation-session";
import { type PendingTextVoiceTurn, restorePending } from "./pending-turn";
import { pass, phone, until } from "./talking-phone.fixture";
import { TextVoice } from "./text-voice";

/** One run of the app. Once it is killed, before or after any of its calls, nothing that it does has an effect. */
type Run = { callsLeft: number };
const runs = new AsyncLocalStorage<Run>();

async function survive<T>(call: () => Promise<T>): Promise<T> {
  const run = runs.getStore();
  const killed = new Promise<never>(() => {});
  if (run && run.callsLeft-- <= 0) return killed;
  const result = await call();
  return run && run.callsLeft-- <= 0 ? killed : result;
}

/** Every turn that was ever on the device, by its request id. */
const kept = new Map<string, PendingTextVoiceTurn>();
const purged = new Set<string>();
const isTurn = (key: string) => key.startsWith("quorvel.text-voice.pending.v1:");

for (const name of ["get", "set", "remove"] as const) {
  const call = keyValueStore[name] as (key: string, value?: string) => Promise<never>;
  vi.spyOn(keyValueStore, name).mockImplementation((key: string, value?: string) =>
    survive(() => {
      const turn = isTurn(key) && value ? restorePending(value) : undefined;
      if (turn) kept.set(turn.requestId, turn);
      return call(key, value);
    }),
  );
}

/** Requests are late or lost, and so are their answers. */
function spoilNetwork({ below, chance }: Dice): void {
  const suffer = async () => {
    if (chance(0.3)) await pause(below(5000));
    if (chance(0.1)) throw new Error("The connection is lost");
  };
  network.answer = (request) =>
    survive(async () => {
      await suffer();
      const answer = await backend.fetch(request);
      await suffer();
      return answer;
    });
}

class App {
  readonly run: Run = { callsLeft: Number.POSITIVE_INFINITY };
  readonly #engine: TextVoice;

  constructor(accountId: string) {
    this.#engine = new TextVoice({ accountId });
    this.do(() => this.#engine.follow({ active: true, textOnly: false }));
  }

  do<T>(step: (session: ConversationSession) => T): T {
    return runs.run(this.run, () => step(this.#engine.session.get()));
  }

  kill(): void {
    const recordings = new Map(phone.recordings);
    this.run.callsLeft = 0;
    this.close();
    phone.recordings = recordings;
  }

  close(): void {
    this.do(() => this.#engine.close());
  }
}

const topics = ["lost-luggage", "two-offers"];

function conversationsOf(learner: string): Conversation[] {
  const rows = backend.sql.all`select conversation from conversations where learner = ${learner}`;
  return rows.map(({ conversation }) => JSON.parse(String(conversation)));
}

afterEach(() => {
  network.answer = undefined;
  keyValueStore.entries.clear();
  moveApp("active");
  vi.useRealTimers();
});

type Move = (app: App, luck: Dice, learner: string) => unknown;

/** What can happen at any moment, each as often as its number says. */
const moves: Record<string, [times: number, move: Move]> = {
  talk: [
    30,
    (app, { below }) => {
      app.do((session) => session.pressToTalk());
      setTimeout(() => app.do((session) => session.releaseToTalk()), below(3000));
    },
  ],
  type: [20, (app, { below }) => app.do((session) => session.sendText(`Line ${below(1e6)}.`))],
  tryAgain: [20, (app) => app.do((session) => session.retrySave())],
  silence: [5, (app) => app.do((session) => session.interruptReply())],
  choose: [
    4,
    (app, { pick }) => app.do((session) => session.start(undefined, true, false, undefined, undefined, pick(topics))),
  ],
  takeUp: [
    4,
    (app, { pick }, learner) => {
      const past = conversationsOf(learner);
      if (past.length > 0) return app.do((session) => session.resume(pick(past).id));
    },
  ],
  reconnect: [6, (app) => app.do((session) => session.start())],
  end: [2, (app, { chance }) => app.do((session) => session.prepareReview(chance(0.5)).catch(() => {}))],
  leaveApp: [2, () => moveApp("background")],
  returnToApp: [8, () => moveApp("active")],
  die: [3, (app, { below }) => Object.assign(app.run, { callsLeft: below(8) })],
  purge: [
    1,
    () => {
      for (const uri of phone.recordings.keys()) purged.add(uri);
      phone.recordings.clear();
    },
  ],
};
const often = Object.entries(moves).flatMap(([name, [times]]) => Array<string>(times).fill(name));

test.each([1, 2, 3, 4, 5, 6])(
  "whatever learners do and whatever gets lost, all that they said is answered once (%i)",
  async (seed) => {
    const luck = dice(seed);
    const signIns: Session[] = [];
    for (const _learner of [1, 2]) {
      await signUp();
      signIns.push(held.session!);
    }
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date"] });
    kept.clear();
    let learner = signIns[1]!;
    let app = new App(learner.user.email);
    spoilNetwork(luck);
    for (let moment = 0; moment < 400; moment++) {
      void moves[luck.pick(often)]![1](app, luck, learner.user.email);
      await pass(luck.below(luck.pick([100, 3000, 3000, 10_000])));
      // The coach never speaks into a take.
      const { recording } = app.do((session) => session);
      expect([recording, replayState().status]).not.toEqual([true, "playing"]);
      expect([recording, replayState().status]).not.toEqual([true, "loading"]);
      if (app.run.callsLeft > 0 && !luck.chance(0.02)) continue;
      if (luck.chance(0.5)) app.kill();
      else app.close();
      if (luck.chance(0.3)) learner = luck.pick(signIns);
      await remember(learner);
      app = new App(learner.user.email);
    }
    app.close();
    network.answer = undefined;
    moveApp("active");
    await pass(150_000);

    const waiting = () => [...keyValueStore.entries].filter(([key]) => isTurn(key));
    for (const signIn of signIns) {
      const { email } = signIn.user;
      await remember(signIn);
      for (const [key, stored] of waiting().filter(([key]) => key.includes(email))) {
        app = new App(email);
        void app.do((session) => session.resume(restorePending(stored)!.sessionId));
        await until(() => {
          app.do((session) => session.retrySave());
          expect(keyValueStore.entries.get(key)).not.toBe(stored);
        });
        app.close();
        await pass(1000);
      }
    }
    expect(waiting()).toEqual([]);

    const conversations = signIns.flatMap(({ user }) => conversationsOf(user.email));
    const said = [...kept.values()].filter(({ uri, text }) => text || (uri && !purged.has(uri)));
    expect(said.length).toBeGreaterThan(15);
    for (const { sessionId, requestId, text } of said) {
      const { messages } = conversations.find(({ id }) => id === sessionId)!;
      const turn = messages.filter(({ id }) => id.endsWith(requestId) && !id.startsWith("card"));
      expect(turn.map(({ role }) => role)).toEqual(["user", "assistant"]);
      if (text) expect(turn[0]?.content).toBe(text);
    }
  },
);
