/** How long a sound may take to begin, and how long it may stand still after that, in milliseconds. */
export const soundPatience = { firstSound: 120_000, nextSound: 30_000 } as const;

/** A phone takes the sound away for a notification and gives it back. What rests for longer, in milliseconds, is paused. */
export const briefRest = 1000;
