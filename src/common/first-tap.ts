const doubleTapMs = 500;
let lastTap = Number.NEGATIVE_INFINITY;

/** For buttons that another one replaces at once: the second tap of a double tap must not press that one, too. */
export function firstTap(act: () => void): void {
  const now = performance.now();
  if (now - lastTap > doubleTapMs) act();
  lastTap = now;
}
