/*
 * Checks when a chat list follows its newest message, and where it must scroll so that the
 * learner's place stays put. The tests of following send drags and flings to one object, so each
 * expectation rests on the calls before it. The anchor tests lay out messages and fragments,
 * observe an offset, change the layout and compare what restore returns.
 */
import { describe, expect, test } from "vitest";
import { ChatReadingAnchor } from "./reading-anchor";
import { ChatScrollFollow, chatHistoryFitsViewport } from "./scroll-follow";

describe("following the newest message", () => {
  test("ends with a drag away from the end and begins again with one back to it", () => {
    const follow = new ChatScrollFollow();
    expect([follow.observe(500), follow.following]).toEqual([false, true]);
    follow.beginDrag();
    // The limit itself is outside: 80 isn't less than 80, while the 79.9 below counts as the end.
    expect([follow.observe(80), follow.following, follow.contentMayFollow()]).toEqual([false, false, false]);
    expect([follow.endDrag(79.9), follow.contentMayFollow()]).toEqual([true, true]);
  });

  test("counts a fling as the learner's only when a drag began it", () => {
    const follow = new ChatScrollFollow();
    follow.beginMomentum();
    // No drag came before this fling, so even 500 from the end it leaves the following on.
    expect([follow.userInteracting, follow.endMomentum(500)]).toEqual([false, true]);
    follow.beginDrag();
    follow.endDrag(300);
    follow.beginMomentum();
    expect([follow.userInteracting, follow.observe(20), follow.following]).toEqual([true, true, true]);
    expect([follow.endMomentum(900), follow.userInteracting]).toEqual([false, false]);
    // The end of the last fling also ended the gesture, so this one needs a new drag to count as
    // the learner's.
    follow.beginMomentum();
    expect(follow.userInteracting).toBe(false);
  });

  test.each([
    [500, 600, true],
    [600, 600, true],
    [601, 600, false],
    [0, 600, false],
    [Number.NaN, 600, false],
  ])("content of %d in a view of %d fits: %s", (content, view, fits) => {
    expect(chatHistoryFitsViewport(content, view)).toBe(fits);
  });
});

describe("the reading anchor", () => {
  // Message b starts at 100 and its fragment 30 at 60 within it, so offset 170 lies 10 into that
  // fragment.
  function reading(offset: number) {
    const anchor = new ChatReadingAnchor();
    anchor.layout("a", 0, 100);
    anchor.layout("b", 100, 300);
    anchor.layoutFragments("b", [
      { id: "0", y: 10, height: 40 },
      { id: "20", y: 60, height: 0 },
      { id: "30", y: 60, height: 50 },
    ]);
    anchor.observe(offset, false);
    return anchor;
  }

  test("follows its sentence when the ones above it grow, in its own message and in others", () => {
    const anchor = reading(170);
    anchor.layout("b", 140, 360);
    anchor.layoutFragments("b", [
      { id: "0", y: 10, height: 100 },
      { id: "30", y: 120, height: 50 },
    ]);
    // Fragment 30 now starts at 140 + 120 = 260, and the same 10 into it give 270. The second call
    // finds nothing left to move.
    expect(anchor.restore(false)).toBe(270);
    expect(anchor.restore(false)).toBeUndefined();
  });

  test("follows its message where there is no sentence", () => {
    const anchor = reading(50);
    anchor.layout("a", 60.4, 100);
    expect(anchor.restore(false)).toBe(110.4);
  });

  test("leaves a list alone that follows its end, that the learner moves, or that hardly changed", () => {
    const anchor = reading(170);
    // A shift of 0.4 is too small to scroll for.
    anchor.layout("b", 100.4, 300);
    expect(anchor.restore(false)).toBeUndefined();
    anchor.layout("b", 500, 300);
    expect([anchor.restore(true), anchor.restore(false, true)]).toEqual([undefined, undefined]);
    anchor.observe(170, true);
    expect(anchor.restore(false)).toBeUndefined();
    anchor.pin();
    anchor.layout("a", 0, 250);
    expect(anchor.restore(false)).toBeUndefined();
  });
});
