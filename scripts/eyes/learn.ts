// npm run eyes:learn learns to see mistakes from the marked messages in backend/eyes/, and writes that down for the backend. That
// takes some minutes: what is likely is learnt three times, twice without a half of the talks, to see there how often it is right.
import { fork } from "node:child_process";
import { writeFileSync } from "node:fs";
import { chats, digestOfExamples, examples } from "../../backend/eyes/examples";
import { learntFile, writtenDown } from "../../backend/eyes/learnt";
import type { Learnt } from "../../backend/eyes/likely-edits";
import { readMarked, rightIn } from "../../backend/eyes/marked";
import { ordinaryTalk } from "../wishes/ordinary-talk";
import { casesIn } from "./cases";
import { type Case, learnToJudge } from "./judge-learner";
import { learn } from "./learner";

type Part = "all" | 0 | 1;

/** Lines of one talk stand together, so they are kept aside in blocks. */
const block = 40;
const isIn = (part: Part, place: number) => Math.floor(place / block) % 2 === part;

function learnPart(part: Part): Learnt {
  const talks = chats().flatMap((lines) => lines.filter((_, place) => !isIn(part, place)));
  const once = examples();
  // Each mistake stands beside the same words where they are right. Talks count twice: they are what people really write.
  const right = new Set([...[...once, ...talks].map(rightIn), ...ordinaryTalk()]);
  return learn([...once, ...talks, ...talks, ...right].flatMap((line) => readMarked(line).sentences));
}

const [asked] = process.argv.slice(2);
if (asked) {
  const part = asked === "all" ? asked : (Number(asked) as Part);
  const proposer = learnPart(part);
  const aside = chats().flatMap((lines) => lines.filter((_, place) => isIn(part, place)));
  process.send?.(part === "all" ? { proposer } : { cases: await casesIn(aside, proposer) }, () => process.exit());
} else {
  const inChild = <Result>(part: Part) =>
    new Promise<Result>((resolve, reject) => {
      const child = fork(import.meta.filename, [String(part)], { serialization: "advanced" });
      child.once("message", (result) => resolve(result as Result));
      child.once("exit", (code) => code && reject(new Error(`Learning ended with ${code}`)));
    });
  const [{ proposer }, ...parts] = await Promise.all([
    inChild<{ proposer: Learnt }>("all"),
    inChild<{ cases: Case[] }>(0),
    inChild<{ cases: Case[] }>(1),
  ]);
  const judge = learnToJudge(parts.flatMap(({ cases }) => cases));
  writeFileSync(learntFile, writtenDown({ proposer, judge, digest: digestOfExamples() }));
}
