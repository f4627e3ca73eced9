import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import type { User } from "../../api/user";
import { failureText } from "../../common/failure-text";
import { useStore } from "../../common/store";
import type { DailyArticleRef } from "../../daily/article-records";
import { Daily } from "../../daily/daily";
import { showAlert } from "../../platform/alerts";
import { FirstMoment } from "../../platform/first-moment";
import { playbackSpeed } from "../../settings/preferences";
import { KeptPage } from "../../ui/kept-page";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { CoachHome } from "./coach-home";
import { learnerLevel } from "./learner-level";
import { StoryTab } from "./story-tab";

type DailyTabProps = {
  home: CoachHome;
  user: User;
  language: InterfaceLanguage;
  onImmersiveChange: (immersive: boolean) => void;
};

/** The daily articles. “Start a conversation” leads to the topics and back; “Listen as story” opens one on top. */
export function DailyTab({ home, user, language, onImmersiveChange }: DailyTabProps) {
  const { topics, preferences } = home;
  const { article, opening } = useStore(topics.state);
  const settings = useStore(preferences.state);
  const [story, setStory] = useState<DailyArticleRef>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: who goes to a story, or back, no longer wants a topic.
  useEffect(() => topics.opening.giveUp, [topics, story]);
  const open = (...topic: Parameters<typeof topics.opening.open>) =>
    topics.opening
      .open(...topic)
      .catch((error) => showAlert("Couldn't start this discussion.", failureText(error, "Please try again.")));
  return (
    <FirstMoment of={story !== undefined} style={styles.page}>
      <KeptPage hidden={story !== undefined}>
        <Daily
          interfaceLanguage={language}
          backendLevel={learnerLevel(user, settings)}
          speechSpeed={playbackSpeed(settings.preferences.speed)}
          resumeArticle={article}
          onSpeechSpeedChange={(chosen) => preferences.update({ speed: chosen })}
          onImmersiveChange={onImmersiveChange}
          onResumeArticleClosed={topics.closeArticle}
          topicOpening={opening}
          onTurnAway={topics.opening.giveUp}
          onBrowseTopics={topics.browse}
          onStartTopic={(topicId) => open(topicId)}
          onStartDiscussion={(topicId, about) => open(topicId, { article: about })}
          onListenStory={setStory}
        />
      </KeptPage>
      {story && (
        <StoryTab home={home} user={user} language={language} article={story} onExit={() => setStory(undefined)} />
      )}
    </FirstMoment>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
