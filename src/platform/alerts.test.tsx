/*
 * Tests in a real browser how alerts, overlays, screens and text fields share Escape and the
 * browser's Back. Alerts come first, the newest on top, and nothing beneath them may react; then
 * the screens are asked, from the newest to the oldest. A focused field uses up one Escape before
 * any of that. Alerts appear only where an AlertHost is mounted, so the tests that show one render
 * it first.
 */
import axe from "axe-core";
import { Modal, Text, TextInput } from "react-native";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { colors } from "../ui/theme";
import { AlertHost, showAlert } from "./alerts";
import { announce } from "./announce";
import { useBackButton } from "./back-button";

function Screen({ name, back }: { name: string; back: (name: string) => boolean }) {
  useBackButton(() => back(name));
  return <Text>{name}</Text>;
}

const dialog = (name: string) => page.getByRole("alertdialog", { name });

test("an alert says what it is about and calls what the learner presses", async () => {
  // The size of a small phone, so that the long text and both buttons must fit there.
  await page.viewport(360, 640);
  await render(<AlertHost colors={colors} />);
  const remove = vi.fn();
  showAlert(
    "确认永久注销账户？",
    "This permanently deletes ann@example.com, including your profile photo, settings, learning records, AI memories and recordings. This cannot be undone.",
    [
      { text: "Cancel", style: "cancel" },
      { text: "Delete permanently", style: "destructive", onPress: remove },
    ],
  );
  await expect.element(dialog("确认永久注销账户？")).toHaveAccessibleDescription(/cannot be undone/);
  // Checks the whole document while the alert is open; only findings rated serious or critical
  // fail the test.
  const { violations } = await axe.run(document.body);
  expect(violations.filter(({ impact }) => impact === "serious" || impact === "critical")).toEqual([]);
  await page.screenshot();
  await page.getByRole("button", { name: "Delete permanently" }).click();
  expect(remove).toHaveBeenCalledOnce();
  await expect.element(dialog("确认永久注销账户？")).not.toBeInTheDocument();
});

test("Escape answers with the harmless button, one alert at a time, and reaches nothing beneath", async () => {
  // goBack returns true, so it would deal with the step if it were asked. The last check therefore
  // shows that it wasn't reached at all.
  const [later, closeOverlay, goBack] = [vi.fn(), vi.fn(), vi.fn(() => true)];
  await render(
    <>
      <Screen name="home" back={goBack} />
      <Modal visible onRequestClose={closeOverlay}>
        <Text>overlay</Text>
      </Modal>
      <AlertHost colors={colors} />
    </>,
  );
  // "Later" has the style "cancel", which makes it the answer to Escape. "Restart" has no such
  // style and is not chosen.
  showAlert("First", undefined, [{ text: "Later", style: "cancel", onPress: later }, { text: "Restart" }]);
  // Shown last, so it lies on top and takes the first Escape. The first alert must still be
  // waiting, unanswered, after that.
  showAlert("Second");
  await expect.element(dialog("Second")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog("Second")).not.toBeInTheDocument();
  expect(later).not.toHaveBeenCalled();
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog("First")).not.toBeInTheDocument();
  expect(later).toHaveBeenCalledOnce();
  // Neither the open Modal nor the screen may have heard of the two Escapes.
  expect([closeOverlay, goBack].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
});

test("the browser's Back does so too, however often: not even a screen that came later hears of it", async () => {
  const [goBack, moved] = [vi.fn(() => true), vi.fn()];
  const screens = (names: string[]) => (
    <>
      {names.map((name) => (
        <Screen key={name} name={name} back={goBack} />
      ))}
      <AlertHost colors={colors} />
    </>
  );
  const { rerender } = await render(screens(["home"]));
  // A press before history is used: browsers may pass over history entries that a page added
  // without one.
  await page.getByText("home").click();
  // Two buttons and none of them "cancel", so Back has no harmless answer to give and this
  // question must stay. "Saved" above it has just "OK" and can be closed that way.
  showAlert("Restart?", undefined, [{ text: "Now" }, { text: "Tonight" }]);
  showAlert("Saved");
  await expect.element(dialog("Saved")).toBeVisible();
  // The card is mounted while the alerts are open. It is the newest screen, yet it must not be
  // asked before they are gone.
  await rerender(screens(["home", "card"]));
  addEventListener("popstate", moved);
  // Each Back causes two popstate events, the step itself and the return, so the count is 2 after
  // the first round and 12 after the sixth. Waiting for both keeps the next step from starting
  // halfway.
  for (let step = 1; step <= 6; step++) {
    history.back();
    // Back, and to where it was.
    await expect.poll(() => moved.mock.calls.length).toBe(2 * step);
  }
  removeEventListener("popstate", moved);
  await expect.element(dialog("Saved")).not.toBeInTheDocument();
  // After six steps back the question is still there and can be answered by its button.
  await page.getByRole("button", { name: "Tonight" }).click();
  expect(goBack).not.toHaveBeenCalled();
  // With the alerts gone, Back reaches the screens again. The card is asked first and returns
  // true, so "home" isn't called.
  history.back();
  await expect.poll(() => goBack.mock.calls).toEqual([["card"]]);
});

test("a browser that would close an alert by itself at Escape doesn't take its question away", async () => {
  await render(<AlertHost colors={colors} />);
  showAlert("Restart?", undefined, [{ text: "Now" }, { text: "Tonight" }]);
  const question = dialog("Restart?");
  await expect.element(question).toBeVisible();
  // The attribute tells the browser which actions may close a dialog. Without it, a modal dialog
  // is closed by the browser itself at Escape, which is the case to be tested here.
  question.element().removeAttribute("closedby"); // Not every browser knows it.
  // Chromium asks the page only after a press.
  await page.getByRole("heading", { name: "Restart?" }).click();
  await userEvent.keyboard("{Escape}");
  await expect.element(question).toBeVisible();
  await page.getByRole("button", { name: "Tonight" }).click();
  await expect.element(question).not.toBeInTheDocument();
});

// The same field is tried directly on a page and within a Modal, because both have something that
// would react to Escape: the screen's back handler and onRequestClose. Both lead to the one
// goBack.
test.for(["page", "sheet"])("Escape in a field of a %s only leaves the field", async (place) => {
  const goBack = vi.fn(() => true);
  const field = <TextInput aria-label="Notes" defaultValue="A long text" />;
  await render(
    <>
      <Screen name="home" back={goBack} />
      {place === "page" ? (
        field
      ) : (
        <Modal visible onRequestClose={() => void goBack()}>
          {field}
        </Modal>
      )}
    </>,
  );
  const notes = page.getByRole("textbox", { name: "Notes" });
  await notes.click();
  // A Chinese keyboard uses this one for itself, to take back the letters of a word.
  dispatchEvent(new KeyboardEvent("keydown", { key: "Process", isComposing: true }));
  // The release of Escape without a press that belonged to the page; the field must keep its
  // focus.
  dispatchEvent(new KeyboardEvent("keyup", { key: "Escape" }));
  await expect.element(notes).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  // With nothing focused, activeElement is the body. The first Escape has left the field and gone
  // no further; the second one below goes back.
  expect([document.activeElement, goBack.mock.calls]).toEqual([document.body, []]);
  await userEvent.keyboard("{Escape}");
  expect(goBack).toHaveBeenCalledOnce();
});

test("going back asks the newest screen first, with what it says now", async () => {
  const asked: string[] = [];
  // Makes a new function at every render, with the answer fixed inside it. The record therefore
  // tells which render's handler was asked.
  const back = (answer: boolean) => (name: string) => {
    asked.push(`${name} ${answer}`);
    return answer;
  };
  const screens = (card: boolean, answer: boolean) => (
    <>
      <Screen name="home" back={back(true)} />
      {card && <Screen name="card" back={back(answer)} />}
    </>
  );
  const { rerender } = await render(screens(false, true));
  await rerender(screens(true, false));
  // The card was mounted with false and now says true. "card true" below shows that its latest
  // handler is used, not the one from its mounting.
  await rerender(screens(true, true));
  await userEvent.keyboard("{Escape}");
  // splice(0) empties the list while reading it, so the next check sees just what was asked after
  // this one.
  expect(asked.splice(0)).toEqual(["card true"]);
  await rerender(screens(true, false));
  await page.getByText("home").click();
  // Done twice, since one Back must not use up what makes the next one arrive. The card answers
  // false, so "home" is asked after it.
  for (let step = 0; step < 2; step++) {
    history.back();
    await expect.poll(() => asked.splice(0)).toEqual(["card false", "home true"]);
  }
});

test("what appears in writing meanwhile is said within the alert: nothing is heard from beneath it", async () => {
  await render(<AlertHost colors={colors} />);
  showAlert("Saved");
  await expect.element(dialog("Saved")).toBeVisible();
  announce("I like it hot.");
  // Looked for inside the dialog: a modal dialog makes the rest of the page inert, and a screen
  // reader wouldn't speak an announcement placed out there.
  await expect.element(dialog("Saved").getByText("I like it hot.")).toBeInTheDocument();
});
