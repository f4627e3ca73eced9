/*
 * Plays whole conversations, 100 for each kind of session, against a service and a backend that
 * are slow and sometimes fail. Each kind supplies a session, its tools and what else may begin a
 * turn; `play` joins these to the client, acts as the learner and collects complaints. The
 * client's callbacks and `ask` complain while the game runs, and the checks at the end look for a
 * stuck learner, lost words and leftover timers. One seeded set of dice drives it all, so a game
 * number names the game to replay.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { freeChatTools } from "../../../backend/speech-model/session-tools";
import type { Dice } from "../../common/dice.fixture";
import { pause } from "../../common/pause";
import { FREE_CHAT_DUE_REVIEW_REQUEST } from "../../learning/review/review-records";
import { dailyRealtimeTools, mobileDailyResponse } from "./daily-protocol";
import { type Ask, freeChatBackend, slower } from "./free-chat-backend.fixture";
import { gameDice, MoodyService } from "./moody-service.fixture";
import { freeChat, plainTool, playedConnection, toldStory } from "./played-connection.fixture";
import type { RealtimeTool, SentEvent } from "./realtime-event";
import { compiledStoryTools } from "./story-protocol";
import type { ReadingRealtimeClient } from "./turn-client";
import type { ReadingRealtimeDependencies, ReadingTurn } from "./turn-client-types";

// Only these two are faked: pauses wait for the test to advance the clock, while promises settle
// as usual.
beforeEach(() => void vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] }));
afterEach(() => void vi.useRealTimers());

type Connect = (
  luck: Dice,
  ask: Ask,
) => {
  session: Partial<ReadingRealtimeDependencies>;
  tools: RealtimeTool[];
  /** What the voice session makes of an event. */
  rewrite?(event: SentEvent, turn?: ReadingTurn): SentEvent;
  /** What begins a turn beside takes and typed words. */
  begin?(client: ReadingRealtimeClient): void;
};

const dueReview = (client: ReadingRealtimeClient) => client.sendText(FREE_CHAT_DUE_REVIEW_REQUEST, "extension");

const kinds: Record<string, Connect> = {
  "a free chat": (luck, ask) => ({ session: freeChatBackend(luck, ask), tools: freeChatTools(), begin: dueReview }),
  "a free chat without a recognition": (luck, ask) => ({
    session: { ...freeChatBackend(luck, ask), freeChatPolicyMode: () => undefined, dispatchRecognition: undefined },
    tools: [plainTool],
    begin: dueReview,
  }),
  "questions about an article": ({ chance }, ask) => {
    const proof = { version: 1, speed: slower.speed, instructionsSha256: "" };
    const liveDelivery = { status: "applied", source: "client_matched_realtime_session_updated" };
    const applied = { ok: true, recognitionExecution: { program: { liveDelivery } } };
    // A change of settings comes with a proof, which the client may hand back through
    // `acknowledgeLivePreferences`; the proof repeats the speed of `slower`.
    const change = { livePreferences: slower, livePreferenceProof: proof };
    const daily = {
      compiled: () => true,
      connection: () => "daily",
      // In about three of ten answers the settings change as well; otherwise `false` is spread,
      // which adds nothing.
      dispatch: (id: string) => ask("recognition", id, () => ({ ok: true, ...(chance(0.3) && change) })),
      // Goes through `ask` like the rest, so a proof too can be late, fail or be noticed when it
      // is sent twice.
      acknowledgeLivePreferences: (id: string) => ask("proof", id, () => applied),
    };
    return {
      session: { daily },
      tools: dailyRealtimeTools(),
      rewrite: (event, turn) => mobileDailyResponse("Read.", event, undefined, turn, "daily"),
    };
  },
  "a story": ({ chance }, ask) => ({
    session: {
      story: {
        compiled: () => true,
        connection: () => "story",
        segmentCompleted: () => true,
        discussionBreak: () => false,
        introduced() {},
        action() {},
        checkpoint() {},
      },
      changePreferences: (id) => ask("change", id, () => ({ ok: true, livePreferences: slower })),
    },
    tools: compiledStoryTools(),
    rewrite: (event, turn) => toldStory(event, turn),
    begin: (client) => (chance(0.5) ? client.startIntroduction("A cat and a dog.") : client.startCheckpoint()),
  }),
};

/** Plays a conversation in which anything may go wrong, and gives what did that never may. */
async function play(connect: Connect, game: number): Promise<string[]> {
  const luck = gameDice(game);
  const { below, chance, pick } = luck;
  const service = new MoodyService(luck);
  // The same array that the service holds: what it finds and what `play` finds end up in one list.
  const { complaints } = service;
  const asked: string[] = [];
  const ask: Ask = async (operation, requestId, answer, times = 1) => {
    const question = `${operation} ${requestId}`;
    // Counts earlier questions before adding this one. With `times` at 1, the second identical
    // question finds one earlier and is reported.
    if (asked.filter((earlier) => earlier === question).length >= times) complaints.push(`Again: ${question}`);
    asked.push(question);
    await pause(below(2000));
    // `calm` is read after the pause, so a question still waiting when the calm begins is answered
    // without this failure.
    if (!service.calm && chance(0.01)) throw new Error("The backend is out of reach");
    return answer();
  };
  const { session, tools, rewrite = (event) => event, begin } = connect(luck, ask);
  // Tells free chat by the key alone. It picks the fixture below and decides which turns must be
  // saved.
  const chatting = "learningReview" in session;
  const callbacks: Partial<ReadingRealtimeDependencies> = {
    send(event) {
      const turn = client.turns.at(-1);
      // A request that names no turn counts as one for the latest turn, so only a request that
      // names another turn is late.
      const { free_chat_turn: asked = turn?.id } = event.response?.metadata ?? {};
      if (asked !== turn?.id) complaints.push(`Late: ${event.response?.instructions}`);
      service.receive(rewrite(event, turn));
    },
    changed(turns) {
      if (JSON.stringify(turns) !== JSON.stringify(client.turns)) complaints.push("Other turns were shown");
    },
    completed(turn) {
      if (saved.some(({ id }) => id === turn.id)) complaints.push(`Saved twice: ${turn.id}`);
      saved.push(turn);
      // The confirmation comes up to three seconds after the save, so the learner may act, or
      // leave, before it.
      void pause(below(3000)).then(() => client.acknowledgeReview(turn.id));
    },
  };
  // The callbacks are spread last and replace any of the same name in the session. They read
  // `client` and `saved`, so none may run before this line has finished.
  const { client, reports, saved } = (chatting ? freeChat : playedConnection)({ ...session, ...callbacks }, tools);
  service.handle = (event) => client.handle(event);
  const status = () => reports.findLast((report) => /^(thinking|speaking|ready)$/.test(report)) ?? "ready";
  const failed = () => reports.some((report) => report.startsWith("error"));

  // Most learners wait for the coach's last word.
  const impatient = chatting && chance(0.2);
  // Either a random number of moments below 30 or the full 30, so that long conversations are
  // common too. A reported error ends the game early.
  for (let moments = pick([below(30), 30]); moments > 0 && !failed(); moments--) {
    if (client.inputReady && (status() === "ready" || (impatient && chance(0.3)))) {
      // Silences at the service whatever answer is still running, as an impatient learner may
      // start before it is over.
      service.receive({ type: "response.cancel" });
      if (begin && chance(0.1)) begin(client);
      else if (chance(0.6)) client.commitAudio();
      else client.sendText("I go there.");
      // Without this, `status` would still find the "ready" of the turn before, and the next
      // moment could start another turn too early.
      reports.push("thinking");
    }
    await vi.advanceTimersByTimeAsync(below(pick([500, 3000, 8000])));
  }
  // Some leave in the middle of it all.
  if (chance(0.7)) {
    service.calm = true;
    // Two minutes of faked time for open questions, repeats and timeouts to run out before the
    // learner is judged to be stuck.
    await vi.advanceTimersByTimeAsync(120_000);
    const goesOn = client.inputReady && status() === "ready";
    if (!failed() && !goesOn) complaints.push(`The learner can't go on: ${reports.slice(-5)}`);
  }
  client.close();
  const told = reports.length;
  for (const { id, user, done, failed } of client.turns) {
    // In free chat the learner's words must be saved even if the turn failed or never ended;
    // elsewhere only a finished turn that didn't fail counts.
    const known = user && (chatting || (done && !failed));
    if (known && !saved.some((turn) => turn.id === id)) complaints.push(`Lost: ${id}`);
  }
  // Lets late answers and confirmations arrive at the closed client, which must neither report
  // anything nor leave a timer behind.
  await vi.advanceTimersByTimeAsync(60_000);
  if (reports.length > told) complaints.push(`Told after the end: ${reports.slice(told)}`);
  if (vi.getTimerCount() > 0) complaints.push("A timer still runs");
  return complaints;
}

test.each(Object.entries(kinds))(
  "whatever happens in %s, the learner can go on or reads why not, and no word is lost",
  async (_kind, connect) => {
    // One game after another, since all share the faked clock. Comparing with an empty list puts
    // the complaints themselves into the failure.
    for (let game = 0; game < 100; game++) expect(await play(connect, game), `game ${game}`).toEqual([]);
  },
);
