/*
 * Checks where the keyboard focus lands when one page replaces another, and whether the title then
 * shows a focus ring. Each test first draws the buttons of the old page, then rerenders with the
 * new content, whose level 1 heading may claim the focus as it mounts.
 */
import type { ReactNode } from "react";
import { TextInput } from "react-native";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { pause } from "../common/pause";
import { Button } from "./button";
import { Heading } from "./heading";
import { tabTo } from "./test-input";
import { show } from "./test-stage";

/**
 * The title is also the key: "Menu" in both renders stays the same element and keeps its focus,
 * while "Open" is removed and loses it.
 */
const button = (title: string) => <Button key={title} title={title} onPress={() => {}} />;
const title = (
  <Heading key="title" level={1}>
    Swifts
  </Heading>
);
const field = <TextInput key="field" autoFocus aria-label="Answer" />;

test.each<[where: string, pressed: string, next: ReactNode[], focused: string]>([
  ["its title", "Open", [title], "Swifts"],
  ["a field that takes the focus by itself", "Open", [title, field], "Answer"],
  ["what had the focus and is still there", "Menu", [button("Menu"), title], "Menu"],
  ["nowhere, as long as nobody has pressed anything", "", [title], ""],
])("on a new page, whoever uses keys begins at %s", async (_where, pressed, next, focused) => {
  // The focus is set by script here, so the browser's record of user activation is replaced to
  // tell whether anybody has pressed something.
  const activation = { hasBeenActive: pressed !== "", isActive: false };
  using _activation = vi.spyOn(Navigator.prototype, "userActivation", "get").mockReturnValue(activation);
  const { rerender } = await show([button("Menu"), button("Open")]);
  if (pressed) (page.getByRole("button", { name: pressed }).element() as HTMLElement).focus();
  await rerender(next);
  // Gives a late move of the focus time to happen; otherwise the cases that expect none could pass
  // too early.
  await pause(200);
  const name = () => {
    // With the body as the active element, nothing has the focus.
    const { activeElement } = document;
    return activeElement === document.body ? "" : (activeElement?.ariaLabel ?? activeElement?.textContent);
  };
  await expect.poll(name).toBe(focused);
});

async function pressByKey() {
  await tabTo(page.getByRole("button").element());
  await userEvent.keyboard("{Enter}");
}

test.each([
  ["sees where they are", "by key", pressByKey, "auto"],
  ["meets no ring around the title", "by mouse and scrolls by key", () => page.getByRole("button").click(), "none"],
])("%s: who opens a page %s", async (_what, _how, press, ring) => {
  const { rerender } = await show([button("Open")]);
  await press();
  await rerender([title]);
  const heading = page.getByRole("heading").element();
  await expect.poll(() => document.activeElement).toBe(heading);
  // A key pressed after a mouse click must not bring up the ring on a title that already has the
  // focus.
  await userEvent.keyboard("{ArrowDown}");
  expect(getComputedStyle(heading).outlineStyle).toBe(ring);
});
