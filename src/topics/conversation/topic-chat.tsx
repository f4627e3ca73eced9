/*
 * Draws a conversation from the session: a scrolling list of messages on top, and below it a panel
 * with failures, the state of syncing and the composer. The session supplies the messages and the
 * status; what the learner does goes back through the callbacks and the session's own functions.
 * One scroll object is shared by the list, the jump button and the composer, so that sending
 * something can bring the list back to its end. The status and the playing message together decide
 * which row is marked as speaking and when a written answer is handed over.
 */
import { type ReactNode, useEffect, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { usePlayback } from "../../audio/use-playback";
import type { ChatMessage } from "../../chat/chat-message";
import { ChatList } from "../../chat/list/chat-list";
import { JumpToLatest } from "../../chat/list/jump-to-latest";
import { useWrittenAnswers } from "../../chat/written-answers";
import { useStore } from "../../common/store";
import { LessonsOfChat } from "../../lessons/open-lessons";
import { column } from "../../ui/column";
import { FailureLine } from "../../ui/failure-line";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { ConversationSession } from "../conversation-session";
import { ChatComposer } from "./chat-composer";
import { CoachPreparing } from "./coach-preparing";
import { coachWaiting } from "./coach-waiting";
import { ContextInView } from "./context-in-view";
import { currentContext, pinnable } from "./current-context";
import type { MessageDraft } from "./message-draft";
import { PinnedContext } from "./pinned-context";
import { PlayableMessage } from "./playable-message";
import { SyncToast } from "./sync-toast";

type TopicChatProps = {
  session: ConversationSession;
  /**
   * Its lessons are provided around both the message list and the composer, so the two work on the
   * same ones.
   */
  draft: MessageDraft;
  interfaceLanguage: InterfaceLanguage;
  /** The text of the coach's voice messages shows by itself; else after a long press. */
  captions: boolean;
  /** The conversation is being ended. */
  ending: boolean;
  /** Stands under the last message. */
  foot?: ReactNode;
  /** Lies over the conversation until the learner has answered it. */
  suggestion?: ReactNode;
  onReplay: (message: ChatMessage) => void;
  onTasks: () => void;
};

/** A conversation with the coach, whichever engine carries it. */
export function TopicChat(props: TopicChatProps) {
  const { session, draft, interfaceLanguage, captions, ending, foot, suggestion, onReplay, onTasks } = props;
  // Without mayDiscard the toast gets no discard handler at all, only the one for trying again.
  const { messages, picture, task, status, playingId, voiceInputEnabled, error, sync, mayDiscard } = session;
  const context = currentContext(messages, picture);
  // A context that can't be pinned is still used below: the title of its practice can name the
  // task in the composer.
  const pinned = pinnable(context) ? context : undefined;
  // The initializer runs once for each mount and the setter is left out, so the same object lasts
  // through all renders. Made anew in each render, it would lose its scroll state and the effect
  // below would run every time.
  const [view] = useState(() => new ContextInView());
  const { scroll } = view;
  const contextHidden = useStore(view.contextHidden);
  // Depends on the id and not on the message, so a new object for the same message doesn't start
  // it again. What follow returns is handed to React as the cleanup.
  useEffect(() => view.follow(pinned?.id), [view, pinned?.id]);
  // The playingId counts only while the status is "speaking"; in any other status no row is
  // marked, even if an id is still set.
  const spoken = status === "speaking" ? playingId : undefined;
  // Called with undefined too, since a hook has to run in every render. While the sound is
  // loading, the answer counts as not yet begun.
  const soundComes = usePlayback(spoken) === "loading";
  // Only the last message matters; an empty conversation gives false.
  const toRead = messages.at(-1)?.toRead === true;
  // Until the first word is heard, the learner may begin to write, which silences the coach. So only then is it clear
  // whether a screen reader has to read the answer.
  const answering = status === "connecting" || status === "thinking" || soundComes || (spoken && toRead);
  // While an answer is under way it gets an empty list instead of being skipped, which keeps the
  // order of hooks. Example: with the status "speaking", the sound already playing and toRead
  // false, answering is false and the messages are passed on.
  useWrittenAnswers({ messages: answering ? [] : messages, heard: voiceInputEnabled && !toRead });
  const waiting = coachWaiting(session);
  return (
    <LessonsOfChat value={draft.lessons}>
      <View style={styles.messages}>
        {pinned && (
          <PinnedContext
            key={pinned.id}
            message={pinned}
            hidden={!contextHidden}
            interfaceLanguage={interfaceLanguage}
          />
        )}
        <ChatList
          scroll={scroll}
          label="Conversation"
          rows={messages}
          drawRow={(message) => (
            <PlayableMessage
              item={message}
              showText={captions || !voiceInputEnabled}
              audioEnabled={voiceInputEnabled}
              interfaceLanguage={interfaceLanguage}
              speaking={message.id === spoken}
              onReplay={onReplay}
            />
          )}
          head={<View style={styles.edge} />}
          foot={
            <View style={styles.foot}>
              {waiting && <CoachPreparing interfaceLanguage={interfaceLanguage} stage={waiting} />}
              {foot}
            </View>
          }
        />
        <View style={styles.jump}>
          <JumpToLatest scroll={scroll} title="↓ Latest" name="Jump to the latest message" />
        </View>
        {suggestion && (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={styles.suggestion}
            contentContainerStyle={styles.suggested}
          >
            {suggestion}
          </ScrollView>
        )}
      </View>
      <View style={styles.panel}>
        <FailureLine text={error} />
        <SyncToast
          text={sync}
          connecting={status === "connecting"}
          onRetry={session.retrySave}
          onDiscard={mayDiscard ? session.discardUnsaved : undefined}
          interfaceLanguage={interfaceLanguage}
        />
        <ChatComposer
          session={session}
          draft={draft}
          interfaceLanguage={interfaceLanguage}
          taskTitle={task && !task.ambient ? task.title : context?.practice?.title}
          ending={ending}
          onSaid={() => scroll.followLatest(false)}
          onTasks={onTasks}
        />
      </View>
    </LessonsOfChat>
  );
}

/**
 * The jump button and the suggestion are positioned within the messages area, so neither covers
 * the panel with the composer. The suggestion comes later in the tree and so lies over the button;
 * its maxHeight is that of the messages area.
 */
const styles = StyleSheet.create({
  messages: { flex: 1 },
  jump: { position: "absolute", right: 16, bottom: 8 },
  /** Large text makes it scroll. */
  suggestion: { position: "absolute", right: 0, bottom: 0, left: 0, maxHeight: "100%" },
  suggested: { ...column, paddingHorizontal: 16 },
  edge: { height: 8 },
  foot: { gap: 16, paddingTop: 8, paddingBottom: 24 },
  panel: { ...column, gap: 8, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 12 },
});
