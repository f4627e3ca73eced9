import { type RefObject, useLayoutEffect } from "react";
import { Keyboard, type ScrollViewInstance, type ScrollViewProps } from "react-native";
import { TimerSlot } from "../../common/timer-slot";
import type { ChatScroll, ScrollPlace } from "./chat-scroll";

/** The learner's movement is over when the list has rested for so long. */
const restMs = 150;

/**
 * A browser doesn't tell a learner's scrolling from the app's own, so this listens to wheel, fingers and keys. It tells
 * of new heights before they are painted: the list is put right before anyone sees it move.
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
      if (rest.armed) untilRest();
      scroll.scrolled(place());
    });
    on("wheel", learnerMoves);
    on("keydown", learnerMoves);
    on("touchmove", () => {
      Keyboard.dismiss();
      learnerMoves();
    });
    // Only the scrollbar is pressed without anything else under the pointer.
    on("pointerdown", ({ target }) => target === view && learnerMoves());
    return () => {
      heights.disconnect();
      listeners.abort();
      rest.cancel();
    };
  }, [scroll, list]);
  return { tabIndex: 0 };
}
