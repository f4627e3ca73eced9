/*
 * Plays random moves against the voice coach while requests fail or hang, and checks that no words
 * of the learner are lost. Each seed sets the dice for one run of 150 moments. After every moment
 * isTrue compares the status with the actual line; at the end the messages once shown are looked
 * up in the backend. The run then closes with an ordinary conversation, to show that the coach
 * still works and leaves nothing running.
 */
import { badTimes } from "../realtime/session/bad-times.fixture";
import "./played-coach.fixture";
import { expect, test, vi } from "vitest";
import { backend } from "../../backend/test-device";
import { api } from "../api/client";
import type { ChatMessage } from "../chat/chat-message";
import { type Dice, dice } from "../common/dice.fixture";
import { moveApp } from "../platform/app-state.fixture";
import { line } from "../realtime/session/played-line.fixture";
import { pass } from "../realtime/session/played-voice.fixture";
import { coachVoice } from "./played-coach.fixture";

type Coach = Awaited<ReturnType<typeof coachVoice>>;
/**
 * The number is a weight, not a count of runs. A move may return a promise, which the test tracks
 * without waiting for it.
 */
type Moves = Record<string, [times: number, move: (coach: Coach, luck: Dice) => unknown]>;

const photo = { kind: "photo", image: "a".repeat(40) } as const;
const topics = ["dancing-bees", "two-offers"];
/** Until then the backend can't be reached, while the model can. */
let outageEnd = 0;

/** What can happen at any moment, each as often as its number says. */
const moves: Moves = {
  open: [2, ({ get }, { pick }) => get().start({ restart: true, topicId: pick(topics) })],
  reconnect: [12, ({ get }) => get().start()],
  resume: [
    2,
    async ({ get }) => {
      const { sessionId, resume } = get();
      if (sessionId) await resume(sessionId);
    },
  ],
  leave: [1, ({ engine }) => engine.follow({ active: false })],
  come: [8, ({ engine }) => engine.follow({ active: true })],
  away: [1, () => moveApp("background")],
  back: [6, () => moveApp("active")],
  hold: [
    30,
    ({ get }, { below }) => {
      // The release is left to a timer, so other moves can fall between the press and its release,
      // such as a lost channel or a second press.
      get().pressToTalk();
      setTimeout(() => get().releaseToTalk(), below(3000));
    },
  ],
  press: [2, ({ get }) => get().pressToTalk()],
  cancel: [2, ({ get }) => get().cancelTalk()],
  type: [12, ({ get }) => get().sendMaterial("It's green, and it has a ribbon.")],
  share: [3, ({ get }) => get().sendMaterial("Look!", photo)],
  practise: [3, ({ get }, { pick }) => get().requestPractice(pick(["picture", "conversation:continue", "unknown"]))],
  interrupt: [3, ({ get }) => get().interruptReply()],
  suppress: [2, ({ get }) => get().suppressReplyPlayback()],
  park: [2, ({ get }) => get().prepareReview(false)],
  end: [1, ({ get }) => get().prepareReview()],
  stop: [1, ({ get }) => get().stop(undefined, true)],
  clear: [1, ({ get }) => get().clearConversation()],
  loseChannel: [2, () => line.peer?.channel.close()],
  loseNetwork: [2, () => line.peer?.change("disconnected")],
  loseBackend: [
    3,
    (_coach, { below }) => {
      // An absolute time, which the request handler compares with the clock. A later outage
      // replaces this one, even if it ends sooner.
      outageEnd = Date.now() + below(60_000);
    },
  ],
  findNetwork: [2, () => line.peer?.change("connected")],
  silenceModel: [1, () => line.model?.misbehave("no_answer")],
  failReply: [2, () => line.model?.misbehave("failed_reply")],
};

/** Whether there is what the status promises. */
function isTrue({ get }: Coach): boolean {
  const { status, recording } = get();
  // Before the first connection there is no peer. It then counts as closed, which suits an idle
  // status.
  const { channel, connectionState = "closed" } = line.peer ?? {};
  const open = channel?.readyState === "open" && line.voiceAudio;
  // Recording needs an open line with its audio and exactly one microphone; a second one left open
  // fails just as none does.
  if (recording && !(open && line.microphones.size === 1)) return false;
  if (status === "idle" || status === "error") return connectionState === "closed";
  // While connecting, the line may be in any state. The statuses that remain all promise an open
  // one.
  return status === "connecting" || open;
}

test.each([1, 2, 3, 4, 5, 6])("whatever happens at whatever moment, no word is lost (%i)", async (seed) => {
  const luck = dice(seed);
  // Each name is repeated by its weight, so a plain pick from the list is weighted: hold fills 30
  // of the 106 places, leave only one.
  const often = Object.entries(moves).flatMap(([name, [times]]) => Array<string>(times).fill(name));
  const liveTurns = luck.pick(["compiled", "gated", "plain"] as const);
  Object.assign(backend.topicEngine, { liveTurns, openingBy: luck.pick(["model", "app"] as const) });
  const coach = await coachVoice();
  const { get } = coach;
  // The line is shared by all seeds, so what the previous run left on it is cleared before this
  // one begins.
  Object.assign(line, { peer: undefined, voiceAudio: false });
  line.microphones.clear();
  /** The learner's words as they were shown, by message, in each conversation. */
  const shown = new Map<string, Set<string>>();
  coach.engine.session.subscribe(() => {
    const { sessionId, messages } = get();
    const own = messages.filter(({ role, content }) => role === "user" && content).map(({ id }) => id);
    // Ids are added and never taken out. A message that vanishes from the screen later must still
    // have been kept.
    if (sessionId && own.length > 0) shown.set(sessionId, new Set([...(shown.get(sessionId) ?? []), ...own]));
  });
  const done: string[] = [];
  const waiting = new Set<string>();
  const calmDown = badTimes(luck, async (request) => {
    if (luck.chance(0.02)) await new Promise(() => {});
    if (Date.now() < outageEnd) throw new TypeError("Network request failed");
    // The backend handles the request before the dice may turn its answer into a 503. The app then
    // sees a failure for something that was done, so a repeated request must do no harm.
    const answer = await backend.fetch(request);
    return luck.chance(0.03) ? Response.json({ error: "Busy" }, { status: 503 }) : answer;
  });
  for (let moment = 0; moment < 150; moment++) {
    const name = luck.pick(often);
    done.push(name);
    const wait = `${moment} ${name}`;
    waiting.add(wait);
    const over = () => void waiting.delete(wait);
    // The async wrapper turns an immediate throw into a rejection. Both outcomes count as over: a
    // move may fail, but it may not hang forever.
    (async () => moves[name]?.[1](coach, luck))().then(over, over);
    // The limit is picked first, then a time below it, so short gaps come up often beside long
    // ones. A draw of 1500 milliseconds passes 1.5 seconds.
    await pass(luck.below(luck.pick([100, 4000, 8000, 20_000])) / 1000);
    expect(isTrue(coach), `${get().status} after ${done.slice(-20)}`).toBe(true);
  }
  // The order matters: requests work again first, then the app comes to the front and gets time to
  // catch up, and only then is the conversation stopped and its saves flushed. Checking sooner
  // would count words still on their way as lost.
  calmDown();
  moveApp("active");
  await pass(200);
  get().stop(undefined, true);
  await pass(200);
  await get().flushSaves();
  expect([...waiting, ...line.microphones]).toEqual([]);
  for (const [id, words] of shown) {
    const { messages } = await api(`conversations/${id}`);
    const kept = new Set((messages as ChatMessage[]).map((message) => message.id));
    // Only missing words fail here; the backend may hold more than was shown.
    expect([...words].filter((word) => !kept.has(word))).toEqual([]);
  }

  void get().start();
  await coach.reach("listening");
  // A sentence that was lost is asked for until the learner speaks again.
  expect(["", "Your last sentence didn't get through. Please say it again."]).toContain(get().error);
  await coach.talk();
  expect(get().error).toBe("");
  coach.engine.close();
  await pass(60);
  // With the engine closed and a minute gone, a timer still set would mean that something goes on
  // retrying or waiting.
  expect({ voiceAudio: line.voiceAudio, timers: vi.getTimerCount() }).toEqual({ voiceAudio: false, timers: 0 });
});
