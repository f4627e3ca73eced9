import { promptPolicyUnit } from "../../prompt-policy/prompt-policy";

const phases = [
  { from: 32, unit: "IN-1815" },
  { from: 20, unit: "IN-1814" },
  { from: 12, unit: "IN-1813" },
  { from: 7, unit: "IN-1812" },
  { from: 3, unit: "IN-1811" },
  { from: 0, unit: "IN-1810" },
] as const;

/** How the conversation moves on with the number of learner turns. */
export function conversationArcTurnCue(learnerTurns: number): string {
  const phase = phases.find(({ from }) => learnerTurns >= from) ?? phases[5];
  return promptPolicyUnit(phase.unit) + promptPolicyUnit("IN-1816");
}

const moves = [
  "SHARE: Add one specific new thought, ask no question, and end with something the learner can say at once: a choice, the beginning of a sentence or a small move.",
  "ASK: Add one useful thought, then ask one concrete open question.",
  "PLAY: Turn the talk into a tiny dilemma, prediction, ranking, role or what-if.",
  "HAND BACK: Connect two details, ask no question, and end with an obvious next move for the learner.",
];

/** Four moves in turn, so that the coach doesn't interview. */
export function conversationRhythmTurnCue(learnerTurns: number): string {
  const move = moves[learnerTurns % moves.length];
  return `RHYTHM — ${move} An active task overrides this rhythm. The learner's latest intent overrides both.`;
}
