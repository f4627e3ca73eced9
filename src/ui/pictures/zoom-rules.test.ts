/*
 * Checks the zoom rules with plain numbers, for an area of 400 by 800 and a picture twice as wide
 * as it is high.
 */
import { expect, test } from "vitest";
import { dragged, fitted, pinched, settled, unzoomed } from "./zoom-rules";

const area = { width: 400, height: 800 };
const wide = { width: 1600, height: 800 };

test("what lies between the fingers stays between them", () => {
  const zoom = pinched(unzoomed, { x: 100, y: 50 }, { x: 120, y: 50 }, 2);
  expect(zoom).toEqual({ scale: 2, x: -80, y: -50 });
  // Halving about (120, 50) keeps the 20 that the fingers moved before: 120 - (120 + 80) * 0.5 =
  // 20.
  const again = pinched(zoom, { x: 120, y: 50 }, { x: 120, y: 50 }, 0.5);
  expect(again).toEqual({ scale: 1, x: 20, y: 0 });
});

test("a picture comes to rest between once and five times its size, with no edge inside the area", () => {
  expect(fitted(area, wide)).toEqual({ width: 400, height: 200 });
  expect(settled({ scale: 0.8, x: 30, y: 9 }, area, wide)).toEqual({ scale: 1, x: 0, y: 0 });
  // Shrinking from 8 to 5 turns x into 1000, and the reach of (2000 - 400) / 2 cuts it to 800.
  expect(settled({ scale: 8, x: 1600, y: -400 }, area, wide)).toEqual({ scale: 5, x: 800, y: -100 });
  expect(settled({ scale: 2, x: 500, y: 500 }, area, wide)).toEqual({ scale: 2, x: 200, y: 0 });
});

test("beyond a limit the picture follows reluctantly", () => {
  expect(pinched(unzoomed, { x: 0, y: 0 }, { x: 0, y: 0 }, 10).scale).toBe(6.5);
  // The reach is 200, and 0.3 of the 100 beyond it is added.
  const zoom = dragged({ scale: 2, x: 0, y: 0 }, { x: 300, y: 0 }, area, wide);
  expect(zoom.x).toBeCloseTo(230);
});
