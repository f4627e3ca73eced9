/** The width of a page: in the wide window of a computer, both of its sides stay within one look. */
export const column = { width: "100%", maxWidth: 720, alignSelf: "center" } as const;
