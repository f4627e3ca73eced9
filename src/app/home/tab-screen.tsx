/*
 * Picks the one screen that belongs to the navigator's tab and connects it to the parts of the
 * coach home. Requests for free chat come down as counters, and the chat reports back to the
 * navigator what the header may offer. Changing the tab unmounts the screen before it along with
 * its local state, while the stores in the home carry on.
 */
import type { Ref } from "react";
import type { User } from "../../api/user";
import { useStore } from "../../common/store";
import { ArticleCandidates } from "../../daily/candidates/article-candidates";
import { FreeChat } from "../../free-chat/free-chat";
import { ConversationHistory, type ConversationHistoryHandle } from "../../history/conversation-history";
import { StandalonePractice } from "../../practice/standalone-practice";
import { Achievements } from "../../progress/achievements";
import { PlayableMessage } from "../../topics/conversation/playable-message";
import type { InterfaceLanguage } from "../../ui/ui-text";
import { AccountTab } from "./account-tab";
import type { CoachHome } from "./coach-home";
import { DailyTab } from "./daily-tab";
import { coachTabs } from "./header/coach-tab";
import { SettingsPage } from "./settings-page";
import { StoryTab } from "./story-tab";
import { TopicTab } from "./topic/topic-tab";

type TabScreenProps = {
  home: CoachHome;
  user: User;
  language: InterfaceLanguage;
  onUserChange: (user: User) => void;
  /** Lets the header's back arrow close an opened conversation first. */
  history: Ref<ConversationHistoryHandle>;
  onImmersiveChange: (immersive: boolean) => void;
};

/** The screen of the tab on which the learner is. */
export function TabScreen(props: TabScreenProps) {
  const { home, user, language, onUserChange, history, onImmersiveChange } = props;
  const { navigator, topics } = home;
  // The two requests are counts, so a second press is told from the first: 1 becomes 2. They
  // aren't reset when free chat unmounts, so it may mount with a count above 0; only an increase
  // is a request.
  const { tab, resumeFromMaterial, newRequest, optionsRequest } = useStore(navigator.state);
  const { preferences, ready, error } = useStore(home.preferences.state);
  // This is a value from the topic state; topics.opening further down is the object whose methods
  // resume, relearn and give up.
  const { opening } = useStore(topics.state);
  // There is no default, so a new tab needs its own case here or it shows nothing.
  switch (tab) {
    // Unlike the story, free chat opens before the settings are known: voice stays off until then,
    // and a missing speed or pause falls back to 1 and 2 seconds. The settings count as failed
    // only while none were ever loaded, since a failed save also sets the error but leaves ready
    // true.
    case coachTabs.freeChat:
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
          onSettingsChange={navigator.followChatOptions}
          onTopic={topics.openFromCard}
        />
      );
    case coachTabs.topics:
      return <TopicTab home={home} language={language} />;
    // No article is passed, so the story takes the learner's own level.
    case coachTabs.story:
      return <StoryTab home={home} user={user} language={language} />;
    case coachTabs.daily:
      return <DailyTab home={home} user={user} language={language} onImmersiveChange={onImmersiveChange} />;
    case coachTabs.practice:
      return <StandalonePractice email={user.email} />;
    case coachTabs.articleCandidates:
      return <ArticleCandidates />;
    // Resuming and relearning go through the topics, as does replaying a message, so history
    // itself starts no conversation here.
    case coachTabs.history:
      return (
        <ConversationHistory
          ref={history}
          resuming={opening}
          interfaceLanguage={language}
          renderMessage={(message) => (
            <PlayableMessage showText item={message} interfaceLanguage={language} onReplay={topics.tapMessage} />
          )}
          onResume={(id, { topicId }) => topics.opening.resume(id, topicId)}
          onRelearn={topics.opening.relearn}
          onTurnAway={topics.opening.giveUp}
        />
      );
    case coachTabs.achievements:
      return (
        <Achievements
          accountId={user.email}
          interfaceLanguage={language}
          onStartChat={() => home.navigateTo(coachTabs.freeChat)}
        />
      );
    case coachTabs.account:
      return <AccountTab home={home} user={user} language={language} onUserChange={onUserChange} />;
    // The page gets the owners rather than their values, because it subscribes to both and calls
    // their methods.
    case coachTabs.settings:
      return <SettingsPage language={language} languages={home.languages} preferences={home.preferences} />;
  }
}
