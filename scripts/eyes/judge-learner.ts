import { type Family, type Judge, judged } from "../../backend/eyes/second-look";

export type Case = { family: Family; numbers: readonly number[]; isRight: boolean };

const units = 10;
const rounds = 60;

/** So many edits of each family have to be right: a wrong correction is worse than ten mistakes passed over. */
const wanted = 0.965;
/** Cases from one talk stand together, so they are kept aside in blocks. */
const [parts, block] = [4, 60];

/** Learns to weigh the evidence for an edit, and how sure it must be. The same cases always give the same judge. */
export function learnToJudge(cases: readonly Case[]): Judge {
  const partOf = (place: number) => Math.floor(place / block) % parts;
  const aside = Array.from({ length: parts }, (_, part) => {
    const judge = learnToWeigh(cases.filter((_, place) => partOf(place) !== part));
    return cases.flatMap((one, place) => (partOf(place) === part ? { ...one, sure: judged(judge, one.numbers) } : []));
  }).flat();
  const families = [...new Set(cases.map(({ family }) => family))].sort();
  const least = families.map((family) => [family, leastFor(aside.filter((one) => one.family === family))]);
  return { ...learnToWeigh(cases), least: Object.fromEntries(least) };
}

/** How sure it must be so that enough are right, however the last few fell. */
function leastFor(judged: readonly { sure: number; isRight: boolean }[]): number {
  let [right, least] = [0, 0.95];
  for (const [place, { sure, isRight }] of [...judged].sort((one, other) => other.sure - one.sure).entries()) {
    if (isRight) right++;
    if (sure >= lowest && right / (place + 1.5) >= wanted) least = Math.min(least, sure);
  }
  return Number(least.toFixed(3));
}

/** Below that, nobody is corrected, whatever the family. */
const lowest = 0.85;

type Weights = Pick<Judge, "hidden" | "out">;

function learnToWeigh(cases: readonly Case[]): Weights {
  const width = cases[0]?.numbers.length ?? 0;
  let seed = 3;
  const random = () => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return seed / 0x7fffffff;
  };
  const small = () => (random() - 0.5) * 0.4;
  const hidden = Array.from({ length: units }, () => Array.from({ length: width }, small));
  const out = Array.from({ length: units + 1 }, small);
  const rows = [out, ...hidden];
  // Each weight has its own pace: how far it has moved so far (Adam).
  const [drift, force] = [rows.map((row) => row.map(() => 0)), rows.map((row) => row.map(() => 0))];
  const slope = rows.map((row) => row.map(() => 0));
  const turns = cases.map((_, at) => at);
  let step = 0;
  for (let round = 0; round < rounds; round++) {
    for (let last = turns.length - 1; last > 0; last--) {
      const other = Math.floor(random() * (last + 1));
      [turns[last], turns[other]] = [turns[other] as number, turns[last] as number];
    }
    const pace = 0.01 * (1 - round / rounds);
    for (let from = 0; from < turns.length; from += 64) {
      const some = turns.slice(from, from + 64);
      for (const row of slope) row.fill(0);
      for (const turn of some) addSlope({ hidden, out }, cases[turn] as Case, slope);
      step++;
      for (const [r, row] of rows.entries())
        for (let at = 0; at < row.length; at++) {
          const by = (slope[r]![at] as number) / some.length + 0.0003 * (row[at] as number);
          drift[r]![at] = 0.9 * (drift[r]![at] as number) + 0.1 * by;
          force[r]![at] = 0.999 * (force[r]![at] as number) + 0.001 * by * by;
          const [mean, spread] = [
            (drift[r]![at] as number) / (1 - 0.9 ** step),
            (force[r]![at] as number) / (1 - 0.999 ** step),
          ];
          (row[at] as number) -= (pace * mean) / (Math.sqrt(spread) + 1e-8);
        }
    }
  }
  const short = (row: readonly number[]) => row.map((weight) => Number(weight.toFixed(4)));
  return { hidden: hidden.map(short), out: short(out) };
}

function addSlope(judge: Weights, { numbers, isRight }: Case, slope: number[][]): void {
  const { hidden, out } = judge;
  const error = judged(judge, numbers) - (isRight ? 1 : 0);
  (slope[0]![0] as number) += error;
  for (const [unit, weights] of hidden.entries()) {
    let sum = 0;
    for (let at = 0; at < numbers.length; at++) sum += (weights[at] as number) * (numbers[at] as number);
    const answer = Math.tanh(sum);
    (slope[0]![unit + 1] as number) += error * answer;
    const by = error * (out[unit + 1] as number) * (1 - answer * answer);
    const row = slope[unit + 1] as number[];
    for (let at = 0; at < numbers.length; at++) (row[at] as number) += by * (numbers[at] as number);
  }
}
