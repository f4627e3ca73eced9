/*
 * Drives the real button in a browser with touches, mouse and keys, and checks what its owner
 * hears of a hold. The handlers in talk write one word per call into heard, so most tests compare
 * a sequence of words. Nothing answers those calls: the button starts recording or connecting only
 * when a test draws it again with other props. Names, descriptions and focus are read from the
 * page itself.
 */
import { ScrollView, View } from "react-native";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { pause } from "../common/pause";
import { useBackButton } from "../platform/back-button";
import { Button } from "./button";
import { TalkButton } from "./talk-button";
import { middleOf, mouse, tabTo, touch } from "./test-input";
import { show } from "./test-stage";

/**
 * The handlers look this variable up at each call, so the shared talk object writes into the fresh
 * list of the running test.
 */
let heard: string[] = [];
beforeEach(() => {
  heard = [];
});

const talk = {
  recording: false,
  connecting: false,
  onPressIn: () => heard.push("in"),
  onPressOut: (cancelled: boolean) => heard.push(cancelled ? "cancelled" : "sent"),
  // Not only slides are told here: every hold that is heard also reports false just before it
  // begins and just before it ends, hence the "disarmed" around "in" and "sent".
  onCancelChange: (cancel: boolean) => heard.push(cancel ? "armed" : "disarmed"),
};
const button = () => page.getByRole("button");

/** The button in the middle of a page that scrolls. */
async function showInPage() {
  // The tall views leave room to scroll, so a drag upwards on the button would move the page if
  // the button let go of the touch.
  await show(
    <ScrollView testID="page">
      <View style={{ height: 500 }} />
      <TalkButton {...talk} />
      <View style={{ height: 2000 }} />
    </ScrollView>,
  );
  return middleOf(button().element());
}

const longPress = 700;

test("a finger stays with the button for long and outside of it, and doesn't scroll the page", async () => {
  const { x, y } = await showInPage();
  await touch("touchStart", { x, y });
  await pause(longPress);
  // With a threshold of 64, slides of 10 and 60 to the left arm nothing; 120 does, being also more
  // than the 60 upwards.
  for (const [left, up] of [
    [10, 80],
    [60, 50],
    [120, 60],
  ] as const)
    await touch("touchMove", { x: x - left, y: y - up });
  await touch("touchEnd");
  await expect.poll(() => heard).toEqual(["disarmed", "in", "armed", "disarmed", "cancelled"]);
  expect(page.getByTestId("page").element().scrollTop).toBe(0);
});

test("a touch that the system takes away still ends the hold", async () => {
  const { x, y } = await showInPage();
  await touch("touchStart", { x, y });
  await touch("touchCancel");
  // No slide had armed the cancel, so a touch taken away counts as sent.
  await expect.poll(() => heard).toEqual(["disarmed", "in", "disarmed", "sent"]);
});

test("a mouse may leave the button, arm the cancel and come back", async () => {
  const { x, y } = await showInPage();
  await mouse("mousePressed", { x, y });
  await mouse("mouseMoved", { x: x - 90, y: y - 20 });
  // Only 20 to the left of the start now, so the cancel is disarmed by the move and reported as
  // disarmed once more by the release.
  await mouse("mouseMoved", { x: x - 20, y: y - 200 });
  await mouse("mouseReleased", { x: x - 20, y: y - 200 });
  await expect.poll(() => heard).toEqual(["disarmed", "in", "armed", "disarmed", "disarmed", "sent"]);
});

function Screen({ onBack }: { onBack: () => void }) {
  useBackButton(() => {
    onBack();
    return true;
  });
  return <TalkButton {...talk} />;
}

test("a key is held or tapped twice, and Escape gives up the hold, not the screen", async () => {
  await show(<Screen onBack={() => heard.push("back")} />);
  // Drops "disarmed" too, as it ends the same way, but keeps "back", which would fail the
  // comparisons below.
  const actions = () => heard.filter((entry) => !entry.endsWith("armed"));
  await tabTo(button().element());
  // A tapped key leaves the hold open, and the next tap, even of another key, ends it.
  await userEvent.keyboard("{Enter}");
  await expect.poll(actions).toEqual(["in"]);
  await userEvent.keyboard(" ");
  await expect.poll(actions).toEqual(["in", "sent"]);
  // Keeps the space bar down until the "{/ }" below; held this long, it ends the hold by its
  // release, without a second tap.
  await userEvent.keyboard("{ >}");
  await pause(350);
  await userEvent.keyboard("{/ }");
  await expect.poll(actions).toEqual(["in", "sent", "in", "sent"]);
  await userEvent.keyboard("{Enter}{Escape}");
  await expect.poll(() => actions().slice(4)).toEqual(["in", "cancelled"]);
});

test("a button that goes away while it is held closes the microphone", async () => {
  const { rerender } = await show(<TalkButton {...talk} />);
  await mouse("mousePressed", middleOf(button().element()));
  // The mouse is never released: the hold ends because unmounting runs the cleanup that releases
  // it.
  await rerender(<View />);
  await expect.poll(() => heard.at(-1)).toBe("sent");
});

test("while it connects it names the step and can't be held", async () => {
  const { rerender } = await show(<TalkButton {...talk} connecting waitingStage="voice_connect" />);
  await expect.element(button()).toHaveAccessibleName(/^Connecting to voice…/);
  await expect.element(button()).toHaveAttribute("aria-disabled", "true");
  const at = middleOf(button().element());
  await mouse("mousePressed", at);
  await mouse("mouseReleased", at);
  expect(heard).toEqual([]);
  await rerender(<TalkButton {...talk} connecting interfaceLanguage="zh" />);
  await expect.element(button()).toHaveAccessibleName("请稍等…");
  // Props after the spread win over those in talk, so recording must come behind it.
  await rerender(<TalkButton {...talk} recording audioLevel={3} />);
  await expect.element(button()).toHaveAccessibleName("Listening, release to send");
  await expect.element(button()).toHaveAccessibleDescription(/^Hold to open the microphone/);
});

test("whoever presses too early finds the button as it was until they let go", async () => {
  const { rerender } = await show(<TalkButton {...talk} connecting busyLabel="Playing reply…" />);
  const at = middleOf(button().element());
  await touch("touchStart", at);
  // Ready now, but the finger is still down from before: the old words stay, and this hold is
  // never reported, not even at its end.
  await rerender(<TalkButton {...talk} />);
  await pause(50);
  await expect.element(button()).toHaveAccessibleName("Playing reply…");
  await touch("touchEnd");
  await expect.element(button()).toHaveAccessibleName("Hold to talk");
  expect(heard).toEqual([]);
  await touch("touchStart", at);
  await expect.poll(() => heard).toEqual(["disarmed", "in"]);
  await touch("touchEnd");
});

test("who talks with a key finds the focus on the button again, once it can be held", async () => {
  const screen = await show(<TalkButton {...talk} />);
  button().element().focus();
  await screen.rerender(<TalkButton {...talk} connecting />);
  await pause(50);
  await screen.rerender(<TalkButton {...talk} />);
  // Looks at once, without polling: the focus must be back when the rerender is done.
  expect(document.activeElement).toBe(button().element());
});

test("who tries again with a key goes on at the button, once it can be held", async () => {
  // The talk button follows only once Retry is gone. Retry leaves while the button still connects,
  // so the focus has to wait for the last rerender.
  const state = (retry: boolean, connecting: boolean) => (
    <>
      {retry && <Button title="Retry" onPress={() => {}} />}
      <TalkButton {...talk} connecting={connecting} follows={!retry} />
    </>
  );
  const screen = await show(state(true, true));
  await tabTo(page.getByRole("button", { name: "Retry" }).element());
  await userEvent.keyboard("{Enter}");
  await screen.rerender(state(false, true));
  await pause(200);
  await screen.rerender(state(false, false));
  await expect.element(page.getByRole("button", { name: "Hold to talk" })).toHaveFocus();
});
