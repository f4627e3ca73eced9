/*
 * Sends real touches to a mounted `SwipeBack` and checks which pulls lead back.
 */
import { expect, test, vi } from "vitest";
import { type Finger, touch } from "../../ui/test-input";
import { show } from "../../ui/test-stage";
import { SwipeBack } from "./swipe-back";

async function swipe(from: Finger, to: Finger): Promise<void> {
  await touch("touchStart", from);
  for (const share of [0.1, 0.3, 0.6, 1])
    await touch("touchMove", { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
  await touch("touchEnd");
}

test("a pull from the left edge leads back, whatever the finger did before; no other does", async () => {
  const onBack = vi.fn();
  await show(<SwipeBack onBack={onBack} />);
  // The first starts too far from the edge. The second is taken up but ends after 60 of the 80
  // points needed. The third goes down more than across: 90 is less than 1.4 times 200.
  const others: [Finger, Finger][] = [
    [
      { x: 200, y: 500 },
      { x: 350, y: 500 },
    ],
    [
      { x: 10, y: 500 },
      { x: 70, y: 500 },
    ],
    [
      { x: 10, y: 500 },
      { x: 100, y: 700 },
    ],
  ];
  for (const [from, to] of others) await swipe(from, to);
  expect(onBack).not.toHaveBeenCalled();
  // The same mounted component is used again, so state left by the failed pulls would show here.
  await swipe({ x: 10, y: 400 }, { x: 200, y: 400 });
  expect(onBack).toHaveBeenCalledOnce();
});
