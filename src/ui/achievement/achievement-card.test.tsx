/*
 * Drives the achievement card and the toast in a real browser page, with the sound replaced by a
 * mock so that its calls can be counted. Re-rendering with changed props stands for what happens
 * over time: totals that arrive, a card that goes and comes back, a next chat.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "../test-stage";
import type { Achievement } from "./achievement";
import { AchievementCard } from "./achievement-card";
import { ChatToast } from "./chat-toast";
import { playEffect } from "./sound-effects";

vi.mock("./sound-effects", () => ({ playEffect: vi.fn() }));
// The mock is shared by the tests, so its calls are cleared to let each test count from zero.
beforeEach(() => void vi.mocked(playEffect).mockClear());

const total = { chats: 2, dailies: 0, topics: 0 };
const chat: Achievement = { show: true, counted: true, chat: { turns: 4 }, today: { chats: 1 }, total };
const milestone = { kind: "chats", title: "Two chats", threshold: 2 };
/**
 * The card's button and the backdrop can bear the same name. The backdrop comes later in the tree,
 * so `first` picks the button and `last` the backdrop.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });

test("while the record is on its way nothing can be pressed; its milestone comes without a second sound", async () => {
  const onReview = vi.fn();
  const onAll = vi.fn();
  const { rerender } = await show(<AchievementCard achievement={chat} loading onReview={onReview} onAll={onAll} />);
  await expect.element(page.getByText("Updating total…")).toBeVisible();
  await expect.element(button("Preparing review…").first()).toBeDisabled();
  await expect.element(page.getByRole("dialog")).toBeVisible();
  // Escape reaches the card without passing through a disabled button, so it needs its own check
  // while loading.
  await userEvent.keyboard("{Escape}");
  expect(onReview).not.toHaveBeenCalled();

  await rerender(<AchievementCard achievement={{ ...chat, milestone }} onReview={onReview} onAll={onAll} />);
  await expect.element(page.getByText("2 chats in total")).toBeVisible();
  await page.getByRole("link", { name: "See all achievements" }).click();
  expect(onAll).toHaveBeenCalledOnce();
  await userEvent.keyboard("{Escape}");
  expect(onReview).toHaveBeenCalledOnce();
  expect(vi.mocked(playEffect).mock.calls).toEqual([["ding"]]);

  // Taking the achievement away and giving it back makes the card present anew, so it sounds
  // again, now with the milestone there from the start.
  await rerender(<AchievementCard achievement={undefined} onReview={onReview} />);
  await rerender(<AchievementCard achievement={{ ...chat, milestone }} onReview={onReview} />);
  expect(playEffect).toHaveBeenLastCalledWith("milestone");
});

test("with a way to continue, the backdrop and Escape take it", async () => {
  const [onReview, onContinue] = [vi.fn(), vi.fn()];
  await show(<AchievementCard achievement={chat} mode="review" interfaceLanguage="zh" {...{ onReview, onContinue }} />);
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await expect.element(page.getByText("轮专属回顾")).toBeVisible();
  // Clicks near the corner, because the middle of the backdrop lies under the card.
  await button("继续")
    .last()
    .click({ position: { x: 5, y: 5 } });
  await userEvent.keyboard("{Escape}");
  expect(onContinue).toHaveBeenCalledTimes(2);
  await button("查看回顾").click();
  expect(onReview).toHaveBeenCalledOnce();
});

test("the toast goes by itself, and counts anew for the next chat", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  try {
    const onDone = vi.fn();
    const { rerender } = await show(<ChatToast achievement={chat} onDone={onDone} />);
    vi.advanceTimersByTime(2000);
    // A new object with the same content counts as the next chat. The wait starts over at 2000 ms:
    // another 2199 ms don't end it, and the 2200th does.
    await rerender(<ChatToast achievement={{ ...chat }} onDone={onDone} />);
    vi.advanceTimersByTime(2199);
    expect(onDone).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(onDone).toHaveBeenCalledOnce();
    expect(playEffect).toHaveBeenCalledTimes(2);
    await rerender(<ChatToast achievement={undefined} onDone={onDone} />);
    await expect.element(page.getByText("+1 chat ✓")).not.toBeInTheDocument();
  } finally {
    // Runs after a failed expectation too, so that later tests don't inherit the faked timeouts.
    vi.useRealTimers();
  }
});
