import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { mendPresses } from "../../../platform/presses";
import { doubleTap, middleOf } from "../../../ui/test-input";
import { show } from "../../../ui/test-stage";
import { ChatHeader } from "./chat-header";

mendPresses();

const onNavigate = vi.fn();
const onNew = vi.fn();
const props = { busy: false, onNew, onNavigate };
const button = (name: string | RegExp) => page.getByRole("button", { name });
const openMenu = () => button("More: Account, History, Setting and Growth").click();
const entries = () =>
  page
    .getByRole("dialog")
    .getByRole("button")
    .elements()
    .map((element) => element.textContent);

afterEach(() => void vi.clearAllMocks());

test("the start tab shows its title and keeps every other destination in the menu", async () => {
  const onChatOptions = vi.fn();
  await show(<ChatHeader {...props} tab="chat2" newLabel="New chat" isAdmin onChatOptions={onChatOptions} />);
  expect(page.getByRole("tab").elements()).toEqual([]);
  await openMenu();
  const destinations = ["Story listening", "Daily", "Topic", "Account", "History", "Setting", "Growth"];
  await expect.poll(entries).toEqual(["×", "Chat settings", "New chat", ...destinations, "Article candidates", ""]);
  await button("Chat settings").click();
  await expect.poll(() => onChatOptions.mock.calls.length).toBe(1);
  await openMenu();
  await button("New chat").click();
  expect(onNew).toHaveBeenCalledOnce();
  await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
});

test("a primary tab shows the tabs; Escape, the browser's back and the backdrop close the menu", async () => {
  await show(<ChatHeader {...props} tab="daily" showNew={false} />);
  await expect.element(page.getByRole("tab", { name: "Daily" })).toHaveAttribute("aria-selected", "true");
  await page.getByRole("tab", { name: "Topic" }).click();
  expect(onNavigate).toHaveBeenLastCalledWith("coach");
  for (const close of [
    () => userEvent.keyboard("{Escape}"),
    () => history.back(),
    () => button("Close menu").click({ position: { x: 5, y: 5 } }),
  ]) {
    await openMenu();
    await expect.poll(entries).toHaveLength(6);
    await close();
    await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
  }
});

test("the back arrow names where it leads, and goes there unless the screen handles it", async () => {
  const { rerender } = await show(<ChatHeader {...props} tab="history" backTab="chat" interfaceLanguage="zh" />);
  await button("返回故事听读").click();
  expect(onNavigate).toHaveBeenLastCalledWith("chat");
  const onBack = vi.fn(() => true);
  await rerender(<ChatHeader {...props} tab="coach" screenTitle="Topic · Chat" onBack={onBack} />);
  await button("Back").click();
  expect(onNavigate).toHaveBeenCalledOnce();
  onBack.mockReturnValue(false);
  await button("Back").click();
  expect(onNavigate).toHaveBeenLastCalledWith("coach");
  await button("End this conversation and start a new one").click();
  expect(onNew).toHaveBeenCalledOnce();
  await rerender(<ChatHeader {...props} busy tab="coach" screenTitle="Topic · Chat" />);
  for (const name of ["End this conversation and start a new one", /^More/])
    await expect.element(button(name)).toBeDisabled();
});

test("a double tap on the way back doesn't go on to the chat, whose tab lies behind it", async () => {
  const { rerender } = await show(<ChatHeader {...props} tab="history" backTab="daily" />);
  onNavigate.mockImplementationOnce(() => void rerender(<ChatHeader {...props} tab="daily" />));
  const back = button("Back to Daily");
  await back.hover(); // As soon as it can be pressed.
  const place = middleOf(back.element());
  await doubleTap(place);
  expect(onNavigate.mock.calls).toEqual([["daily"]]);
  await page.getByRole("tab", { name: "Chat" }).click();
  expect(onNavigate).toHaveBeenLastCalledWith("chat2");
});

test("a double tap on the way back takes one step, wherever the next would lead", async () => {
  const onBack = vi.fn(() => true);
  await show(<ChatHeader {...props} tab="history" onBack={onBack} />);
  const back = button("Back");
  await back.hover();
  await doubleTap(middleOf(back.element()));
  expect(onBack).toHaveBeenCalledOnce();
  await back.click();
  expect(onBack).toHaveBeenCalledTimes(2);
});

test("a double tap opens the menu, and leaves it open", async () => {
  await show(<ChatHeader {...props} tab="daily" />);
  const place = middleOf(button(/^More/).element());
  await doubleTap(place);
  await button("Growth").last().click();
  expect(onNavigate).toHaveBeenLastCalledWith("achievements");
});
