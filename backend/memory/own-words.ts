import type { ProfileDimension } from "../../src/learning/learner-profile";
import { collapsedForm } from "../../src/learning/text-forms";
import { between, partsIn, withRoomFor } from "./parts-of-text";

// What learners write about themselves stays, whatever the coach hears later. Plans have rules of their own.

type Known = {
  dimension: ProfileDimension;
  value: string;
  editedAt?: string;
  written?: readonly string[];
};

/** These hold one value, but there is more to tell: who studies pharmacy may also find it hard. */
const growing: readonly ProfileDimension[] = [
  "learning_goal",
  "english_use",
  "practice",
  "difficulty",
  "work_study",
  "routine",
];

/** In memories from before it was noted, a text that the learner had changed is all theirs. */
export function ownWords({ value, editedAt, written }: Known): readonly string[] {
  return written ?? (editedAt ? partsIn(value) : []);
}

export const isOwn = (known: Known) => ownWords(known).length > 0;

/** What is the learner's own in a text that they have changed: all but what they left alone. */
export function writtenIn(changed: string, before: Known): string[] {
  const own = ownWords(before);
  const heard = partsIn(before.value).filter((part) => !own.includes(part));
  return partsIn(changed).filter((part) => !heard.includes(part));
}

/** What is known once the learner has told more or corrected it. The newest comes last, and what is oldest goes first. */
export function withMore(known: Known, told: string, corrects = false): string {
  const own = ownWords(known);
  if (!growing.includes(known.dimension)) return own.length > 0 ? known.value : told;
  const isTold = (part: string) => collapsedForm(part) === collapsedForm(told);
  const before = partsIn(known.value).filter((part) => own.includes(part) || !(corrects || isTold(part)));
  const all = before.some(isTold) ? before : [...before, told];
  const heard = all.filter((part) => !own.includes(part));
  const chosen = withRoomFor(own, heard.toReversed());
  return all.filter((part) => chosen.includes(part)).join(between);
}
