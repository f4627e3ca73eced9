/** Closer to its end than this, a list counts as being there. */
const nearEnd = 80;

/**
 * Whether a chat list follows its newest message. Only the learner's own movement changes that by itself: away from the
 * end it stops, back at the end it goes on.
 */
export class ChatScrollFollow {
  following = true;
  /** The learner's finger, or the fling that it started, moves the list. */
  #dragging = false;
  /** The movement under way began with the learner's finger. */
  #gesture = false;

  get userInteracting(): boolean {
    return this.#dragging;
  }

  contentMayFollow(): boolean {
    return this.following && !this.#dragging;
  }

  follow(): void {
    this.following = true;
    this.#release();
  }

  pause(): void {
    this.following = false;
  }

  beginDrag(): void {
    this.#dragging = true;
    this.#gesture = true;
    this.following = false;
  }

  /** Tells whether the list is at its end. */
  observe(distanceFromEnd: number): boolean {
    const atEnd = distanceFromEnd < nearEnd;
    if (this.#dragging) this.following = atEnd;
    return atEnd;
  }

  endDrag(distanceFromEnd: number): boolean {
    this.observe(distanceFromEnd);
    this.#dragging = false;
    return this.following;
  }

  beginMomentum(): void {
    this.#dragging = this.#gesture;
  }

  endMomentum(distanceFromEnd: number): boolean {
    this.#dragging = this.#gesture;
    this.observe(distanceFromEnd);
    this.#release();
    return this.following;
  }

  #release(): void {
    this.#dragging = false;
    this.#gesture = false;
  }
}

/** Whether a list shows all that it holds, and so is at its end wherever it stands. */
export function chatHistoryFitsViewport(contentHeight: number, viewportHeight: number): boolean {
  const known = [contentHeight, viewportHeight].every((height) => Number.isFinite(height) && height > 0);
  return known && contentHeight <= viewportHeight;
}
