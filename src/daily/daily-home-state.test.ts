/*
 * Tests how DailyHome reloads on a new day, keeps a level through failures and recovers from an
 * unreadable answer. A fake api and a fixture for the app state stand in for the outside.
 */
import { afterEach, expect, test, vi } from "vitest";
import { moveApp } from "../platform/app-state.fixture";
import { DailyHome } from "./daily-home-state";

/**
 * Its length becomes the id of the article in the next answer, so an id tells which request filled
 * the list.
 */
const asked = vi.hoisted(() => [] as string[]);
/**
 * Shared by the tests, so each one that sets a switch turns it back.
 */
const network = vi.hoisted(() => ({ down: false, empty: false }));
vi.mock("../platform/app-state", () => import("../platform/app-state.fixture"));
vi.mock("../api/client", () => ({
  async api(path: string) {
    asked.push(path);
    if (network.down) throw new Error("No network");
    if (network.empty) return {};
    return { articles: [{ id: `${asked.length}` }] };
  },
}));
afterEach(() => void vi.useRealTimers());

test("who comes back to the app on another day finds what there is to read then", async () => {
  // Month 11 is December. From 23:30, 0.4 hours lead to 23:54 on the same day, and 8 more to 07:54
  // on the next.
  vi.useFakeTimers({ now: new Date(2026, 11, 24, 23, 30) });
  const daily = new DailyHome();
  const leave = daily.begin("B1");
  const backAfter = async (hours: number) => {
    moveApp("background");
    vi.setSystemTime(Date.now() + hours * 3_600_000);
    moveApp("active");
    await vi.advanceTimersByTimeAsync(0);
    return daily.state.get().articles?.[0]?.id;
  };
  await vi.waitFor(() => expect(daily.state.get().articles).toEqual([{ id: "1" }]));
  expect(await backAfter(0.4)).toBe("1");
  expect(await backAfter(8)).toBe("2");
  // One distinct path for both requests shows that the reload asked for the same level.
  expect([daily.state.get().level, new Set(asked).size]).toEqual(["B1", 1]);
  leave();
  // After leave, even a new day causes no request.
  expect(await backAfter(24)).toBe("2");
});

test("a level that the reader switched to stays chosen while the list can't be had", async () => {
  const daily = new DailyHome();
  await daily.load("B1");
  network.down = true;
  daily.followReader("C1");
  await vi.waitFor(() => expect(daily.state.get()).toMatchObject({ level: "C1", error: "No network" }));
  // A failed load leaves the level alone, so C1 survives the attempt at A1.
  await daily.load("A1");
  expect(daily.state.get().level).toBe("C1");
  network.down = false;
});

test("an answer without a list is a failure, which can be tried again", async () => {
  const daily = new DailyHome();
  network.empty = true;
  await daily.load();
  expect(daily.state.get().error).toBe("The server's answer could not be read. Please try again.");
  network.empty = false;
  await daily.load();
  expect(daily.state.get()).toMatchObject({ error: "", articles: [{}] });
});
