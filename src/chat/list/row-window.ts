import { Store } from "../../common/store";

type Row = { id: string };

/** Where something stands in the window. */
export type Box = { top: number; height: number };

/** A mounted view; both platforms measure it at once, as it is laid out now. */
export type Measured = { getBoundingClientRect(): Box };

/** What is mounted; without a last row it grows with the list, without a first one it is the end of the list. */
export type RowSpan = { first?: string; last?: string };

/** A list cut into mounted rows and the heights that stand for the others. */
export type CutRows<R> = { before: number; near: R[]; between: number; end: R[] };

/** Mounted beyond either edge of the view: more costs time while scrolling, less shows empty space in a fling. */
const margin = 900;
const rowsAtFirst = 16;
/** Mounted wherever the learner reads: they still change, and the way back to them is short. */
const rowsAtEnd = 4;
/** The height that a row is given until it is seen. */
const typicalHeight = 110;

/** Keeps a long list light: only the rows near the learner's eyes are mounted, the others leave their height empty. */
export class RowWindow {
  readonly span = new Store<RowSpan>({});
  readonly #elements = new Map<string, Measured>();
  readonly #heights = new Map<string, number>();
  #table = new RowTable([], this.#heights);

  mount(id: string, element: Measured): () => void {
    this.#elements.set(id, element);
    return () => {
      if (this.#elements.get(id) === element) this.#elements.delete(id);
    };
  }

  cut<R extends Row>(rows: readonly R[], { first, last }: RowSpan): CutRows<R> {
    const { places, tops } = this.#tableOf(rows);
    const start = places.get(first ?? "") ?? Math.max(0, rows.length - rowsAtFirst);
    const stop = Math.max(start, (places.get(last ?? "") ?? rows.length - 1) + 1);
    const end = Math.max(start, rows.length - rowsAtEnd);
    return {
      before: tops[start]!,
      near: rows.slice(start, Math.min(stop, end)),
      between: Math.max(0, tops[end]! - tops[stop]!),
      end: rows.slice(end),
    };
  }

  /** Measures the mounted rows, and remembers how high they are. */
  measure(): Map<string, Box> {
    const boxes = new Map([...this.#elements].map(([id, element]) => [id, element.getBoundingClientRect()]));
    for (const [id, { height }] of boxes) {
      if (this.#heights.get(id) === height) continue;
      this.#heights.set(id, height);
      this.#table.grow(id, height);
    }
    return boxes;
  }

  /** Mounts the rows between two heights below the top of the first row, and those near them. */
  show(rows: readonly Row[], top: number, bottom: number): void {
    const table = this.#tableOf(rows);
    const last = table.rowAt(bottom + margin);
    this.span.patch({
      first: rows[table.rowAt(top - margin)]?.id,
      last: last === rows.length - 1 ? undefined : rows[last]?.id,
    });
  }

  #tableOf(rows: readonly Row[]): RowTable {
    if (rows !== this.#table.rows) this.#table = new RowTable(rows, this.#heights);
    return this.#table;
  }
}

/** Where every row of a list stands, mounted or not. */
class RowTable {
  readonly rows: readonly Row[];
  readonly places = new Map<string, number>();
  /** The height above every row, and at last that of the whole list. */
  readonly tops: Float64Array;

  constructor(rows: readonly Row[], heights: ReadonlyMap<string, number>) {
    this.rows = rows;
    this.tops = new Float64Array(rows.length + 1);
    for (const [place, { id }] of rows.entries()) {
      this.places.set(id, place);
      this.tops[place + 1] = this.tops[place]! + (heights.get(id) ?? typicalHeight);
    }
  }

  grow(id: string, height: number): void {
    const place = this.places.get(id);
    if (place === undefined) return;
    const growth = height - (this.tops[place + 1]! - this.tops[place]!);
    for (let below = place + 1; below < this.tops.length; below++) this.tops[below]! += growth;
  }

  /** The row at a height; the first or the last one beyond the list. */
  rowAt(height: number): number {
    let first = 0;
    let last = Math.max(0, this.rows.length - 1);
    while (first < last) {
      const middle = Math.ceil((first + last) / 2);
      if (this.tops[middle]! <= height) first = middle;
      else last = middle - 1;
    }
    return first;
  }
}
