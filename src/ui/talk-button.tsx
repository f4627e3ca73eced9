import { useEffect, useId, useLayoutEffect, useState } from "react";
import { Animated, Platform, StyleSheet } from "react-native";
import Svg, { Defs, RadialGradient, Rect, Stop } from "react-native-svg";
import { useStore } from "../common/store";
import { onAppState } from "../platform/app-state";
import { useFirstMoment } from "../platform/first-moment";
import { ChatIcon } from "./chat-icon";
import { HoldArea } from "./hold-area";
import { LevelBars, linear } from "./level-bars";
import { useReducedMotion } from "./reduced-motion";
import { Spinner } from "./spinner";
import { TalkHold } from "./talk-hold";
import { Text } from "./text";
import { colors } from "./theme";
import { type InterfaceLanguage, uiText } from "./ui-text";
import { useStill } from "./use-settled";
import { type WaitingStage, waitingLines } from "./waiting-stages";
import { WaitingStatus } from "./waiting-status";

export { shouldCancelVoice } from "./talk-hold";

type TalkButtonProps = {
  /** The microphone is open. */
  recording: boolean;
  /** The live input level, from 0 to 1. */
  audioLevel?: number;
  /** The microphone is being started. */
  preparing?: boolean;
  /** The session isn't ready: the button waits. */
  connecting: boolean;
  /** False while another button has the way on, whose focus goes over to this one. */
  follows?: boolean;
  busyLabel?: string;
  waitingStage?: WaitingStage;
  interfaceLanguage?: InterfaceLanguage;
  onPressIn: () => void;
  onPressOut: (cancelled: boolean) => void;
  onCancelChange?: (cancel: boolean) => void;
  label?: string;
  labelMaxFontSizeMultiplier?: number;
};

/** Long enough to smooth the steps of a live level, short enough to follow the voice. */
const levelMs = 90;

/** Hold to talk, slide left to cancel. The button only reports a hold; the voice session decides what comes of it. */
export function TalkButton({
  recording,
  audioLevel = 0,
  preparing = false,
  follows,
  interfaceLanguage = "en",
  onPressIn,
  onPressOut,
  onCancelChange,
  label = "Hold to talk",
  labelMaxFontSizeMultiplier,
  ...wait
}: TalkButtonProps) {
  const hold = useTalkHold({ onPressIn, onPressOut, onCancelChange });
  const untouched = useFirstMoment();
  const mayWake = !untouched && !wait.connecting;
  useEffect(() => {
    if (mayWake) hold.wake();
  }, [hold, mayWake]);
  // Pressed before it was ready, the button keeps its words: nobody need be told to hold what they hold already.
  const early = useStore(hold.early);
  const connecting = useStill(wait.connecting, early);
  const busyLabel = useStill(wait.busyLabel, early);
  const waitingStage = useStill(wait.waitingStage, early);
  const cancelling = useStore(hold.cancel);
  const level = useSmoothLevel(recording ? Math.min(1, Math.max(0.12, audioLevel)) : preparing ? 0.16 : 0);
  const growth = useReducedMotion() ? 0 : 1;
  const stage = preparing ? "microphone_prepare" : connecting ? waitingStage : undefined;
  // While the learner waits, several lines take turns on the button. Its name for screen readers holds them all, and so
  // doesn't change while it is read out.
  const text = stage
    ? waitingLines(stage, interfaceLanguage).join(" ")
    : connecting
      ? (busyLabel ?? uiText(interfaceLanguage, "Please wait…", "请稍等…"))
      : label;
  const glowing = recording && !cancelling;
  const labelStyle = [styles.label, (connecting || preparing) && styles.waitingLabel];
  return (
    <HoldArea
      hold={hold}
      disabled={connecting}
      follows={follows}
      untouched={untouched}
      hint="Hold to open the microphone and release to send; slide left while holding to cancel"
      aria-label={recording ? "Listening, release to send" : text}
      aria-busy={connecting || preparing}
      style={[styles.button, { transform: [{ scale: linear(level, 1, 0.035 * growth) }] }]}
    >
      {glowing && (
        <Animated.View
          style={[
            styles.halo,
            { opacity: linear(level, 0.16, 0.72), transform: [{ scale: linear(level, 1, 0.06 * growth) }] },
          ]}
        />
      )}
      <Animated.View
        style={[
          styles.surface,
          { backgroundColor: cancelling ? colors.danger : colors.button, opacity: connecting ? 0.5 : 1 },
        ]}
      >
        {glowing && <Energy level={level} />}
      </Animated.View>
      {connecting || (preparing && !recording) ? (
        <Spinner color={colors.onButton} />
      ) : recording ? (
        <LevelBars level={level} cancelling={cancelling} />
      ) : (
        <ChatIcon name="mic" color={colors.onButton} size={23} />
      )}
      {!recording &&
        (stage ? (
          <WaitingStatus stage={stage} locale={interfaceLanguage} style={labelStyle} announce={false} />
        ) : (
          <Text maxFontSizeMultiplier={labelMaxFontSizeMultiplier} style={labelStyle}>
            {text}
          </Text>
        ))}
    </HoldArea>
  );
}

/** A glow from the middle of the button that brightens with the voice. */
function Energy({ level }: { level: Animated.Value }) {
  const id = useId();
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { opacity: linear(level, 0.18, 0.74) }]}>
      <Svg width="100%" height="100%">
        <Defs>
          <RadialGradient id={id} cx="50%" cy="50%" rx="55%" ry="75%">
            <Stop offset="0" stopColor={colors.voiceShadow} stopOpacity={0.4} />
            <Stop offset="1" stopColor={colors.voiceShadow} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
}

function useTalkHold({ onPressIn, onPressOut, onCancelChange }: Parameters<TalkHold["follow"]>[0]): TalkHold {
  const [hold] = useState(() => new TalkHold());
  useLayoutEffect(() => hold.follow({ onPressIn, onPressOut, onCancelChange }));
  useEffect(() => {
    const stopFollowing = onAppState((state) => {
      if (state !== "active") hold.release();
    });
    return () => {
      stopFollowing();
      hold.release();
    };
  }, [hold]);
  return hold;
}

function useSmoothLevel(target: number): Animated.Value {
  const [level] = useState(() => new Animated.Value(target));
  useEffect(() => {
    const step = Animated.timing(level, {
      toValue: target,
      duration: levelMs,
      useNativeDriver: Platform.OS !== "web",
    });
    step.start();
    return () => step.stop();
  }, [level, target]);
  return level;
}

const radius = 28;

const styles = StyleSheet.create({
  button: {
    minHeight: 76,
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 5,
  },
  surface: { ...StyleSheet.absoluteFill, borderRadius: radius, overflow: "hidden" },
  halo: {
    position: "absolute",
    top: -3,
    right: -3,
    bottom: -3,
    left: -3,
    borderWidth: 2,
    borderRadius: radius + 3,
    borderColor: colors.voiceShadow,
  },
  label: { color: colors.onButton, fontSize: 15, lineHeight: 21, fontWeight: "600", textAlign: "center" },
  /** Two lines of it fit into the button as it is, so that nothing moves while the steps of a wait take turns. */
  waitingLabel: { fontSize: 14, lineHeight: 18 },
});
