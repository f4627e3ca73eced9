/*
 * Runs the hook in a browser with a handler that always reports the step as used, and counts its
 * calls and the history entries added.
 */
import { Text } from "react-native";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useBackButton } from "./back-button";

function Screen({ close }: { close: () => boolean }) {
  useBackButton(close);
  return <Text>An article</Text>;
}

const arrived = () => new Promise((resolve) => addEventListener("popstate", resolve, { once: true }));

test("the page holds steps back only from a press on, since browsers pass over all others; none forward closes anything", async () => {
  const added = vi.spyOn(history, "pushState");
  const close = vi.fn(() => true);
  await render(<Screen close={close} />);
  await userEvent.keyboard("{Escape}");
  expect([close.mock.calls.length, added.mock.calls.length]).toEqual([1, 0]);
  await page.getByText("An article").click();
  added.mockClear();
  // The click brought the place to 4. Three steps back leave it at 1, so `holdPage(1)`, which
  // needs place 0, adds nothing.
  for (const step of [2, 3, 4]) {
    history.back();
    await expect.poll(() => close.mock.calls.length).toBe(step);
  }
  // One that is added now has no press, and takes Chromium's button past all others.
  expect(added).not.toHaveBeenCalled();
  // Four calls are counted already, so without this wait the check would pass before the step
  // arrived.
  const forward = arrived();
  history.forward();
  await forward;
  expect(close).toHaveBeenCalledTimes(4);
});
