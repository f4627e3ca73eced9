import type { BackendContext } from "../context";
import { allPieces } from "./all-pieces";
import { finishedReadings } from "./finished-readings";
import { versionsOf } from "./library";
import type { Piece } from "./piece";

const record = "heard-stories";

/** Notes that the learner has heard a story to its end. */
export function noteHeard({ records }: BackendContext, learner: string, { id }: Piece): void {
  const before = records.get<string[]>(learner, record) ?? [];
  if (!before.includes(id)) records.set(learner, record, [...before, id]);
}

/** What the learner has read or heard to its end, at any level. */
export function knownTexts(context: BackendContext, learner: string): Piece[] {
  const read = finishedReadings(context, learner);
  const heard = context.records.get<string[]>(learner, record) ?? [];
  return allPieces.filter((piece) => heard.includes(piece.id) || versionsOf(piece).some(({ id }) => read.includes(id)));
}
