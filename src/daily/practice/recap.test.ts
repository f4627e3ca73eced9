import { beforeEach, expect, test, vi } from "vitest";
import type { DailyArticle, DailyExerciseResult, DailyPracticeEvent } from "../article-records";
import { Recap } from "./recap";

type Check = { answers: unknown; event: (event: DailyPracticeEvent) => void; end: () => void };
/**
 * `vi.mock` is moved above the imports, so the list its factory uses has to be hoisted as well.
 */
const checks = vi.hoisted(() => [] as Check[]);
vi.mock("../../api/client", () => ({
  apiNdjson: (_path: string, { answers }: { answers: unknown }, hear: Check["event"]) =>
    new Promise<void>((end, fail) => {
      const event = (line: DailyPracticeEvent) => {
        // An error thrown by the listener rejects the request, which is how an "error" event
        // reaches the recap's catch.
        try {
          hear(line);
        } catch (error) {
          fail(error);
        }
      };
      checks.push({ answers, event, end });
    }),
}));

const article = {
  id: "tea",
  exercises: ["a", "b", "c"].map((id) => ({ id, prompt: id, type: "writing" as const })),
} as unknown as DailyArticle;
const result = (questionId: string, correct = true): DailyExerciseResult => ({ questionId, correct, notes: [] });
/**
 * A timer fires only after the pending promise callbacks have run.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
beforeEach(() => {
  // Empties the list in place, because the mock holds on to this very array.
  checks.length = 0;
});

test("results show as they come, and those at the end replace them", async () => {
  const recap = new Recap();
  recap.open(article);
  // Nothing has been answered yet, so no request goes out.
  void recap.checkAllExercises();
  expect(checks).toEqual([]);
  // Answered out of order and with blanks on purpose: the request is to follow the article's
  // order, trim " green " and leave out "b".
  recap.answer("c", " green ");
  recap.answer("b", "  ");
  recap.answer("a", "tea");
  recap.turnTo(2);
  void recap.checkAllExercises();
  // The second call comes while the first check runs, and must not send another.
  void recap.checkAllExercises();
  const [check] = checks;
  expect(checks).toHaveLength(1);
  expect(check!.answers).toEqual([
    { questionId: "a", answer: "tea" },
    { questionId: "c", answer: "green" },
  ]);
  check!.event({ type: "partial", data: { grade: { feedback: "", native: "Well put" } } });
  check!.event({ type: "progress", questionId: "a", result: result("a", false) });
  expect(recap.state.get()).toMatchObject({ comment: "Well put", results: { a: { correct: false } }, checking: true });
  const summary = { total: 2, correct: 2 };
  check!.event({ type: "done", results: [result("a"), result("c")], summary });
  check!.end();
  await settle();
  expect(recap.state.get()).toMatchObject({ index: 0, checking: false, summary, results: { a: { correct: true } } });
});

test("a check that breaks off keeps the answers, and one that was left behind shows nothing but holds up the next", async () => {
  const recap = new Recap();
  const close = recap.open(article);
  recap.answer("a", "tea");
  void recap.checkAllExercises();
  // The stream ends without a "done" event, which counts as a failure.
  checks[0]!.end();
  await settle();
  const broken = { error: "The answer check ended before it finished.", answers: { a: "tea" }, checking: false };
  expect(recap.state.get()).toMatchObject(broken);
  void recap.checkAllExercises();
  checks[1]!.event({ type: "error", error: "Too many answers at once" });
  await settle();
  expect(recap.state.get()).toMatchObject({ ...broken, error: "Too many answers at once" });
  void recap.checkAllExercises();
  close();
  recap.open(article);
  recap.answer("a", "coffee");
  // The third check still runs although its round was closed, so this call sends nothing and the
  // count stays at 3.
  void recap.checkAllExercises();
  expect(checks).toHaveLength(3);
  expect(recap.state.get()).toMatchObject({ checking: true, error: "" });
  checks[2]!.event({ type: "done", results: [result("a")], summary: { total: 1, correct: 1 } });
  checks[2]!.end();
  await settle();
  // The late "done" frees the recap for another check, but its results belong to the closed round
  // and are dropped.
  expect(recap.state.get()).toMatchObject({ checking: false, results: {} });
  expect(recap.state.get().summary).toBeUndefined();
});
