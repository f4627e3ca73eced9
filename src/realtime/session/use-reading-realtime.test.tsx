import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { ListenerSet } from "../../common/listener-set";
import { updateSnapshot } from "../../update/update-store";
import { useReadingRealtime } from "./use-reading-realtime";

const app = vi.hoisted(() => ({ changes: undefined as ListenerSet<[string]> | undefined }));
vi.mock("../../platform/app-state", () => ({
  appState: () => "active",
  onAppState: (listener: (state: string) => void) => {
    app.changes ??= new ListenerSet();
    return app.changes.add(listener);
  },
}));

const freeChat = { accountId: "ann@example.com", sessionId: "chat", onSaved: () => {} };

test.each([
  ["a question about an article", undefined, "idle", 0],
  ["a free chat", freeChat, "ready", 1],
])("when the app goes to the background, %s is then %s", async (_name, chat, status, blockers) => {
  const { result, unmount, act } = await renderHook(() => useReadingRealtime("news", 60, undefined, chat));
  // Nobody is signed in, so the question fails and the session is ready for the next one.
  await act(() => result.current.sendTextOnly("What is it about?"));
  expect(result.current).toMatchObject({ status: "ready", error: "Please sign in first" });
  await act(() => app.changes?.emit("background"));
  expect(result.current.status).toBe(status);
  expect(updateSnapshot().blockers).toBe(blockers);
  await unmount();
  expect(updateSnapshot().blockers).toBe(0);
  await expect(result.current.prepareStoryPlayback()).rejects.toThrow("Voice audio could not be prepared.");
});
