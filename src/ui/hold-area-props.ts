import type { ComponentProps, ReactNode } from "react";
import type { Animated } from "react-native";
import type { TalkHold } from "./talk-hold";

export type HoldAreaProps = Omit<ComponentProps<typeof Animated.View>, "children"> & {
  children: ReactNode;
  hold: TalkHold;
  disabled: boolean;
  /** False while another button has the way on. Once that has gone, this one takes its focus over. */
  follows?: boolean;
  /** It has only just come into sight: who touches it is heard if they go on. */
  untouched: boolean;
  /** Tells a screen reader how to hold. */
  hint: string;
};
