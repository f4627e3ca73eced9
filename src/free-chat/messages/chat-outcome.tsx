/*
 * Shows what is left to say at the end of a chat: the number of completed turns, the practice
 * summary and the line that the conversation is saved. Each has its own condition: the count needs
 * a closed, settled chat with at least one turn, the summary needs an outcome with a review, and
 * the last line needs a closed chat alone.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { FreeChatPracticeSummary } from "../review/practice-summary";
import type { FreeChatActions } from "../session/chat-actions";
import type { FreeChatView } from "../session/chat-view";
import { preparesReview } from "../waiting";

type ChatOutcomeProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** What came of a review or of the whole conversation. */
export function ChatOutcome({ chat, actions, language }: ChatOutcomeProps) {
  const { state, voice, busy, voiceBusy, reviewDueOffered } = chat;
  const { outcome, child } = state;
  const closed = state.closed === true;
  // Settled means that no child conversation is open and no review is being prepared, awaited or
  // saved. Until then the summary is hidden by its style but stays mounted, since unmounting would
  // lose its state.
  const settled = !child && !preparesReview(chat) && !voice.reviewPending && !voice.saving;
  // A missing outcome counts as 0 turns, which shows no line.
  const turns = outcome?.completedTurns ?? 0;
  return (
    <>
      {outcome && settled && closed && turns > 0 && (
        <Text style={[typography.muted, styles.line]}>
          {uiText(
            language,
            `Completed ${turns} conversation ${turns === 1 ? "turn" : "turns"}.`,
            `本次完成 ${turns} 轮交流。`,
          )}
        </Text>
      )}
      {outcome?.review && (
        // Folded out or away, it stays as the learner left it.
        <View style={!settled && styles.hidden}>
          <FreeChatPracticeSummary
            review={outcome.review}
            closed={closed}
            zh={language === "zh"}
            onReview={reviewDueOffered ? actions.startDueReview : undefined}
            reviewDisabled={busy || voiceBusy}
          />
        </View>
      )}
      {closed && (
        <Text style={[typography.muted, styles.line]}>
          {uiText(
            language,
            "Conversation saved. Start a new chat whenever you like.",
            "这段对话已保存，想聊时可以开始新对话。",
          )}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  line: { textAlign: "center" },
  hidden: { display: "none" },
});
