import { Text } from "react-native";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { HoldArea } from "./hold-area.native";
import { TalkHold } from "./talk-hold";
import { middleOf, mouse } from "./test-input";
import { show } from "./test-stage";

test("on the phone, a touch stays with the button until it ends or the system takes it", async () => {
  const heard: string[] = [];
  const hold = new TalkHold();
  hold.follow({ onPressIn: () => heard.push("in"), onPressOut: (cancelled) => heard.push(`out ${cancelled}`) });
  await show(
    <HoldArea hold={hold} disabled={false} hint="">
      <Text>Hold</Text>
    </HoldArea>,
  );
  const button = page.getByRole("button").element();
  const { x, y } = middleOf(button);
  await mouse("mousePressed", { x, y });
  await mouse("mouseMoved", { x: x - 100, y: y + 90 });
  await mouse("mouseReleased", { x: x - 100, y: y + 90 });
  await mouse("mousePressed", { x, y });
  window.dispatchEvent(new Event("blur"));
  await expect.poll(() => heard).toEqual(["in", "out true", "in", "out false"]);
});
