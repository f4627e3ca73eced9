/*
 * Plays a short reading through `SpokenLine` with a fake page whose `scrollTo` reports straight
 * back as the scrolled position.
 */
import type { HostInstance, ScrollViewInstance } from "react-native";
import { expect, test } from "vitest";
import { Store } from "../../common/store";
import type { ArticlePlayer } from "./article-player";
import { SpokenLine } from "./spoken-line";

test("the page follows the voice, but not away from what the learner looks at meanwhile", () => {
  const player = { state: new Store({ position: 0, playing: false }) };
  const line = new SpokenLine();
  let shown = 0;
  const scroll = (top: number) => {
    shown = top;
    line.scrolledTo(top);
  };
  line.attachPage({ scrollTo: ({ y }: { y: number }) => scroll(y) } as unknown as ScrollViewInstance);
  line.attachContent({} as HostInstance);
  // With a height of 500 the line rests 230 below the top edge (0.46 × 500), so a word at 600
  // scrolls to 370.
  line.measure(500);
  line.comeBackWith(player as ArticlePlayer);
  const speak = (top: number) =>
    line.follow({
      measureLayout: (_: unknown, tell: (left: number, top: number) => void) => tell(0, top),
    } as HostInstance);

  player.state.patch({ playing: true });
  speak(600);
  expect(shown).toBe(370);
  speak(640);
  expect(shown).toBe(410);

  scroll(2000);
  speak(680);
  speak(720);
  expect(shown).toBe(2000);

  // The last target, 720, is visible again between 600 and 1100, so following resumes: 760 − 230 =
  // 530.
  scroll(600);
  speak(760);
  expect(shown).toBe(530);

  scroll(2000);
  player.state.patch({ playing: false });
  player.state.patch({ playing: true });
  speak(800);
  expect(shown).toBe(570);
});
