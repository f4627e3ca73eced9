/*
 * Shows a modal card with a running total or a milestone, and the buttons that lead on from it. A
 * given `achievement` opens the overlay and sets off the sound, while `loading` holds back the
 * numbers and disables the ways out. The buttons, the backdrop and the overlay's close request all
 * end in `onReview` or `onContinue`. The card doesn't close itself: it stays until its owner takes
 * the achievement away.
 */
import { useEffect } from "react";
import { Pressable, ScrollView, StyleSheet, View } from "react-native";
import { Button } from "../button";
import { ChatIcon } from "../chat-icon";
import { FailureLine } from "../failure-line";
import { Heading } from "../heading";
import { Overlay } from "../overlay";
import { Text } from "../text";
import { TextButton } from "../text-button";
import { colors, mobileUi } from "../theme";
import { typography } from "../typography";
import { type InterfaceLanguage, uiText } from "../ui-text";
import type { Achievement } from "./achievement";
import { type AchievementMode, achievementCount, completionHeading, milestoneFact } from "./achievement-copy";
import { playEffect } from "./sound-effects";

type AchievementCardProps = {
  /** Without a record nothing shows. */
  achievement: Achievement | undefined;
  /** The totals are still on their way: nothing can be pressed. */
  loading?: boolean;
  /**
   * Decides which total is counted and how heading and main button are worded; `chat` unless
   * given.
   */
  mode?: AchievementMode;
  /** Why the button that was pressed led nowhere. */
  failure?: string;
  /**
   * Without `onContinue`, the backdrop and a close request come here too.
   */
  onReview: () => void;
  /**
   * Adds a second button, and takes over the backdrop and the close request.
   */
  onContinue?: () => void;
  /**
   * Without it, a milestone shows no link to the other achievements.
   */
  onAll?: () => void;
  interfaceLanguage?: InterfaceLanguage;
};

/** Celebrates what the learner has completed and leads on to the review. */
export function AchievementCard({ achievement, ...props }: AchievementCardProps) {
  const { loading = false, mode = "chat", onReview, onContinue, interfaceLanguage = "en" } = props;
  // The sound depends on presence, not on the object. A card that opens without a milestone plays
  // `ding` and stays silent when one arrives with the totals; only after `undefined` does it sound
  // again.
  const present = achievement !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it sounds once, though the totals may come later.
  useEffect(() => {
    if (present) playEffect(achievement.milestone ? "milestone" : "ding");
  }, [present]);
  const continueLabel = uiText(interfaceLanguage, "Continue", "继续");
  const reviewLabel = mainLabel({ loading, mode, leadsOn: onContinue !== undefined, language: interfaceLanguage });
  // Shared by the backdrop and the overlay's close request. The check is needed although the
  // buttons are disabled, since a close request such as Escape doesn't go through them.
  const leave = () => {
    if (!loading) (onContinue ?? onReview)();
  };
  return (
    <Overlay visible={present} label={completionHeading(mode, interfaceLanguage)} onRequestClose={leave}>
      {achievement && (
        <View style={styles.page}>
          {/* Above the backdrop, but before it for keyboards and screen readers. */}
          <View style={styles.card}>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
              <Celebration {...{ achievement, loading, mode }} language={interfaceLanguage} onAll={props.onAll} />
              <FailureLine text={props.failure} style={styles.centred} />
              <View style={styles.actions}>
                {onContinue && <Button quiet title={continueLabel} disabled={loading} onPress={onContinue} />}
                <Button title={reviewLabel} disabled={loading} onPress={onReview} />
              </View>
            </ScrollView>
          </View>
          <Pressable
            role="button"
            aria-label={onContinue ? continueLabel : reviewLabel}
            disabled={loading}
            onPress={leave}
            style={styles.backdrop}
          />
        </View>
      )}
    </Overlay>
  );
}

type CelebrationProps = {
  achievement: Achievement;
  loading: boolean;
  mode: AchievementMode;
  language: InterfaceLanguage;
  onAll?: () => void;
};

/**
 * Chooses between two layouts. A milestone leads with its title and puts its total below as a line
 * of text; otherwise the total is the large figure in the middle. While loading, the first leaves
 * that line out and the second replaces figure and caption with a waiting text.
 */
function Celebration({ achievement, loading, mode, language, onAll }: CelebrationProps) {
  const { milestone, praise } = achievement;
  // Follows the card's mode and serves only the layout without a milestone. A milestone's total
  // follows its own kind, which may differ: a card in `chat` mode can carry one for `topics`.
  const { count, caption } = achievementCount(achievement, mode, language);
  // In this mode the milestone's texts are translated, the Chinese title being built from the
  // threshold: 10 gives `完成 10 轮专属回顾`. A line below the title also says what was completed, as the
  // title has taken the heading's place.
  const review = mode === "review";
  return (
    <>
      {milestone ? (
        <>
          <View style={styles.trophy}>
            <ChatIcon name="achievements" color={colors.warning} size={36} />
          </View>
          <Text style={[typography.eyebrow, styles.eyebrow]}>
            {review ? uiText(language, "New milestone", "新的里程碑") : "New milestone"}
          </Text>
          <Heading style={[typography.title, styles.centred]}>
            {review ? uiText(language, milestone.title, `完成 ${milestone.threshold} 轮专属回顾`) : milestone.title}
          </Heading>
          {review && <Text style={[typography.muted, styles.centred]}>{completionHeading(mode, language)}</Text>}
        </>
      ) : (
        <>
          <Heading style={[typography.eyebrow, styles.eyebrow]}>{completionHeading(mode, language)}</Heading>
          {!loading && <Text style={styles.count}>{count}</Text>}
          <Text aria-live="polite" style={[typography.muted, styles.centred]}>
            {loading ? "Updating total…" : caption}
          </Text>
        </>
      )}
      {praise ? <Text style={[typography.body, styles.praise]}>{praise}</Text> : null}
      {milestone && !loading && (
        <View style={styles.facts}>
          <Text style={[typography.small, styles.centred]}>{milestoneFact(achievement, milestone.kind, language)}</Text>
          {onAll && <TextButton role="link" title="See all achievements" onPress={onAll} />}
        </View>
      )}
    </>
  );
}

/**
 * `leadsOn` tells that there is a separate button for continuing.
 */
type MainLabel = { loading: boolean; mode: AchievementMode; leadsOn: boolean; language: InterfaceLanguage };

/**
 * The first match wins, so the waiting text hides the rest. Beside a button for continuing, the
 * main one names the review. As the only button it says `Done` after a review, `Continue` after a
 * daily reading and `See review` after a chat or topic; whatever it says, a press calls
 * `onReview`.
 */
function mainLabel({ loading, mode, leadsOn, language }: MainLabel): string {
  if (loading) return "Preparing review…";
  if (leadsOn) return uiText(language, "See review", "查看回顾");
  if (mode === "review") return uiText(language, "Done", "好的");
  return mode === "daily" ? "Continue" : "See review";
}

/**
 * The card grows no higher than the padded page, and its content scrolls inside it. Its `zIndex`
 * lifts it over the backdrop, which follows it in the tree and would otherwise cover it. The
 * trophy's radius is half its width, 36 of 72, which makes a circle; change them together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", padding: 24 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.shadow, opacity: 0.66 },
  card: {
    zIndex: 1,
    width: "100%",
    maxWidth: 360,
    maxHeight: "100%",
    borderRadius: 28,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  content: { padding: 24, gap: 8 },
  centred: { textAlign: "center" },
  trophy: {
    alignSelf: "center",
    width: 72,
    height: 72,
    marginBottom: 4,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 36,
    backgroundColor: colors.warningBg,
  },
  eyebrow: { textAlign: "center", textTransform: "uppercase" },
  count: { fontSize: 56, lineHeight: 64, fontWeight: "700", letterSpacing: -1, textAlign: "center" },
  praise: { marginTop: 8, fontStyle: "italic", textAlign: "center" },
  facts: {
    marginTop: 8,
    paddingTop: 16,
    gap: 4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  actions: { marginTop: 16, gap: mobileUi.sectionGap / 2 },
});
