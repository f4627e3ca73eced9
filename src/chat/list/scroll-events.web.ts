import { type RefObject, useLayoutEffect } from "react";
import { Keyboard, type ScrollViewInstance, type ScrollViewProps } from "react-native";
import { TimerSlot } from "../../common/timer-slot";
import { heldPress } from "../../platform/held-press";
import type { ChatScroll, ScrollPlace } from "./chat-scroll";

/** The learner's movement is over when the list has rested for so long. */
const restMs = 150;
/** Heights and places are told with a fraction of a pixel more or less. */
const nothing = 2;

/**
 * A browser doesn't tell a learner's scrolling from the app's own, so this listens to wheel, fingers and keys. Where a
 * screen reader or the browser's search leads, only the list itself tells. New heights are told before they are painted:
 * the list is put right before anyone sees it move.
 */
export function useScrollEvents(
  scroll: ChatScroll,
  _firstMessage: number,
  list: RefObject<ScrollViewInstance | null>,
): ScrollViewProps {
  useLayoutEffect(() => {
    const view = list.current as unknown as HTMLElement & { getInnerViewNode(): HTMLElement };
    const place = (): ScrollPlace => ({
      offset: view.scrollTop,
      contentHeight: view.scrollHeight,
      viewHeight: view.clientHeight,
    });
    const rest = new TimerSlot();
    const untilRest = () => rest.arm(restMs, () => scroll.dragEnded(place()));
    const learnerMoves = () => {
      if (!rest.armed) scroll.dragBegan();
      untilRest();
    };
    const heights = new ResizeObserver(() => scroll.resized(place()));
    heights.observe(view);
    heights.observe(view.getInnerViewNode());

    const listeners = new AbortController();
    const on = <Type extends keyof HTMLElementEventMap>(type: Type, hear: (event: HTMLElementEventMap[Type]) => void) =>
      view.addEventListener(type, hear, { passive: true, signal: listeners.signal });
    on("scroll", () => {
      const now = place();
      if (rest.armed) untilRest();
      else if (isLed(scroll, now)) learnerMoves();
      scroll.scrolled(now);
    });
    on("wheel", learnerMoves);
    on("keydown", learnerMoves);
    on("touchmove", () => {
      Keyboard.dismiss();
      learnerMoves();
    });
    // Only the scrollbar is pressed without anything else under the pointer.
    on("pointerdown", ({ target }) => target === view && learnerMoves());
    const stopPresses = heldPress.subscribe(() => {
      const pressed = heldPress.get();
      if (!pressed || pressed === view || !view.contains(pressed)) return scroll.letGo();
      scroll.pressed(pressed, place());
    });
    return () => {
      stopPresses();
      heights.disconnect();
      listeners.abort();
      rest.cancel();
    };
  }, [scroll, list]);
  return { tabIndex: 0 };
}

/** Whether the list moved without the app, which itself goes only to the end, or where it says. */
function isLed({ place, following }: ChatScroll, now: ScrollPlace): boolean {
  // With other heights, the browser may have moved it to show no emptiness.
  if (now.contentHeight !== place.contentHeight || now.viewHeight !== place.viewHeight) return false;
  const moved = now.offset - place.offset;
  return moved < -nothing || (moved > nothing && !following);
}
