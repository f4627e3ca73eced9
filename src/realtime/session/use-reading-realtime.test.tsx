/*
 * Mounts the hook in a browser and follows its session through a failed question, the app's move
 * to the background and an unmount, counting update blockers along the way.
 */
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { moveApp } from "../../platform/app-state.fixture";
import { updateSnapshot } from "../../update/update-store";
import { useReadingRealtime } from "./use-reading-realtime";

// Vitest hoists this above the imports, so the hook's modules get the fixture that `moveApp`
// controls.
vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));

test("while a screen has a live voice, the app isn't restarted; the voice ends when either is left", async () => {
  const { result, unmount, act } = await renderHook(() => useReadingRealtime("news"));
  const ask = () => act(() => result.current.sendTextOnly("What is it about?"));
  // Nobody is signed in, so the question fails and the session is ready for the next one.
  await ask();
  expect(result.current).toMatchObject({ status: "ready", error: "Please sign in first" });
  expect(updateSnapshot().blockers).toBe(1);
  await act(() => moveApp("background"));
  expect([result.current.status, updateSnapshot().blockers]).toEqual(["idle", 0]);
  // Without a second question the count would already be zero, and unmounting would prove nothing.
  await ask();
  await unmount();
  expect(updateSnapshot().blockers).toBe(0);
});
