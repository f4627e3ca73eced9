const doubleTapMs = 500;
let lastTap = Number.NEGATIVE_INFINITY;

/** For buttons that another one replaces at once: the second tap of a double tap must not press that one, too. */
export function firstTap(act: () => void): void {
  if (!isSecondTap()) act();
  lastTap = performance.now();
}

/** For ways back: what lies behind them asks whether a tap was still meant for them. */
export function leavingTap(leave: () => void): void {
  lastTap = performance.now();
  leave();
}

export const isSecondTap = () => performance.now() - lastTap <= doubleTapMs;
