import { type ReactNode, useInsertionEffect, useLayoutEffect, useRef, useState } from "react";
import { Modal, StyleSheet } from "react-native";
import { useBackButton } from "../platform/back-button";
import { FirstMoment, uncover } from "../platform/first-moment";
import { heldFocus } from "../platform/reading-place";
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
  useLayoutEffect(() => (visible ? uncover : undefined), [visible]);
  const giveFocusBack = useRef(() => {});
  // A field within may take the focus as soon as it is there. Effects of this kind come before that.
  useInsertionEffect(() => {
    if (visible) giveFocusBack.current = heldFocus();
  }, [visible]);
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={useReducedMotion() ? "none" : "fade"}
      aria-label={label}
      onRequestClose={onRequestClose}
      onDismiss={() => giveFocusBack.current()}
    >
      <BackButton open={visible} onPress={onRequestClose} />
      <FirstMoment of={visible} style={styles.window}>
        {shown}
      </FirstMoment>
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

const styles = StyleSheet.create({ window: { flex: 1 } });
