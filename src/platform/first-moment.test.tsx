/*
 * Checks that a place whose content has just changed ignores taps for its first 300 ms, answers
 * them afterwards, and leaves keys and scrolling alone throughout. The double tap tests let that
 * time run by and use `hover` to wait until the button can be reached. The last two tests stop the
 * timers before they render, so the first moment lasts until the test itself moves the clock on.
 */
import { type ReactNode, useState } from "react";
import { ScrollView, View } from "react-native";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Button } from "../ui/button";
import { Overlay } from "../ui/overlay";
import { TalkButton } from "../ui/talk-button";
import { doubleTap, middleOf, tabTo, touch } from "../ui/test-input";
import { show } from "../ui/test-stage";
import { colors } from "../ui/theme";
import { AlertHost, showAlert } from "./alerts";
import { FirstMoment } from "./first-moment";
import { mendPresses } from "./presses";

mendPresses();

const button = (name: string) => page.getByRole("button", { name });

/** Every press leads to the next step, whose button lies in the same place. */
function Steps({ around }: { around: (step: number, next: ReactNode) => ReactNode }) {
  const [step, setStep] = useState(1);
  return around(step, <Button title={`Step ${step}`} onPress={() => setStep(step + 1)} />);
}

// The first case starts a new first moment by another `of`. In the third, `of` stays the same, so
// only a rise in the count of closed layers can start one for the button behind.
test.each<[string, (step: number, next: ReactNode) => ReactNode]>([
  ["the next page", (step, next) => <FirstMoment of={step}>{next}</FirstMoment>],
  [
    "a dialog",
    (step, next) => (
      <>
        {step === 1 && next}
        <Overlay visible={step > 1} label="Menu" onRequestClose={() => {}}>
          {next}
        </Overlay>
      </>
    ),
  ],
  [
    "what lies behind a dialog that closes",
    (step, next) => (
      <FirstMoment>
        {step > 1 && next}
        <Overlay visible={step === 1} label="Menu" onRequestClose={() => {}}>
          {next}
        </Overlay>
      </FirstMoment>
    ),
  ],
])("the second tap of a double tap isn't meant for %s, which is pressed from then on", async (_what, around) => {
  await show(<Steps around={around} />);
  const first = button("Step 1");
  await first.hover(); // As soon as it can be pressed.
  await doubleTap(middleOf(first.element()));
  // Had the second tap counted as well, the button would already say "Step 3" and this one would
  // not be found.
  await expect.element(button("Step 2")).toBeVisible();
  await button("Step 2").click();
  await expect.element(button("Step 3")).toBeVisible();
});

test("a double tap neither answers the alert that it opens nor presses what lies behind it", async () => {
  const heard: string[] = [];
  const ask = () => showAlert("Sure?", undefined, [{ text: "Delete", onPress: () => heard.push("deleted") }]);
  await show(
    <>
      <FirstMoment>
        <Button title="Ask" onPress={ask} />
      </FirstMoment>
      <AlertHost colors={colors} />
    </>,
  );
  await button("Ask").hover();
  const { x, y } = middleOf(button("Ask").element());
  await doubleTap({ x, y });
  await expect.element(page.getByRole("alertdialog")).toBeVisible();
  // The alert is open by now, so an answer by the second tap would already stand in the list.
  expect(heard).toEqual([]);
  await button("Delete").click();
  expect(heard).toEqual(["deleted"]);
});

test("keys press at once", async () => {
  const onPress = vi.fn();
  await show(
    <FirstMoment>
      <Button title="Next" onPress={onPress} />
    </FirstMoment>,
  );
  // Nothing waits for the 300 ms here: the key may come while taps are still ignored.
  await tabTo(button("Next").element());
  await userEvent.keyboard("{Enter}");
  expect(onPress).toHaveBeenCalledOnce();
});

test("a finger that lands on a button in the first moment can scroll the page", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Runs even when the test fails; otherwise the stopped timers would hold later tests in their
  // first moment.
  onTestFinished(() => void vi.useRealTimers());
  await show(
    <FirstMoment style={{ flex: 1 }}>
      <ScrollView testID="page">
        <Button title="Next" onPress={vi.fn()} />
        <View style={{ height: 2000 }} />
      </ScrollView>
    </FirstMoment>,
  );
  const { x, y } = middleOf(button("Next").element());
  await touch("touchStart", { x, y: y + 10 });
  // The finger starts 10 below the middle of the button and ends 30 above it, 40 in all, to make a
  // drag of what began as a press.
  for (const up of [10, 20, 30, 40]) await touch("touchMove", { x, y: y + 10 - up });
  await touch("touchEnd");
  await expect.poll(() => page.getByTestId("page").element().scrollTop).toBeGreaterThan(0);
});

test("who still holds the talk button when the first moment ends is heard; a mere tap does nothing", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const heard: string[] = [];
  await show(
    <FirstMoment>
      <TalkButton
        recording={false}
        connecting={false}
        onPressIn={() => heard.push("in")}
        onPressOut={() => heard.push("out")}
      />
    </FirstMoment>,
  );
  const place = middleOf(button("Hold to talk").element());
  // The first touch ends within the first moment and must leave no trace. The second stays down,
  // so it is still held when the clock moves.
  await touch("touchStart", place);
  await touch("touchEnd");
  await touch("touchStart", place);
  expect(heard).toEqual([]);
  // Exactly the length of the first moment: its timer fires, and "in" must follow from the finger
  // already down, with no new touch.
  vi.advanceTimersByTime(300);
  await expect.poll(() => heard).toEqual(["in"]);
  await touch("touchEnd");
  await expect.poll(() => heard).toEqual(["in", "out"]);
});
