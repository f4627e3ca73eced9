import type { Said } from "./language-model";

const mostLetters = 16_000;

/** About ten exchanges. */
const longestPart = 4000;

/**
 * The end of a conversation, as much of it as a small model can remember. A server at home reads anew whatever follows the
 * first difference from what it knows: so a long talk loses a whole `part` at once, and then none for a while.
 */
export function newestSaid(said: readonly Said[], part = longestPart, most = mostLetters): Said[] {
  const all = said.reduce((letters, { content }) => letters + content.length, 0);
  const tooMany = Math.ceil((all - most) / part) * part;
  let letters = 0;
  const first = said.findIndex(({ content }) => {
    letters += content.length;
    return letters - content.length >= tooMany;
  });
  // If even the newest is too long, `first` is -1, and the newest stays alone.
  return said.slice(first);
}
