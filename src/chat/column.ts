/** Keeps both sides of the talk within one look in the wide window of a computer. */
export const column = { width: "100%", maxWidth: 720, alignSelf: "center" } as const;
