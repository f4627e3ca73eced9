/*
 * Tests the rule for cancelling and the order of a hold's reports without drawing anything, by
 * handing points straight to a TalkHold.
 */
import { expect, test } from "vitest";
import { handsFree, shouldCancelVoice, TalkHold } from "./talk-hold";

// The slide must exceed 64, so 64 itself fails, and must exceed the vertical distance in either
// direction: 80 beats 79 upwards but not 90 downwards.
test.each([
  [65, 30, true],
  [64, 0, false],
  [80, 90, false],
  [80, -79, true],
  [-200, 0, false],
])("a slide of %d to the left and %d down cancels: %s", (left, down, cancels) => {
  expect(shouldCancelVoice(300, 500, 300 - left, 500 + down)).toBe(cancels);
});

function listenedHold() {
  const heard: string[] = [];
  const hold = new TalkHold();
  hold.follow({
    onPressIn: () => heard.push("in"),
    onPressOut: (cancelled) => heard.push(`out ${cancelled}`),
    onCancelChange: (cancel) => heard.push(`cancel ${cancel}`),
  });
  return { hold, heard };
}

const at = (x: number, pointer = 1) => ({ x, y: 0, pointer });

test("sliding back disarms the cancel", () => {
  const { hold, heard } = listenedHold();
  hold.press(at(200));
  // From 200, the move to 100 arms; 90 changes nothing and stays silent; 180 is only 20 away and
  // disarms.
  for (const x of [190, 100, 90, 180]) hold.move(at(x));
  hold.release();
  expect(heard).toEqual(["cancel false", "in", "cancel true", "cancel false", "cancel false", "out false"]);
});

test("another finger neither moves nor ends the hold, and its end is told once", () => {
  const { hold, heard } = listenedHold();
  hold.press(at(200));
  hold.press(at(50, 2));
  hold.move(at(0, 2));
  hold.release(2);
  expect(hold.held).toBe(true);
  hold.move(at(100));
  hold.release(1);
  hold.release();
  expect(heard.filter((entry) => entry.startsWith("out"))).toEqual(["out true"]);
});

test("a hands-free hold ends with the next press, whatever presses", () => {
  const { hold, heard } = listenedHold();
  // Its pointer is NaN, which release can match only through Object.is. The press after it ends
  // this hold without beginning another, so release(1) finds nothing to end.
  hold.press(handsFree);
  hold.press(at(10));
  hold.release(1);
  hold.press(handsFree);
  hold.abandon();
  expect(heard.filter((entry) => !entry.startsWith("cancel"))).toEqual(["in", "out false", "in", "out true"]);
});
