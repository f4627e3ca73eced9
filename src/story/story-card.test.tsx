/*
 * Renders a card with its second word lit, swaps text nodes as a translating browser would, then
 * moves the light to the third word and expects the sentence to be readable in full.
 */
import { expect, test } from "vitest";
import { Store } from "../common/store";
import type { ArticleWord } from "../daily/article-words";
import { show } from "../ui/test-stage";
import { StoryCard } from "./story-card";

test("a part stays whole while it sounds, also where the browser translates the page", async () => {
  const text = "The cat sleeps.";
  const words = text.split(" ").map((word, i) => ({ i, text: word, start: i, end: i + 1 }));
  const soundingWord = new Store<ArticleWord | undefined>(words[1]);
  const segment = { index: 0, text, start: 0, end: 3 };
  const { container } = await show(<StoryCard text={text} part={0} heard={{ segment, words, soundingWord }} />);
  translate(container);
  soundingWord.set(words[2]);
  await expect.poll(() => container.textContent).toContain(text);
});

/** Puts other texts in the place of those that it finds, as browsers do. */
function translate(page: Element): void {
  // Gathers the nodes before it replaces any: a walker whose current node has left the page finds
  // no next one, so the walk would end early.
  const texts = document.createTreeWalker(page, NodeFilter.SHOW_TEXT);
  const found: Text[] = [];
  while (texts.nextNode()) found.push(texts.currentNode as Text);
  for (const one of found) {
    if (one.parentElement?.closest('[translate="no"]')) continue;
    const font = document.createElement("font");
    font.textContent = one.data.toUpperCase();
    one.replaceWith(font);
  }
}
