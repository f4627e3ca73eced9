import type { HostInstance, ScrollViewInstance } from "react-native";

/** Keeps the spoken line a little above the middle of the page. */
export class SpokenLine {
  #page: ScrollViewInstance | null = null;
  #content: HostInstance | null = null;
  #height = 0;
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

  readonly follow = (word: HostInstance): void => {
    if (this.held || !this.#content || this.#height === 0) return;
    word.measureLayout(this.#content, (_left, top) => {
      if (Math.abs(top - this.#target) < 8) return;
      this.#target = top;
      this.#page?.scrollTo({ y: Math.max(0, top - 0.46 * this.#height), animated: true });
    });
  };
}
