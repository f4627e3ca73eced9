/*
 * Draws the head of the message list: a button for older messages while a history cursor says that
 * there are some, and the error of loading them. The button changes its title and is disabled
 * during a load, so a second press can't start another one.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { FreeChatView } from "../session/chat-view";

type EarlierMessagesProps = { chat: FreeChatView; language: InterfaceLanguage; onLoad: () => void };

/** Stands above the first message, and loads what was said before it. */
export function EarlierMessages({
  chat: { historyCursor, loadingEarlier, historyError },
  language,
  onLoad,
}: EarlierMessagesProps) {
  // Button and error don't exclude each other: with a cursor and an error both show, and the
  // learner can press again. With neither, only the padding is left.
  return (
    <View style={styles.head}>
      {historyCursor && (
        <TextButton
          title={
            loadingEarlier
              ? uiText(language, "Loading earlier messages…", "正在加载更早消息…")
              : uiText(language, "Load earlier messages", "加载更早消息")
          }
          disabled={loadingEarlier}
          onPress={onLoad}
        />
      )}
      {historyError !== "" && (
        <Text role="alert" style={[typography.error, styles.centred]}>
          {historyError}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingTop: 12, paddingBottom: 4 },
  centred: { textAlign: "center" },
});
