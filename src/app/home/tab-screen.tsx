import type { Ref } from "react";
import { Account } from "../../account/account";
import type { User } from "../../api/user";
import { ChatBubble, ChatText } from "../../chat/chat-bubble";
import { useStore } from "../../common/store";
import { FreeChat } from "../../free-chat/free-chat";
import { ConversationHistory, type ConversationHistoryHandle } from "../../history/conversation-history";
import { Achievements } from "../../progress/achievements";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { CoachHome } from "./coach-home";
import { ComingScreen } from "./coming-screens";
import { SettingsPage } from "./settings-page";

type TabScreenProps = {
  home: CoachHome;
  user: User;
  language: InterfaceLanguage;
  onUserChange: (user: User) => void;
  /** Lets the header's back arrow close an opened conversation first. */
  history: Ref<ConversationHistoryHandle>;
};

/** The screen of the tab on which the learner is. */
export function TabScreen({ home, user, language, onUserChange, history }: TabScreenProps) {
  const { navigator, topics, account } = home;
  const { tab, resumeFromMaterial, newRequest, optionsRequest } = useStore(navigator.state);
  const { preferences, ready, error } = useStore(home.preferences.state);
  const deletingAccount = useStore(account.deleting);
  switch (tab) {
    case "chat2":
      return (
        <FreeChat
          accountId={user.email}
          interfaceLanguage={language}
          voiceEnabled={ready}
          settingsFailed={!ready && error !== ""}
          onRetrySettings={home.preferences.load}
          speed={preferences.playbackSpeed ?? 1}
          pauseSeconds={preferences.storyPauseSeconds ?? 2}
          resumeFromMaterial={resumeFromMaterial}
          newRequest={newRequest}
          optionsRequest={optionsRequest}
          onNewStateChange={navigator.followNewChat}
          onTopic={topics.openFromCard}
        />
      );
    case "history":
      return (
        <ConversationHistory
          ref={history}
          interfaceLanguage={language}
          renderMessage={({ role, content }) => (
            <ChatBubble of={role === "user" ? "learner" : "coach"}>
              <ChatText>{content}</ChatText>
            </ChatBubble>
          )}
          onResume={(id, { topicId }) => topics.opening.resume(id, topicId)}
          onRelearn={topics.opening.relearn}
        />
      );
    case "achievements":
      return (
        <Achievements
          accountId={user.email}
          interfaceLanguage={language}
          onStartChat={() => home.navigateTo("chat2")}
        />
      );
    case "account":
      return (
        <Account
          user={user}
          onUserChange={onUserChange}
          onSignOut={account.signOut}
          onDelete={account.remove}
          deletingAccount={deletingAccount}
          interfaceLanguage={language}
        />
      );
    case "settings":
      return <SettingsPage language={language} languages={home.languages} preferences={home.preferences} />;
    default:
      return <ComingScreen tab={tab} language={language} />;
  }
}
