import { wordForm, words } from "../../src/learning/text-forms";
import { daysLater, seenFrom } from "../calendar";
import { between, longest, partsIn, withRoomFor } from "./parts-of-text";

// The plans and recent events of a learner share one text, which they can read and change. What the coach has heard has its
// day there in brackets, or else the one on which it was told: "looks for a flat (told 2026-12-26); interview at Tesco
// (2026-12-28)". Some time after that day it leaves; what the learner has written stays as it is.

export type Plans = {
  value: string;
  /** Those that the learner wrote themselves, each with the day on which they did. */
  own?: readonly OwnPlan[];
};

export type OwnPlan = { plan: string; told: string };

/** So many days after its own, a plan leaves. */
const staysFor = 14;

const date = /\b(\d{4}-(?:0[1-9]|1[0-2]))(?:-(0[1-9]|[12]\d|3[01]))?\b/g;
const brackets = new RegExp(`\\((?:told )?${date.source}\\)`, "g");

/** The last day that a plan is about: the end of the month where only that is known. */
function dayOf(plan: string): string | undefined {
  const [, month, day = "31"] = [...plan.matchAll(date)].at(-1) ?? [];
  return month && `${month}-${day}`;
}

const writtenAs = (plan: string, { own = [] }: Plans) => own.find((written) => written.plan === plan);

const dayInBrackets = (plan: string) => plan.match(brackets)?.at(-1);

/** The day after which a plan leaves, if it does. */
function leavingDay(plan: string, plans: Plans): string | undefined {
  return writtenAs(plan, plans) ? undefined : dayOf(dayInBrackets(plan) ?? "");
}

/** The day or month that a model has named, unless it can't be meant: some are a year behind, or count wrongly. */
export function plannedDay(named: string, told: string): string | undefined {
  const [day = ""] = named.match(date) ?? [];
  const last = dayOf(day);
  if (!last || last < daysLater(told, -staysFor) || last > daysLater(told, 2 * 365)) return undefined;
  const isMonth = day !== last;
  return isMonth || daysLater(day, 0) === day ? day : undefined;
}

/** What a model has understood of a plan, with its day, and short enough to stand beside others. */
export function heardPlan(plan: string, told: string, day = plannedDay(plan, told)): string {
  const heard = partsIn(plan)
    .join(", ")
    .slice(0, longest / 2);
  return day && heard.endsWith(`(${day})`) ? heard : `${heard} (${day ?? `told ${told}`})`;
}

/** Those that are still worth coming back to. */
export function currentPlans(plans: Plans, today: string): string {
  const first = daysLater(today, -staysFor);
  const all = partsIn(plans.value);
  const current = all.filter((plan) => (leavingDay(plan, plans) ?? first) >= first);
  return current.length < all.length ? current.join(between) : plans.value;
}

/** Adds a plan that was heard, in place of the one that it corrects or tells more exactly. */
export function withPlan(plans: Plans, today: string, plan: string, corrected?: string): string {
  const known = partsIn(plans.value);
  const stays = (other: string) => leavingDay(other, plans) === undefined;
  const replaced = corrected === undefined ? undefined : closest(known, `${plan} ${corrected}`);
  const same = known.filter((other) => other !== replaced && isSame(other, plan));
  const isKnown = (other: string) => exactness(other) > exactness(plan) || (stays(other) && !hasOwnDay(plan));
  if (same.some(isKnown)) return plans.value;
  const others = known.filter(
    (other) => writtenAs(other, plans) || (other !== replaced && (stays(other) || !same.includes(other))),
  );
  // The learner may have written the very same.
  const all = fitting([...new Set([...others, plan])], plans, today);
  return all.includes(plan) ? all.join(between) : plans.value;
}

/** As many as there is room for: what stays, then what lies ahead, the nearest first, then today, and then the past. */
function fitting(all: readonly string[], plans: Plans, today: string): string[] {
  const day = (plan: string) => leavingDay(plan, plans) ?? "";
  const inOrder = all.toSorted((one, other) => day(one).localeCompare(day(other)));
  const staying = inOrder.filter((plan) => !day(plan));
  const ahead = inOrder.filter((plan) => day(plan) > today);
  const ofToday = inOrder.filter((plan) => day(plan) === today);
  const past = inOrder.filter((plan) => day(plan) && day(plan) < today);
  const chosen = withRoomFor(staying, [...ahead, ...ofToday, ...past.toReversed()]);
  return inOrder.filter((plan) => chosen.includes(plan));
}

/** What is the learner's own in a text that they have changed: neither what they left alone, nor what has kept its own day. */
export function ownPlans(before: Plans, changed: string, today: string): OwnPlan[] {
  const noted = partsIn(before.value).filter((plan) => !writtenAs(plan, before));
  const written = partsIn(changed);
  const days = noted.filter((plan) => hasOwnDay(plan) && !written.includes(plan)).map(dayInBrackets);
  return written.flatMap((plan) => {
    const day = dayInBrackets(plan);
    if (noted.includes(plan) || (day && days.includes(day))) return [];
    return writtenAs(plan, before) ?? { plan, told: today };
  });
}

/** Reads plans of a time when nobody noted which ones are the learner's own: all without a day were, or none. */
export function olderPlans(value: string, told: string, by: "learner" | "coach"): Required<Plans> {
  const undated = partsIn(value).filter((plan) => !dayInBrackets(plan));
  if (by === "learner") return { value, own: undated.map((plan) => ({ plan, told })) };
  if (undated.length === 0) return { value, own: [] };
  const dated = partsIn(value).map((plan) => (undated.includes(plan) ? heardPlan(plan, told) : plan));
  return { value: fitting(dated, { value }, told).join(between), own: [] };
}

export const plansOn = (day: string, plans: string) => partsIn(plans).filter((plan) => dayOf(plan) === day);

/** For the coach, who has to know when something was written, and needn't reckon how far off a day is. */
export function plansSeenFrom(today: string, plans: Plans): string {
  const told = partsIn(plans.value).map((plan) => {
    const written = writtenAs(plan, plans);
    return written && !namesTelling(plan) ? `${plan} (told ${written.told})` : plan;
  });
  return told
    .join(between)
    .replace(date, (named, _month, day) => (day ? `${named}, ${seenFrom(today, named)}` : named));
}

const small = /^(?:[a-z]{1,2}|and|for|from|her|his|our|not|the|with)$/;

/** The words that tell what a plan is about: neither its day nor “at” and “with”. */
const subjectOf = (plan: string) =>
  words(wordForm(plan.replace(/\([^()]*\)$/, ""))).filter((word) => !small.test(word));

/** Whether two texts are about one thing, of which one may tell more. */
export function isSameSubject(one: string, other: string): boolean {
  const [fewer = [], more = []] = [subjectOf(one), subjectOf(other)].sort((a, b) => a.length - b.length);
  return fewer.length > 0 && fewer.every((word) => more.includes(word));
}

/** Whether its day is only the one on which it was told. */
const namesTelling = (plan: string) => plan.includes("(told ");

const hasOwnDay = (plan: string) => dayOf(plan) !== undefined && !namesTelling(plan);

function isSame(one: string, other: string): boolean {
  const oneDay = dayOf(one) === dayOf(other) || !hasOwnDay(one) || !hasOwnDay(other);
  return oneDay && isSameSubject(one, other);
}

const exactness = (plan: string) => (hasOwnDay(plan) ? longest : 0) + subjectOf(plan).length;

/** The plan that is spoken of, if any. */
function closest(plans: readonly string[], said: string): string | undefined {
  const spoken = subjectOf(said);
  const shared = (plan: string) => subjectOf(plan).filter((word) => spoken.includes(word)).length;
  const [best = ""] = plans.toSorted((one, other) => shared(other) - shared(one));
  return shared(best) > 0 ? best : undefined;
}
