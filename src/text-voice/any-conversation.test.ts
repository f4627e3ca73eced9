import { AsyncLocalStorage } from "node:async_hooks";
import { afterEach, expect, test, vi } from "vitest";
import type { KeptConversation } from "../../backend/conversations/conversations";
import { backend, keyValueStore, network } from "../../backend/test-device";
import { installationId } from "../api/installation-id";
import { held, remember, type Session } from "../api/session-store";
import { signUp } from "../api/sign-up.fixture";
import { replayState } from "../audio/replay-store";
import { expandSpeechMessages } from "../audio/speech-messages";
import type { ChatMessage } from "../chat/chat-message";
import { type Dice, dice } from "../common/dice.fixture";
import { pause } from "../common/pause";
import { moveApp } from "../platform/app-state.fixture";
import type { ConversationSession } from "../topics/conversation-session";
import { type PendingTextVoiceTurn, restorePending } from "./pending-turn";
import { holdTime, pass, phone, until } from "./talking-phone.fixture";
import { TextVoice } from "./text-voice";

/** One run of the app. Once it is killed, before or after any of its calls, nothing that it does has an effect. */
type Run = { callsLeft: number };
const runs = new AsyncLocalStorage<Run>();

async function survive<T>(call: () => Promise<T>): Promise<T> {
  const run = runs.getStore();
  const live = () => {
    if (run && run.callsLeft-- <= 0) throw new Error("The app is gone");
  };
  live();
  const result = await call();
  live();
  return result;
}

/** Every step of the phone takes its time. */
let delay = async (): Promise<void> => {};

/** Every turn that was ever on the device, by its request id. */
const kept = new Map<string, PendingTextVoiceTurn>();
const purged = new Set<string>();
const orphans = new Set<string>();
/** The learner has been told to say it again. */
const isPurged = (id: string) =>
  [...kept.values()].some(({ requestId, uri = "" }) => purged.has(uri) && id === `u_${requestId}`);
const isTurn = (key: string) => key.startsWith("quorvel.text-voice.pending.v1:");

for (const name of ["get", "set", "remove"] as const) {
  const call = keyValueStore[name] as (key: string, value?: string) => Promise<never>;
  vi.spyOn(keyValueStore, name).mockImplementation((key: string, value?: string) =>
    survive(async () => {
      await delay();
      const turn = isTurn(key) && value ? restorePending(value) : undefined;
      if (turn) kept.set(turn.requestId, turn);
      return call(key, value);
    }),
  );
}

/** Requests are late, lost or turned away for the moment, and so are their answers, or the rest of them. */
function spoilNetwork({ below, chance }: Dice): void {
  const suffer = async () => {
    if (chance(0.3)) await pause(below(5000));
    if (chance(0.1)) throw new Error("The connection is lost");
  };
  const half = async (answer: Response) => {
    const text = await answer.text();
    return new Response(text.slice(0, below(text.length)), answer);
  };
  network.answer = (request) =>
    survive(async () => {
      await suffer();
      if (chance(0.05)) return Response.json({ error: "Too much at once." }, { status: 503 });
      const answer = await backend.fetch(request);
      await suffer();
      return chance(0.05) ? half(answer) : answer;
    });
}

function slowDevice({ below, chance }: Dice): void {
  delay = async () => (chance(0.2) ? pause(below(100)) : undefined);
  phone.step = () => survive(delay);
}

class App {
  readonly run: Run = { callsLeft: Number.POSITIVE_INFINITY };
  readonly #engine: TextVoice;

  constructor(accountId: string) {
    this.#engine = new TextVoice({ accountId });
    this.show(true);
  }

  /** The learner has the conversation in front of them, or another tab. */
  show(active: boolean): void {
    this.do(() => this.#engine.follow({ active, textOnly: false }));
  }

  do<T>(step: (session: ConversationSession) => T): T {
    return runs.run(this.run, () => step(this.#engine.session.get()));
  }

  kill(): void {
    this.run.callsLeft = 0;
    this.close();
    phone.listening = undefined;
  }

  close(): void {
    if (this.run.callsLeft < Number.POSITIVE_INFINITY) for (const uri of phone.recordings.keys()) orphans.add(uri);
    this.do(() => this.#engine.close());
  }
}

const topics = ["dancing-bees", "two-offers"];

function conversationsOf(learner: string): KeptConversation[] {
  const rows = backend.sql.all`select conversation from conversations where learner = ${learner}`;
  return rows.map(({ conversation }) => JSON.parse(String(conversation)));
}

afterEach(() => {
  network.answer = undefined;
  delay = async () => {};
  phone.step = delay;
  keyValueStore.entries.clear();
  moveApp("active");
  vi.useRealTimers();
});

const texts = (messages: readonly ChatMessage[]) => messages.map(({ content }) => content);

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
  change: [
    5,
    (app) => {
      app.do((session) => session.pressToTalk());
      app.do((session) => session.cancelTalk());
      app.do((session) => session.pressToTalk());
      setTimeout(() => app.do((session) => session.releaseToTalk()), 1000);
    },
  ],
  type: [20, (app, { below }) => app.do((session) => session.sendText(`Line ${below(1e6)}.`))],
  tryAgain: [20, (app) => app.do((session) => session.retrySave())],
  share: [
    3,
    (app) => app.do((session) => session.sendMaterial("", { kind: "text", text: "I go there.", intent: "correct" })),
  ],
  practise: [3, (app) => app.do((session) => session.requestPractice("conversation:continue"))],
  loseSound: [
    2,
    () => {
      phone.soundless = 1;
    },
  ],
  silence: [5, (app) => app.do((session) => session.interruptReply())],
  choose: [4, (app, { pick }) => app.do((session) => session.start({ restart: true, topicId: pick(topics) }))],
  takeUp: [
    4,
    (app, { pick }, learner) => {
      const past = conversationsOf(learner);
      return past.length > 0 && app.do((session) => session.resume(pick(past).id));
    },
  ],
  reconnect: [6, (app) => app.do((session) => session.start())],
  end: [2, (app, { chance }) => app.do((session) => session.prepareReview(chance(0.5)).catch(() => {}))],
  stop: [1, (app, { chance }) => app.do((session) => session.stop("", chance(0.5)))],
  leaveTab: [2, (app) => app.show(false)],
  returnToTab: [14, (app) => app.show(true)],
  leaveApp: [2, () => moveApp("background")],
  returnToApp: [12, () => moveApp("active")],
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
    // Read once in a process, and so not by a run that is killed.
    await installationId();
    holdTime();
    kept.clear();
    let learner = signIns[1]!;
    let app = new App(learner.user.email);
    spoilNetwork(luck);
    slowDevice(luck);
    for (let moment = 0; moment < 400; moment++) {
      void moves[luck.pick(often)]![1](app, luck, learner.user.email);
      await pass(luck.below(luck.pick([100, 3000, 3000, 10_000])));
      // The coach never speaks into a take.
      const { recording, status, canFinish, sessionId, messages } = app.do((session) => session);
      expect([recording, replayState().status]).not.toEqual([true, "playing"]);
      expect([recording, replayState().status]).not.toEqual([true, "loading"]);
      if (recording) expect(phone.listening).toBeDefined();
      // What the learner reads is what the backend has.
      if (app.run.callsLeft > 0 && status === "listening" && canFinish && !recording) {
        const known = new Set(messages.map(({ id }) => id));
        const conversation = conversationsOf(learner.user.email).find(({ id }) => id === sessionId);
        const has = expandSpeechMessages(conversation?.messages ?? []).filter(
          ({ id }) => known.has(id) || !isPurged(id),
        );
        expect(texts(messages)).toEqual(texts(has));
      }
      if (app.run.callsLeft > 0 && !luck.chance(0.02)) continue;
      if (luck.chance(0.5)) {
        app.kill();
      } else {
        app.close();
        // Nobody signs in again before what they said last has its answer.
        await pass(30_000);
      }
      if (luck.chance(0.3)) learner = luck.pick(signIns);
      await remember(learner);
      app = new App(learner.user.email);
    }
    app.close();
    network.answer = undefined;
    delay = async () => {};
    phone.step = delay;
    moveApp("active");
    await pass(150_000);

    const waiting = () => [...keyValueStore.entries].filter(([key]) => isTurn(key));
    for (const signIn of signIns) {
      const { email } = signIn.user;
      await remember(signIn);
      for (const [, stored] of waiting().filter(([key]) => key.includes(email))) {
        const { sessionId, requestId } = restorePending(stored)!;
        app = new App(email);
        void app.do((session) => session.resume(sessionId));
        await until(() => {
          app.do((session) => session.retrySave());
          expect(waiting().filter(([, turn]) => turn.includes(requestId))).toEqual([]);
        });
        app.close();
        await pass(1000);
      }
    }
    expect(waiting()).toEqual([]);

    expect([...phone.recordings.keys()].filter((uri) => !orphans.has(uri))).toEqual([]);
    const conversations = signIns.flatMap(({ user }) => conversationsOf(user.email));
    const said = [...kept.values()].filter(
      ({ uri = "", durationMs, text }) => text || (durationMs && !purged.has(uri)),
    );
    expect(said.length).toBeGreaterThan(5);
    for (const { sessionId, requestId, text } of said) {
      const { messages } = conversations.find(({ id }) => id === sessionId)!;
      const turn = messages.filter(({ id }) => id.endsWith(requestId) && !id.startsWith("card"));
      expect(turn.map(({ role }) => role)).toEqual(["user", "assistant"]);
      if (text) expect(turn[0]?.content).toBe(text);
    }
  },
);
