import { createHash } from "node:crypto";
import { type Example, exampleSets, type SetForm } from "../../backend/wishes/examples";
import { chances, type Learnt, placesOf, rareStep, type Weighed, weighed } from "../../backend/wishes/learnt";
import { signsOf, signsOfAnswer } from "../../backend/wishes/signs";

type Learner = { kinds: readonly string[]; rareness: Uint8Array; weights: Float32Array };

/** How to learn. Each example comes twice, as it was written and as ears would write it. */
type Way = {
  signsIn: (text: string) => number[][];
  places: number;
  rounds: number;
  pace: number;
  /** A sign counts once so many examples have it. */
  seldom: number;
};

const forWishes: Way = { signsIn: signsOf, places: 1 << 16, rounds: 8, pace: 2, seldom: 4 };
const forAnswers: Way = { signsIn: signsOfAnswer, places: 1 << 18, rounds: 12, pace: 0.5, seldom: 2 };

/**
 * Learns to tell the kinds apart. Many say something else beside what they want, so the first tries find the sentence that
 * asks for it, and the last one learns from the sentences.
 */
export function learn(
  written: readonly Example[],
  { bySentence, answers }: SetForm = exampleSets.examples,
): Omit<Learnt, "digest"> {
  const way = answers ? forAnswers : forWishes;
  const heard = written.map(({ kind, text }) => ({ kind, text: withoutMarks(text) })).filter(({ text }) => text);
  const all = [...written, ...heard];
  if (!bySentence) return inSmall(learnFrom(all, way));
  const second = learnFrom([...all, ...sentencesOf(all, learnFrom(all, way), way)], way);
  return inSmall(learnFrom([...all, ...sentencesOf(all, second, way)], way));
}

function inSmall({ weights, ...learner }: Learner): Omit<Learnt, "digest"> {
  const most = weights.reduce((most, weight) => Math.max(most, Math.abs(weight)), 0);
  // Few weights are that great.
  const step = most / 2 / 127;
  const small = Int8Array.from(weights, (weight) => Math.max(-127, Math.min(127, Math.round(weight / step))));
  return { ...learner, weights: small, step };
}

/** As ears write it. */
export const withoutMarks = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}'’]+/gu, " ")
    .trim();

function learnFrom(examples: readonly Example[], way: Way): Learner {
  const { places, rounds, pace } = way;
  const kinds = [...new Set(examples.map(({ kind }) => kind))].sort();
  const rareness = rarenessIn(examples, way);
  const texts = examples.map(({ kind, text }) => ({
    wanted: kinds.indexOf(kind),
    place: createHash("sha256").update(text).digest().readUInt32LE(),
    ...weighed(signsIn(text, way), rareness),
  }));
  const weights = new Float32Array(places * kinds.length);
  for (let round = 0; round < rounds; round++) {
    // Another order each time; one more example leaves that of the others as it is.
    const mixed = (place: number) => Math.imul(place, 2 * round + 1) >>> 0;
    texts.sort((one, other) => mixed(one.place) - mixed(other.place));
    for (const text of texts) correct(weights, text, kinds.length, pace * (1 - round / rounds));
  }
  return { kinds, rareness, weights };
}

const known = new Map<Way, Map<string, number[][]>>();
function signsIn(text: string, way: Way): number[][] {
  const texts = known.get(way) ?? new Map<string, number[][]>();
  const signs = texts.get(text) ?? way.signsIn(text);
  known.set(way, texts.set(text, signs));
  return signs;
}

/** Makes the wanted kind likelier for such texts, and the others less so. */
function correct(weights: Float32Array, text: Weighed & { wanted: number }, kinds: number, pace: number): void {
  const { signs, shares, wanted } = text;
  for (const [kind, chance] of chances(text, weights, kinds).entries()) {
    const step = pace * (chance - (kind === wanted ? 1 : 0));
    if (Math.abs(step) < 1e-4) continue;
    for (let at = 0; at < signs.length; at++) {
      (weights[(signs[at] as number) * kinds + kind] as number) -= step * (shares[at] as number);
    }
  }
}

function rarenessIn(examples: readonly Example[], way: Way): Uint8Array {
  const { places, seldom } = way;
  const counts = new Uint32Array(places);
  const placesIn = (text: string) => new Set(placesOf(signsIn(text, way), places).flat());
  for (const { text } of examples) for (const place of placesIn(text)) (counts[place] as number)++;
  const rare = (count: number) => (count < seldom ? 0 : Math.log((1 + examples.length) / (1 + count)) + 1);
  return Uint8Array.from(counts, (count) => Math.round(rare(count) / rareStep));
}

/** The sentences of longer examples: the likeliest one wants what the whole does, and the others are talk. */
function sentencesOf(examples: readonly Example[], { kinds, rareness, weights }: Learner, way: Way): Example[] {
  const chancesOf = (text: string) => chances(weighed(signsIn(text, way), rareness), weights, kinds.length);
  const talk = kinds.indexOf("talk");
  return examples.flatMap(({ kind, text }) => {
    const sentences = text.split(/(?<=[.!?;])\s+/);
    if (sentences.length < 2) return [];
    const likely = sentences.map((sentence) => {
      const found = chancesOf(sentence);
      return (found[kinds.indexOf(kind)] as number) / (found[talk] as number);
    });
    const wish = likely.indexOf(Math.max(...likely));
    return sentences.flatMap((sentence, place) => {
      if (place === wish) return { kind, text: sentence };
      return (likely[place] as number) < 1 || kind === "talk" ? { kind: "talk", text: sentence } : [];
    });
  });
}
