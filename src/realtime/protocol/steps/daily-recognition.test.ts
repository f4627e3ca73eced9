/*
 * Plays reading calls through a stubbed realtime connection and checks what the backend is told,
 * what the model gets back and how the turn ends. `asking` wires a fake `dispatch` into the
 * connection and returns the reader with an `ask` helper that sends one call. The work behind a
 * call is asynchronous, so a test waits between the call, the session event that confirms a
 * setting and its expectations. Failures show up as the last report, successes as tool outputs and
 * saved turns.
 */
import { afterEach, expect, test, vi } from "vitest";
import { dailyRealtimeTools, mobileDailyResponse } from "../daily-protocol";
import { NO_RECOGNITION, playedConnection, settled } from "../played-connection.fixture";
import type { DailyConnection, DailyDispatchAnswer } from "../turn-client-types";

// Only the parameterised test fakes timers. Restoring them here also covers a case that fails
// halfway, which would otherwise leave the next test with a frozen clock.
afterEach(() => void vi.useRealTimers());

/**
 * 150 times five characters less the trimmed last space makes 749 characters, enough to show that
 * the words reach the backend uncut.
 */
const LONG_QUESTION = "Why? ".repeat(150).trim();
const live = { instructions: "All of the article's rules, spoken slowly.", speed: 0.8 };
/**
 * The speed has to equal the one in `live`, or the change is turned down before the session is
 * touched. The digest is handed on as it came and isn't recomputed, so a plain word will do.
 */
const proof = { version: 1, speed: 0.8, instructionsSha256: "digest" };
const applied = { status: "applied", source: "client_matched_realtime_session_updated" };

/**
 * The overrides are spread last, so a test can add `acknowledgeLivePreferences` without rebuilding
 * the connection.
 */
function asking(answer: DailyDispatchAnswer, daily: Partial<DailyConnection> = {}) {
  const dispatch = vi.fn(async () => answer);
  const connection = { compiled: () => true, connection: () => "daily", dispatch, ...daily };
  const instructions = () => "Read.";
  const reader = playedConnection({ daily: connection, instructions }, dailyRealtimeTools(), (event, turn) =>
    mobileDailyResponse(instructions(), event, undefined, turn, "daily"),
  );
  const ask = (values: object = {}) =>
    reader.call("set_reading_extensions", {
      recognition: NO_RECOGNITION,
      extensions: ["more"],
      latestLearnerText: LONG_QUESTION,
      ...values,
    });
  reader.take();
  return { ...reader, dispatch, ask };
}

test("a long question is carried out by the backend and answered", async () => {
  const { ask, dispatch, outputs, speak, saved } = asking({
    ok: true,
    recognitionExecution: { routing: { status: "routed" } },
  });
  // The tool doesn't declare this field. It is dropped before the arguments are parsed, so the
  // call still goes through.
  ask({ unknown: true });
  await settled();
  expect(dispatch).toHaveBeenCalledExactlyOnceWith("turn-1", NO_RECOGNITION, LONG_QUESTION, 1);
  expect(outputs()).toMatchObject([{ ok: true, execution: { routing: { status: "routed" } } }]);
  speak("Because.");
  expect(saved).toMatchObject([{ user: LONG_QUESTION, extensions: ["more"], voiceTurnIndex: 1 }]);
});

test("a spoken setting is proved to the backend to the letter", async () => {
  const acknowledgeLivePreferences = vi.fn(async () => ({
    ok: true,
    recognitionExecution: { program: { liveDelivery: applied } },
  }));
  const answer = { ok: true, livePreferences: live, livePreferenceProof: proof };
  const { ask, client, sent, outputs } = asking(answer, { acknowledgeLivePreferences });
  ask();
  await settled();
  // Echoes the session that was last sent, so text and speed match the request. The wait before it
  // matters: the update goes out only after `dispatch` has resolved.
  client.handle({ type: "session.updated", session: sent.at(-1)?.session });
  await settled();
  expect(acknowledgeLivePreferences).toHaveBeenCalledExactlyOnceWith("turn-1", LONG_QUESTION, 1, {
    status: "applied",
    speed: 0.8,
    instructionsSha256: "digest",
    requestEventId: "prefs_1",
  });
  expect(outputs()).toMatchObject([{ ok: true }]);
});

const updated = (instructions: string, speed: number) => {
  return { type: "session.updated", session: { instructions, audio: { output: { speed } } } };
};
const refusal = { type: "error", error: { event_id: "prefs_1" } };

// The last column lists the receipts that the backend gets. The first three cases make applying
// the change reject, which is reported as failed. In the fourth, 2 is asked for and 1.5 comes into
// force, so the change resolves but differs from its proof and throws without a receipt. In the
// fifth, 0.8 against a proof of 1 is stopped before anything is applied.
test.each([
  ["is refused by the model", live, proof, refusal, ["failed"]],
  ["is confirmed with another text", live, proof, updated("Some of the rules.", 0.8), ["failed"]],
  ["is confirmed at another speed", live, proof, updated(live.instructions, 1), ["failed"]],
  ["is faster than any voice", { ...live, speed: 2 }, { ...proof, speed: 2 }, updated(live.instructions, 1.5), []],
  ["has another speed than its proof", live, { ...proof, speed: 1 }, refusal, []],
])("a spoken setting that %s ends the connection", async (_case, change, livePreferenceProof, event, reported) => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const acknowledgeLivePreferences = vi.fn(async (..._receipt: unknown[]) => ({ ok: true }));
  const answer = { ok: true, livePreferences: change, livePreferenceProof };
  const { ask, client, reports } = asking(answer, { acknowledgeLivePreferences });
  ask();
  // Lets the dispatch resolve without moving the clock, so that the change is already waiting when
  // the event arrives.
  await vi.advanceTimersByTimeAsync(0);
  client.handle(event);
  await vi.advanceTimersByTimeAsync(8000);
  // The receipt is the fourth argument, after turn id, words and index.
  expect(acknowledgeLivePreferences.mock.calls.map((call) => (call[3] as { status: string }).status)).toEqual(reported);
  expect(reports.at(-1)).toBe("error: Daily execution receipt unavailable. Reconnect before retrying.");
});

// Nothing is awaited here, because a call that doesn't parse is sent back before the first
// asynchronous step. Both faults are reported at once, so one repair can mend them together.
test("the model reads what was wrong with its call", () => {
  const { ask, outputs, request } = asking({ ok: true });
  ask({ recognition: { ...NO_RECOGNITION, signals: 7 }, extensions: ["a", "b", "c"] });
  const { issues } = JSON.parse(String(outputs()[0]?.error));
  expect(issues.map(({ path }: { path: string }) => path)).toEqual(["recognition.signals", "extensions"]);
  expect(request().instructions).toContain('STRUCTURE VALIDATION DATA:\n{"contract":"recognition"');
});

test("a reply that can't be sent for want of an identity fails the turn instead of getting lost", async () => {
  let connected = true;
  const connection = { compiled: () => true, connection: () => "daily", dispatch: async () => ({ ok: true }) };
  const reader = playedConnection({ daily: connection }, dailyRealtimeTools(), (event, turn) =>
    mobileDailyResponse("Read.", event, undefined, turn, connected ? "daily" : undefined),
  );
  reader.client.sendText("Why?");
  reader.call("set_reading_extensions", { recognition: NO_RECOGNITION, extensions: [] });
  // Switched off after the call but before the dispatch resolves, so the silent request still had
  // its identity and only the spoken one lacks it. That request is made inside the guarded work,
  // which is why its failure ends the turn.
  connected = false;
  await settled();
  expect(reader.reports.at(-1)).toBe("error: Daily execution receipt unavailable. Reconnect before retrying.");
});
