import { expect, test } from "vitest";
import { currentPlans, heardPlan, ownPlans, plannedDay, plansSeenFrom, withPlan } from "./plans";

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
  expect(withPlan({ value: interview }, told, plan, corrected)).toBe(plans);
});

test("what learners write themselves stays as it is, and only a plan's own day that was there before still counts", () => {
  const before = { value: `${interview}; looks for a flat (told 2026-12-20)` };
  const written = ["I work at Tesco since 2026-03", "an exam (2026-11-30)", "a flat in Leeds (told 2026-12-20)"];
  const value = `${written.join("\n")}; second ${interview}`;
  const own = ownPlans(before, value, told);
  expect(own).toEqual(written.map((plan) => ({ plan, told })));
  expect(currentPlans({ value, own }, "2027-01-11")).toBe(value);
  const left = written.join("; ");
  expect(currentPlans({ value, own }, "2027-01-12")).toBe(left);
  // Whoever saves them again doesn't write them anew.
  expect(ownPlans({ value, own }, `${left}; a cat`, "2027-02-01")).toEqual([
    ...own,
    { plan: "a cat", told: "2027-02-01" },
  ]);
  expect(plansSeenFrom("2026-12-28", { value: left, own })).toBe(
    [
      "I work at Tesco since 2026-03 (told 2026-12-26, 2 days ago)",
      "an exam (2026-11-30, 28 days ago) (told 2026-12-26, 2 days ago)",
      "a flat in Leeds (told 2026-12-20, 8 days ago)",
    ].join("; "),
  );
});

test.each([undefined, "it's on Monday"])(
  "what learners add with a day in brackets stays, and stands there once when it is heard, too",
  (corrected) => {
    const added = "dinner with Ana (2026-12-28)";
    const value = `${added}; ${interview}`;
    const plans = { value, own: ownPlans({ value: interview }, value, told) };
    expect(currentPlans(plans, "2027-02-01")).toBe(added);
    expect(withPlan(plans, told, added, corrected)).toBe(value);
  },
);

test.each([
  ["the same in passing", "work at Tesco (told 2026-12-27)", undefined, ""],
  ["the same with a day", "flat in Leeds (2027-01-04)", undefined, "; flat in Leeds (2027-01-04)"],
  ["a correction", "left Tesco (told 2026-12-27)", "I don't work at Tesco any more", "; left Tesco (told 2026-12-27)"],
])("nothing that is heard changes the learner's own words: %s", (_what, plan, corrected, added) => {
  const value = "I work at Tesco since 2026-03; a flat in Leeds";
  expect(withPlan({ value, own: ownPlans({ value: "" }, value, told) }, told, plan, corrected)).toBe(value + added);
});

test("what lies ahead stays, however much happens today, and on its own day, too", () => {
  const ahead = [interview, "first date with Max (2026-12-31)"];
  const events = [
    ...["a tiring day", "her sister sent a heart", "lost the keys of the flat and found them at work", "ate too much"],
    ...["the neighbours played loud music until two in the morning", "missed the bus", "rain all day", "a new lamp"],
  ];
  const hear = (known: string, day: string, plans: readonly string[]) =>
    plans.reduce((value, plan) => withPlan({ value }, day, plan), known);
  const today = events.map((event) => heardPlan(event, told));
  const onItsDay = events.map((event) => heardPlan(event, "2026-12-28"));
  const all = expect.arrayContaining(ahead);
  expect(hear("", told, [...ahead, ...today]).split("; ")).toEqual(all);
  const known = hear("", told, [...today, ...ahead]);
  expect(known.split("; ")).toEqual(all);
  expect(hear(known, "2026-12-28", onItsDay).split("; ")).toEqual(all);
});

test("where there is no room, the past goes first and then what is furthest ahead, but never the learner's own words", () => {
  const flat = "looks for a flat (told 2026-12-20)";
  const wedding = "wedding (2027-06)";
  const besideOwnWords = (length: number, plan: string) => {
    const own = "I hope for a dog".padEnd(length, "!");
    const value = [own, flat, interview, wedding].join("; ");
    return withPlan({ value, own: [{ plan: own, told }] }, told, plan)
      .split("; ")
      .slice(1);
  };
  const trip = "trip to Spain with Ana (2027-01-10)";
  expect(besideOwnWords(20, trip)).toEqual([flat, interview, trip, wedding]);
  expect(besideOwnWords(200, trip)).toEqual([interview, trip, wedding]);
  expect(besideOwnWords(215, trip)).toEqual([interview, trip]);
  expect(besideOwnWords(215, "trip to Spain with Ana (2027-07)")).toEqual([flat, interview, wedding]);
});
