/*
 * Follows one waiting message on a fake clock, from an unanswered question about motion to a
 * change of stage, and compares the visible line with the announced one.
 */
import { AccessibilityInfo } from "react-native";
import { afterEach, expect, test, vi } from "vitest";
import { show } from "./test-stage";
import { WaitingStatus } from "./waiting-status";

afterEach(() => void vi.useRealTimers());

test("two lines take turns, slowly until motion is known to be welcome; a new stage begins with its first line", async () => {
  let answer: (reduced: boolean) => void = () => {};
  vi.spyOn(AccessibilityInfo, "isReduceMotionEnabled").mockReturnValue(new Promise((resolve) => (answer = resolve)));
  // Only the interval and the date are faked; `setTimeout` stays real, so that `expect.poll` can
  // keep trying.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "Date"] });
  const { rerender, container } = await show(<WaitingStatus stage="response_wait" locale="en" />);
  const announced = () => container.querySelector('[aria-live="polite"]')?.textContent;
  const shown = () => container.querySelector('[aria-hidden="true"]')?.textContent;
  // At the quick pace 9000 would be the fourth interval and show the second line.
  vi.advanceTimersByTime(9000);
  expect(shown()).toBe("Waiting for a reply…");
  using beginsAnew = vi.spyOn(globalThis, "setInterval");
  answer(false);
  // The clock may move on only once the quicker interval has been set. After 5000 more, 14,000 /
  // 2500 gives 5, an odd number, hence the second line.
  await expect.poll(() => beginsAnew.mock.calls).toHaveLength(1);
  vi.advanceTimersByTime(5000);
  await expect.poll(shown).toBe("The reply has not arrived yet…");
  await rerender(<WaitingStatus stage="response_receive" locale="en" />);
  expect(shown()).toBe("Receiving your reply…");
  expect(announced()).toBe("Receiving your reply…");
});
