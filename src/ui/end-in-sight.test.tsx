/*
 * Runs two small pages in a real browser to check when they scroll to their end by themselves. One
 * keeps its end in sight while the window shrinks; the other goes to news at its end, but waits
 * while a button or the page is held. Scroll events and animations arrive late, so the tests pause
 * or poll before they judge a position.
 */
import { useEffect, useRef } from "react";
import { ScrollView, type ScrollViewInstance, Text } from "react-native";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { Button } from "./button";
import { showEnd, useEndInSight } from "./end-in-sight";
import { middleOf, mouse, touch } from "./test-input";
import { show } from "./test-stage";

/**
 * The question lies below 800 units of text, so in windows 500 and 300 high it shows only if the
 * page has scrolled.
 */
function Talk() {
  const body = useRef<ScrollViewInstance>(null);
  return (
    <ScrollView ref={body} testID="talk" {...useEndInSight(body)}>
      <Text style={{ height: 800 }}>What was said so far</Text>
      <Text>The coach's question</Text>
    </ScrollView>
  );
}

/** The page hears of it a moment later. */
const scrolled = () => new Promise((resolve) => setTimeout(resolve, 200));

test("the keyboard hides no question from whoever is about to answer it, and moves no text that is read further up", async () => {
  await show(<Talk />);
  const question = page.getByText("The coach's question");
  await expect.element(question).toBeInViewport();
  // A lower window plays the part of the keyboard that takes room from the page.
  await page.viewport(412, 500);
  await expect.element(question).toBeInViewport();

  const talk = page.getByTestId("talk").element() as HTMLElement;
  await scrolled();
  // The page still moves while the keyboard takes its room.
  talk.style.maxHeight = "200px";
  // The page is lower already, but the hook may not have heard of its new layout. This scroll
  // event in between must not pass for reading further up.
  talk.scrollTop -= 10;
  // The page is now 200 high, so this difference is 200 only at its very end.
  await expect.poll(() => talk.scrollHeight - talk.scrollTop).toBe(200);
  // More than 500 units remain below this place, far beyond the 40 that count as near the end, so
  // the next shrinking must leave it alone.
  talk.scrollTop = 100;
  await scrolled();
  await page.viewport(412, 300);
  await expect.element(question).not.toBeInViewport();
  expect(talk.scrollTop).toBe(100);
});

type NewsProps = { news: string; onPress: () => void; answer?: "asked for" | "sending" | "sent" };

/**
 * The button stands above the news, so a scroll to the end would move it from under a pointer.
 * Each letter adds 100 units, so longer news push the end further away. "sending" keeps the button
 * and swaps its title for a spinner, while "sent" removes it.
 */
function News({ news, onPress, answer = "asked for" }: NewsProps) {
  const body = useRef<ScrollViewInstance>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it goes there whenever something is new.
  useEffect(() => showEnd(body), [news]);
  return (
    <ScrollView ref={body} testID="talk">
      <Text style={{ height: 700 }}>What was said so far</Text>
      {answer !== "sent" && <Button title="Answer" spinning={answer === "sending"} onPress={onPress} />}
      <Text style={{ height: 100 * news.length }}>{news}</Text>
    </ScrollView>
  );
}

test("news at the end come into sight, but only once a press has reached its button", async () => {
  const onPress = vi.fn();
  const { rerender } = await show(<News news="" onPress={onPress} />);
  const answer = page.getByRole("button").element();
  const talk = page.getByTestId("talk").element();
  const place = middleOf(answer);
  await mouse("mousePressed", place);
  // Each new text runs the effect again, which calls off the scroll still waiting and asks for
  // another. None of the three may move the button while the mouse holds it.
  for (const news of ["a", "ab", "abc"]) {
    await rerender(<News news={news} onPress={onPress} />);
    await scrolled();
    expect(middleOf(answer)).toEqual(place);
  }
  await mouse("mouseReleased", place);
  await expect.poll(() => talk.scrollHeight - talk.scrollTop - talk.clientHeight).toBeLessThan(1);
  // The release still landed on the button, so its press counted.
  expect(onPress).toHaveBeenCalledOnce();
});

test("news don't wait for a finger whose button has gone, but do for one whose button only looks different", async () => {
  const { rerender } = await show(<News news="" onPress={() => {}} />);
  const talk = page.getByTestId("talk").element();
  const fromEnd = () => talk.scrollHeight - talk.scrollTop - talk.clientHeight;
  await scrolled();
  await touch("touchStart", middleOf(page.getByRole("button").element()));
  await rerender(<News news="abc" answer="sending" onPress={() => {}} />);
  await scrolled();
  // The three letters added 300 units below, and the page hasn't followed them yet.
  expect(fromEnd()).toBeGreaterThan(100);
  await rerender(<News news="abc" answer="sent" onPress={() => {}} />);
  await expect.poll(fromEnd).toBeLessThan(1);
  await touch("touchEnd");
});

test("news that come under a resting finger don't pull the page away from it once it drags", async () => {
  const { rerender } = await show(<News news="" onPress={() => {}} />);
  const talk = page.getByTestId("talk").element() as HTMLElement;
  await scrolled();
  // The finger rests on the page itself here, not on a button.
  const { x, y } = middleOf(talk);
  await touch("touchStart", { x, y });
  await rerender(<News news="abcdef" onPress={() => {}} />);
  await scrolled();
  const before = talk.scrollTop;
  // A finger moving down drags the content with it, so scrollTop can only fall or stay. A delayed
  // scroll to the end would raise it.
  for (let way = 10; way <= 60; way += 10) await touch("touchMove", { x, y: y + way });
  await scrolled();
  expect(talk.scrollTop).toBeLessThanOrEqual(before);
  await touch("touchEnd");
});
