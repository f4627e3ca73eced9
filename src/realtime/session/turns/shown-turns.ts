import type { VoiceTurn } from "../voice-state";

/**
 * A turn that is shown again takes the place of its earlier copy; new ones come last, and one that nobody said goes. Most
 * turns of a long conversation are the very copies that are shown already, in the same order, and cost next to nothing.
 */
export function shownTurns(shown: readonly VoiceTurn[], turns: readonly VoiceTurn[]): readonly VoiceTurn[] {
  const next = [...shown];
  let last = -1;
  for (const turn of turns) {
    const unchanged = shown.indexOf(turn, last + 1);
    if (unchanged >= 0) {
      last = unchanged;
      continue;
    }
    const earlier = next.findLastIndex(({ id }) => id === turn.id);
    if (!turn.unheard) next[earlier < 0 ? next.length : earlier] = turn;
    else if (earlier >= 0) next.splice(earlier, 1);
  }
  return next;
}
