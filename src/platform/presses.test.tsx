/*
 * Presses real keys on the app's own controls and checks where the focus goes and what gets
 * called. The listener that `mendPresses` adds to the window serves the tests of the switch and
 * the choices; the last test is about the button's own care for its focus.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Button } from "../ui/button";
import { Choices } from "../ui/choices";
import { tabTo } from "../ui/test-input";
import { show } from "../ui/test-stage";
import { Toggle } from "../ui/toggle";
import { mendPresses } from "./presses";

mendPresses();

test("the space bar switches what a press would", async () => {
  const onChange = vi.fn();
  await show(<Toggle title="Translation" on={false} onChange={onChange} />);
  await tabTo(page.getByRole("switch").element());
  await userEvent.keyboard(" ");
  expect(onChange.mock.calls).toEqual([[true]]);
});

test("arrow keys lead from choice to choice, around the end, and choose nothing", async () => {
  const onChoose = vi.fn();
  const choices = ["A1", "A2", "B1"].map((value) => ({ value, label: value }));
  await show(<Choices label="Level" choices={choices} chosen="A1" onChoose={onChoose} />);
  await tabTo(page.getByRole("radio").first().element());
  const reached = [];
  // From A1 the steps are +1, +1, +1, -1, -1. The third leads past B1 round to A1, and the fourth
  // back round to B1.
  for (const key of ["ArrowRight", "ArrowDown", "ArrowDown", "ArrowLeft", "ArrowUp"]) {
    await userEvent.keyboard(`{${key}}`);
    reached.push(document.activeElement?.textContent);
  }
  expect(reached).toEqual(["A2", "B1", "A1", "B1", "A2"]);
  expect(onChoose).not.toHaveBeenCalled();
  // The arrows left the focus on A2, so the space bar chooses that one.
  await userEvent.keyboard(" ");
  expect(onChoose.mock.calls).toEqual([["A2"]]);
});

test("a button that was pressed with a key has the focus again after its work", async () => {
  const { rerender } = await show(<Button title="Next" onPress={vi.fn()} />);
  await tabTo(page.getByRole("button").element());
  await rerender(<Button title="Next" disabled onPress={vi.fn()} />);
  // The browser takes the focus from a disabled button. Without this wait, the last check could
  // pass without the focus ever having been lost.
  await expect.poll(() => document.activeElement).toBe(document.body);
  await rerender(<Button title="Next" onPress={vi.fn()} />);
  expect(document.activeElement).toBe(page.getByRole("button").element());
});
