import { wordForm, words } from "../../src/learning/text-forms";
import { daysLater, seenFrom } from "../calendar";

// The plans and recent events of a learner share one text, which they can read and change. Each has its day there, or else
// the one on which it was told: "looks for a flat (told 2026-12-26); interview at Tesco (2026-12-28)".

const between = "; ";
const longest = 300;

/** So many days after its own, a plan leaves. */
const staysFor = 14;

const date = /\b(\d{4}-(?:0[1-9]|1[0-2]))(?:-(0[1-9]|[12]\d|3[01]))?\b/g;

/** The last day that a plan is about: the end of the month where only that is known. */
function dayOf(plan: string): string | undefined {
  const [, month, day = "31"] = [...plan.matchAll(date)].at(-1) ?? [];
  return month && `${month}-${day}`;
}

/** The day or month that a model has named, unless it can't be meant: some are a year behind, or count wrongly. */
export function plannedDay(named: string, told: string): string | undefined {
  const [day = ""] = named.match(date) ?? [];
  const last = dayOf(day);
  if (!last || last < daysLater(told, -staysFor) || last > daysLater(told, 2 * 365)) return undefined;
  const isMonth = day !== last;
  return isMonth || daysLater(day, 0) === day ? day : undefined;
}

/** A plan as it stands among the others. */
function datedPlan(plan: string, told: string, day = `told ${told}`): string {
  return dayOf(plan) ? plan : `${plan} (${day})`;
}

/** What a model has understood of a plan, short enough to stand beside others. */
export function heardPlan(plan: string, told: string, day?: string): string {
  return datedPlan(plan.replaceAll(";", ",").slice(0, longest / 2), told, day);
}

/** Those that are still worth coming back to. What the learner wrote without a day counts from when it was `told`. */
export function currentPlans(plans: string, today: string, told: string): string {
  const first = daysLater(today, -staysFor);
  return plans
    .split(between)
    .filter((plan) => (dayOf(plan) ?? told) >= first)
    .join(between);
}

/** Adds a plan to those that were `told` before, in place of the one that it corrects. The earliest go when all get too long. */
export function withPlan(plans: string, told: string, plan: string, corrected?: string): string {
  const known = plans.split(between).map((other) => datedPlan(other, told));
  const replaced = corrected === undefined ? undefined : closest(known, `${plan} ${corrected}`);
  const same = known.filter((other) => other !== replaced && isSame(other, plan));
  if (same.some((other) => exactness(other) > exactness(plan))) return plans;
  const others = known.filter((other) => other !== replaced && !same.includes(other));
  const all = [...others, plan].sort((one, other) => (dayOf(one) ?? "").localeCompare(dayOf(other) ?? ""));
  while (all.join(between).length > longest) all.splice(all[0] === plan ? 1 : 0, 1);
  return all.join(between);
}

export const plansOn = (day: string, plans: string) => plans.split(between).filter((plan) => dayOf(plan) === day);

/** For the coach, who needn't reckon how far off a day is. */
export function plansSeenFrom(today: string, plans: string): string {
  return plans.replace(date, (named, _month, day) => (day ? `${named}, ${seenFrom(today, named)}` : named));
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

const hasOwnDay = (plan: string) => !plan.includes("(told ");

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
