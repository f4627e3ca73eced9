import { ListenerSet } from "../../common/listener-set";
import { type ArticleWord, activeWordIndex } from "../article-words";
import type { ArticlePlayer } from "./article-player";

/** Knows the word that is being read. Each word subscribes for itself: only the last and the next one are redrawn. */
export class Highlight {
  readonly #listeners = new Map<number, ListenerSet>();
  #active = -1;

  /** Returns the function that ends it. */
  follow(player: ArticlePlayer, words: readonly ArticleWord[]): () => void {
    const step = () => this.#move(activeWordIndex(words, player.state.get().position));
    step();
    return player.state.subscribe(step);
  }

  readonly isActive = (word: number): boolean => word === this.#active;

  readonly listen = (word: number, listener: () => void): (() => void) => {
    const listeners = this.#listeners.get(word) ?? new ListenerSet();
    this.#listeners.set(word, listeners);
    return listeners.add(listener);
  };

  #move(word: number): void {
    if (word === this.#active) return;
    const before = this.#active;
    this.#active = word;
    this.#listeners.get(before)?.emit();
    this.#listeners.get(word)?.emit();
  }
}
