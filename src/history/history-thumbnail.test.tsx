/*
 * Checks in a real browser that the object address lent to a thumbnail works while the picture is
 * mounted and is revoked once it is gone.
 */
import { expect, test, vi } from "vitest";
import { drawing, show } from "../ui/test-stage";
import { HistoryThumbnail } from "./history-thumbnail";

// Here the backend has no secure address, without which no picture is kept.
vi.mock("./public-thumbnail", () => ({ publicHistoryThumbnail: (source: string) => source }));
// Any download yields a small drawing, so no server is needed.
vi.mock("../platform/http", () => ({ httpFetch: () => fetch(drawing(8, 8)) }));

test("a browser holds a kept picture in memory only while it is shown", async () => {
  // The spy still calls through, so the address it records is a real one.
  const lent = vi.spyOn(URL, "createObjectURL");
  const { container, unmount } = await show(<HistoryThumbnail source="/market" style={{ width: 40, height: 40 }} />);
  await vi.waitFor(() => expect(container.querySelector("img")).not.toBeNull());
  const address = lent.mock.results[0]?.value;
  expect(container.querySelector("img")!.src).toBe(address);
  expect((await fetch(address)).ok).toBe(true);
  await unmount();
  // Fetching a revoked object address fails, which proves that the memory was given back.
  await expect(fetch(address)).rejects.toThrow();
});
