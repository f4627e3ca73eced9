/*
 * Plays real touches on a zoomable picture and measures where it is drawn. The steps build on each
 * other: the drag needs the enlargement before it, and the last pinch leaves a zoom that the new
 * picture must not inherit.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { pause } from "../../common/pause";
import { touch } from "../test-input";
import { drawing, show } from "../test-stage";
import { ZoomablePicture } from "./zoomable-picture";

/**
 * The measured box includes the transforms, so zoom and movement show in it.
 */
const box = () => page.getByRole("img", { name: "A market" }).first().element().getBoundingClientRect();

async function spread(from: number, to: number) {
  const fingers = (apart: number) => [
    { x: 200 - apart / 2, y: 300, id: 1 },
    { x: 200 + apart / 2, y: 300, id: 2 },
  ];
  // The fingers land and lift one after the other, as on a real screen.
  await touch("touchStart", fingers(from)[0]!);
  await touch("touchStart", ...fingers(from));
  for (let step = 1; step <= 10; step++) await touch("touchMove", ...fingers(from + ((to - from) * step) / 10));
  await touch("touchEnd", fingers(to)[0]!);
  await touch("touchEnd");
}

test("two fingers enlarge the picture, a drag moves it, and it comes to rest between its limits", async () => {
  const { rerender } = await show(<ZoomablePicture uri={drawing(400, 600)} label="A market" />, {
    width: 400,
    height: 600,
  });
  await expect.poll(() => box().width).toBe(400);
  await pause(100);
  await spread(60, 180);
  await expect.poll(() => box().width).toBeGreaterThan(500);
  const { width, left } = box();
  await touch("touchStart", { x: 200, y: 300 });
  for (let x = 210; x <= 300; x += 10) await touch("touchMove", { x, y: 300 });
  await touch("touchEnd");
  expect(box().left).toBeGreaterThan(left + 50);
  expect(box().width).toBe(width);
  // This asks for a fifteenth of the size, so the picture has to come back to its fitted width.
  await spread(300, 20);
  await expect.poll(() => [box().left, box().width].map(Math.round)).toEqual([0, 400]);
  await spread(60, 180);
  // Another address makes a new key, and with it a fresh zoom.
  await rerender(<ZoomablePicture uri={drawing(400, 400)} label="A market" />);
  expect(box().width).toBe(400);
});
