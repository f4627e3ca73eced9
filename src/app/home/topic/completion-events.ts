import { integer } from "../../../common/read-json";

const counterOf = integer({ min: 0 });

/** Tells when an engine's counter of wished ends has grown, and absorbs what grew while nobody wanted to know. */
export class MaterialCompletionEvents {
  readonly #seen = new Map<string, number>();

  take(kind: string, counter: unknown, enabled: boolean): boolean {
    const now = counterOf(counter);
    if (now === undefined) return false;
    const before = this.#seen.get(kind);
    this.#seen.set(kind, now);
    return enabled && before !== undefined && now > before;
  }
}
