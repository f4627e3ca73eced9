/*
 * Drives the composer in a real browser and checks when it sends, when it reports that writing
 * begins, and when it shows that the field is full. `Typing` holds the draft as a room would, so
 * typed text returns to the field through its props; the later tests pass a fixed draft where only
 * the callbacks or the note matter.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "../ui/test-stage";
import { Composer } from "./composer";

function Typing({ send }: { send: (text: string) => void }) {
  const [draft, setDraft] = useState("");
  // Nothing clears the draft after sending, which is why "One" is still there when " more" is
  // typed after it.
  const action = { title: "Send", name: "Send message", disabled: draft.trim() === "", onPress: () => send(draft) };
  return (
    <Composer label="Message" placeholder="" draft={draft} onDraft={setDraft} editable autoFocus action={action} />
  );
}

test("Enter sends, Shift+Enter begins a line, and neither blanks nor half a word go anywhere", async () => {
  const send = vi.fn();
  await show(<Typing send={send} />);
  const field = page.getByRole("textbox");
  await userEvent.type(field, "{Enter}");
  expect(send).not.toHaveBeenCalled();
  await userEvent.type(field, "你好");
  // These are the two ways a browser marks an Enter that belongs to an unfinished word of an input
  // method. Either one alone must keep the text from being sent.
  for (const composing of [{ isComposing: true }, { keyCode: 229 }])
    field.element().dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true, ...composing }));
  expect(send).not.toHaveBeenCalled();
  await userEvent.clear(field);
  await userEvent.type(field, "One{Shift>}{Enter}{/Shift}two{Enter}");
  expect(send.mock.calls).toEqual([["One\ntwo"]]);
  await expect.element(field).toHaveFocus();
});

test.each([
  ["key", () => userEvent.keyboard("{Tab}{Enter}")],
  ["mouse", () => userEvent.click(page.getByRole("button"))],
])("whoever sends by the button, with a %s, writes on in the field", async (_by, press) => {
  const send = vi.fn();
  await show(<Typing send={send} />);
  await userEvent.type(page.getByRole("textbox"), "One");
  await press();
  await userEvent.keyboard(" more");
  expect(send.mock.calls).toEqual([["One"]]);
  await expect.element(page.getByRole("textbox")).toHaveValue("One more");
});

test("a field that is full says what became of the rest of a pasted text", async () => {
  const field = (draft: string) => (
    <Composer label="Message" placeholder="" draft={draft} onDraft={() => {}} editable maxLength={4000} />
  );
  // The note comes with exactly 4,000 characters, not 3,999: a field cut at its limit looks the
  // same as one that was filled to it.
  const { rerender } = await show(field("a".repeat(3999)));
  const note = page.getByText("Only 4,000 characters fit here. What came after them was left out.");
  await expect.element(note).not.toBeInTheDocument();
  await rerender(field("a".repeat(4000)));
  await expect.element(note).toBeVisible();
});

test("whoever comes back to the window, where the field has the focus again, begins to write only with the next letter", async () => {
  const begin = vi.fn();
  await show(<Composer label="Message" placeholder="" draft="" onDraft={() => {}} onBegin={begin} editable />);
  await userEvent.type(page.getByRole("textbox"), "One");
  // Coming to the field and typing there have been reported already; only calls after the return
  // to the window are to count.
  begin.mockClear();
  // What a browser tells when its window is left and found again: the field stays the active element.
  const field = page.getByRole("textbox").element();
  for (const type of ["focusout", "focusin"]) field.dispatchEvent(new FocusEvent(type, { bubbles: true }));
  expect(begin).not.toHaveBeenCalled();
  // Three letters, one call: the first sets the composer's mark that writing has begun, and the
  // others find it set.
  await userEvent.keyboard("two");
  expect(begin).toHaveBeenCalledOnce();
});
