import { expect, test } from "vitest";
import { currentPlans, plannedDay, withPlan } from "./plans";

const told = "2026-12-26";

test.each([
  ["2026-12-28", "2026-12-28"],
  ["Monday, 2026-12-28", "2026-12-28"],
  ["2027-06", "2027-06"],
  ["", undefined],
  ["soon", undefined],
  ["2027-02-30", undefined],
  // Models often believe that it is still the year in which they learnt.
  ["2025-12-28", undefined],
  ["2099-01-01", undefined],
])("a model may name the day of a plan as “%s”", (named, day) => {
  expect(plannedDay(named, told)).toBe(day);
});

const interview = "interview at Tesco (2026-12-28)";

test.each([
  ["another one joins it", "baseball game (2026-12-27)", undefined, `baseball game (2026-12-27); ${interview}`],
  [
    "the same day of another one",
    "dinner with Ana (2026-12-28)",
    undefined,
    `${interview}; dinner with Ana (2026-12-28)`,
  ],
  [
    "the same one, told more exactly",
    "second interview at Tesco (2026-12-28)",
    undefined,
    "second interview at Tesco (2026-12-28)",
  ],
  ["the same one, told in passing", "interview (told 2026-12-27)", undefined, interview],
  ["it has another day now", "interview (2026-12-30)", "it's on Wednesday", "interview (2026-12-30)"],
  ["another one is corrected", "no school (2026-12-29)", "there is no school", `${interview}; no school (2026-12-29)`],
])("a plan is known, and %s", (_what, plan, corrected, plans) => {
  expect(withPlan(interview, told, plan, corrected)).toBe(plans);
});

test("what learners write themselves is read, too, and counts from then on if it has no day", () => {
  const own = "my sister's wedding in 2027-01; on 2026-12-24 I was ill; a new job";
  expect(currentPlans(own, "2027-01-07", told)).toBe(
    "my sister's wedding in 2027-01; on 2026-12-24 I was ill; a new job",
  );
  expect(currentPlans(own, "2027-01-09", told)).toBe("my sister's wedding in 2027-01; a new job");
  expect(currentPlans(own, "2027-02-14", told)).toBe("my sister's wedding in 2027-01");
  expect(currentPlans(own, "2027-02-15", told)).toBe("");
  expect(withPlan("a new job", told, interview)).toBe(`a new job (told ${told}); ${interview}`);
});

test("the earliest plans make room for new ones", () => {
  let plans = interview;
  for (let day = 10; day < 30; day++) plans = withPlan(plans, told, `test in room ${day} (2027-01-${day})`);
  expect(plans.length).toBeLessThanOrEqual(300);
  expect(plans).toMatch(/^test in room 2\d .*; test in room 29 \(2027-01-29\)$/);
});
