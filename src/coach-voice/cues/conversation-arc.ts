/*
 * Gives the model two pieces of advice drawn from nothing but the count of learner turns: the
 * stage the talk has reached and the kind of move to make next. Neither function keeps state, so a
 * repeated call with one count gives the same stage and move.
 */
import { promptText } from "../../prompt-policy/prompt-text";

/**
 * Highest threshold first, because the search stops at the first one reached: 8 turns stop at 7.
 * With 0 in front, it would win for every count.
 */
const phases = [
  { from: 32, note: "arcBuild" },
  { from: 20, note: "arcRefresh" },
  { from: 12, note: "arcCoCreate" },
  { from: 7, note: "arcExpand" },
  { from: 3, note: "arcDeepen" },
  { from: 0, note: "arcSpark" },
] as const;

/** How the conversation moves on with the number of learner turns. */
export function conversationArcTurnCue(learnerTurns: number): string {
  const phase = phases.find(({ from }) => learnerTurns >= from) ?? phases[5];
  return promptText(phase.note, "arcAlways");
}

const moves = [
  "SHARE: Add one specific new thought, ask no question, and end with something the learner can say at once: a choice, the beginning of a sentence or a small move.",
  "ASK: Add one useful thought, then ask one concrete open question.",
  "PLAY: Turn the talk into a tiny dilemma, prediction, ranking, role or what-if.",
  "HAND BACK: Connect two details, ask no question, and end with an obvious next move for the learner.",
];

/** Four moves in turn, so that the coach doesn't interview. */
export function conversationRhythmTurnCue(learnerTurns: number): string {
  // The remainder wraps round the four moves: turn 3 is HAND BACK, turn 4 is SHARE again.
  const move = moves[learnerTurns % moves.length];
  return `RHYTHM — ${move} An active task overrides this rhythm. The learner's latest intent overrides both.`;
}
