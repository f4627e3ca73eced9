import type { User } from "../../api/user";
import { failureText } from "../../common/failure-text";
import { useStore } from "../../common/store";
import { Daily } from "../../daily/daily";
import { showAlert } from "../../platform/alerts";
import { playbackSpeed } from "../../settings/preferences";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { CoachHome } from "./coach-home";

type DailyTabProps = {
  home: CoachHome;
  user: User;
  language: InterfaceLanguage;
  onImmersiveChange: (immersive: boolean) => void;
};

/** The daily articles, from which a talk about one leads to the coach and back. */
export function DailyTab({ home, user, language, onImmersiveChange }: DailyTabProps) {
  const { topics, preferences } = home;
  const { article } = useStore(topics.state);
  const { speed } = useStore(preferences.state).preferences;
  const open = (...topic: Parameters<typeof topics.opening.open>) =>
    topics.opening
      .open(...topic)
      .catch((error) => showAlert("Couldn't start this discussion.", failureText(error, "Please try again.")));
  return (
    <Daily
      interfaceLanguage={language}
      backendLevel={user.learnerLevel}
      speechSpeed={playbackSpeed(speed)}
      resumeArticle={article}
      onSpeechSpeedChange={(chosen) => preferences.update({ speed: chosen })}
      onImmersiveChange={onImmersiveChange}
      onResumeArticleClosed={topics.closeArticle}
      onBrowseTopics={topics.browse}
      onStartTopic={(topicId) => open(topicId)}
      onStartDiscussion={(topicId, about) => open(topicId, { article: about })}
    />
  );
}
