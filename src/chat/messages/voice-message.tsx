/*
 * Draws a voice message as a bubble to press, with a speaker and bars, or a spinner and a waiting
 * line while the sound loads. It holds no state: playback and text visibility come in as props,
 * and presses go out through the callbacks. voiceLength turns the duration into the spoken label
 * and the width. A long press is offered only where the caller gives a handler, and then also as
 * an action for screen readers.
 */
import { Pressable, StyleSheet, View } from "react-native";
import Svg, { Circle, Path } from "react-native-svg";
import { Spinner } from "../../ui/spinner";
import { colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { waitingLines } from "../../ui/waiting-stages";
import { WaitingStatus } from "../../ui/waiting-status";

/**
 * Loading and playing both count as active; only loading replaces the speaker and bars.
 */
export type PlaybackStatus = "idle" | "loading" | "playing";

type VoiceMessageProps = {
  /**
   * Missing or 0 means unknown, and the label then says only that it is audio.
   */
  durationMs?: number;
  playback: PlaybackStatus;
  /** The learner's own voice. */
  own: boolean;
  /** Plays or stops it. */
  onPress: () => void;
  /** Shows or hides its text. */
  onLongPress?: () => void;
  /**
   * Has an effect only together with onLongPress.
   */
  textShown?: boolean;
  locale?: string;
};

/** A press that lasts so long shows or hides the text instead of playing the sound. */
export const longPressMs = 380;

/** The sound of a message; the longer, the wider. */
export function VoiceMessage(props: VoiceMessageProps) {
  const { durationMs, playback, own, onPress, onLongPress, textShown = false, locale = "en" } = props;
  const loading = playback === "loading";
  const { label, width } = voiceLength(durationMs);
  // Loading falls under the second case too, but the label then uses the waiting line instead.
  const action = playback === "playing" ? "Stop" : "Play voice message";
  const active = playback !== "idle";
  // The learner's own voice keeps its ink while it plays, so there only the border and the bars
  // show the change.
  const ink = own ? colors.ownVoiceInk : active ? colors.accent : colors.ink;
  // Without onLongPress the hint, the action and the expanded state are all undefined, so a screen
  // reader hears of no text to show. The waiting line isn't announced by itself, as the label
  // already carries it.
  return (
    <Pressable
      role="button"
      aria-label={loading ? waitingLines("speech_prepare", locale)[0] : `${action}, ${label}`}
      aria-busy={loading}
      aria-expanded={onLongPress && textShown}
      accessibilityHint={onLongPress && `Long press to ${textShown ? "hide" : "show"} the text`}
      accessibilityActions={onLongPress && [{ name: "longpress", label: textShown ? "Hide text" : "Show text" }]}
      onAccessibilityAction={onLongPress}
      delayLongPress={longPressMs}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [
        styles.message,
        own ? styles.own : styles.coach,
        { minWidth: width, opacity: pressed ? 0.55 : 1 },
        active && styles.active,
      ]}
    >
      {loading ? (
        <>
          <Spinner size="small" color={ink} />
          <WaitingStatus
            stage="speech_prepare"
            locale={locale}
            announce={false}
            style={[typography.small, styles.wait, { color: ink }]}
          />
        </>
      ) : (
        <>
          <Speaker color={ink} mirrored={own} />
          <View style={[styles.bars, { opacity: playback === "playing" ? 1 : 0.62 }]}>
            {[9, 15, 20, 13, 8].map((height) => (
              <View key={height} style={[styles.bar, { height, backgroundColor: ink }]} />
            ))}
          </View>
        </>
      )}
    </Pressable>
  );
}

/**
 * The waves open to the right. The learner's own bubble runs from right to left, so there the sign
 * is flipped to open towards the bars.
 */
function Speaker({ color, mirrored }: { color: string; mirrored: boolean }) {
  return (
    <View aria-hidden style={mirrored && styles.mirrored}>
      <Svg width={22} height={22} viewBox="0 0 24 24" fill="none">
        <Circle cx={6} cy={12} r={2.2} fill={color} />
        <Path
          d="M10.5 8a5.5 5.5 0 0 1 0 8M14.5 4.8a10 10 0 0 1 0 14.4"
          stroke={color}
          strokeWidth={2}
          strokeLinecap="round"
        />
      </Svg>
    </View>
  );
}

/** How a recording's length is told, and how wide it is drawn. */
export function voiceLength(durationMs: number | undefined): { label: string; width: number } {
  // Rounded up, so 200 ms count as 1 second and 61,000 ms as 61. The lower bound also keeps a
  // negative duration out of the square root.
  const seconds = durationMs ? Math.max(1, Math.ceil(durationMs / 1000)) : undefined;
  // The square root lets short recordings differ more than long ones: 1 second gives 160, 9 give
  // 184, 25 give 208, and from 88 on it stays at 260. An unknown length is drawn like 1 second.
  const width = Math.min(260, 148 + 12 * Math.sqrt(seconds ?? 1));
  if (seconds === undefined) return { label: "Audio", width };
  // 59 seconds read "59s", 60 read "1m 0s" and 61 read "1m 1s".
  return { label: seconds < 60 ? `${seconds}s` : `${Math.floor(seconds / 60)}m ${seconds % 60}s`, width };
}

/**
 * The active style has to come last in the list above, since its border colour replaces that of
 * coach or own.
 */
const styles = StyleSheet.create({
  message: {
    minHeight: 58,
    maxWidth: "100%",
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 20,
    borderWidth: 1,
  },
  coach: {
    alignSelf: "flex-start",
    borderTopLeftRadius: 6,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
  own: {
    alignSelf: "flex-end",
    flexDirection: "row-reverse",
    borderBottomRightRadius: 6,
    borderColor: colors.ownVoiceLine,
    backgroundColor: colors.userBubble,
  },
  active: { borderColor: colors.accent },
  mirrored: { transform: [{ scaleX: -1 }] },
  bars: { flexDirection: "row", alignItems: "center", gap: 4 },
  bar: { width: 3, borderRadius: 2 },
  wait: { flexShrink: 1 },
});
