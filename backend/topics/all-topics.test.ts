/*
 * Checks the whole catalogue: each topic has a known kind, an id of its own and a short summary,
 * and each subject file is listed. The longest test lets a made-up learner say whatever line the
 * coach suggests, passing the place from `open` through `answer` until the talk ends. It then
 * looks at the cards shown, the mistakes in those lines and the picture on disk.
 */
import { existsSync, readdirSync } from "node:fs";
import { parse } from "node:path";
import { expect, test } from "vitest";
import { TOPIC_FILTERS } from "../../src/topics/topic-filters";
import { mistakesIn } from "../coach/corrections/mistakes";
import { allTopics, openTopics } from "./all-topics";
import { planCoach } from "./plan-coach";

test("every topic has a kind that the catalogue knows", () => {
  const known = TOPIC_FILTERS.map(({ type }) => type);
  expect(allTopics.filter(({ type }) => !known.includes(type))).toEqual([]);
  // A repeated id collapses in the set, so the sizes would differ.
  expect(new Set(allTopics.map(({ id }) => id)).size).toBe(allTopics.length);
  expect(allTopics.filter(({ summary }) => summary.length > 55)).toEqual([]);
});

test("no filter of the catalogue leads to an empty page", () => {
  const filters = TOPIC_FILTERS.flatMap(({ type }) => type ?? []);
  expect(filters.filter((type) => openTopics.every((topic) => topic.type !== type))).toEqual([]);
});

test("every topic that is written can be found, under the name of its file", () => {
  const written = readdirSync("backend/topics/subjects").map((file) => parse(file).name);
  // Talks about a library piece are left out, as they are built from the piece and have no subject
  // file.
  expect(allTopics.flatMap(({ id, piece }) => (piece ? [] : id)).sort()).toEqual(written.sort());
});

test.each(allTopics)("$id is talked through by who follows the coach, with something to correct", (topic) => {
  const coach = planCoach(topic);
  const said: string[] = [];
  let { place, ends, card } = coach.open();
  const shown = [card];
  while (!ends) {
    // A plan that stops moving on fails here instead of looping for ever.
    expect(said.length).toBeLessThan(20);
    said.push(coach.nextLine(place));
    expect(said.at(-1)).not.toBe("");
    ({ place, ends, card } = coach.answer(place, said.at(-1) ?? ""));
    shown.push(card);
  }
  const kinds = shown.map((seen) =>
    seen?.picture ? "picture" : seen?.activity?.kind === "repeat" ? "sentence" : "task",
  );
  expect(kinds).toEqual(expect.arrayContaining(topic.piece ? ["picture", "task"] : ["picture", "task", "sentence"]));
  const aboutPicture = ["picture_talk", "spot_difference"].includes(topic.type);
  const afterPractice = shown.slice(kinds.indexOf("sentence") + 1).flatMap((seen) => seen ?? []);
  if (aboutPicture) expect(new Set(afterPractice.map(({ picture }) => picture?.id))).toEqual(new Set([topic.id]));
  if (topic.task.kind === "roleplay") {
    const goals = shown.flatMap((seen, turn) => (seen?.activity?.kind === "roleplay" ? turn : []));
    // `shown[0]` is the opening card and each answer adds one, so with the practice at step 1 the
    // goals appear at 0 and 2.
    expect(goals).toEqual([0, topic.plan.findIndex((step) => "practise" in step) + 1]);
  }
  expect(mistakesIn(said.join(" ")).length).toBeGreaterThan(0);
  const picture = `${topic.piece ? "../library/covers" : "pictures"}/${topic.piece ?? topic.id}.jpg`;
  expect(existsSync(new URL(picture, import.meta.url))).toBe(true);
});
