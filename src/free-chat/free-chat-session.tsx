/*
 * Chooses between the running activity and the chat, and wires up the chat. One scroll object
 * connects the message list, the jump button and the actions, while one observations object
 * follows which offered cards come into view. Both belong to the mounted conversation and are set
 * up in effects once the history view exists.
 */
import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { type HostInstance, StyleSheet, View } from "react-native";
import { ChatScroll } from "../chat/list/chat-scroll";
import { JumpToLatest } from "../chat/list/jump-to-latest";
import { useWrittenAnswers } from "../chat/written-answers";
import { activityRuns } from "../learning/free-chat-state";
import { FirstMoment } from "../platform/first-moment";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ChatSettings } from "./chat-settings";
import { ControlsPanel } from "./controls-panel";
import { MessageList } from "./message-list";
import { useMaterialOfferObservations } from "./offer-observations";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";
import { SessionChild, type StoryHosting } from "./session-child";

/**
 * The conversation makes no use of `story`; it is there for the activity.
 */
type FreeChatSessionProps = {
  chat: FreeChatView;
  actions: FreeChatActions;
  language: InterfaceLanguage;
  story: StoryHosting;
};

/** The screen of one conversation: the chat, or the activity that runs in its place. */
export function FreeChatSession(props: FreeChatSessionProps) {
  const { state, voice, displayMessages } = props.chat;
  const activity = activityRuns(state);
  const { cardVoiceReturn } = state;
  // Here, since what the coach says after an activity comes along with the chat.
  useWrittenAnswers({
    messages: displayMessages,
    heard: voice.status !== "idle" && voice.status !== "error",
    voiceReturn: cardVoiceReturn?.enabled ? cardVoiceReturn.id : undefined,
  });
  return (
    <FirstMoment of={activity} style={styles.page}>
      {activity ? <SessionChild {...props} /> : <Conversation {...props} />}
    </FirstMoment>
  );
}

function Conversation({ chat, actions, language }: FreeChatSessionProps) {
  const { accountId, state, foreground } = chat;
  // Cards count as seen only in the foreground, with no card open and the conversation not over.
  const observations = useMaterialOfferObservations({
    accountId,
    sessionId: state.sessionId,
    offerGroupId: state.offerGroupId,
    cardIds: state.offers.map(({ id }) => id),
    enabled: foreground && !state.child && !state.closed,
  });
  // Created once per mount. A new object on each render would attach the list again every time. It
  // keeps the `check` of the first render.
  const [scroll] = useState(() => new ChatScroll(observations.check));
  const history = useRef<HostInstance>(null);
  // The history view is rendered unconditionally, so its ref is set when layout effects run. What
  // `watch` returns serves as the cleanup.
  useLayoutEffect(() => observations.watch(history.current!), [observations]);
  useEffect(() => actions.attachList(scroll), [actions, scroll]);
  // A card can be open while no activity runs. The messages then stay, but the jump button and the
  // controls are gone.
  return (
    <>
      <ChatSettings chat={chat} actions={actions} language={language} />
      <View ref={history} style={styles.history}>
        <MessageList chat={chat} actions={actions} language={language} scroll={scroll} observations={observations} />
        {!state.child && (
          <View style={styles.jump}>
            <JumpToLatest
              scroll={scroll}
              title={uiText(language, "Latest messages ↓", "最新消息 ↓")}
              name={uiText(language, "Jump to latest messages", "跳到最新消息")}
            />
          </View>
        )}
      </View>
      {!state.child && <ControlsPanel chat={chat} actions={actions} language={language} />}
    </>
  );
}

/**
 * The jump strip spans the full width to centre its button; `box-none` lets presses beside the
 * button reach the messages.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  history: { flex: 1 },
  jump: { position: "absolute", bottom: 8, left: 0, right: 0, alignItems: "center", pointerEvents: "box-none" },
});
