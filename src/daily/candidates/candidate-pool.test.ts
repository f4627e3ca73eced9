/*
 * Drives a CandidatePool with fake time and requests that the test answers by hand, so that it can
 * choose the order in which answers arrive.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { showAlert } from "../../platform/alerts";
import type { ArticleCandidate, ArticleCandidatePool } from "./article-candidate";
import { CandidatePool } from "./candidate-pool";

/**
 * Hoisted because vi.mock factories move above the imports, where an ordinary constant would not
 * be ready yet.
 */
const asked = vi.hoisted(() => [] as { body?: unknown; answer: (pool: ArticleCandidatePool) => void }[]);
vi.mock("../../platform/alerts", () => ({ showAlert: vi.fn() }));
vi.mock("../../api/client", () => ({
  // The promise stays pending until the test calls the stored answer.
  api: (_path: string, body?: unknown) => new Promise((answer) => asked.push({ body, answer })),
}));
const candidate = (status: string) => ({ id: status, title: status, status }) as ArticleCandidate;
const settle = () => vi.advanceTimersByTimeAsync(0);
/**
 * Presses the second button of the latest alert, the one that agrees.
 */
const agree = () => vi.mocked(showAlert).mock.lastCall?.[2]?.[1]?.onPress?.();
beforeEach(() => {
  vi.useFakeTimers();
  asked.length = 0;
});
afterEach(() => void vi.useRealTimers());

test("the pool is watched while something is being made, and an older answer replaces no newer one", async () => {
  const candidates = new CandidatePool();
  const leave = candidates.enter();
  const answer = async (request: number, pool: ArticleCandidatePool) => {
    asked[request]!.answer(pool);
    await settle();
  };
  await answer(0, { pendingAdmission: [candidate("new")], pendingPublication: [candidate("queued")] });
  // The queued article keeps the watch going, so request 1 goes out and stays unanswered.
  await vi.advanceTimersByTimeAsync(8000);
  expect(asked).toHaveLength(2);
  candidates.ask("dismiss", candidate("new"));
  agree();
  candidates.ask("dismiss", candidate("new"));
  agree();
  // Request 2 is the dismissal. The second agreement sent nothing, as one was already running.
  // Answering it starts reload 3.
  await answer(2, {});
  expect(asked.map(({ body }) => body)).toEqual([undefined, undefined, { id: "new", action: "dismiss" }, undefined]);
  await answer(3, { pendingAdmission: [], pendingPublication: [candidate("draft")] });
  await answer(1, { pendingAdmission: [candidate("new")], pendingPublication: [candidate("queued")] });
  expect(candidates.state.get()).toMatchObject({ pool: { pendingAdmission: [] }, running: {} });
  // A draft needs no watching, so the count stays at four.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(asked).toHaveLength(4);
  leave();
});
