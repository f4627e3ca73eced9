import {
  MULTI_VALUE_PROFILE_DIMENSIONS,
  type ProfileDimension,
  profileFactIdentity,
} from "../../src/learning/learner-profile";
import { daysLater } from "../calendar";
import { lastDay } from "./days-of-plans";

/** One thing that is known of a learner. */
export type Fact = {
  dimension: ProfileDimension;
  words: string;
  /** What is dated holds only for a time. */
  scope: "durable" | "dated";
  /** The day or month that it is about, such as 2026-12-28 or 2027-06, if it names one. */
  day?: string;
  /** The day on which it was told or written, where the learner was. */
  told: string;
  /** Where it was told, and in which words. */
  source: { sessionId: string; requestId: string; capturedAt: string; quote: string };
  /** When the learner wrote it themselves, if they did: nothing that is heard later changes it. */
  editedAt?: string;
  /** What they have put behind it in a text of several facts, if not the usual semicolon. */
  then?: string;
};

const onlyOne: readonly ProfileDimension[] = ["name", "native_language", "hometown"];

/** A learner has one name and may have several cats, which are told apart; whatever else there is to tell shares a text. */
export function formOf({ dimension }: Pick<Fact, "dimension">): "one" | "several" | "shared" {
  if (onlyOne.includes(dimension)) return "one";
  return MULTI_VALUE_PROFILE_DIMENSIONS.includes(dimension) ? "several" : "shared";
}

export const isPlan = ({ dimension }: Pick<Fact, "dimension">) => dimension === "plan";

/** Whether the backend forgets it two weeks after its day, or after the one on which it was told. */
export const passes = ({ scope, editedAt }: Fact) => scope === "dated" && !editedAt;

export const isPast = (fact: Fact, today: string) =>
  passes(fact) && lastDay(fact.day ?? fact.told) < daysLater(today, -14);

/** As it stands on the page. */
export function shown(fact: Fact): string {
  return passes(fact) ? `${fact.words} (${fact.day ?? `told ${fact.told}`})` : fact.words;
}

/** Whether two facts say the same, or would stand there twice: the app then refuses the whole page. */
export function saySame(one: Fact, other: Fact): boolean {
  const areOne = (textOf: (fact: Fact) => string) =>
    profileFactIdentity({ ...one, value: textOf(one) }) === profileFactIdentity({ ...other, value: textOf(other) });
  return areOne(shown) || areOne(({ words }) => words);
}
