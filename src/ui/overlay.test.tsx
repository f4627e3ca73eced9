/*
 * Opens and closes an overlay by keyboard alone and follows where the focus goes. The field inside
 * focuses itself on opening, so the overlay has to remember the opening button before that
 * happens.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Button } from "./button";
import { Overlay } from "./overlay";
import { tabTo } from "./test-input";
import { show } from "./test-stage";
import { TextField } from "./text-field";

function Question() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button title="Ask" onPress={() => setOpen(true)} />
      <Overlay visible={open} label="Question" onRequestClose={() => setOpen(false)}>
        <TextField autoFocus label="Your question" />
        <Button title="Close" onPress={() => setOpen(false)} />
      </Overlay>
    </>
  );
}

test("a layer gives the focus back to the button that opened it, also if a field in it took that at once", async () => {
  await show(<Question />);
  const ask = page.getByRole("button", { name: "Ask" });
  // The button must really hold the focus before Enter, or there would be nothing to give back.
  await tabTo(ask.element());
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByLabelText("Your question")).toHaveFocus();
  await tabTo(page.getByRole("button", { name: "Close" }).element());
  await userEvent.keyboard("{Enter}");
  // The focus returns only when the layer is dismissed, after any fade, so this waits for it.
  await expect.element(ask).toHaveFocus();
});
