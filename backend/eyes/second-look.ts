/*
 * Weighs proposed edits of a sentence: each edit becomes a row of numbers, and a small network
 * with one hidden layer turns a row into a chance between 0 and 1. `evidenceIn` compares how the
 * sentence sounds without and with each edit, looks at what competes for the same word, and lets
 * `numbersOf` build the row; `judged` then takes one row at a time. The weights of a judge belong
 * to positions in that row, so a number that is added, dropped, moved or scaled differently needs
 * newly learnt weights.
 */
import type { EditKind } from "./edit-kinds";
import type { Heard } from "./english-sound";
import type { Option } from "./options";

/** What speaks for and against an edit: how likely it was at first, and how English its sentence sounds without it and with it. */
type Evidence = Option & {
  said: string;
  before: Heard;
  after: Heard;
  /** How much better its best rival at the same word sounds, if it has any. */
  rival?: number;
  /** How likely any edit was there. */
  any: number;
};

/**
 * Both sides are kept at 1e-5 or more, so chances of 0 and 1 give about -11.5 and 11.5 instead of
 * infinity. This also covers sums of chances above 1, where `1 - chance` would be negative and
 * have no logarithm.
 */
const logit = (chance: number) => Math.log(Math.max(1e-5, chance) / Math.max(1e-5, 1 - chance));
const sum = (numbers: Float32Array) => numbers.reduce((all, one) => all + one, 0);
/**
 * Cuts a number to the range from -most to most and scales it to -1 to 1: 15 within 10 gives 1,
 * and -5 gives -0.5.
 */
const within = (number: number, most: number) => Math.max(-most, Math.min(most, number)) / most;

/**
 * The order matters: a family's index is its slot in the last three blocks of the row.
 */
const families = [
  "+a",
  "+the",
  "+to",
  "+",
  "-the",
  "-",
  ":past",
  ":s",
  ":plain",
  ":ing",
  ":",
  "=is",
  "=of",
  "=",
  "><",
] as const;

const auxiliary = /^=(?:am|is|are|was|were|has|have|had|do|does|did|(?:do|does|did|is|are|was|were|has|have)n't)$/;
const preposition = /^=(?:about|at|by|for|from|in|into|of|on|since|to|with)$/;

export type Family = (typeof families)[number];

export function familyOf(kind: EditKind, said: string): Family {
  const named = kind === "-" && said === "the" ? "-the" : kind;
  // This has to come before the fallback below, which would return a lone "<" or ">", and neither
  // is a family.
  if (/^[<>]/.test(kind)) return "><";
  if (auxiliary.test(kind)) return "=is";
  if (preposition.test(kind)) return "=of";
  // An exact name wins; otherwise the first character picks the general family, so "+in" ends up
  // in "+".
  return families.find((family) => family === named) ?? (kind[0] as Family);
}

const gain = (before: Heard, after: Heard) => sum(after.likely) - sum(before.likely);

/** The evidence for each edit of a sentence, in numbers, for a judge that has learnt to weigh them. */
export function evidenceIn(words: readonly string[], options: readonly Option[], heard: readonly Heard[]): number[][] {
  // The first entry is the sentence as it was said; the others must follow the order of `options`,
  // since they are matched by index.
  const [before, ...after] = heard as [Heard, ...Heard[]];
  const gains = after.map((each) => gain(before, each));
  return options.map((option, place) => {
    // The option itself is among these, so `any` includes its own chance: with 0.3 and 0.2 at one
    // word it is 0.5 for both. For `rivals` it is taken out again by its index.
    const there = options.flatMap(({ at, sure }, other) =>
      at === option.at ? [{ sure, gain: gains[other] as number, other }] : [],
    );
    const rivals = there.filter(({ other }) => other !== place).map(({ gain }) => gain);
    return numbersOf({
      ...option,
      said: words[option.at] ?? "",
      before,
      after: after[place] as Heard,
      any: there.reduce((sum, { sure }) => sum + sure, 0),
      ...(rivals.length > 0 && { rival: Math.max(...rivals) }),
    });
  });
}

function numbersOf({ before, after, kind, sure, keep, said, rival, any }: Evidence): number[] {
  const [one, other] = [before.parts, after.parts];
  let same = 0;
  // Stops one part short of the shorter sentence. With a, b, c before and a, b, x, c after, `same`
  // is 2 and `end` is 1, which leaves nothing changed before and x after.
  while (same < Math.min(one.length, other.length) - 1 && one[same] === other[same]) same++;
  let end = 0;
  // Subtracting `same` keeps a part from being counted at both ends when the edit repeats or
  // removes a neighbour's double.
  while (end < Math.min(one.length, other.length) - same && one.at(-1 - end) === other.at(-1 - end)) end++;
  const [changedBefore, changedAfter] = [before, after].map(({ likely }) =>
    likely.subarray(same, likely.length - end),
  ) as [Float32Array, Float32Array];
  const [restBefore, restAfter] = [before, after].map(({ likely }) => likely.subarray(likely.length - end)) as [
    Float32Array,
    Float32Array,
  ];
  const better = gain(before, after);
  // If the edit reaches the last part, nothing follows it and both sides count as 0.
  const next = (restAfter[0] ?? 0) - (restBefore[0] ?? 0);
  const soon = sum(restAfter.subarray(0, 3)) - sum(restBefore.subarray(0, 3));
  const usual = sum(before.likely) / before.likely.length;
  const family = families.indexOf(familyOf(kind, said));
  const odds = logit(sure);
  // 18 general numbers, then three blocks of 15 with one slot per family: which family it is, its
  // gain and its odds. So the same gain can weigh differently in each family. The leading 1 gives
  // each hidden unit its constant, as `judged` adds none there.
  return [
    1,
    within(better, 10),
    within(Math.abs(better), 10) * within(better, 10),
    within(next, 10),
    within(soon, 10),
    within(sum(changedAfter) - sum(changedBefore), 12),
    within(Math.min(0, ...changedAfter), 14),
    within(Math.min(0, ...changedBefore), 14),
    within(odds, 6),
    within(odds * Math.abs(odds), 30),
    within(Math.log(Math.max(1e-4, sure) / Math.max(1e-4, keep)), 8),
    within(usual + 4.5, 3),
    within(before.likely.length - 12, 12),
    within(same, 12),
    rival === undefined ? 0 : within(better - rival, 6),
    rival === undefined ? 0 : within(rival, 10),
    within(logit(any), 6),
    within(sure / any - 0.5, 0.5),
    ...families.map((_, place) => (place === family ? 1 : 0)),
    ...families.map((_, place) => (place === family ? within(better, 10) : 0)),
    ...families.map((_, place) => (place === family ? within(odds, 6) : 0)),
  ];
}

/**
 * `hidden` has a list of weights per unit, as long as the row of numbers. `out` is one longer than
 * `hidden`: its first entry is a constant, and entry `unit + 1` belongs to that unit.
 */
export type Judge = {
  hidden: number[][];
  out: number[];
  /** How sure an edit of each family must be before somebody is corrected. */
  least: Partial<Record<Family, number>>;
};

/** How surely an edit is right. */
export function judged({ hidden, out }: Pick<Judge, "hidden" | "out">, numbers: readonly number[]): number {
  let all = out[0] as number;
  for (const [unit, weights] of hidden.entries()) {
    let sum = 0;
    for (let at = 0; at < numbers.length; at++) sum += (weights[at] as number) * (numbers[at] as number);
    all += (out[unit + 1] as number) * Math.tanh(sum);
  }
  // Squeezes the total into a chance: a total of 0 gives 0.5.
  return 1 / (1 + Math.exp(-all));
}
