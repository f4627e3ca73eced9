import { expect, test, vi } from "vitest";
import { freshPhone } from "./phone.fixture";

test("the app restarts only at home, in the foreground and with no blocker left", async () => {
  freshPhone();
  const { blockUpdates, mayRestart, subscribeUpdates, updateSnapshot, updateState } = await import("./update-store");
  const heard = vi.fn();
  subscribeUpdates(heard);
  updateState({ home: false, language: "en" });
  expect(heard).not.toHaveBeenCalled();
  updateState({ home: true });
  expect([mayRestart(true), mayRestart(false)]).toEqual([true, false]);
  const releases = [blockUpdates(), blockUpdates()];
  releases[0]!();
  releases[0]!();
  expect([mayRestart(true), updateSnapshot().blockers]).toEqual([false, 1]);
  releases[1]!();
  expect(mayRestart(true)).toBe(true);
});
