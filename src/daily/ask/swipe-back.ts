import { PanResponder } from "react-native";

/** A pull from the left edge to the right leads back. */
export function swipeBack(onBack: () => void) {
  return PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { moveX, dx, dy }) => moveX - dx <= 28 && dx > 14 && dx > 1.4 * Math.abs(dy),
    onPanResponderRelease: (_event, { dx, dy }) => {
      if (dx >= 80 && Math.abs(dy) <= 70) onBack();
    },
  }).panHandlers;
}
