import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Heading } from "../ui/heading";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";

type DailyHeaderProps = {
  /** What lies behind. */
  back: string;
  /** Tells assistive technology more than that. */
  backName?: string;
  onBack: () => void;
  title?: string;
  /** The tools at the right. */
  children?: ReactNode;
};

/** The top of a page of Daily: the way back, its title in the middle, its tools. */
export function DailyHeader({ back, backName, onBack, title, children }: DailyHeaderProps) {
  const side = [styles.side, title !== undefined && styles.besideTitle];
  return (
    <View style={styles.header}>
      <View style={side}>
        <TextButton title={`‹ ${back}`} name={backName} onPress={onBack} />
      </View>
      {title !== undefined && (
        <Heading level={1} maxFontSizeMultiplier={1.5} style={styles.title}>
          {title}
        </Heading>
      )}
      <View style={[side, styles.tools]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 56,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 12,
    paddingHorizontal: mobileUi.pagePadding,
    paddingVertical: 5,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  side: { flexGrow: 1, flexDirection: "row" },
  /** Both sides are as wide, so that the title stands in the middle. */
  besideTitle: { flexBasis: 56 },
  tools: { flexWrap: "wrap", alignItems: "center", justifyContent: "flex-end", gap: 8 },
  title: { fontSize: 18, lineHeight: 25, fontWeight: "700" },
});
