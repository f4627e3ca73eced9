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

/** So that all of it fits on one line of the smallest phone. */
const largestText = 1.2;

/** The top of a page of Daily: the way back, its title in the middle, its tools. */
export function DailyHeader({ back, backName, onBack, title, children }: DailyHeaderProps) {
  const titled = title !== undefined;
  return (
    <View style={[styles.header, !titled && styles.wrapped]}>
      <View style={[styles.side, titled && styles.besideTitle]}>
        <TextButton title={`‹ ${back}`} name={backName} onPress={onBack} largestText={largestText} />
      </View>
      {titled && (
        <Heading level={1} maxFontSizeMultiplier={largestText} style={styles.title}>
          {title}
        </Heading>
      )}
      <View style={[styles.side, titled && [styles.besideTitle, !children && styles.empty], styles.tools]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    columnGap: 12,
    paddingHorizontal: mobileUi.pagePadding,
    paddingVertical: 5,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  wrapped: { flexWrap: "wrap" },
  side: { flexGrow: 1, flexDirection: "row" },
  /** Both sides are as wide, so that the title stands in the middle, as long as there is room. */
  besideTitle: { flexBasis: 72 },
  empty: { flexShrink: 1 },
  tools: { flexWrap: "wrap", alignItems: "center", justifyContent: "flex-end", gap: 8 },
  title: { flexShrink: 1, textAlign: "center", fontSize: 18, lineHeight: 25, fontWeight: "700" },
});
