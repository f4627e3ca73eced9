/*
 * Draws the figures of the last seven days as a card: four counts in a wrapping grid, then the
 * common issues if the report lists any. It keeps no state of its own; `report`, `locale` and the
 * large-text setting decide everything shown. Issue types become labels through a table, with a
 * general label for a type that the table lacks.
 */
import { StyleSheet, View } from "react-native";
import { Heading } from "../ui/heading";
import { useLargeText } from "../ui/large-text";
import { Text } from "../ui/text";
import { cardSurface } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { LearningWeekReport } from "./achievements-summary";

/**
 * Keyed by plain strings, so a lookup can miss and the caller has to supply a default. Each pair
 * is spread into `uiText`, which fixes the order: English first.
 */
const issues: Record<string, [english: string, chinese: string]> = {
  tense: ["Tense", "时态"],
  articles: ["Articles", "冠词"],
  prepositions: ["Prepositions", "介词"],
  agreement: ["Agreement", "语法一致"],
  word_order: ["Word order", "语序"],
  word_choice: ["Word choice", "用词"],
  expression_gap: ["Finding an expression", "表达空白"],
};

/** What was practised in the last seven days. */
export function LearningWeek({ report, locale }: { report: LearningWeekReport; locale: InterfaceLanguage }) {
  const { attempts, practicedPoints, independentPoints, supportedPoints } = report.current;
  const largeText = useLargeText();
  // The label also serves as the React key, so the four must differ within each language.
  const figures = [
    [uiText(locale, "Attempts", "练习次数"), attempts],
    [uiText(locale, "Learning points", "学习点"), practicedPoints],
    [uiText(locale, "Independent", "独立说对"), independentPoints],
    [uiText(locale, "With support", "提示下说对"), supportedPoints],
  ] as const;
  // Each figure is one accessible element with a joint label, such as "Attempts: 12", so label and
  // value are read together. `examples` may be a list, which is joined, or a single value, which
  // is printed as it is.
  return (
    <View style={styles.card}>
      <Heading style={typography.heading}>{uiText(locale, "Last 7 days", "最近7天")}</Heading>
      <View style={styles.figures}>
        {figures.map(([label, value]) => (
          <View
            key={label}
            accessible
            aria-label={`${label}: ${value}`}
            style={[styles.figure, largeText && styles.whole]}
          >
            <Text style={typography.muted}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
      </View>
      {report.topIssues.length > 0 && (
        <View style={styles.issues}>
          <Heading style={typography.eyebrow}>{uiText(locale, "Common issues", "常见问题")}</Heading>
          {report.topIssues.map(({ type, examples }) => (
            <Text key={type} style={typography.small}>
              {`${uiText(locale, ...(issues[type] ?? ["Other", "其他"]))} · ${Array.isArray(examples) ? examples.join(" · ") : examples}`}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * `whole` comes after `figure` in the style array and overrides its half width, so large text
 * turns two columns into one.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    ...cardSurface,
  },
  figures: { flexDirection: "row", flexWrap: "wrap", rowGap: 12 },
  figure: { width: "50%", gap: 2, paddingRight: 8 },
  whole: { width: "100%" },
  value: { fontSize: 22, lineHeight: 29, fontWeight: "700", fontVariant: ["tabular-nums"] },
  issues: { gap: 4 },
});
