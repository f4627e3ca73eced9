/*
 * Draws one line about the state of the conversation and, below it, buttons that hand the press
 * straight to the chat's actions. The line stays in view during a child activity, while the
 * buttons go; the review button also needs the chat itself to be on.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "../../ui/button";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { FreeChatActions } from "../session/chat-actions";
import type { FreeChatView } from "../session/chat-view";

type CycleToolsProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** Lets a tester see where the conversation stands, and move it on. */
export function CycleTools({ chat, actions, language }: CycleToolsProps) {
  const { accountId, state, busy, voiceBusy, preparingReview, inChat } = chat;
  // Any one of these blocks both buttons, so neither action starts from here while another
  // operation, voice or a review preparation is under way.
  const disabled = busy || voiceBusy || preparingReview;
  // Only the first eight characters tell accounts apart here: "abcdefghij" shows as "abcdefgh".
  const name = `${uiText(language, "Test cycle", "测试周期")} ${accountId.slice(0, 8)}`;
  return (
    <View style={styles.tools}>
      <Text style={typography.muted}>{[name, state.stage, state.speakingReview?.status ?? "chat"].join(" · ")}</Text>
      {!state.child && (
        <View style={styles.actions}>
          <Button
            quiet
            compact
            title={uiText(language, "End visit and return", "结束本次并再次进入")}
            disabled={disabled}
            onPress={actions.endVisit}
          />
          {inChat && (
            <Button
              quiet
              compact
              title={uiText(language, "Start Speaking Review", "开始 Speaking Review")}
              disabled={disabled}
              onPress={actions.startDueReview}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tools: { gap: 8 },
  actions: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
