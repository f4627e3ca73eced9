import type { JsonRecord } from "../../../common/read-json";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

/** The newest words of both sides, for a reply that follows the app's data instead of the conversation. */
export function latestWords(engine: TurnEngine, work: TurnWork): JsonRecord {
  const { turn, words } = work;
  return {
    coachSaid: engine.coachSaid(work),
    // What the app asks for in the learner's name isn't said by them.
    learnerSaid: turn.inputType === "extension" ? null : words,
  };
}
