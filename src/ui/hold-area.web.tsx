import { type KeyboardEvent, type MouseEvent, type PointerEvent, useId } from "react";
import { Animated, type ViewStyle } from "react-native";
import type { HoldAreaProps } from "./hold-area-props";
import { useKeptFocus } from "./kept-focus";
import { type HoldPoint, handsFree, type TalkHold } from "./talk-hold";
import { Text } from "./text";
import { typography } from "./typography";

/** A key that is up again sooner was tapped, not held: the hold goes on until the next tap. */
const tapMs = 300;

/** A button that is held with a mouse, a finger or a key. Escape abandons the hold, as a slide to the left does. */
export function HoldArea(area: HoldAreaProps) {
  // It takes the place of the button that began the voice.
  const { hold, disabled, follows = true, untouched, hint, style, children, ...props } = area;
  const hintId = useId();
  const button = useKeptFocus(disabled, follows);
  return (
    <Animated.View
      ref={button}
      {...props}
      {...(holdEvents(hold, disabled, untouched) as object)}
      role="button"
      aria-disabled={disabled}
      aria-describedby={hintId}
      style={[styles.area, untouched && styles.untouched, style]}
    >
      {children}
      <Text id={hintId} aria-hidden style={typography.unseen}>
        {hint}
      </Text>
    </Animated.View>
  );
}

function holdEvents(hold: TalkHold, disabled: boolean, untouched: boolean) {
  return {
    onPointerDown: (event: PointerEvent<HTMLElement>) => {
      if (event.button !== 0) return;
      event.currentTarget.setPointerCapture(event.pointerId);
      hold.press(pointOf(event), !disabled, untouched);
    },
    onPointerMove: (event: PointerEvent) => hold.move(pointOf(event)),
    onPointerUp: (event: PointerEvent) => hold.release(event.pointerId),
    onPointerCancel: (event: PointerEvent) => hold.release(event.pointerId),
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
    // A finger still says itself when it lets go; whoever holds a key is no longer heard here.
    onBlur: () => hold.release(handsFree.pointer),
    onKeyDown: (event: KeyboardEvent) => {
      if (!presses(event)) return;
      event.preventDefault();
      if (!event.repeat && !disabled) hold.press(handsFree);
    },
    onKeyUp: (event: KeyboardEvent) => {
      if (event.key === "Escape" && hold.held) {
        event.stopPropagation(); // Or it would leave the screen as well.
        hold.abandon();
      }
      if (presses(event) && hold.age > tapMs) hold.release(handsFree.pointer);
    },
    // A screen reader clicks without a pointer.
    onClick: (event: MouseEvent) => {
      if (event.detail === 0 && !disabled) hold.press(handsFree);
    },
  };
}

function presses({ key }: KeyboardEvent): boolean {
  return key === " " || key === "Enter";
}

function pointOf({ clientX, clientY, pointerId }: PointerEvent): HoldPoint {
  return { x: clientX, y: clientY, pointer: pointerId };
}

const styles = {
  /**
   * Keeps the page from scrolling, selecting text or opening a menu under the hold, and its colours where the system has
   * others: they tell whether it listens.
   */
  area: { cursor: "pointer", touchAction: "none", userSelect: "none", forcedColorAdjust: "none" } as ViewStyle,
  /** Whoever holds it until the first moment is over is heard. */
  untouched: { pointerEvents: "auto" },
} as const;
