import { StyleSheet, View } from "react-native";
import { Spinner } from "../../ui/spinner";
import { typography } from "../../ui/typography";
import type { InterfaceLanguage } from "../../ui/ui-text";
import { useSettled } from "../../ui/use-settled";
import { WaitingStatus } from "../../ui/waiting-status";
import type { FreeChatView } from "../session/chat-view";
import { listWaitingStage, shortestWaitMs, talkButtonStands } from "../waiting";

/**
 * Says under the newest message what the learner waits for; where the talk button says it, only that the coach is busy.
 * Its place is there also when nothing is awaited, so that the chat doesn't move when it comes and goes.
 */
export function WaitingLine({ chat, language }: { chat: FreeChatView; language: InterfaceLanguage }) {
  const stage = useSettled(listWaitingStage(chat), shortestWaitMs);
  const saidBelow = talkButtonStands(chat);
  return (
    <View style={styles.line}>
      {stage && !(saidBelow && chat.voice.status === "connecting") && <Spinner size="small" />}
      {stage && (
        <WaitingStatus stage={stage} locale={language} style={[typography.muted, saidBelow && styles.unseen]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 24, flexDirection: "row", alignItems: "center", gap: 10, paddingHorizontal: 6 },
  unseen: { position: "absolute", opacity: 0 },
});
