import type { HostInstance, ScrollViewInstance } from "react-native";
import { onceLetGo } from "../../platform/held-press";
import type { ArticlePlayer } from "./article-player";

/**
 * Keeps the spoken line a little above the middle of the page, until the learner looks at another place: at what can be
 * done with the article, below its text, or at an earlier sentence.
 */
export class SpokenLine {
  #page: ScrollViewInstance | null = null;
  #content: HostInstance | null = null;
  #height = 0;
  #scrolled = 0;
  #target = -1;
  /** Something lies over the text. */
  held = false;

  readonly attachPage = (page: ScrollViewInstance | null): void => {
    this.#page = page;
  };

  readonly attachContent = (content: HostInstance | null): void => {
    this.#content = content;
  };

  measure(height: number): void {
    this.#height = height;
  }

  readonly scrolledTo = (top: number): void => {
    this.#scrolled = top;
  };

  /** Whoever starts the voice wants to see where it reads. Gives back what ends this. */
  comeBackWith(player: ArticlePlayer): () => void {
    let playing = false;
    return player.state.subscribe(() => {
      const played = playing;
      playing = player.state.get().playing;
      if (playing && !played) this.#target = -1;
    });
  }

  readonly follow = (word: HostInstance): void => {
    if (this.held || !this.#content || this.#height === 0) return;
    word.measureLayout(this.#content, (_left, top) => {
      if (Math.abs(top - this.#target) < 8) return;
      const away = this.#target >= 0 && !this.#inSight(this.#target);
      this.#target = top;
      if (away) return;
      onceLetGo(this.#page, (page) => page.scrollTo({ y: Math.max(0, top - 0.46 * this.#height), animated: true }));
    });
  };

  #inSight(top: number): boolean {
    return top >= this.#scrolled && top < this.#scrolled + this.#height;
  }
}
