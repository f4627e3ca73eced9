import { afterEach, expect, test, vi } from "vitest";
import { BackgroundWorker, type Place } from "./background-worker";

afterEach(() => void vi.useRealTimers());

test("a worker rests once nobody has needed it for a while, however many orders came at once", async () => {
  vi.useFakeTimers();
  const answers: (() => void)[] = [];
  const end = vi.fn();
  const place: Place = (_, { answered }) => ({
    send: (order) => answers.push(() => answered(order as { id: number })),
    end,
  });
  const worker = new BackgroundWorker<object, object>(new URL("file:///worker"), place, 1000);
  const both = [worker.run({}), worker.run({})];
  expect(worker.isReady).toBe(false);
  for (const answer of answers.splice(0)) answer();
  await Promise.all(both);
  expect(worker.isReady).toBe(true);
  vi.advanceTimersByTime(900);
  const late = worker.run({});
  vi.advanceTimersByTime(5000);
  expect(end).not.toHaveBeenCalled();
  for (const answer of answers) answer();
  await late;
  vi.advanceTimersByTime(1000);
  expect(end).toHaveBeenCalledOnce();
  expect(worker.isReady).toBe(false);
});
