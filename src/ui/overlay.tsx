import { type ReactNode, useState } from "react";
import { Modal, StyleSheet, View } from "react-native";
import { useBackButton } from "../platform/back-button";
import { useFirstMoment } from "./first-moment";
import { useReducedMotion } from "./reduced-motion";

type OverlayProps = {
  visible: boolean;
  /** Names the overlay for assistive technology. */
  label: string;
  /** The system's back action and Escape. */
  onRequestClose: () => void;
  children: ReactNode;
};

/** A layer over the whole window, under the status bar too; its content draws the backdrop, and fades as it last was. */
export function Overlay({ visible, label, onRequestClose, children }: OverlayProps) {
  const [shown, setShown] = useState(children);
  if (visible && shown !== children) setShown(children);
  const untouched = useFirstMoment(visible);
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={useReducedMotion() ? "none" : "fade"}
      aria-label={label}
      onRequestClose={onRequestClose}
    >
      <BackButton open={visible} onPress={onRequestClose} />
      <View style={[styles.window, untouched && styles.untouched]}>{shown}</View>
    </Modal>
  );
}

/** The phone tells the layer itself of its back button; a browser doesn't. */
function BackButton({ open, onPress }: { open: boolean; onPress: () => void }) {
  useBackButton(() => {
    if (open) onPress();
    return open;
  });
  return null;
}

const styles = StyleSheet.create({ window: { flex: 1 }, untouched: { pointerEvents: "none" } });
