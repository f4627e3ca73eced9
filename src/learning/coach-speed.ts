/** How fast the coach may speak; 1 is its natural speed. */
export const COACH_SPEEDS = { min: 0.4, max: 1.5 };

/** The nearest speed that the coach may speak at. */
export function withinCoachSpeeds(speed: number): number {
  return Math.min(COACH_SPEEDS.max, Math.max(COACH_SPEEDS.min, speed));
}
