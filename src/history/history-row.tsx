/*
 * Draws one past conversation as a button in the list: picture or icon, title, a line of facts
 * and, where there is one, a line about its reviews. The wording comes from the history records,
 * so the row itself decides only about layout and the picture.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { useLargeText } from "../ui/large-text";
import { mediaUrl } from "../ui/media-url";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import type { InterfaceLanguage } from "../ui/ui-text";
import { type HistorySession, reviewLine, sessionLine, shownTitle } from "./history-records";
import { HistoryThumbnail } from "./history-thumbnail";

type HistoryRowProps = { session: HistorySession; language: InterfaceLanguage; onPress: () => void };

export function HistoryRow({ session, language, onPress }: HistoryRowProps) {
  // The picture is drawn only if its source also yields an address; otherwise the icon takes the
  // same space, so rows stay aligned. The source is the thumbnail's key as well: the thumbnail
  // holds on to the first address it is given, and a row reused for another picture needs a new
  // one.
  const { title, imageSrc } = session;
  // With large text the title may take as many lines as it needs instead of being cut after two.
  const largeText = useLargeText();
  const reviews = reviewLine(session, language);
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      {imageSrc && mediaUrl(imageSrc) ? (
        <HistoryThumbnail key={imageSrc} source={imageSrc} style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.icon]}>
          <ChatIcon name="coach" color={colors.accent} size={26} />
        </View>
      )}
      <View style={styles.words}>
        <Text numberOfLines={largeText ? undefined : 2} style={typography.heading}>
          {shownTitle(title)}
        </Text>
        <Text style={typography.muted}>{sessionLine(session, language)}</Text>
        {reviews && <Text style={[typography.small, styles.reviews]}>{reviews}</Text>}
      </View>
      <Text aria-hidden style={styles.chevron}>
        ›
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, paddingVertical: 10 },
  pressed: { opacity: 0.75 },
  picture: { width: 72, height: 72, borderRadius: 14, backgroundColor: colors.surface },
  icon: { alignItems: "center", justifyContent: "center", backgroundColor: colors.tint },
  words: { flex: 1, gap: 2 },
  reviews: { color: colors.accent },
  chevron: { color: colors.muted, fontSize: 24, lineHeight: 30 },
});
