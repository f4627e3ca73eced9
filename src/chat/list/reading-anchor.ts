/** A part of a message, such as a sentence with its translation; `y` counts from the top of the message's row. */
export type ReadingFragment = { id: string; y: number; height: number };

type Place = { y: number; height: number };
type Anchor = { id: string; inset: number; fragment?: string; fragmentInset?: number };

/**
 * Remembers which text stands at the top of a list, and how far into it, while the learner reads there. After the list
 * has changed its heights it tells where to scroll for the same text to stand at the same place.
 */
export class ChatReadingAnchor {
  #offset = 0;
  #anchor: Anchor | undefined;
  readonly #rows = new Map<string, Place>();
  readonly #fragments = new Map<string, Map<string, Place>>();

  observe(offset: number, following: boolean): void {
    this.#offset = Math.max(0, offset);
    this.#anchor = undefined;
    if (following) return;
    const row = topmost(this.#rows, this.#offset);
    if (!row) return;
    const inset = this.#offset - row.y;
    const fragment = topmost(this.#fragments.get(row.id), inset);
    this.#anchor = {
      id: row.id,
      inset,
      ...(fragment && { fragment: fragment.id, fragmentInset: inset - fragment.y }),
    };
  }

  /** Takes what the learner reads at this moment as the text to keep in place. */
  pin(): void {
    this.observe(this.#offset, false);
  }

  layout(id: string, y: number, height: number): void {
    if (Number.isFinite(y) && Number.isFinite(height) && height >= 0) this.#rows.set(id, { y, height });
  }

  layoutFragments(id: string, fragments: readonly ReadingFragment[]): void {
    const drawn = fragments.filter(({ y, height }) => Number.isFinite(y) && Number.isFinite(height) && height > 0);
    this.#fragments.set(id, new Map(drawn.map(({ id: fragment, y, height }) => [fragment, { y, height }])));
  }

  /** The list no longer draws the row, so nobody tells where it is. */
  forget(id: string): void {
    this.#rows.delete(id);
    this.#fragments.delete(id);
  }

  /** The offset to scroll to, or nothing while the text stands where it should or the learner moves the list. */
  restore(following: boolean, interacting = false): number | undefined {
    const anchor = this.#anchor;
    const row = anchor && this.#rows.get(anchor.id);
    if (following || interacting || !row) return undefined;
    const fragment = anchor.fragment === undefined ? undefined : this.#fragments.get(anchor.id)?.get(anchor.fragment);
    const inset = fragment ? fragment.y + (anchor.fragmentInset ?? 0) : anchor.inset;
    const target = Math.max(0, row.y + inset);
    if (Math.abs(target - this.#offset) < 0.5) return undefined;
    this.#offset = target;
    return target;
  }
}

/** Of the places that end below an offset, the highest; of two at the same height the one that came first. */
function topmost(places: ReadonlyMap<string, Place> | undefined, offset: number): (Place & { id: string }) | undefined {
  let found: (Place & { id: string }) | undefined;
  for (const [id, { y, height }] of places ?? [])
    if (y + height > offset && (!found || y < found.y)) found = { id, y, height };
  return found;
}
