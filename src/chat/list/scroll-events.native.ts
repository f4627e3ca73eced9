import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from "react-native";
import { keyboardDismissMode } from "../../platform/keyboard";
import type { ChatScroll, ScrollPlace } from "./chat-scroll";

/** What a scroll view needs to tell the chat of its movements; its messages begin with the given child. */
export function useScrollEvents(scroll: ChatScroll, firstMessage: number, _list: unknown): ScrollViewProps {
  return {
    scrollEventThrottle: 16,
    keyboardDismissMode,
    // Moves the list in the very frame in which something grows above; the chat's own correction comes a frame later.
    maintainVisibleContentPosition: { minIndexForVisible: firstMessage },
    onLayout: ({ nativeEvent }) => scroll.resized({ viewHeight: nativeEvent.layout.height }),
    onContentSizeChange: (_width, contentHeight) => scroll.resized({ contentHeight }),
    onScroll: (event) => scroll.scrolled(placeOf(event)),
    onScrollBeginDrag: () => scroll.dragBegan(),
    onScrollEndDrag: (event) => scroll.dragEnded(placeOf(event)),
    onMomentumScrollBegin: () => scroll.flingBegan(),
    onMomentumScrollEnd: (event) => scroll.flingEnded(placeOf(event)),
  };
}

function placeOf({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): ScrollPlace {
  const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
  return { offset: contentOffset.y, contentHeight: contentSize.height, viewHeight: layoutMeasurement.height };
}
