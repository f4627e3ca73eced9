import { Store } from "../../common/store";
import { ChatReadingAnchor } from "./reading-anchor";
import { type Box, type Measured, RowWindow } from "./row-window";
import { ChatScrollFollow, chatHistoryFitsViewport } from "./scroll-follow";

/** What the scroll view does for the chat. */
export type ScrollPort = {
  scrollTo(place: { y: number; animated: boolean }): void;
  scrollToEnd(options: { animated: boolean }): void;
  /** What stands above the first message, at the very top of the content. */
  head(): Box;
};

/** Where the scroll view stands. */
export type ScrollPlace = { offset: number; contentHeight: number; viewHeight: number };

/**
 * Moves the chat list: along with the newest message for whoever is at the end, and not at all for whoever reads
 * further up, whatever grows around them.
 */
export class ChatScroll {
  /** The newest message is in sight, or will be in a moment. */
  readonly atEnd = new Store(true);
  readonly window = new RowWindow();
  readonly #follow = new ChatScrollFollow();
  readonly #anchor = new ChatReadingAnchor();
  readonly #sentences = new Map<string, Map<string, Measured>>();
  readonly #onMove: () => void;
  #port: ScrollPort | undefined;
  #rows: readonly { id: string }[] = [];
  /** What is pressed now, and where it was then. */
  #pressed: { element: Measured; top: number } | undefined;
  #place: ScrollPlace = { offset: 0, contentHeight: 0, viewHeight: 0 };
  #frame = 0;

  /** `onMove` hears whenever something else may have come into sight. */
  constructor(onMove: () => void) {
    this.#onMove = onMove;
  }

  /** Goes to the newest message and stays with it. A long way is taken at once. */
  readonly followLatest = (animated = true): void => {
    this.#follow.follow();
    this.atEnd.set(true);
    if (this.#pressed) return;
    this.#port?.scrollToEnd({ animated: animated && this.#distance < 3 * this.#place.viewHeight });
  };

  /** Keeps the text in place that the learner reads now, whatever opens or arrives around it. */
  readonly holdReading = (): void => {
    this.#measure();
    this.#follow.pause();
    this.#anchor.pin();
  };

  /** Keeps the text in place from now on, and brings its top into sight where that lies above the view. */
  readonly readFrom = (text: Measured): void => {
    this.holdReading();
    const y = text.getBoundingClientRect().top - this.#head.top;
    if (y >= this.#place.offset) return;
    this.#anchor.observe(y, false);
    this.#goTo(y);
  };

  /** Keeps what is pressed where it is until it is let go, whatever grows around it: else the press would miss it. */
  readonly pressed = (element: Measured, { offset }: ScrollPlace): void => {
    // Ends a movement that is still under way.
    this.#goTo(offset);
    this.#pressed = { element, top: element.getBoundingClientRect().top };
  };

  readonly letGo = (): void => {
    if (!this.#pressed) return;
    this.#pressed = undefined;
    // The press may have led to something new, for which the list has to move.
    this.#settleSoon();
  };

  /** Whether at least half of a row shows. One that draws nothing never does. */
  inSight(id: string): boolean {
    const row = this.window.measure().get(id);
    if (!row?.height) return false;
    const { offset, viewHeight } = this.#place;
    const top = this.#head.top + offset;
    const seen = Math.min(row.top + row.height, top + viewHeight) - Math.max(row.top, top);
    return seen >= row.height / 2;
  }

  attach(port: ScrollPort): () => void {
    this.#port = port;
    return () => {
      this.#port = undefined;
      this.#pressed = undefined;
      cancelAnimationFrame(this.#frame);
    };
  }

  mountRow(id: string, row: Measured): () => void {
    const unmount = this.window.mount(id, row);
    return () => {
      unmount();
      this.#anchor.forget(id);
    };
  }

  /** Registers a sentence of a message: while the learner reads it, it stays in place, even if those above it grow. */
  mountSentence(row: string, id: string, sentence: Measured): () => void {
    const sentences = this.#sentences.get(row) ?? new Map<string, Measured>();
    this.#sentences.set(row, sentences.set(id, sentence));
    return () => {
      sentences.delete(id);
      if (sentences.size === 0) this.#sentences.delete(row);
    };
  }

  /** The rows that the scroll view holds from now on. */
  drawn(rows: readonly { id: string }[]): void {
    this.#rows = rows;
  }

  /**
   * The content or the view has another height. What is in sight changes only with the next frame: a browser asks in
   * the middle of its layout, and a phone may not have finished it.
   */
  readonly resized = (change: Partial<ScrollPlace>): void => {
    this.#place = { ...this.#place, ...change };
    this.#settle();
    this.#settleSoon();
  };

  readonly scrolled = (place: ScrollPlace): void => {
    this.#place = place;
    this.#follow.observe(this.#distance);
    this.#moved();
  };

  readonly dragBegan = (): void => {
    this.#pressed = undefined;
    this.#follow.beginDrag();
  };

  readonly dragEnded = (place: ScrollPlace): void => {
    this.#place = place;
    this.#follow.endDrag(this.#distance);
    this.#moved();
  };

  readonly flingBegan = (): void => this.#follow.beginMomentum();

  readonly flingEnded = (place: ScrollPlace): void => {
    this.#place = place;
    this.#follow.endMomentum(this.#distance);
    this.#moved();
  };

  get place(): ScrollPlace {
    return this.#place;
  }

  get following(): boolean {
    return this.#follow.following;
  }

  get #distance(): number {
    const { offset, contentHeight, viewHeight } = this.#place;
    return contentHeight - offset - viewHeight;
  }

  #settleSoon(): void {
    cancelAnimationFrame(this.#frame);
    this.#frame = requestAnimationFrame(() => {
      this.#settle();
      this.#look();
    });
  }

  /** After heights have changed, brings back what was pressed or read, or goes along to the newest message. */
  #settle(): void {
    this.#measure();
    if (this.#pressed) {
      this.#hold(this.#pressed);
      return;
    }
    const { contentHeight, viewHeight } = this.#place;
    if (this.#follow.contentMayFollow()) {
      this.#place = { ...this.#place, offset: Math.max(0, contentHeight - viewHeight) };
      this.#port?.scrollToEnd({ animated: false });
    }
    const y = this.#anchor.restore(this.#follow.following, this.#follow.userInteracting);
    if (y !== undefined) this.#goTo(y);
  }

  #hold({ element, top }: { element: Measured; top: number }): void {
    const now = element.getBoundingClientRect();
    // Without a height, the pressed thing is gone.
    if (now.height === 0 || Math.abs(now.top - top) < 0.5) return;
    const y = this.#place.offset + now.top - top;
    this.#anchor.observe(y, this.#follow.following);
    this.#goTo(y);
  }

  #goTo(y: number): void {
    const { contentHeight, viewHeight } = this.#place;
    // The list stops at its end, and then reports that place: if another one were noted here, that would pass for a
    // movement of the learner.
    this.#place = { ...this.#place, offset: Math.min(y, Math.max(0, contentHeight - viewHeight)) };
    this.#port?.scrollTo({ y, animated: false });
  }

  #moved(): void {
    this.#measure();
    this.#anchor.observe(this.#place.offset, this.#follow.following);
    this.#look();
  }

  #measure(): void {
    const contentTop = this.#head.top;
    for (const [id, { top, height }] of this.window.measure()) {
      this.#anchor.layout(id, top - contentTop, height);
      const sentences = [...(this.#sentences.get(id) ?? [])].map(([sentence, element]) => {
        const box = element.getBoundingClientRect();
        return { id: sentence, y: box.top - top, height: box.height };
      });
      this.#anchor.layoutFragments(id, sentences);
    }
  }

  /** Mounts the messages that are in sight now, and calls `onMove`. */
  #look(): void {
    const { offset, contentHeight, viewHeight } = this.#place;
    const top = offset - this.#head.height;
    this.window.show(this.#rows, top, top + viewHeight);
    const near = chatHistoryFitsViewport(contentHeight, viewHeight) || this.#follow.observe(this.#distance);
    this.atEnd.set(near || this.#follow.following);
    this.#onMove();
  }

  get #head(): Box {
    return this.#port?.head() ?? { top: 0, height: 0 };
  }
}
