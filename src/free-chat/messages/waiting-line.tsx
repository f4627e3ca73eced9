import { StyleSheet, View } from "react-native";
import { Spinner } from "../../ui/spinner";
import { typography } from "../../ui/typography";
import type { InterfaceLanguage } from "../../ui/ui-text";
import { WaitingStatus } from "../../ui/waiting-status";
import type { FreeChatView } from "../session/chat-view";
import { useLasting } from "../use-lasting";
import { listWaitingStage } from "../waiting";

/** A wait shorter than this shows nothing. */
const shortestMs = 300;

/**
 * Says under the newest message what the learner waits for. Its place is there also when nothing is awaited, so that the
 * chat doesn't move when it comes and goes.
 */
export function WaitingLine({ chat, language }: { chat: FreeChatView; language: InterfaceLanguage }) {
  const stage = listWaitingStage(chat);
  const waiting = useLasting(stage !== undefined || chat.busy || chat.voice.status === "thinking", shortestMs);
  return (
    <View style={styles.line}>
      {waiting && <Spinner size="small" />}
      {waiting && stage && <WaitingStatus stage={stage} locale={language} style={typography.muted} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 36, flexDirection: "row", alignItems: "center", gap: 10, paddingHorizontal: 6 },
});
