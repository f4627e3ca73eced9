/*
 * Puts together the pages of Daily: front page, library, personalized review, dictation and
 * reader. One `DailyHome` lives as long as the component, and its state decides which pages are
 * drawn, while `goBack` serves the buttons on the pages and the back button of the device alike.
 * Effects tell the parent when a page fills the tab and call `onTurnAway` whenever the route, the
 * library or the review changes, and on unmounting.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { useStore } from "../common/store";
import { useBackButton } from "../platform/back-button";
import { FirstMoment } from "../platform/first-moment";
import { KeptPage } from "../ui/kept-page";
import { FailurePage, LoadingPage } from "../ui/page-state";
import type { InterfaceLanguage } from "../ui/ui-text";
import type { DailyArticleRef } from "./article-records";
import { DailyFrontPage } from "./daily-front-page";
import { DailyHome } from "./daily-home-state";
import { DailyLibrary } from "./daily-library";
import { DailyDictation } from "./dictation/daily-dictation";
import { DailyReader } from "./reader/daily-reader";
import { TopicOnItsWay } from "./topic-on-its-way";
import { CorrectionWorkoutScreen } from "./workout/correction-workout-screen";

export type DailyProps = {
  onBrowseTopics: () => void;
  onStartTopic: (topicId: string) => void;
  onStartDiscussion: (topicId: string, article: DailyArticleRef) => void;
  /** An article fills the tab, so that the header of the app gives way. */
  onImmersiveChange: (immersive: boolean) => void;
  interfaceLanguage?: InterfaceLanguage;
  /** The learner's own level, for whoever hasn't chosen one on this device. */
  backendLevel?: string;
  speechSpeed: number;
  onSpeechSpeedChange: (speed: number) => unknown;
  /** Opens at once. */
  resumeArticle?: DailyArticleRef;
  /**
   * Called whenever the reader is closed through `goBack`, whether or not its article was the
   * resumed one.
   */
  onResumeArticleClosed: () => void;
  /** The topic that the learner has chosen here is on its way. */
  topicOpening?: boolean;
  /** The learner does something else now than when they chose a topic. */
  onTurnAway?: () => void;
  onListenStory?: (article: DailyArticleRef) => void;
};

/** Something good to read every day. */
export function Daily(props: DailyProps) {
  const { interfaceLanguage: language = "en", backendLevel, onImmersiveChange, onTurnAway } = props;
  // The initializer runs on the first render alone, so a later change of `resumeArticle` doesn't
  // reach this `DailyHome`.
  const [daily] = useState(() => new DailyHome(props.resumeArticle));
  const state = useStore(daily.state);
  const { articles, route, libraryOpen, reviewOpen, error } = state;
  // What `enter` returns serves as the cleanup of the effect. `begin` has its own effect because
  // it runs again when the learner's level arrives or changes.
  useEffect(() => daily.enter(), [daily]);
  useEffect(() => daily.begin(backendLevel), [daily, backendLevel]);
  // The library doesn't count: it keeps the header of the app, unlike an article, dictation or the
  // review.
  const immersive = route !== undefined || reviewOpen;
  // The cleanup reports false, so the header also comes back when Daily is unmounted while an
  // article is open.
  useEffect(() => {
    onImmersiveChange(immersive);
    return () => onImmersiveChange(false);
  }, [immersive, onImmersiveChange]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: they turn away with each page that is left.
  useEffect(() => onTurnAway, [onTurnAway, route, libraryOpen, reviewOpen]);
  // Leaving dictation or the library doesn't call `onResumeArticleClosed`. The result of
  // `daily.goBack` is passed on to `useBackButton`.
  const goBack = () => {
    const closesArticle = route?.screen === "reader";
    const closed = daily.goBack();
    if (closesArticle) props.onResumeArticleClosed();
    return closed;
  };
  useBackButton(goBack);
  // Articles are tested before the error, so a list that is already there stays when a later load
  // fails. The front page and an open library are hidden rather than removed beneath other pages.
  // The reader is keyed by id, so another article starts with fresh state. It gets `topicOpening`
  // itself, which is why `TopicOnItsWay` is switched off there.
  return (
    <FirstMoment of={`${libraryOpen} ${reviewOpen} ${route?.screen}`} style={styles.page}>
      <KeptPage hidden={immersive || libraryOpen}>
        {articles ? (
          <DailyFrontPage daily={daily} language={language} {...props} />
        ) : error ? (
          <FailurePage text={error} language={language} retry="Try again" onRetry={() => daily.load(state.level)} />
        ) : (
          <LoadingPage text="Loading today’s reading…" />
        )}
      </KeptPage>
      {libraryOpen && (
        <KeptPage hidden={immersive}>
          <DailyLibrary daily={daily} language={language} />
        </KeptPage>
      )}
      {reviewOpen && <CorrectionWorkoutScreen interfaceLanguage={language} onBack={goBack} />}
      {route?.screen === "dictation" && (
        <DailyDictation
          articleId={route.id}
          level={route.level}
          backLabel="Daily"
          onBack={goBack}
          interfaceLanguage={language}
        />
      )}
      {route?.screen === "reader" && (
        <DailyReader
          key={route.id}
          id={route.id}
          initialLevel={route.level}
          onBack={goBack}
          onLevelChange={daily.followReader}
          onStartDiscussion={props.onStartDiscussion}
          topicOpening={props.topicOpening}
          onTurnAway={onTurnAway}
          onListenStory={props.onListenStory}
          speechSpeed={props.speechSpeed}
          onSpeechSpeedChange={props.onSpeechSpeedChange}
          interfaceLanguage={language}
        />
      )}
      <TopicOnItsWay opening={props.topicOpening && route?.screen !== "reader"} language={language} />
    </FirstMoment>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
