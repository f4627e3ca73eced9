import { createHash } from "node:crypto";
import { earFor } from "../backend/wishes/by-example";
import { type Example, examples } from "../backend/wishes/examples";
import { sureEnough } from "../backend/wishes/heard";
import { learn, withoutMarks } from "../scripts/wishes/learner";
import { ordinaryTalk } from "../scripts/wishes/ordinary-talk";

export const title = "Wishes that are heard after learning from four fifths of the examples, in the others";

const isKept = ({ text }: Example) => createHash("sha256").update(text).digest().readUInt32LE() % 5 === 0;

export async function run(): Promise<string[]> {
  const all = examples();
  const talk = ordinaryTalk().map((text) => ({ kind: "talk", text }));
  const known = [...all.filter((example) => !isKept(example)), ...talk];
  const ear = earFor(learn(known), known);

  return Object.entries({ written: (text: string) => text, "as ears write them": withoutMarks }).map(([name, form]) => {
    const kept = all.filter(isKept).map(({ kind, text }) => {
      const [wish] = ear(form(text)).filter(({ sure }) => sure >= sureEnough);
      return { isWish: kind !== "talk", noticed: wish !== undefined, understood: wish?.kind === kind };
    });
    const count = (fits: (line: (typeof kept)[number]) => boolean) => kept.filter(fits).length;
    return (
      `${name}: ${count(({ isWish, noticed }) => isWish && noticed)} of ${count(({ isWish }) => isWish)} noticed, ` +
      `${count(({ understood }) => understood)} understood; ` +
      `${count(({ isWish, noticed }) => !isWish && noticed)} of ${count(({ isWish }) => !isWish)} others taken for one`
    );
  });
}
