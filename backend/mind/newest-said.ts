import type { Said } from "./language-model";

const mostLetters = 16_000;

/** The end of a conversation, as much of it as a small model can remember. */
export function newestSaid(said: readonly Said[]): Said[] {
  let letters = 0;
  const tooEarly = said.findLastIndex(({ content }) => {
    letters += content.length;
    return letters > mostLetters;
  });
  return said.slice(tooEarly + 1);
}
