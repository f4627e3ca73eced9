/*
 * Shows and announces what a wait is about. The visible line rotates and is hidden from assistive
 * technology, while an unseen live text beside it carries the stage's fixed announcement, so a
 * rotation is not read aloud. The stage is the key of the rotating line: a new stage mounts it
 * afresh, with its clock at zero.
 */
import { useEffect, useState } from "react";
import type { StyleProp, TextStyle } from "react-native";
import { useReducedMotion } from "./reduced-motion";
import { Text } from "./text";
import { typography } from "./typography";
import { type WaitingStage, waitingStatus } from "./waiting-stages";

type WaitingStatusProps = {
  stage: WaitingStage;
  locale: string;
  style?: StyleProp<TextStyle>;
  /** Tells assistive technology once of every stage. */
  announce?: boolean;
};

/** Names the step that the learner waits for, in two lines that take turns. */
export function WaitingStatus({ stage, locale, style, announce = true }: WaitingStatusProps) {
  return (
    <>
      <RotatingLine key={stage} stage={stage} locale={locale} style={style} />
      {announce && (
        <Text aria-live="polite" style={typography.unseen}>
          {waitingStatus(stage, 0, locale).announcement}
        </Text>
      )}
    </>
  );
}

function RotatingLine({ stage, locale, style }: Pick<WaitingStatusProps, "stage" | "locale" | "style">) {
  const reducedMotion = useReducedMotion();
  // Kept from the first render on, so a change of pace does not restart the stage.
  const [start] = useState(() => Date.now());
  const [elapsed, setElapsed] = useState(0);
  const { text, intervalMs } = waitingStatus(stage, elapsed, locale, reducedMotion);
  useEffect(() => {
    // Measured from the clock instead of counted in ticks, so late ticks add up to no error. A new
    // `intervalMs` replaces the timer.
    const timer = setInterval(() => setElapsed(Date.now() - start), intervalMs);
    return () => clearInterval(timer);
  }, [intervalMs, start]);
  return (
    <Text aria-hidden style={style}>
      {text}
    </Text>
  );
}
