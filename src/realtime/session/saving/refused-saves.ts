import type { RefusedSave } from "../conversation-kind";

type Outbox<Turn> = { save(turn: Turn): Promise<void>; discard(turn: Turn): Promise<void> };

/** Turns that an outbox has set aside, each with its two ways on. */
export function refusedSaves<Turn extends { requestId: string; user: string }>(
  turns: readonly Turn[],
  outbox: Outbox<Turn>,
): RefusedSave[] {
  return turns.map((turn) => ({
    id: turn.requestId,
    user: turn.user,
    saveAgain: () => outbox.save(turn),
    discard: () => outbox.discard(turn),
  }));
}
