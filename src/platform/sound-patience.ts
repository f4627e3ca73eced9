/** How long a sound may take to begin, and how long it may stand still after that, in milliseconds. */
export const soundPatience = { firstSound: 120_000, nextSound: 30_000 } as const;
