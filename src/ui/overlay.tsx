import type { ReactNode } from "react";
import { Modal } from "react-native";
import { useReducedMotion } from "./reduced-motion";

type OverlayProps = {
  visible: boolean;
  /** Names the overlay for assistive technology. */
  label: string;
  /** The system's back action and Escape. */
  onRequestClose: () => void;
  children: ReactNode;
};

/** A layer over the whole window, under the status bar too; its content draws the backdrop. */
export function Overlay({ visible, label, onRequestClose, children }: OverlayProps) {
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
      {children}
    </Modal>
  );
}
