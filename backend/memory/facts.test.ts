import { expect, test } from "vitest";
import { plannedDay } from "./days-of-plans";
import { type Fact, isPast, isPlan } from "./fact";
import { withFact } from "./noting";
import { factsOf, type OlderFact } from "./older-facts";
import { rewritten, type Text, textOf } from "./texts";

const today = "2026-12-26";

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
  expect(plannedDay(named, today)).toBe(day);
});

let turns = 0;

/** What was told about a kind of thing, by default a plan; "exam (2026-12-28)" has its day in brackets. */
function heard(text: string, { told = today, dimension = "plan", quote = text } = {}): Fact {
  const [, words = text, day] = /^(.*) \((\d.*)\)$/.exec(text) ?? [];
  const source = { sessionId: "s", requestId: `${++turns}`, capturedAt: `${told}T12:00:00Z`, quote };
  const kind = dimension as Fact["dimension"];
  return { dimension: kind, words, day, scope: isPlan({ dimension: kind }) ? "dated" : "durable", told, source };
}

const known = (texts: readonly string[], more = {}) =>
  texts.reduce<readonly Fact[]>((facts, text) => withFact(facts, heard(text, more)), []);

const written = (text: string, before: readonly Fact[] = [heard("nothing")]) =>
  rewritten(before as Text, text, { day: today, time: `${today}T18:00:00Z` });

const interview = "interview at Tesco (2026-12-28)";

test.each([
  ["another one joins it", "baseball game (2026-12-27)", undefined, `${interview}; baseball game (2026-12-27)`],
  [
    "the same day of another one",
    "dinner with Ana (2026-12-28)",
    undefined,
    `${interview}; dinner with Ana (2026-12-28)`,
  ],
  [
    "it is told more exactly",
    "second interview at Tesco (2026-12-28)",
    undefined,
    "second interview at Tesco (2026-12-28)",
  ],
  ["it is told in passing", "interview", undefined, interview],
  ["more is told of it", "interview at Tesco as a cook", undefined, "interview at Tesco as a cook (2026-12-28)"],
  ["it has another day now", "interview (2026-12-30)", "it's on Wednesday", "interview at Tesco (2026-12-30)"],
  ["it was moved", "interview moved to Monday (2027-01-04)", "it was moved", "interview at Tesco (2027-01-04)"],
  [
    "it was changed",
    "interview is now on Monday (2027-01-04)",
    "it's on Monday now",
    "interview at Tesco (2027-01-04)",
  ],
  ["it is somewhere else", "interview at Aldi", "it's at Aldi", "interview at Aldi (2026-12-28)"],
  ["it isn't on its day", "interview", "it isn't on Monday", "interview (told 2026-12-26)"],
  ["another one is corrected", "no school (2026-12-29)", "there is no school", `${interview}; no school (2026-12-29)`],
])("a plan is known, and %s", (_what, plan, quote, plans) => {
  expect(textOf(withFact(known([interview]), heard(plan, { quote }), quote !== undefined))).toBe(plans);
});

test("two friends are two, though one name ends as words do", () => {
  const both = "lunch with Jan (2026-12-28); lunch with Jane (2026-12-28)";
  expect(textOf(known(both.split("; ")))).toBe(both);
  expect(textOf(known(["lesson on Mondays", "English lesson on Monday"]))).toBe(
    "English lesson on Monday (told 2026-12-26)",
  );
});

test.each([
  ["its day comes later", ["interview at Tesco", "interview (2026-12-28)"], interview],
  ["its month comes first", ["trip to Rome (2027-03)", "trip (2027-03-12)"], "trip to Rome (2027-03-12)"],
  [
    "there are two of them",
    ["exam (2026-12-28)", "exam (2027-01-08)", "exam in room 5"],
    "exam (2026-12-28); exam in room 5 (2027-01-08)",
  ],
])("what is told of a plan bit by bit comes together, and takes no other one along: %s", (_what, told, plans) => {
  expect(textOf(known(told))).toBe(plans);
});

test.each([
  ["in passing", "work at Tesco", false, ""],
  ["with a day", "flat in Leeds (2027-01-04)", false, "; flat in Leeds (2027-01-04)"],
  ["word for word", "dinner with Ana (2026-12-28)", false, ""],
  ["as a correction", "left Tesco", true, "; left Tesco (told 2026-12-26)"],
])("nothing that is heard changes what the learner wrote: the same %s", (_what, plan, corrects, added) => {
  const own = "I work at Tesco since 2026-03;a flat in Leeds\n\ndinner with Ana (2026-12-28)";
  expect(textOf(withFact(written(own), heard(plan), corrects))).toBe(own + added);
});

test.each([
  ["plan", "goes to Anna's party", "not going to the party", "not going to the party"],
  ["plan", "Anna's party (2026-12-28)", "party was cancelled", "party was cancelled"],
  ["plan", "birthday party of Anna", "not going to the party, has to study", "not going to the party, has to study"],
  ["plan", "not going to the party", "goes to Anna's party", "goes to Anna's party"],
  ["plan", "trip to Rome (2027-05)", "isn't going to Rome", "isn't going to Rome"],
  ["plan", "trip to Rome and Florence", "trip was cancelled", "trip was cancelled"],
  ["plan", "parents visit for a week", "parents aren't coming", "parents aren't coming"],
  ["pet", "a cat called Tom", "no cat any more", "no cat any more"],
  // What is denied here is something else.
  ["plan", "looks for a flat", "has no flat", "looks for a flat; has no flat"],
  ["plan", "school play (2027-01-20)", "no school", "school play; no school"],
  ["plan", "exam in maths", "no physics exam", "exam in maths; no physics exam"],
  ["plan", "exam in maths", "not nervous about the exam", "exam in maths; not nervous about the exam"],
  ["plan", "trip to Rome with Max", "Max isn't coming to Rome", "trip to Rome with Max; Max isn't coming to Rome"],
  [
    "family",
    "is a nurse and works at night",
    "doesn't work at night",
    "is a nurse and works at night; doesn't work at night",
  ],
  ["food", "eats meat", "doesn't eat meat on Fridays", "eats meat; doesn't eat meat on Fridays"],
  // Or it is still to come, or somebody else's.
  ["plan", "goes to Rome (2027-05)", "has never been to Rome", "goes to Rome; has never been to Rome"],
  ["plan", "buys a car (2027-02)", "doesn't have a car", "buys a car; doesn't have a car"],
  ["plan", "gets married (2027-06-12)", "isn't married", "gets married; isn't married"],
  ["family", "brother has a son", "has no son", "brother has a son; has no son"],
  ["family", "wife is a doctor", "isn't a doctor", "wife is a doctor; isn't a doctor"],
  ["family", "parents live in Rome", "doesn't live in Rome", "parents live in Rome; doesn't live in Rome"],
  ["plan", "visit from Emil (2026-12-30)", "no visit from Emily", "visit from Emil; no visit from Emily"],
])("of a %s, “%s”, “%s” leaves “%s”, whether a model calls it a correction or not", (dimension, before, told, left) => {
  for (const corrects of [false, true]) {
    const now = withFact([heard(before, { dimension })], heard(told, { dimension }), corrects);
    expect(now.map(({ words }) => words).join("; ")).toBe(left);
  }
  const own = written(before);
  expect(withFact(own, heard(told))).toEqual(expect.arrayContaining([...own]));
});

test("who works somewhere else now still studies the same, and may say so twice in one breath", () => {
  const more = { dimension: "work_study" };
  const before = known(["studies pharmacy", "works at Tesco"], more);
  const now = withFact(before, heard("works at Boots", { ...more, quote: "I'm at Boots now" }), true);
  expect(textOf(now)).toBe("studies pharmacy; works at Boots");
  const [first] = now;
  const again = first && { ...heard("study pharmacy", more), source: first.source };
  expect(again && withFact(now, again)).toBe(now);
});

test("of two plans with the same words, the one with a day is moved", () => {
  const before = known(["interview at Tesco (2026-12-28)", "interview is for a job in a warehouse"]);
  const now = withFact(before, heard("interview (2027-01-04)", { quote: "They moved my interview" }), true);
  expect(textOf(now)).toBe("interview is for a job in a warehouse (told 2026-12-26); interview at Tesco (2027-01-04)");
});

test("two brothers of one sentence are two, whatever they are called", () => {
  const more = { dimension: "family" };
  for (const brothers of [
    ["a brother, Li", "a brother, Bo"],
    ["a brother (Max)", "a brother (Tom)"],
    ["a brother called An", "a brother called He"],
  ]) {
    const [one, other] = brothers.map((words) => heard(words, more)) as [Fact, Fact];
    expect(withFact([one], { ...other, source: one.source }).map(({ words }) => words)).toEqual(brothers);
  }
});

test("a correction ends what it is about, also where the rest is known, and nothing else", () => {
  const work = { dimension: "work_study" };
  const own = written("studies pharmacy", [heard("studies", work)]);
  const both = withFact(own, heard("works at Tesco", work));
  const left = { ...work, quote: "I don't work at Tesco any more, I study" };
  expect(textOf(withFact(both, heard("studies pharmacy", left), true))).toBe("studies pharmacy");
  const pets = withFact(
    known(["a cat"], { dimension: "pet" }),
    heard("no hamster any more", { dimension: "pet" }),
    true,
  );
  expect(pets.map(({ words }) => words)).toEqual(["a cat", "no hamster any more"]);
  const cities = withFact(known(["Leeds"], { dimension: "city" }), heard("York", { dimension: "city" }), true);
  expect(cities.map(({ words }) => words)).toEqual(["York"]);
});

test("nothing stands twice on the page, which the app would refuse", () => {
  const own = written("Salma", [heard("Selma", { dimension: "name" })]);
  expect(withFact(own, { ...heard("Sam (2026-12-28)", { dimension: "name" }), scope: "dated" }, true)).toEqual(own);
  const trip = { ...heard("trip", { dimension: "travel" }), words: "trip (2026-12-28)" };
  expect(withFact([trip], { ...heard("Trip (2026-12-28)", { dimension: "travel" }), scope: "dated" })).toHaveLength(1);
});

test("in a changed text, what was left alone stays as it was, to the letter, and all else is the learner's own", () => {
  const before = known([interview, "looks for a flat"], { told: "2026-12-20" });
  const text = `looks for a flat (told 2026-12-20)；养狗\n- a dog ;) ;; second ${interview};`;
  const after = written(text, before);
  expect(textOf(after)).toBe(text);
  expect(after.map(({ words, editedAt, told }) => [words, Boolean(editedAt), told])).toEqual([
    ["looks for a flat", false, "2026-12-20"],
    ["养狗", true, today],
    ["- a dog", true, today],
    [")", true, today],
    [`second ${interview}`, true, today],
  ]);
  // Whoever saves them again doesn't write them anew.
  expect(rewritten(after as unknown as Text, text, { day: "2027-02-01", time: "2027-02-01T12:00:00Z" })).toEqual(after);
  expect(after.filter((fact) => !isPast(fact, "2027-02-01"))).toHaveLength(4);
});

const week = ["27", "28", "29", "30", "31"].map((day) => `meeting with the bank in room ${day} (2026-12-${day})`);

test("with a week full of plans, an illness in the family is kept, and a plan that is off ends", () => {
  const plans = [...week, "trip to Rome (2027-05)", "wedding (2027-06-12)"];
  const now = withFact(known(plans), heard("mother is in hospital"));
  expect(textOf(now)).toBe([...week, "trip to Rome (2027-05)", "mother is in hospital (told 2026-12-26)"].join("; "));
  const off = textOf(withFact(now, heard("is off", { quote: "We don't go to Rome any more" }), true));
  expect(off).toBe([...week, "mother is in hospital (told 2026-12-26)", "is off (told 2026-12-26)"].join("; "));
});

test("neither plans nor an eventful day drive out the other, and all leave room for the learner's own words", () => {
  const events = Array.from({ length: 12 }, (_, place) => `lost the key of room ${place + 100}`);
  const eventful = textOf(known([interview, "first date with Max (2026-12-31)", ...events, ...events]));
  expect(eventful).toMatch(/^interview at Tesco .*; first date with Max .*; lost the key of room 111 \(told \S+\)$/);
  const own = "!".repeat(250);
  const full = [...events, ...week].reduce<readonly Fact[]>((all, text) => withFact(all, heard(text)), written(own));
  expect(textOf(full)).toBe(`${own}; ${week.at(-1)}`);
  for (const text of [eventful, textOf(full)]) expect(text.length).toBeLessThanOrEqual(300);
});

test("a wedding in four months outlives a few days of chatting, and a cold doesn't", () => {
  const ahead = ["wedding of my sister (2027-04)", "exam in maths (2027-01-08)", "exam in physics (2027-01-12)"];
  const first = known([
    ...ahead,
    "trip to Leeds (2027-01-15)",
    "party at Max's place (2027-01-16)",
    "had a cold and stayed in bed",
  ]);
  const later = ["27", "28", "29", "30"].reduce((facts, day) => {
    const events = ["cooked soup for", "watched a film with", "wrote letters to", "went to bed after"].map(
      (did) => `${did} ${day} of her friends`,
    );
    return events.reduce((all, event) => withFact(all, heard(event, { told: `2026-12-${day}` })), facts);
  }, first);
  expect(textOf(later)).toContain("wedding");
  expect(textOf(later)).not.toContain("cold");
});

test("what earlier versions stored as one text is read as it stood, with who wrote what", () => {
  const read = (older: Pick<OlderFact, "dimension" | "value" | "own" | "written">) => {
    const { source } = heard("", { told: "2026-12-22" });
    const facts = factsOf({ scope: "durable", source, editedAt: `${today}T18:00:00Z`, ...older }, () => today);
    expect(textOf(facts)).toBe(older.value);
    return facts.map(({ words, editedAt }) => (editedAt ? `own: ${words}` : words));
  };
  const plans = "I want a garden; looks for a flat (told 2026-12-20); wedding (2027-06)";
  const own = [{ plan: "I want a garden", told: "2026-12-21" }];
  expect(read({ dimension: "plan", value: plans, own })).toEqual([
    "own: I want a garden",
    "looks for a flat",
    "wedding",
  ]);
  const work = { value: "studies pharmacy\nworks at Boots", written: ["works at Boots"] };
  expect(read({ dimension: "work_study", ...work })).toEqual(["studies pharmacy", "own: works at Boots"]);
  const chinese = { value: "学英语；找工作; finds it hard", written: ["学英语；找工作"] };
  expect(read({ dimension: "learning_goal", ...chinese })).toEqual(["own: 学英语", "own: 找工作", "finds it hard"]);
  const pet = { value: "a cat; he is fat", written: ["a cat", "he is fat"] };
  expect(read({ dimension: "pet", ...pet })).toEqual(["own: a cat; he is fat"]);
});
