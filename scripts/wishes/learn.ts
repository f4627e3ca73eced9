// npm run wishes:learn learns from the examples in backend/wishes/, and writes that down for the backend.
import { createHash } from "node:crypto";
import { writeFileSync } from "node:fs";
import { brotliCompressSync } from "node:zlib";
import { earFor } from "../../backend/wishes/by-example";
import { digestOfExamples, type Example, type ExampleSet, exampleSets, examples } from "../../backend/wishes/examples";
import { learntFile } from "../../backend/wishes/learnt";
import { learn } from "./learner";
import { ordinaryTalk } from "./ordinary-talk";

for (const set of Object.keys(exampleSets) as ExampleSet[]) {
  const { kinds, rareness, weights, step } = learn([...examples(set), ...talkBeside(set)], exampleSets[set]);
  const head = `${JSON.stringify({ kinds, digest: digestOfExamples(set), step, places: rareness.length })}\n`;
  const learnt = Buffer.concat([Buffer.from(head), rareness, new Uint8Array(weights.buffer)]);
  writeFileSync(learntFile(set), brotliCompressSync(learnt));
}

/** More of what is of no kind. What learners want is no news, either, unless it sounds like some. */
function talkBeside(set: ExampleSet): Example[] {
  // Whoever is offered something may just talk on, as ever. More of that would drown the answers.
  if (set === "offers" || set === "invitations")
    return examples().filter(({ kind, text }) => kind === "talk" && isOneOfFour(text));
  const ordinary = ordinaryTalk();
  if (set === "news") {
    const own = examples(set);
    const ear = earFor(learn(own, exampleSets[set]), own, exampleSets[set]);
    ordinary.push(...examples().flatMap(({ text }) => ((ear(text)[0]?.sure ?? 0) < 0.5 ? text : [])));
  }
  return set === "examples" || set === "news" ? ordinary.map((text) => ({ kind: "talk", text })) : [];
}

/** One more example leaves the others as they are. */
function isOneOfFour(text: string): boolean {
  return createHash("sha256").update(text).digest().readUInt8() % 4 === 0;
}
