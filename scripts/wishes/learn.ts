// npm run wishes:learn learns from the examples in backend/wishes/, and writes that down for the backend.
import { writeFileSync } from "node:fs";
import { brotliCompressSync } from "node:zlib";
import { digestOfExamples, type ExampleSet, exampleSets, examples } from "../../backend/wishes/examples";
import { learntFile } from "../../backend/wishes/learnt";
import { learn } from "./learner";
import { ordinaryTalk } from "./ordinary-talk";

for (const set of Object.keys(exampleSets) as ExampleSet[]) {
  const talk = set === "examples" ? ordinaryTalk().map((text) => ({ kind: "talk", text })) : [];
  const { kinds, rareness, weights, step } = learn([...examples(set), ...talk], exampleSets[set]);
  const head = `${JSON.stringify({ kinds, digest: digestOfExamples(set), step, places: rareness.length })}\n`;
  const learnt = Buffer.concat([Buffer.from(head), rareness, new Uint8Array(weights.buffer)]);
  writeFileSync(learntFile(set), brotliCompressSync(learnt));
}
