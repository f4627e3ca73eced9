import { type RefObject, useRef } from "react";
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance } from "react-native";
import { onceLetGo } from "../platform/held-press";

/** So near to its end, a page counts as scrolled there. */
const nearEnd = 40;

/** Shows what is new at the end of a page, once it is drawn. The result calls that off. */
export function showEnd(page: RefObject<ScrollViewInstance | null>, wanted = () => true): () => void {
  let callOff = () => {};
  const frame = requestAnimationFrame(() => {
    if (wanted()) callOff = onceLetGo(page.current, (shown) => shown.scrollToEnd({ animated: true }));
  });
  return () => {
    cancelAnimationFrame(frame);
    callOff();
  };
}

/** For a page above a field: whoever sees its end goes on seeing it when the keyboard takes room from the page. */
export function useEndInSight(page: RefObject<ScrollViewInstance | null>) {
  const atEnd = useRef(true);
  const height = useRef(0);
  return {
    scrollEventThrottle: 100,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentSize, contentOffset, layoutMeasurement } = nativeEvent;
      // The keyboard may have taken more room already than the last layout tells.
      const seen = contentOffset.y + Math.max(height.current, layoutMeasurement.height);
      atEnd.current = contentSize.height - seen < nearEnd;
    },
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      height.current = nativeEvent.layout.height;
      if (atEnd.current) page.current?.scrollToEnd({ animated: false });
    },
  };
}
