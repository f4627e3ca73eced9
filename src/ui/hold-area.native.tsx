import { Animated, type GestureResponderEvent } from "react-native";
import type { HoldAreaProps } from "./hold-area-props";
import { type HoldPoint, handsFree } from "./talk-hold";

/**
 * A button that is held. The touch stays with it wherever the finger moves, also out of the button and inside a page
 * that scrolls. A screen reader, which can't hold, starts with one double tap and sends with the next.
 */
export function HoldArea({ hold, disabled, hint, ...props }: HoldAreaProps) {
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
      onResponderGrant={(event) => {
        hold.press(pointOf(event), !disabled);
        return true; // Keeps the native scroll view from taking the touch over.
      }}
      onResponderMove={(event) => hold.move(pointOf(event))}
      onResponderRelease={() => hold.release()}
      onResponderTerminate={() => hold.release()}
      onResponderTerminationRequest={() => false}
    />
  );
}

function pointOf({ nativeEvent }: GestureResponderEvent): HoldPoint {
  return { x: nativeEvent.pageX, y: nativeEvent.pageY, pointer: Number(nativeEvent.identifier) };
}
