export type Latest = { current(): boolean };

/**
 * Tells a late result from the newest one. `begin` overtakes whatever began before it; every await of the work
 * is followed by one `current()` test. Extra tests (still mounted, same learner) end a token as well.
 */
export class LatestOnly {
  #newest = 0;

  begin(...tests: (() => boolean)[]): Latest {
    const mine = ++this.#newest;
    return { current: () => mine === this.#newest && tests.every((test) => test()) };
  }

  cancel(): void {
    this.#newest++;
  }
}
