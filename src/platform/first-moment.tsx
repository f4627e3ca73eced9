import { createContext, use, useEffect, useState } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { Store, useStore } from "../common/store";
import { untouched } from "./presses";

/** Longer than the pause within a double tap, shorter than it takes to see something new and to tap it. */
const firstMomentMs = 300;

/** How many layers have closed: each time, whatever lay behind comes into sight again. */
const closedLayers = new Store(0);

export const uncover = (): void => closedLayers.set(closedLayers.get() + 1);

const FirstMomentAround = createContext(false);

type FirstMomentProps = ViewProps & {
  /** Another value is another thing in the same place. */
  of?: string | number | boolean;
};

/**
 * Takes no taps in the first moment after it has come into sight: the second tap of a double tap was meant for what was
 * there before. Keys and screen readers press at once.
 */
export function FirstMoment({ of = "", children, ...props }: FirstMomentProps) {
  const inSight = `${of} ${useStore(closedLayers)}`;
  const [moment, setMoment] = useState({ inSight, first: true });
  if (inSight !== moment.inSight) setMoment({ inSight, first: true });
  const { first } = moment;
  useEffect(() => {
    if (!first) return;
    const end = setTimeout(() => setMoment({ inSight, first: false }), firstMomentMs);
    return () => clearTimeout(end);
  }, [first, inSight]);
  const around = useFirstMoment();
  return (
    <FirstMomentAround value={first || around}>
      <View {...props}>
        <View {...(first && untouched)} style={styles.unmade}>
          {children}
        </View>
      </View>
    </FirstMomentAround>
  );
}

/** Whether what stands here has only just come into sight, for whoever hears of touches all the same. */
export function useFirstMoment(): boolean {
  return use(FirstMomentAround);
}

const styles = StyleSheet.create({
  /**
   * Android makes no view of it, with handlers or without. If they came and went with a view, all inside would be taken out
   * of the window and put back: open dialogs would close, and the field in use would lose the keyboard.
   */
  unmade: { display: "contents" },
});
