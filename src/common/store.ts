import { useSyncExternalStore } from "react";
import { ListenerSet } from "./listener-set";

/** One immutable state that lives outside drawing: the same object until a real change, then every listener hears. */
export class Store<State> {
  #state: State;
  readonly #changes = new ListenerSet();

  constructor(state: State) {
    this.#state = state;
  }

  readonly get = (): State => this.#state;
  readonly subscribe = (listener: () => void): (() => void) => this.#changes.add(listener);

  set(state: State): void {
    if (Object.is(state, this.#state)) return;
    this.#state = state;
    this.#changes.emit();
  }

  /** Replaces the given fields; a patch that changes nothing keeps the object. */
  patch(change: Partial<State>): void {
    const keys = Object.keys(change) as (keyof State)[];
    if (keys.some((key) => !Object.is(change[key], this.#state[key]))) this.set({ ...this.#state, ...change });
  }
}

export function useStore<State>(store: Pick<Store<State>, "get" | "subscribe">): State {
  return useSyncExternalStore(store.subscribe, store.get, store.get);
}

/** Follows only a part of the state, which must be a plain value: other changes draw nothing. */
export function usePart<State, Part>(
  store: Pick<Store<State>, "get" | "subscribe">,
  part: (state: State) => Part,
): Part {
  const get = () => part(store.get());
  return useSyncExternalStore(store.subscribe, get, get);
}
