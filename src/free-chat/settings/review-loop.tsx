/*
 * Turns the flags of the chat view into the learner's next choices and hands each press straight
 * to an action; it keeps no state of its own. The plain review button and the card of a background
 * review exclude each other, while the next discussion and the unfinished review show
 * independently of them. One helper picks the card's words and another decides on its status
 * button, both from the same preparation.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "../../ui/button";
import { LiveArea } from "../../ui/live-area";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { BackgroundReviewView } from "../session/background-review";
import type { FreeChatActions } from "../session/chat-actions";
import type { FreeChatView } from "../session/chat-view";

type ReviewLoopProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** How the learner can go on from here: a review, the next discussion, or a review left unfinished. */
export function ReviewLoop({ chat, actions, language }: ReviewLoopProps) {
  const { inChat, busy, voiceBusy, loopChoices, backgroundReview, preparedAction, unfinishedReview } = chat;
  if (!inChat) return null;
  // Voice activity blocks whatever starts or continues something, but not the status check, which
  // heeds busy alone, nor the postponing, which is never disabled.
  const blocked = busy || voiceBusy;
  // Once there is a background review, the plain button gives way to the card, whose own button
  // calls the same action but shows only with a prepared action. The unfinished review counts from
  // zero, so index 2 of 5 reads 3/5.
  const { review, nextChat } = loopChoices;
  return (
    <>
      {review && !backgroundReview && (
        <Button
          title={uiText(language, "Speaking review", "口语回顾")}
          disabled={blocked}
          onPress={actions.startPreparedReview}
        />
      )}
      {backgroundReview && (
        <LiveArea style={styles.card}>
          <Text style={typography.small}>{backgroundReviewText(backgroundReview, language)}</Text>
          {preparedAction && (
            <Button
              title={
                preparedAction === "start"
                  ? uiText(language, "Start prepared speaking review", "开始已准备的口语回顾")
                  : uiText(language, "Continue saved review preparation", "继续准备回顾")
              }
              disabled={blocked}
              onPress={actions.startPreparedReview}
            />
          )}
          {stands(backgroundReview) && (
            <TextButton
              title={uiText(language, "Check review status", "查看回顾准备状态")}
              disabled={busy}
              onPress={actions.checkReviewPreparation}
            />
          )}
        </LiveArea>
      )}
      {nextChat && (
        <Button
          quiet
          title={`${uiText(language, "Start the next discussion", "开始下一次聊聊")} · ${nextChat.title}`}
          disabled={blocked}
          onPress={actions.startPreparedNextChat}
        />
      )}
      {unfinishedReview && (
        <View style={styles.card}>
          <Text style={typography.small}>
            {uiText(
              language,
              "An earlier speaking review is unfinished. Continue whenever you like.",
              "之前还有未完成的口语回顾，想练时再继续。",
            )}
          </Text>
          <Button
            title={`${uiText(language, "Continue earlier review", "继续之前的回顾")} · ${unfinishedReview.index + 1}/${unfinishedReview.total}`}
            disabled={blocked}
            onPress={actions.continueUnfinishedReview}
          />
          <TextButton title={uiText(language, "Not now", "暂时不练")} onPress={actions.postponeUnfinishedReview} />
        </View>
      )}
    </>
  );
}

/** The preparation neither goes on nor ended: only the learner can ask about it. */
function stands({ poll, empty, ready }: BackgroundReviewView): boolean {
  // One flag that is set is enough to hide the status button.
  return !poll && !empty && !ready;
}

/**
 * The order of the tests is the rule: a result outranks the status, so a review that is ready
 * reads as ready even if its status still says running.
 */
function backgroundReviewText({ empty, ready, status }: BackgroundReviewView, language: InterfaceLanguage): string {
  // Tested before ready, so that with both flags set the learner isn't invited to start.
  if (empty) {
    return uiText(
      language,
      "No new review points this time. You can keep chatting.",
      "本次没有新增复盘点，可以继续聊天。",
    );
  }
  if (ready) {
    return uiText(
      language,
      "Your speaking review is ready. Start whenever you like.",
      "口语回顾已准备好，想练时再开始。",
    );
  }
  if (status === "running") {
    return uiText(
      language,
      "Preparing your review in the background. You can keep chatting.",
      "正在后台整理口语回顾，可以继续聊天。",
    );
  }
  // Two statuses share one text, since the learner needs to know the same of both: the request is
  // kept, and chatting can go on.
  if (status === "waiting" || status === "queued") {
    return uiText(
      language,
      "Your review request is saved and waiting for preparation. You can keep chatting.",
      "口语回顾请求已保存，正在等待准备，可以继续聊天。",
    );
  }
  // Catches every other status, a missing one too. A status added later reads as not completed
  // until it gets a branch above.
  return uiText(
    language,
    "Review preparation has not completed. You can keep chatting; failed calls are not retried automatically.",
    "回顾准备尚未完成，可以继续聊天；不会自动重试失败调用。",
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: mobileUi.cardPadding, borderRadius: mobileUi.cardRadius, backgroundColor: colors.tint },
});
