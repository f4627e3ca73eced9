/** Keyboards have many marks that people take for an apostrophe. */
export const withStraightApostrophes = (text: string) => text.replace(/[’‘´`ʼ′＇]/g, "'");
