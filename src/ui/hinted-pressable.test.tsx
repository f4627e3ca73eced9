/*
 * Checks the names, descriptions and states that buttons, a switch and tabs expose to a browser's
 * screen reader.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { InputSwitch } from "../chat/input-switch";
import { Tabs } from "./tabs";
import { show } from "./test-stage";
import { TextButton } from "./text-button";

const nothing = () => {};

test("a browser's screen reader is told what a press does, and what is chosen", async () => {
  await show(
    <>
      <TextButton title="Speak" selected onPress={nothing} />
      <TextButton title="Recap" hint="Try a quick recap" onPress={nothing} />
      <InputSwitch typing={false} name="Use keyboard" disabled={false} onPress={nothing} />
      <Tabs tabs={[{ key: "gaps", title: "Gap", hint: "Fill in the blanks" }]} selected="gaps" onSelect={nothing} />
    </>,
  );
  await expect.element(page.getByRole("button", { name: "Speak", pressed: true })).toBeVisible();
  // With typing off, the switch still has to report a state: false, not a missing attribute.
  await expect.element(page.getByRole("button", { name: "Use keyboard", pressed: false })).toBeVisible();
  // The exact match keeps the hint out of the name; it has to arrive as the description instead.
  const recap = page.getByRole("button", { name: "Recap", exact: true });
  await expect.element(recap).toHaveAccessibleDescription("Try a quick recap");
  // Even a value of "false" would announce a toggle, so a button without a selected prop must lack
  // the attribute.
  await expect.element(recap).not.toHaveAttribute("aria-pressed");
  const gaps = page.getByRole("tab", { name: "Gap", exact: true, selected: true });
  await expect.element(gaps).toHaveAccessibleDescription("Fill in the blanks");
});
