/** Begins what instructions hold for one reply alone. */
export const HOW_THINGS_STAND = "How things stand now:";

/** Instructions of what stays the same, which a model at home reads only once, and of what holds now. */
export function withHowThingsStand(rules: string, now: readonly (string | false | undefined)[]): string {
  const told = now.filter(Boolean);
  return told.length > 0 ? [rules, HOW_THINGS_STAND, ...told].join("\n") : rules;
}
