/*
 * Draws one kind of milestone as a card with badges, a sentence on what is left and a progress
 * bar. `Milestones` reads steps and progress from a `MilestoneLine` and hands the same line to
 * `nextMilestoneText`, which can also be used without rendering. Both take their words from one
 * table and treat an unknown kind as chats. Without `next` the bar goes and the sentence says that
 * everything is reached.
 */
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { dateText } from "../ui/date-text";
import { Heading } from "../ui/heading";
import { Text } from "../ui/text";
import { cardSurface, colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { MilestoneLine } from "./achievements-summary";

/**
 * The English sentence forms the plural by adding "s", so a `noun` must allow that: "personalized
 * review" becomes "personalized reviews". The Chinese sentence doesn't use it.
 */
const kinds: Record<string, { title: [english: string, chinese: string]; noun: string }> = {
  chats: { title: ["Chats", "对话"], noun: "chat" },
  dailies: { title: ["Daily", "每日阅读"], noun: "Daily reading" },
  topics: { title: ["Topics", "主题"], noun: "Topic" },
  reviews: { title: ["Personalized reviews", "专属回顾"], noun: "personalized review" },
};

/** How many of one kind there are still to go. */
export function nextMilestoneText({ kind, next }: MilestoneLine, language: InterfaceLanguage): string {
  // Has to come before the destructuring below, which would throw without `next`.
  if (!next) return uiText(language, "All milestones reached", "已达成全部里程碑");
  const { remaining, threshold } = next;
  // The `!` holds because `chats` is written out in the table above; removing that entry would
  // break the fallback here and in the title.
  const { noun } = kinds[kind] ?? kinds.chats!;
  // With 1 remaining and a threshold of 5 this gives "1 more chat to 5"; with 2 and 10, "2 more
  // chats to 10".
  return uiText(
    language,
    `${remaining} more ${noun}${remaining === 1 ? "" : "s"} to ${threshold}`,
    `距 ${threshold} 次还差 ${remaining} 次`,
  );
}

export function Milestones({ line, language }: { line: MilestoneLine; language: InterfaceLanguage }) {
  const title = uiText(language, ...(kinds[line.kind] ?? kinds.chats!).title);
  const { fontScale } = useWindowDimensions();
  // Progress is a fraction, held between 0 and 1 before it becomes a whole percentage: 0.456 gives
  // 46, 1.2 gives 100 and -0.1 gives 0. Clamping first keeps the bar inside its track.
  const filled = Math.round(Math.min(1, Math.max(0, line.next?.progress ?? 0)) * 100);
  return (
    <View style={styles.card}>
      <Heading style={typography.heading}>{title}</Heading>
      <View style={styles.badges}>
        {line.steps.map(({ threshold, achievedAt }) => {
          // Without `achievedAt` this is falsy, and that alone marks the step as not reached: the
          // spoken label, the badge and the number colour all follow from `date`.
          const date = achievedAt && dayOf(achievedAt, language);
          const reached = date
            ? uiText(language, `, reached ${date}`, `，已于${date}达成`)
            : uiText(language, ", not reached yet", "，尚未达成");
          // A step without a date still renders a blank in its place, so its column keeps the same
          // date line as the others. Numbers above 999 get a smaller font to fit the fixed badge.
          return (
            <View
              key={threshold}
              accessible
              aria-label={`${title} ${threshold}${reached}`}
              style={[styles.step, fontScale > 1 && styles.wideStep]}
            >
              <View style={[styles.badge, date ? styles.lit : styles.dim]}>
                <Text
                  maxFontSizeMultiplier={1.2}
                  style={[
                    styles.number,
                    threshold > 999 && styles.longNumber,
                    { color: date ? colors.onButton : colors.muted },
                  ]}
                >
                  {threshold}
                </Text>
              </View>
              <Text maxFontSizeMultiplier={1.3} style={styles.date}>
                {date || " "}
              </Text>
            </View>
          );
        })}
      </View>
      <Text style={typography.muted}>{nextMilestoneText(line, language)}</Text>
      {line.next && (
        <View aria-hidden style={styles.track}>
          <View style={[styles.bar, { width: `${filled}%` }]} />
        </View>
      )}
    </View>
  );
}

function dayOf(time: string, language: InterfaceLanguage): string {
  return dateText(new Date(time), language, { month: "short", day: "numeric" });
}

/**
 * `step` puts five badges in a row. `wideStep` follows it in the style array and wins, which
 * leaves four in a row once the font scale exceeds 1.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    ...cardSurface,
  },
  badges: { flexDirection: "row", flexWrap: "wrap", rowGap: 10 },
  step: { width: "20%", alignItems: "center", gap: 4 },
  /** Room for a Chinese date in large letters. */
  wideStep: { width: "25%" },
  badge: { width: 46, height: 46, alignItems: "center", justifyContent: "center", borderRadius: 23 },
  lit: { borderWidth: 2, borderColor: colors.accent, backgroundColor: colors.button },
  dim: { borderWidth: 1, borderColor: colors.line, backgroundColor: colors.canvas },
  number: { fontSize: 15, lineHeight: 20, fontWeight: "700" },
  longNumber: { fontSize: 12 },
  date: { color: colors.muted, fontSize: 12, lineHeight: 16, textAlign: "center" },
  track: { height: 8, borderRadius: 4, backgroundColor: colors.canvas, overflow: "hidden" },
  bar: { height: 8, borderRadius: 4, backgroundColor: colors.accent },
});
