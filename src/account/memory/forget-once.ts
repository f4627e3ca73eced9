const doubleTapMs = 500;
let lastTap = Number.NEGATIVE_INFINITY;

/** The next row moves up under the finger: the second tap of a double tap must not forget that one, too. */
export function forgetOnce(forget: () => void): void {
  const now = performance.now();
  if (now - lastTap > doubleTapMs) forget();
  lastTap = now;
}
