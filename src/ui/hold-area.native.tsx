import { Animated, type GestureResponderEvent } from "react-native";
import type { HoldAreaProps } from "./hold-area-props";
import { type HoldPoint, handsFree } from "./talk-hold";

/**
 * A button that is held. The touch stays with it wherever the finger moves, also out of the button and inside a page
 * that scrolls. It hears the touches themselves, since nothing inside a page that has just come into sight is pressed. A
 * screen reader, which can't hold, starts with one double tap and sends with the next.
 */
export function HoldArea({ hold, disabled, follows: _, untouched, hint, ...props }: HoldAreaProps) {
  return (
    <Animated.View
      {...props}
      accessible
      role="button"
      aria-disabled={disabled}
      accessibilityHint={hint}
      accessibilityActions={disabled ? [] : [{ name: "activate" }]}
      onAccessibilityAction={() => hold.press(handsFree)}
      onStartShouldSetResponder={() => true}
      onResponderGrant={() => true} // Keeps the native scroll view from taking the touch over.
      onResponderTerminationRequest={() => false}
      onTouchStart={each((point) => hold.press(point, !disabled, untouched))}
      onTouchMove={each((point) => hold.move(point))}
      onTouchEnd={each(({ pointer }) => hold.release(pointer))}
      onTouchCancel={each(({ pointer }) => hold.release(pointer))}
    />
  );
}

function each(act: (finger: HoldPoint) => void) {
  return ({ nativeEvent }: GestureResponderEvent) => {
    for (const { pageX, pageY, identifier } of nativeEvent.changedTouches)
      act({ x: pageX, y: pageY, pointer: Number(identifier) });
  };
}
