/*
 * Checks which rows a window mounts and what height stands for the rest, with fixed boxes instead
 * of views. `show` moves the span, and `draw` cuts a list by it.
 */
import { expect, test } from "vitest";
import { RowWindow } from "./row-window";

const rows = (from: number, to: number) => Array.from({ length: to - from }, (_, index) => ({ id: `${from + index}` }));

/** Mounts rows as a list does that draws every span, each 100 points high. */
function draw(window: RowWindow, list: { id: string }[]) {
  const { before, near, between, end } = window.cut(list, window.span.get());
  const mounted = [...near, ...end];
  for (const { id } of mounted) window.mount(id, { getBoundingClientRect: () => ({ top: 0, height: 100 }) });
  return { before, between, first: Number(mounted[0]?.id), near: near.length, end: end.map(({ id }) => Number(id)) };
}

test("mounts the end of a long list first, and then what the learner comes near", () => {
  const window = new RowWindow();
  const list = rows(0, 5000);
  // An empty span starts at 5000 - 16 = 4984; the last 4 rows go to `end`, leaving 12 in `near`.
  expect(draw(window, list)).toMatchObject({ first: 4984, near: 12, end: [4996, 4997, 4998, 4999], between: 0 });

  window.measure();
  const top = window.cut(list, window.span.get()).before;
  // Unmeasured rows count 110 each, so 900 above `top` falls in row 4975.
  window.show(list, top, top + 600);
  const further = draw(window, list);
  expect(further.first).toBeLessThan(4978);
  expect(further.near).toBeLessThan(30);

  window.show(list, 0, 600);
  expect(draw(window, list)).toMatchObject({ before: 0, first: 0, end: [4996, 4997, 4998, 4999] });
});

test("leaves earlier rows out that arrive above, and mounts new ones at the end", () => {
  const window = new RowWindow();
  // The span reaches the last row, so it stores no `last` and later takes in row 70.
  window.show(rows(60, 70), 0, 600);
  const { first, before, end } = draw(window, rows(0, 71));
  expect([first, end.at(-1)]).toEqual([60, 70]);
  expect(before).toBeGreaterThan(0);
});

test("draws the end of the list when it doesn't hold the rows of its span any more", () => {
  const window = new RowWindow();
  // Spans rows 0 to 13; the next list has neither, so its last 16 are drawn.
  window.show(rows(0, 100), 0, 600);
  expect(draw(window, rows(200, 300)).end.at(-1)).toBe(299);
});
