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
/** Of a row that was never seen. */
const typicalHeight = 110;

/** Keeps a long list light: only the rows near the learner's eyes are mounted, the others leave their height empty. */
export class RowWindow {
  readonly span = new Store<RowSpan>({});
  readonly #elements = new Map<string, Measured>();
  readonly #heights = new Map<string, number>();

  mount(id: string, element: Measured): () => void {
    this.#elements.set(id, element);
    return () => {
      if (this.#elements.get(id) === element) this.#elements.delete(id);
    };
  }

  cut<R extends Row>(rows: readonly R[], { first, last }: RowSpan): CutRows<R> {
    const known = rows.findIndex(({ id }) => id === first);
    const start = known < 0 ? Math.max(0, rows.length - rowsAtFirst) : known;
    const stop = last === undefined ? rows.length : rows.findIndex(({ id }) => id === last) + 1 || rows.length;
    const end = Math.max(start, rows.length - rowsAtEnd);
    return {
      before: this.#heightOf(rows, 0, start),
      near: rows.slice(start, Math.min(stop, end)),
      between: this.#heightOf(rows, stop, end),
      end: rows.slice(end),
    };
  }

  /** Measures the mounted rows, and remembers how high they are. */
  measure(): Map<string, Box> {
    const boxes = new Map([...this.#elements].map(([id, element]) => [id, element.getBoundingClientRect()]));
    for (const [id, { height }] of boxes) this.#heights.set(id, height);
    return boxes;
  }

  /** Mounts the rows between two heights below the top of the first row, and those near them. */
  show(rows: readonly Row[], top: number, bottom: number): void {
    let reached = 0;
    const tops = rows.map(({ id }) => {
      reached += this.#height(id);
      return reached - this.#height(id);
    });
    const beyond = tops.findIndex((y) => y > bottom + margin);
    const above = tops.findLastIndex((y) => y <= top - margin);
    this.span.patch({ first: rows[Math.max(0, above)]?.id, last: rows[beyond - 1]?.id });
  }

  #heightOf(rows: readonly Row[], from: number, to: number): number {
    let height = 0;
    for (let index = from; index < to; index++) height += this.#height(rows[index]!.id);
    return height;
  }

  #height(id: string): number {
    return this.#heights.get(id) ?? typicalHeight;
  }
}
