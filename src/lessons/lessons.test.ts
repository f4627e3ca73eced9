/*
 * Tests the lesson logic without any screen: the catalogue's filter, the steps of a course and the
 * flow that opens and leaves lessons. The backend's api function is replaced by a mock, so each
 * test decides what is answered and checks which paths were called. State is read from the stores,
 * state.get() and view.get(), after the awaited call has finished.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { api } from "../api/client";
import { everything, listedNodes } from "./catalogue-filter";
import { CourseFlow, mayContinue } from "./course-flow";
import { KnowledgeFlow } from "./knowledge-flow";
import type { KnowledgeCourse, KnowledgeNode } from "./lesson-records";

vi.mock("../api/client", () => ({ api: vi.fn() }));
const backend = vi.mocked(api);
// Drops both the recorded calls and the set answers, which would otherwise reach the next test.
// The void matters: mockReset returns the mock, and Vitest would call a function returned from
// beforeEach as a cleanup.
beforeEach(() => void backend.mockReset());

/**
 * The capitals in the description are there for the search test, which looks for them in small
 * letters.
 */
const node: KnowledgeNode = {
  id: "past",
  title: "Past simple",
  description: "Finished ACTIONS",
  level: "A2",
  domain: "grammar",
  estimatedMinutes: 5,
  objectives: [],
  active: true,
};
/**
 * Has four exercises, as EXERCISES demands; with fewer or more, knowledgeCourse would refuse it as
 * an answer of the backend.
 */
const course = (answers?: string[]): KnowledgeCourse => ({
  id: "lesson-1",
  node,
  lesson: {
    explanation: "",
    examples: [],
    guidedPractice: { prompt: "", hint: "", sampleAnswer: "" },
    independentPractice: [{ prompt: "1" }, { prompt: "2" }, { prompt: "3" }, { prompt: "4" }],
    quickCheck: "",
  },
  answers,
  completed: false,
});
const catalogue = { nodes: [node], states: [], lessons: [] };

test("the catalogue lists active points by level, type and text", () => {
  const listed = (change: object, other: object = {}) =>
    listedNodes([{ ...node, ...other }], { ...everything, ...change }).length;
  expect(listed({ search: "actions" })).toBe(1);
  // Takes the end of the title and the beginning of the description, so one search reaches across
  // both, whatever the case of its letters.
  expect(listed({ search: "SIMPLE finished" })).toBe(1);
  // The space at the end counts as part of the search; nothing in the point has one after
  // "actions".
  expect(listed({ search: "actions " })).toBe(0);
  expect([listed({ level: "A2" }), listed({ level: "B1" })]).toEqual([1, 0]);
  expect([listed({ domain: "grammar" }), listed({ domain: "speaking" })]).toEqual([1, 0]);
  expect(listed({}, { active: false })).toBe(0);
});

test.each([
  [undefined, 0],
  [["", "", "", ""], 0],
  [["I went", "", "", ""], 2],
  [["", "saw", "", ""], 1],
  [["a", "b", "c", "d"], 4],
  [["a", "b"], 0],
])("a lesson with the answers %j opens at step %d", (answers, step) => {
  expect(new CourseFlow(course(answers)).state.get().step).toBe(step);
});

test("every step saves all answers; the feedback needs every one of them", async () => {
  // The gap is the second answer, so the course opens at step 2 and can't go on until something is
  // written there.
  const flow = new CourseFlow(course(["a", "", "c", "d"]));
  const onDone = vi.fn();
  const state = () => flow.state.get();
  expect(state().step).toBe(2);
  expect(mayContinue(state())).toBe(false);
  flow.write("b");

  // A failed save keeps the step and shows the error's own text; saving must be false again, or
  // the learner couldn't retry.
  backend.mockRejectedValueOnce(new Error("Offline"));
  await flow.continue({ onDone });
  expect(state()).toMatchObject({ step: 2, message: "Offline", saving: false });

  backend.mockResolvedValue({});
  // Two presses at once count as one and lead from step 2 to 3. The next call leads to 4; had both
  // counted, the course would already have been there.
  await Promise.all([flow.continue({ onDone }), flow.continue({ onDone })]);
  await flow.continue({ onDone });
  expect(state()).toMatchObject({ step: 4, message: undefined });
  const saved = { lessonId: "lesson-1", answers: ["a", "b", "c", "d"] };
  expect(backend).toHaveBeenLastCalledWith("knowledge/draft", saved);

  // At the last step the backend still answers {}, without an assessment. That counts as a
  // failure, so onDone isn't called.
  await flow.continue({ onDone });
  expect(state().message).toBe("Couldn't save. Please try again.");
  expect(onDone).not.toHaveBeenCalled();
  const assessment = { answers: [{ correct: true, corrected: "", explanation: "" }] };
  backend.mockResolvedValue({ assessment });
  await flow.continue({ onDone });
  expect(backend).toHaveBeenLastCalledWith("knowledge/complete", saved);
  expect(onDone).toHaveBeenCalledWith(assessment);
});

test("an asked-for lesson opens, and leaving it shows the catalogue", async () => {
  const flow = new KnowledgeFlow({ open: true });
  backend.mockRejectedValue(new Error("Offline"));
  await flow.openLesson("lesson 1");
  expect(flow.view.get()).toMatchObject({ awaited: "lesson 1", message: "Offline" });
  // Answers by path: the catalogue for "knowledge/state", the course for anything else. The space
  // in the asked-for id must arrive encoded, as %201 at the end of the path.
  backend.mockImplementation(async (path) => (path === "knowledge/state" ? catalogue : course()));
  await flow.retryAwaited();
  expect(backend).toHaveBeenLastCalledWith("knowledge/lessons/lesson%201");
  expect(flow.view.get()).toMatchObject({ awaited: undefined, opened: { course: { id: "lesson-1" } } });
  await flow.leaveCourse();
  expect(flow.view.get()).toMatchObject({ opened: undefined, awaited: undefined, catalogue });
});

test("one lesson starts at a time; a finished round reloads the catalogue and says so", async () => {
  const flow = new KnowledgeFlow({ open: true });
  backend.mockImplementation(async (path) => (path === "knowledge/state" ? catalogue : { complete: true }));
  // The second start comes while the first is running and is dropped: there is one
  // "knowledge/continue", followed by the reload of the catalogue.
  await Promise.all([flow.startNode("past"), flow.startNode("past")]);
  expect(backend.mock.calls).toEqual([["knowledge/continue", { nodeId: "past" }], ["knowledge/state"]]);
  expect(flow.view.get().message).toBe("This round is done. Come back later to review.");
  // An answer that is neither a course nor a finished round is reported as a failure.
  backend.mockResolvedValue({});
  await flow.startNode("past");
  expect(flow.view.get().message).toBe("Couldn't create the lesson. Please try again.");
});
