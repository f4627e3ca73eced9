import { useRef } from "react";
import { ScrollView, type ScrollViewInstance, Text } from "react-native";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { useEndInSight } from "./end-in-sight";
import { show } from "./test-stage";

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
  await page.viewport(412, 500);
  await expect.element(question).toBeInViewport();

  const talk = page.getByTestId("talk").element() as HTMLElement;
  await scrolled();
  // The page still moves while the keyboard takes its room.
  talk.style.maxHeight = "200px";
  talk.scrollTop -= 10;
  await expect.poll(() => talk.scrollHeight - talk.scrollTop).toBe(200);
  talk.scrollTop = 100;
  await scrolled();
  await page.viewport(412, 300);
  await expect.element(question).not.toBeInViewport();
  expect(talk.scrollTop).toBe(100);
});
