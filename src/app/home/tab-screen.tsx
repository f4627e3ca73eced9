import { Account } from "../../account/account";
import type { User } from "../../api/user";
import { useStore } from "../../common/store";
import { FreeChat } from "../../free-chat/free-chat";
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
};

/** The screen of the tab on which the learner is. */
export function TabScreen({ home, user, language, onUserChange }: TabScreenProps) {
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
