// npm run eyes:learn learns to see mistakes from the marked messages in backend/eyes/, and writes that down for the backend. That
// takes some minutes: two learn from one half of the talks each, and the other half shows how often they are right.
import { fork } from "node:child_process";
import { writeFileSync } from "node:fs";
import { learntFile, writtenDown } from "../../backend/eyes/learnt";
import type { Learnt } from "../../backend/eyes/likely-edits";
import { casesIn, tryIn } from "./cases";
import { digestOfExamples } from "./digest";
import { type Half, learnFrom, toTry } from "./halves";
import { type Case, learnToJudge } from "./judge-learner";

type Result = { proposer: Learnt; cases: Case[] };

const [asked] = process.argv.slice(2);
if (asked) {
  const [half, other]: [Half, Half] = asked === "0" ? [0, 1] : [1, 0];
  const proposer = learnFrom(half);
  const cases = casesIn(await tryIn(toTry(other), proposer));
  process.send?.({ proposer, cases } satisfies Result, () => process.exit());
} else {
  const inChild = (half: Half) =>
    new Promise<Result>((resolve, reject) => {
      const child = fork(import.meta.filename, [String(half)], { serialization: "advanced" });
      child.once("message", (result) => resolve(result as Result));
      child.once("exit", (code) => code && reject(new Error(`Learning ended with ${code}`)));
    });
  // Somebody may add examples meanwhile.
  const digest = digestOfExamples();
  const halves = await Promise.all([inChild(0), inChild(1)]);
  const judge = learnToJudge(halves.flatMap(({ cases }) => cases));
  const proposers = halves.map(({ proposer }) => proposer);
  writeFileSync(learntFile, writtenDown({ proposers, judge, digest }));
}
