import type { EditKind } from "./edit-kinds";
import type { Heard } from "./english-sound";
import type { Likely } from "./likely-edits";

/** What speaks for and against an edit: how likely it was at first, and how English its sentence sounds without it and with it. */
export type Evidence = { before: Heard; after: Heard; kind: EditKind; sure: number; keep: number; isRule: boolean };

const logit = (chance: number) => Math.log(Math.max(1e-5, chance) / Math.max(1e-5, 1 - chance));
const sum = (numbers: Float32Array) => numbers.reduce((all, one) => all + one, 0);
const within = (number: number, most: number) => Math.max(-most, Math.min(most, number)) / most;

export const families = [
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
  "=",
  "><",
] as const;

function familyOf(kind: EditKind, said: string): number {
  const named = kind === "-" && said === "the" ? "-the" : kind;
  const exact = families.indexOf(named as "+");
  if (exact >= 0) return exact;
  if (/^[<>]/.test(kind)) return families.indexOf("><");
  return families.indexOf(kind[0] as "+");
}

/** The evidence in numbers, for a judge that has learnt to weigh them. */
export function numbersOf({ before, after, kind, sure, keep, isRule }: Evidence, said: string): number[] {
  const [one, other] = [before.parts, after.parts];
  let same = 0;
  while (same < Math.min(one.length, other.length) - 1 && one[same] === other[same]) same++;
  let end = 0;
  while (end < Math.min(one.length, other.length) - same && one.at(-1 - end) === other.at(-1 - end)) end++;
  const [changedBefore, changedAfter] = [before, after].map(({ likely }) =>
    likely.subarray(same, likely.length - end),
  ) as [Float32Array, Float32Array];
  const [restBefore, restAfter] = [before, after].map(({ likely }) => likely.subarray(likely.length - end)) as [
    Float32Array,
    Float32Array,
  ];
  const better = sum(after.likely) - sum(before.likely);
  const next = (restAfter[0] ?? 0) - (restBefore[0] ?? 0);
  const soon = sum(restAfter.subarray(0, 3)) - sum(restBefore.subarray(0, 3));
  const usual = sum(before.likely) / before.likely.length;
  const family = familyOf(kind, said);
  const odds = logit(sure);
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
    isRule ? 1 : 0,
    ...families.map((_, place) => (place === family ? 1 : 0)),
    ...families.map((_, place) => (place === family ? within(better, 10) : 0)),
    ...families.map((_, place) => (place === family ? within(odds, 6) : 0)),
  ];
}

export type Judge = { hidden: number[][]; out: number[] };

/** How surely an edit is right. */
export function judged({ hidden, out }: Judge, numbers: readonly number[]): number {
  let all = out[0] as number;
  for (const [unit, weights] of hidden.entries()) {
    let sum = 0;
    for (let at = 0; at < numbers.length; at++) sum += (weights[at] as number) * (numbers[at] as number);
    all += (out[unit + 1] as number) * Math.tanh(sum);
  }
  return 1 / (1 + Math.exp(-all));
}

export type { Likely };
