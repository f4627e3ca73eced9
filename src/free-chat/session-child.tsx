import { StyleSheet, View } from "react-native";
import { Button } from "../ui/button";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";

type SessionChildProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** Takes the place of the chat while a card's activity runs. This release has none, and so leads back to the chat. */
export function SessionChild({ chat: { screenError, busy }, actions, language }: SessionChildProps) {
  return (
    <View style={styles.page}>
      {screenError !== "" && (
        <Text role="alert" style={typography.error}>
          {screenError}
        </Text>
      )}
      <View style={styles.notice}>
        <Text style={[typography.body, styles.text]}>
          {uiText(language, "This practice is not available in this release.", "本次发布暂未开放这项练习。")}
        </Text>
        <Button title={uiText(language, "Back to chat", "返回聊天")} disabled={busy} onPress={actions.leavePractice} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16 },
  notice: { flex: 1, justifyContent: "center", gap: 16 },
  text: { textAlign: "center" },
});
