/*
 * Shows the activity that belongs to the child in the session state, with the chat's error line
 * above it. The kind is looked at first, since a daily child is played as a story; for the others
 * the practice mode picks the component. Each activity gets a callback from `actions` through
 * which it hands control back to the chat. The choice is made anew on each render, and keys make
 * sure that one visit doesn't inherit the state of another.
 */
import { StyleSheet, View } from "react-native";
import type { ActivityProps } from "../activities/activity-visit";
import { StandardListeningActivity } from "../activities/listening-activity";
import { StandardNumberActivity } from "../activities/number-activity";
import { StandardTextActivity } from "../activities/text-activity";
import { StoryChat } from "../story/story-chat";
import type { StoryChatProps } from "../story/story-chat-props";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";

/** How a story plays that a card opens here. `autoPlay` is off for one that was still open from an earlier visit. */
export type StoryHosting = Pick<StoryChatProps, "speed" | "pauseSeconds" | "newChatRequest" | "autoPlay">;

/**
 * `story` is used for a daily child only; the practice activities don't get it.
 */
type SessionChildProps = {
  chat: FreeChatView;
  actions: FreeChatActions;
  language: InterfaceLanguage;
  story: StoryHosting;
};

/** Takes the place of the chat while a card's activity runs. */
export function SessionChild(props: SessionChildProps) {
  return (
    <View style={styles.page}>
      <FailureLine text={props.chat.screenError} style={styles.error} />
      <Child {...props} />
    </View>
  );
}

/**
 * Expects a session whose child is set. Without one, `mode` is undefined and the default case
 * below would open number listening.
 */
function Child({ chat, actions, language, story }: SessionChildProps) {
  const { accountId, state, busy, voiceEnabled } = chat;
  const { child, sessionId, selectionId = "" } = state;
  const mode = child?.practiceMode;
  // What the practice activities have in common. They all come back through `activityReturned`,
  // whereas a story reports through `storyReturned` and a practice that can't be opened through
  // `leavePractice`.
  const visit: ActivityProps & { interfaceLanguage: InterfaceLanguage } = {
    parentSessionId: sessionId,
    selectionId,
    interfaceLanguage: language,
    onReturn: actions.activityReturned,
  };
  // React mounts an activity afresh when its key changes, so another selection or another account
  // can't go on with answers and timers of the one before. Dropping either part would let that
  // state leak when only that part changes.
  const key = `${accountId}:${selectionId}`;
  // Comes before any look at the mode, so a daily child opens as a story whatever its
  // `practiceMode` says.
  if (child?.kind === "daily") {
    return (
      <StoryChat
        key={selectionId}
        {...story}
        accountId={accountId}
        interfaceLanguage={language}
        level="A1"
        voiceEnabled={voiceEnabled}
        initialArticleId={child.resourceId}
        visitId={selectionId}
        onLifecycle={actions.observeStory}
        onReturn={actions.storyReturned}
      />
    );
  }
  // These two modes have no activity here. They need this branch, as they would otherwise fall to
  // the default and open number listening.
  if (mode === "retelling" || mode === "question_asking")
    return <NotAvailable busy={busy} language={language} onLeave={actions.leavePractice} />;
  switch (mode) {
    case "news_listening":
      return <StandardListeningActivity key={key} kind="news" {...visit} />;
    case "sentence_listening":
      return <StandardListeningActivity key={key} kind="sentence" {...visit} />;
    case "shadowing":
    // Both modes share one component. Within these cases `mode` is narrowed to the two names, so
    // it can be passed on as `kind`.
    case "dictation":
      return <StandardTextActivity key={key} kind={mode} {...visit} />;
    // Number listening, and any mode without a case here.
    default:
      return <StandardNumberActivity key={key} {...visit} />;
  }
}

type NotAvailableProps = { busy: boolean; language: InterfaceLanguage; onLeave: () => void };

/**
 * The way out when a selected practice can't be opened. The button waits while the chat is busy,
 * so that leaving doesn't run into another action.
 */
function NotAvailable({ busy, language, onLeave }: NotAvailableProps) {
  return (
    <View style={styles.notice}>
      <Text style={[typography.body, styles.text]}>
        {uiText(language, "This practice is not available in this release.", "本次发布暂未开放这项练习。")}
      </Text>
      <Button title={uiText(language, "Back to chat", "返回聊天")} disabled={busy} onPress={onLeave} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  error: { padding: 16, paddingBottom: 0 },
  notice: { flex: 1, justifyContent: "center", gap: 16, padding: 16 },
  text: { textAlign: "center" },
});
