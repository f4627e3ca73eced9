/*
 * Holds the story back until the learner's playback settings are known, and shows a loading or
 * failure page meanwhile. The preference store drives the change from one to the other. It serves
 * as a tab of its own, or plays a given article with a way back.
 */
import { StyleSheet, View } from "react-native";
import type { User } from "../../api/user";
import { useStore } from "../../common/store";
import type { DailyArticleRef } from "../../daily/article-records";
import { StoryChat } from "../../story/story-chat";
import { Button } from "../../ui/button";
import { FailurePage, LoadingPage } from "../../ui/page-state";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { CoachHome } from "./coach-home";
import { learnerLevel } from "./learner-level";

type StoryTabProps = {
  home: CoachHome;
  user: User;
  language: InterfaceLanguage;
  /** The article to hear as a story, and the way back to it. */
  article?: DailyArticleRef;
  /**
   * Without it, the waiting page has no back button.
   */
  onExit?: () => void;
};

/** A story to listen to, as soon as it is known how the learner wants to hear it. */
export function StoryTab({ home, user, language, article, onExit }: StoryTabProps) {
  // The whole state is kept because learnerLevel compares the current level with the first one
  // loaded.
  const settings = useStore(home.preferences.state);
  const { preferences, ready, error } = settings;
  const { playbackSpeed, storyPauseSeconds } = preferences;
  // This comes before the look at the error, so a save that fails later doesn't take away a
  // running story. Comparing with undefined lets a pause of 0 seconds count as known.
  if (ready && playbackSpeed !== undefined && storyPauseSeconds !== undefined) {
    return (
      <StoryChat
        accountId={user.email}
        interfaceLanguage={language}
        level={article?.level ?? learnerLevel(user, settings)}
        initialArticleId={article?.id}
        speed={playbackSpeed}
        pauseSeconds={storyPauseSeconds}
        voiceEnabled
        onExit={onExit}
      />
    );
  }
  // Until a first load succeeds, the store keeps its error during a retry, so the failure page
  // stays up rather than switching to loading.
  return (
    <View style={styles.page}>
      {onExit && <Button compact quiet title={uiText(language, "Back to reading", "返回阅读")} onPress={onExit} />}
      {error ? (
        <FailurePage text={error} language={language} onRetry={home.preferences.load} />
      ) : (
        <LoadingPage text="Loading playback settings…" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
