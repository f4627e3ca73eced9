/*
 * Drives the native hold area in a browser with simulated touches and checks what reaches the
 * listener of a real `TalkHold`. Both tests collect the calls in a list, so their order is tested
 * along with their number. The first follows touches to their end, the second holds while the page
 * counts as just come into sight.
 */
import { Text, View } from "react-native";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { untouched } from "../platform/presses.native";
import { HoldArea } from "./hold-area.native";
import { TalkHold } from "./talk-hold";
import { middleOf, touch } from "./test-input";
import { show } from "./test-stage";

test("on the phone, a touch stays with the button until it ends or the system takes it", async () => {
  const heard: string[] = [];
  const hold = new TalkHold();
  // `follow` comes before any touch, and the text keeps the `cancelled` flag, so an abandoned hold
  // can be told from a sent one.
  hold.follow({ onPressIn: () => heard.push("in"), onPressOut: (cancelled) => heard.push(`out ${cancelled}`) });
  await show(
    <HoldArea hold={hold} disabled={false} untouched={false} hint="">
      <Text>Hold</Text>
    </HoldArea>,
  );
  const { x, y } = middleOf(page.getByRole("button").element());
  await touch("touchStart", { x, y });
  // 100 to the left abandons the hold, hence "out true" for the first touch.
  await touch("touchMove", { x: x - 100, y: y + 90 });
  await touch("touchEnd");
  // This touch doesn't move, so the system taking it counts like a lifted finger: "out false".
  await touch("touchStart", { x, y });
  await touch("touchCancel");
  await expect.poll(() => heard).toEqual(["in", "out true", "in", "out false"]);
});

test("on the phone, nothing on a page that has just come into sight is pressed, but a hold is noticed", async () => {
  const heard: string[] = [];
  const hold = new TalkHold();
  hold.follow({ onPressIn: () => heard.push("in"), onPressOut: () => heard.push("out") });
  await show(
    <View {...untouched}>
      <View testID="other" onStartShouldSetResponder={() => true} onResponderGrant={() => void heard.push("pressed")}>
        <Text>Other</Text>
      </View>
      <HoldArea hold={hold} disabled={false} untouched hint="">
        <Text>Hold</Text>
      </HoldArea>
    </View>,
  );
  await touch("touchStart", middleOf(page.getByTestId("other").element()));
  await touch("touchEnd");
  await touch("touchStart", middleOf(page.getByRole("button").element()));
  // Waiting for `held` shows that the touch has arrived; without that, the empty list below would
  // prove nothing.
  await expect.poll(() => hold.held).toBe(true);
  expect(heard).toEqual([]);
  // Only now does the noticed hold become a press: "in" is heard here, and "out" once the finger
  // lifts.
  hold.wake();
  await touch("touchEnd");
  await expect.poll(() => heard).toEqual(["in", "out"]);
});
