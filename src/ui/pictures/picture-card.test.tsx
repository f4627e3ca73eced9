/*
 * Renders the picture card with drawn pictures of known sizes and with an address that fails to
 * load. The first test measures the frame, the second follows one card from failure through
 * retries to its enlarged view.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { drawing, show } from "../test-stage";
import { PictureCard } from "./picture-card";

// Lets every address through unchanged except an empty one, so "/gone.png" isn't resolved against
// the backend and can be recognised below.
vi.mock("../media-url", () => ({ mediaUrl: (address?: string) => address || undefined }));

const picture = (imageSrc: string) => ({ id: "p", title: "A market", imageSrc });

test("a card takes the picture's own shape; a portrait one is narrower", async () => {
  const { rerender } = await show(<PictureCard picture={picture(drawing(600, 800))} />, { width: 400 });
  // The frame has no name of its own; it is found as the element just before the hint.
  const frame = () => page.getByText("Tap to enlarge").element().previousElementSibling!.getBoundingClientRect();
  await expect.poll(() => Math.round(frame().width)).toBe(280);
  expect(frame().height).toBe(260);
  // A square picture takes the full 400, and `compact` lowers the frame to 180.
  await rerender(<PictureCard compact picture={picture(drawing(800, 800))} />);
  await expect.poll(() => [frame().width, frame().height]).toEqual([400, 180]);
});

test("a press after a failure loads the picture anew, the next one enlarges it", async () => {
  const requests = vi.fn();
  const load = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, "src")!;
  // Counts each time the failing address is set, then hands it to the browser's own setter, so
  // that the loading really fails.
  const sources = vi.spyOn(HTMLImageElement.prototype, "src", "set").mockImplementation(function (
    this: HTMLImageElement,
    source,
  ) {
    if (source.startsWith("/gone")) requests();
    load.set!.call(this, source);
  });
  const { rerender } = await show(<PictureCard picture={picture("/gone.png")} />);
  const retry = page.getByRole("button", { name: "Retry picture" });
  await retry.click();
  await retry.click();
  await retry;
  sources.mockRestore();
  // The first load and two retries make three; the address may be set more often than that.
  expect(requests.mock.calls.length).toBeGreaterThanOrEqual(3);

  await rerender(<PictureCard picture={picture(drawing(60, 60))} />);
  const enlarge = page.getByRole("button", { name: "View full picture" });
  await enlarge.click();
  await expect.element(page.getByRole("dialog", { name: "A market" })).toBeVisible();
  await userEvent.keyboard("{Escape}");
  // The overlay may fade out, so the dialog can outlast the key press for a moment.
  await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
  const onEnlarge = vi.fn();
  // With `onEnlarge` given, a press calls it.
  await rerender(<PictureCard picture={picture(drawing(60, 60))} onEnlarge={onEnlarge} />);
  await enlarge.click();
  expect(onEnlarge).toHaveBeenCalledOnce();
});
