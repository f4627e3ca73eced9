/*
 * Tests the memory controllers and their helpers. The profile tests feed a controller with
 * prepared answers, so that wrong, late or failed confirmations can be played through in order.
 * The interest test goes through the test backend with an account signed up beforehand, because it
 * needs two controllers that change the same stored settings.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { backend } from "../../../backend/test-device";
import { ApiError } from "../../api/api-error";
import { signUp } from "../../api/sign-up.fixture";
import { firstTap } from "../../common/first-tap";
import type { ProfileDimension } from "../../learning/learner-profile";
import { freeChatInterestLabel } from "./interest-label";
import { InterestPreferencesController } from "./interest-memory";
import { localDateLabel } from "./local-date-label";
import { backendMemory } from "./memory-request";
import { type ProfileData, parseProfileData } from "./profile-data";
import { ProfilePreferencesController } from "./profile-memory";

let account = "";
beforeAll(async () => {
  account = (await signUp()).email;
});

const source = { sessionId: "s", requestId: "r", capturedAt: "2026-03-07T12:00:00Z", quote: "I live in Rome." };
/**
 * The extra fields come last and so replace the defaults, which lets a test spoil the source of a
 * fact.
 */
const fact = (dimension: ProfileDimension, value: string, more = {}) =>
  ({ dimension, value, scope: "durable", source, ...more }) as const;
/**
 * A valid profile to vary: two cities are allowed, as a city may have several values, but a name
 * may not.
 */
const profile = (change: Partial<ProfileData> = {}): ProfileData => ({
  account,
  revision: 4,
  enabled: true,
  facts: [fact("city", "Rome"), fact("city", "Oslo"), fact("name", "Ann")],
  paused: [],
  ...change,
});

/** Its requests are answered in turn; a number is a failure with that status. */
async function openProfile(...answers: (object | number)[]) {
  // The first turn answers the load, so the given answers start with the first change. Once they
  // run out, requests fail with 500.
  const turns = [profile(), ...answers];
  const memory = new ProfilePreferencesController(account, async () => {
    const answer = turns.shift() ?? 500;
    if (typeof answer === "number") throw new ApiError("No.", answer);
    return answer;
  });
  await memory.load();
  return memory;
}

// Each row spoils one thing in an otherwise valid profile. The sizes lie just past the limits:
// 2001 facts where 2000 are allowed, and a quote of 301 characters where 300 are.
test.for<[name: string, change: object | undefined]>([
  ["no answer at all", undefined],
  ["somebody else's", { account: "somebody@example.com" }],
  ["too many facts", { facts: Array.from({ length: 2001 }, (_, number) => fact("city", `Town ${number}`)) }],
  ["a blank fact", { facts: [fact("city", " ")] }],
  ["a long quote", { facts: [fact("city", "Rome", { source: { ...source, quote: "x".repeat(301) } })] }],
  ["no date", { facts: [fact("city", "Rome", { source: { ...source, capturedAt: "soon" } })] }],
  ["two names", { facts: [fact("name", "Ann"), fact("name", "Bea")] }],
  ["one food twice", { facts: [fact("food", "Rice"), fact("food", " rice ")] }],
  ["an unknown category", { paused: ["shoe size"] }],
])("a profile with %s is refused", ([, change]) => {
  // Undefined has to pass through as it is; spreading it would give the valid profile.
  expect(() => parseProfileData(change && { ...profile(), ...change }, account)).toThrow();
});

test("a fact whose edit has no readable date is still an edited one", () => {
  const facts = [fact("city", "Rome", { editedAt: "soon" }), fact("name", "Ann")];
  expect(parseProfileData(profile({ facts }), account).facts).toEqual(facts);
});

test("a change counts only once the answer shows it", async () => {
  const edit = { action: "edit", dimension: "city", value: "Bergen", previousValue: "Oslo" } as const;
  const edited = [fact("city", "Rome"), fact("city", "Bergen"), fact("name", "Ann")];
  // In turn: the right facts but still revision 4; revision 5 without the edit; the new city
  // present but the old one not gone; and a refusal for a conflict.
  for (const [answer, error] of [
    [profile({ facts: edited }), "save"],
    [profile({ revision: 5 }), "save"],
    [profile({ revision: 5, facts: [...edited, fact("city", "Oslo")] }), "save"],
    [409, "conflict"],
  ] as const) {
    const memory = await openProfile(answer);
    expect(await memory.mutate(edit)).toBe(false);
    expect(memory.view).toEqual({ status: "error", data: profile(), error });
    // After an error the controller takes no further change until it is loaded again.
    expect(await memory.mutate(edit)).toBe(false);
  }
  const memory = await openProfile(profile({ revision: 5, facts: edited }));
  expect(await memory.mutate(edit)).toBe(true);
  expect(memory.view.data?.facts).toEqual(edited);
});

test("something forgotten without an answer is looked up once", async () => {
  const forget = { action: "forget", dimension: "city" } as const;
  const forgotten = profile({ revision: 5, facts: [fact("name", "Ann")], paused: ["city"] });
  // The answers go to the load, the failed change and the lookup after it. That lookup shows
  // revision 5, no city and the category paused, so the change counts although its own answer
  // never came.
  const lucky = await openProfile(500, forgotten);
  expect(await lucky.mutate(forget)).toBe(true);
  expect(lucky.view).toEqual({ status: "ready", data: forgotten, error: "retirement" });
  // Here the lookup still shows revision 4 with both cities, so nothing was forgotten.
  const unlucky = await openProfile(500, profile());
  expect(await unlucky.mutate(forget)).toBe(false);
  expect(unlucky.view.error).toBe("save");
});

test("interests can be changed again after a failure, and are read anew when they changed elsewhere", async () => {
  const memory = new InterestPreferencesController(account, backendMemory(account, "chat2/interests"));
  await memory.load();
  const shown = () => [memory.state.data?.settings.enabled, memory.state.error];
  backend.faults.fail("chat2/interests", new ApiError("Busy.", 500));
  await memory.setEnabled(false);
  expect(shown()).toEqual([true, "save"]);
  // A second controller raises the stored revision, which leaves the first with an old one. Its
  // next change meets a conflict, and the reload brings the other's value.
  const other = new InterestPreferencesController(account, backendMemory(account, "chat2/interests"));
  await other.load();
  await other.setEnabled(false);
  await memory.setEnabled(false);
  expect(shown()).toEqual([false, "conflict"]);
  await memory.setEnabled(true);
  expect(shown()).toEqual([true, undefined]);
  await memory.allowRelearning();
  expect(memory.relearning.get()).toBe("done");
});

test("a double tap forgets one thing", () => {
  vi.useFakeTimers({ toFake: ["performance"] });
  const forget = vi.fn();
  // The taps fall at 0, 150 and 2150 ms: the second is too close to the first, the third counts
  // again.
  for (const pause of [150, 2000, 0]) {
    firstTap(forget);
    vi.advanceTimersByTime(pause);
  }
  vi.useRealTimers();
  expect(forget).toHaveBeenCalledTimes(2);
});

test("labels and dates", () => {
  expect(freeChatInterestLabel({ kind: "category", value: "money_basics" }, "en")).toBe("Money basics");
  expect(freeChatInterestLabel({ kind: "category", value: "money_basics" }, "zh")).toBe("理财常识");
  expect(freeChatInterestLabel({ kind: "practice", value: "article_discussion" }, "zh")).toBe("article_discussion");
  // A time without a zone is read as local time, so the expected day holds wherever the test runs.
  expect([localDateLabel("2026-03-07T12:00:00"), localDateLabel("soon")]).toEqual(["2026-03-07", "—"]);
});
