import { type RefObject, useRef } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance } from "react-native";

/** So near to its end, a page counts as scrolled there. */
const nearEnd = 40;

/** For a page above a field: whoever sees its end goes on seeing it when the keyboard takes room from the page. */
export function useEndInSight(page: RefObject<ScrollViewInstance | null>) {
  const atEnd = useRef(true);
  return {
    scrollEventThrottle: 100,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentSize, contentOffset, layoutMeasurement } = nativeEvent;
      atEnd.current = contentSize.height - contentOffset.y - layoutMeasurement.height < nearEnd;
    },
    onLayout() {
      if (atEnd.current) page.current?.scrollToEnd({ animated: false });
    },
  };
}
