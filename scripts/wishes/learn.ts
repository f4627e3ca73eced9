// npm run wishes:learn learns from backend/wishes/examples/ what learners want, and writes that down for the backend.
import { writeFileSync } from "node:fs";
import { brotliCompressSync } from "node:zlib";
import { digestOfExamples, examples } from "../../backend/wishes/examples";
import { learntFile } from "../../backend/wishes/learnt";
import { learn } from "./learner";
import { ordinaryTalk } from "./ordinary-talk";

const talk = ordinaryTalk().map((text) => ({ kind: "talk", text }));
const { kinds, rareness, weights, step } = learn([...examples(), ...talk]);
const head = `${JSON.stringify({ kinds, digest: digestOfExamples(), step })}\n`;
writeFileSync(
  learntFile,
  brotliCompressSync(Buffer.concat([Buffer.from(head), rareness, new Uint8Array(weights.buffer)])),
);
