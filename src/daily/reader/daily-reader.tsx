/*
 * Shows one daily article with its narration, its toolbar and the panels opened from it.
 * `DailyReader` makes one `DailyReading`, which loads the article and drives the player, and draws
 * from that object's store; buttons call its methods, and the changed state comes back through
 * `useStore`. One field, `overlay`, decides which panel is open, so two can't be open together.
 * `SpokenLine` gets the scroll view's size, offset and refs, and `ArticleBody` passes it the
 * spoken place. The toolbar and the clock read the player's own store, as the position isn't part
 * of the reading's state.
 */
import { useEffect, useState } from "react";
import { Platform, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { usePart, useStore } from "../../common/store";
import { FirstMoment } from "../../platform/first-moment";
import { trackFunnel } from "../../realtime/session/reports/connection-reports";
import { Button } from "../../ui/button";
import { ChatIcon } from "../../ui/chat-icon";
import { aboveBar, column } from "../../ui/column";
import { playingTime } from "../../ui/duration-text";
import { FailureLine } from "../../ui/failure-line";
import { Heading } from "../../ui/heading";
import { HintedPressable } from "../../ui/hinted-pressable";
import { KeptPage, useCovered } from "../../ui/kept-page";
import { LiveArea } from "../../ui/live-area";
import { FailurePage, LoadingPage } from "../../ui/page-state";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { useLasting } from "../../ui/use-settled";
import type { DailyArticle, DailyArticleRef } from "../article-records";
import { DailyRealtimeQuestion } from "../ask/daily-realtime-question";
import { Cover } from "../cover";
import { DailyHeader } from "../daily-header";
import { DailyLevelPicker } from "../daily-level-picker";
import { dailyStyles } from "../daily-styles";
import { DailyDictation } from "../dictation/daily-dictation";
import { LevelButton } from "../level-button";
import type { DailyLevel } from "../levels";
import { DailyPractice } from "../practice/daily-practice";
import { TopicOnItsWay } from "../topic-on-its-way";
import { ArticleBody } from "./article-body";
import type { ArticlePlayer } from "./article-player";
import { DailyReading, isOccupied } from "./daily-reading";
import { DailySettings } from "./daily-settings";
import { NarrationFailure } from "./narration-failure";
import { SpokenLine } from "./spoken-line";

/**
 * The first render's props object goes to `DailyReading` and stays there, so a later `id`,
 * `onLevelChange` or `onSpeechSpeedChange` isn't picked up while the component lives. The other
 * callbacks are read anew at each render.
 */
export type DailyReaderProps = {
  id: string;
  /**
   * A changed value runs the leave function that `enter` returned and then enters again, so the
   * article is loaded anew.
   */
  initialLevel?: DailyLevel;
  onBack: () => void;
  onStartDiscussion: (topicId: string, article: DailyArticleRef) => void;
  /**
   * Shows the notice that a topic is on its way, except while the recap is open: there
   * `DailyPractice` gets the flag as `discussionOpening` instead.
   */
  topicOpening?: boolean;
  /**
   * Called when the recap, the dictation or a question opens. It is called once more if a
   * different function is passed while one of them is open, so a stable function avoids repeats.
   */
  onTurnAway?: () => void;
  /**
   * Called as soon as another level is picked, before its article has arrived, so that level may
   * still fail to open. Picking the level that is already shown or being opened doesn't call it.
   */
  onLevelChange: (level: DailyLevel) => void;
  /**
   * Without this callback the story button isn't drawn at all.
   */
  onListenStory?: (article: DailyArticleRef) => void;
  interfaceLanguage: InterfaceLanguage;
  speechSpeed: number;
  /**
   * The result is awaited: until it settles, `followSpeed` ignores `speechSpeed`, so that an old
   * value can't undo the learner's choice.
   */
  onSpeechSpeedChange: (speed: number) => unknown;
};

/** One article, read aloud, with all that can be done with it. Another article needs another `key`. */
export function DailyReader(props: DailyReaderProps) {
  const { initialLevel, onBack, onTurnAway, interfaceLanguage: language, speechSpeed } = props;
  // The function form builds the reading, with its player and timer, for the first render and
  // keeps it afterwards. A plain `new` here would build another one at each render.
  const [reading] = useState(() => new DailyReading(props, speechSpeed));
  const state = useStore(reading.state);
  const { article, opening, error, settings, overlay } = state;
  const [spokenLine] = useState(() => new SpokenLine());
  // `enter` returns its own ending, and the arrow hands that to React as the cleanup. Leaving the
  // page therefore stops the app-state listener, aborts the request, cancels a countdown and
  // closes the player.
  useEffect(() => reading.enter(initialLevel), [reading, initialLevel]);
  // A speed that changes elsewhere reaches an open article this way. The constructor has already
  // set the first value, so the first run only repeats it.
  useEffect(() => reading.followSpeed(speechSpeed), [reading, speechSpeed]);
  useEffect(() => spokenLine.comeBackWith(reading.player), [spokenLine, reading]);
  const covered = useCovered();
  // This is a plain field and not state, since nothing is drawn from it. The reading looks at it
  // when the browser's own play button is pressed, so that the narration doesn't start beneath
  // another page.
  useEffect(() => {
    reading.covered = covered;
  }, [reading, covered]);
  // True for the recap, the dictation and a question. The level menu and the settings leave it
  // false, so the learner can try a speed while the voice goes on.
  const occupied = isOccupied(overlay);
  // `held` is set on both changes, but `onTurnAway` is told only about the turn away and not about
  // the return.
  useEffect(() => {
    spokenLine.held = occupied;
    if (occupied) onTurnAway?.();
  }, [spokenLine, occupied, onTurnAway]);
  // An error takes the whole page only while there is no article to show. Once one is open, the
  // same text appears as a line under it. `load` clears the error first, so a retry falls through
  // to the loading page below.
  if (!article && error)
    return (
      <FailurePage text={error} language={language} retry="Try again" onRetry={() => reading.load()}>
        <TextButton title="Back" onPress={onBack} />
      </FailurePage>
    );
  // Neither an article nor an error: the first load is still under way. Past this point `article`
  // is defined, which the rest of the function relies on.
  if (!article)
    return (
      <View style={dailyStyles.fullSheet}>
        <DailyHeader back="Daily" onBack={onBack} />
        <LoadingPage text={uiText(language, "Opening the article…", "正在打开文章…")} />
      </View>
    );
  const { level, availableLevels, title, coverUrl, words } = article;
  // The panels stay in the tree and get `visible` from `overlay`. In the settings, moving a slider
  // calls `preview`, which applies the value without storing it, and the commit callbacks store
  // it. The question has the article's id as its `key`, so an article with another id gets a fresh
  // one. While another level loads, the old text stays readable and `opening` supplies the line
  // below it.
  const page = (
    <View style={dailyStyles.fullSheet}>
      <DailyHeader back="Daily" onBack={onBack}>
        <LevelButton
          level={level}
          name="Article level"
          hint="Opens the article level menu"
          open={overlay === "levels"}
          onPress={() => reading.show("levels")}
        />
        <TextButton
          title={uiText(language, "Dictation", "听写")}
          largestText={1.2}
          onPress={() => reading.show("dictation")}
        />
        <Pressable
          role="button"
          aria-label="Aa Reading settings"
          aria-expanded={overlay === "settings"}
          onPress={() => reading.show("settings")}
          style={({ pressed }) => [styles.tool, pressed && dailyStyles.pressed]}
        >
          <Text maxFontSizeMultiplier={1.4} style={typography.heading}>
            Aa
          </Text>
        </Pressable>
      </DailyHeader>
      <ScrollView
        ref={spokenLine.attachPage}
        onLayout={({ nativeEvent }) => spokenLine.measure(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => spokenLine.scrolledTo(nativeEvent.contentOffset.y)}
        scrollEventThrottle={100}
        style={aboveBar}
        contentContainerStyle={styles.scrolled}
      >
        <View ref={spokenLine.attachContent} style={[dailyStyles.page, styles.page]}>
          {coverUrl && <Cover source={coverUrl} letter={false} style={styles.cover} />}
          <Heading level={1} style={styles.title}>
            {title}
          </Heading>
          <Text style={dailyStyles.meta}>
            {`${level} · ${words.length} words · ${uiText(language, "AI-generated learning content", "内容由 AI 生成")} · Double-tap a word to hear it again`}
          </Text>
          <ArticleBody article={article} player={reading.player} settings={settings} onSpoken={spokenLine.follow} />
          <AfterReading {...props} article={article} reading={reading} />
        </View>
      </ScrollView>
      {opening && (
        <Text aria-live="polite" style={[typography.muted, styles.news]}>
          {uiText(language, `Opening level ${opening}…`, `正在打开 ${opening} 级…`)}
        </Text>
      )}
      <FailureLine text={error} style={styles.news} />
      <NarrationFailure player={reading.player} language={language} style={styles.news} />
      <Toolbar reading={reading} language={language} />
      <DailyLevelPicker
        visible={overlay === "levels"}
        levels={availableLevels}
        value={level}
        onPick={reading.switchLevel}
        onClose={reading.hide}
      />
      <DailySettings
        visible={overlay === "settings"}
        value={settings}
        onChange={reading.choose}
        onFontSizeChange={(fontSize) => reading.preview({ fontSize })}
        onFontSizeCommit={(fontSize) => reading.choose({ fontSize })}
        onSpeedChange={(speed) => reading.preview({ speed })}
        onSpeedCommit={reading.chooseSpeed}
        onClose={reading.hide}
      />
      <TopicOnItsWay opening={props.topicOpening && overlay !== "recap"} language={language} />
      <DailyPractice
        visible={overlay === "recap"}
        article={article}
        onClose={reading.hide}
        onStartDiscussion={props.onStartDiscussion}
        discussionOpening={props.topicOpening}
        onTurnAway={onTurnAway}
        interfaceLanguage={language}
      />
      <DailyRealtimeQuestion
        key={article.id}
        interfaceLanguage={language}
        visible={overlay === "ask"}
        article={article}
        onClose={reading.closeQuestion}
      />
    </View>
  );
  // The page is rendered in both cases and merely hidden during the dictation, so it isn't
  // unmounted and built again on the way back. The dictation itself exists only while it is open,
  // so each visit starts a new one.
  return (
    <FirstMoment of={overlay === "dictation"} style={dailyStyles.fullSheet}>
      <KeptPage hidden={overlay === "dictation"}>{page}</KeptPage>
      {overlay === "dictation" && (
        <DailyDictation article={article} backLabel="Article" onBack={reading.hide} interfaceLanguage={language} />
      )}
    </FirstMoment>
  );
}

/**
 * The article comes as a prop of its own because it is optional in the reading's state; here it is
 * known to exist.
 */
type AfterReadingProps = DailyReaderProps & { article: DailyArticle; reading: DailyReading };

/** What the learner can do once the text is read. */
function AfterReading({ article, reading, ...props }: AfterReadingProps) {
  const { interfaceLanguage: language, onListenStory, onStartDiscussion } = props;
  const { id, level, discussionTopicId, exercises } = article;
  const count = exercises.length;
  const { completion } = useStore(reading.state);
  // The owner combines the account, the reading's id and the article's id. If “saved” belongs to
  // article b1 and the learner moves on to a2, the owners differ, the status is undefined and the
  // button can be pressed again.
  const status = completion?.owner === reading.owner(id) ? completion.status : undefined;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // There is no entry for an error: the button then returns to its first title and stays enabled
  // for another try, with the failure line below it.
  const titles = { saving: t("Saving…", "保存中…"), saved: t("Reading saved", "阅读记录已保存") };
  // The narration is silenced before the topic opens, which also ends a countdown that would
  // otherwise start the voice during the discussion. The level goes along with the id, so the
  // receiver knows which version was read.
  const discuss = () => {
    if (!discussionTopicId) return;
    trackFunnel("post_reading_chat_start", { itemId: id });
    reading.silence();
    onStartDiscussion(discussionTopicId, { id, level });
  };
  return (
    <View style={styles.after}>
      <LiveArea>
        <Button
          title={status && status !== "error" ? titles[status] : t("Finished reading", "读完了")}
          disabled={status === "saving" || status === "saved"}
          onPress={reading.finishReading}
        />
      </LiveArea>
      {status === "error" && <FailureLine text={t("Could not save. Please retry.", "暂时无法保存，请重试。")} />}
      {onListenStory && (
        <Button
          quiet
          follows={status === "saved"}
          title={t("Listen as story", "听故事")}
          onPress={() => {
            // Silencing comes first so that the article's voice, or one that is still loading,
            // doesn't run on under the story.
            reading.silence();
            onListenStory({ id, level });
          }}
        />
      )}
      <HintedPressable
        role="button"
        hint="Starts a discussion about this story"
        disabled={!discussionTopicId}
        onPress={discuss}
        style={({ pressed }) => [styles.discussion, { opacity: discussionTopicId ? (pressed ? 0.8 : 1) : 0.45 }]}
      >
        <Text style={styles.eyebrow}>✦ KEEP THE STORY GOING</Text>
        <Text style={styles.discussionTitle}>Discuss with AI Tutor</Text>
        <Text style={styles.discussionText}>
          {discussionTopicId
            ? "Share your thoughts and explore the story together"
            : "Discussion is not available for this story yet. You can still use Ask AI while reading."}
        </Text>
        <View style={styles.discussionAction}>
          <Text style={styles.discussionActionTitle}>
            {discussionTopicId ? "Start a conversation" : "Discussion unavailable"}
          </Text>
        </View>
      </HintedPressable>
      <TextButton
        title={t(
          `Or try a quick recap (${count} ${count === 1 ? "question" : "questions"}) →`,
          `也可以回顾一下（${count} 个小练习）→`,
        )}
        hint={t("Try a quick recap", "回顾一下刚读的内容")}
        onPress={() => reading.show("recap")}
      />
    </View>
  );
}

/** “Loading the narration…” shows only if it takes longer than this. */
const noticeableMs = 400;

/**
 * Draws the round play button, the question button and the clock. It takes just a few values from
 * the player's state and leaves the moving position to `Position`.
 */
function Toolbar({ reading, language }: { reading: DailyReading; language: InterfaceLanguage }) {
  // Runs 2, 1 and then undefined after a question. Zero is never stored, so `undefined` alone
  // means that no countdown is running.
  const { countdown } = useStore(reading.state);
  const loading = usePart(reading.player.state, (narration) => narration.loading);
  // Counts a narration that is still loading as wanted, so the button offers to pause it, just as
  // `togglePlay` would do.
  const wanted = usePart(reading.player.state, (narration) => narration.playing || narration.loading);
  // A load of 300 ms goes straight to the pause sign, while one of a second shows the spinner
  // after 400 ms. This spares short loads a flicker.
  const waits = useLasting(loading, noticeableMs);
  // A page that is enlarged in a browser has no room for more than the two buttons.
  const roomy = useWindowDimensions().width > 280;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // The countdown comes first because a tap then plays at once instead of pausing. With 2 seconds
  // left the label reads “Resume in 2 seconds. Tap to play now.”
  const label =
    countdown !== undefined
      ? t(`Resume in ${countdown} seconds. Tap to play now.`, `${countdown} 秒后继续，点按立即播放。`)
      : waits
        ? t("Loading the narration…", "正在加载朗读…")
        : wanted
          ? t("Pause article", "暂停文章")
          : t("Play article", "播放文章");
  // On a phone one touch calls `startInitialQuestion` twice, on press-in and on press. The second
  // call returns early because the question is already open; otherwise it would find the narration
  // paused and forget that it has to come back.
  return (
    <View role="toolbar" aria-label={t("Narration", "朗读")} style={styles.toolbar}>
      <Pressable
        role="button"
        aria-label={label}
        onPress={reading.togglePlay}
        style={({ pressed }) => [styles.play, pressed && dailyStyles.pressed]}
      >
        {waits ? (
          <Spinner />
        ) : (
          <Text aria-hidden maxFontSizeMultiplier={1.2} style={styles.playSign}>
            {countdown ?? (wanted ? "Ⅱ" : "▶")}
          </Text>
        )}
      </Pressable>
      <Pressable
        role="button"
        onPress={reading.startInitialQuestion}
        // A phone opens the question as soon as the finger is down. In a browser, the same touch would close it again.
        onPressIn={Platform.OS === "web" ? undefined : reading.startInitialQuestion}
        style={({ pressed }) => [styles.ask, pressed && dailyStyles.pressed]}
      >
        {roomy && <ChatIcon name="mic" color={colors.onButton} size={20} />}
        <Text maxFontSizeMultiplier={1.2} style={styles.askTitle}>
          {t("Ask AI by voice", "语音提问")}
        </Text>
      </Pressable>
      {roomy && <Position player={reading.player} />}
    </View>
  );
}

/**
 * A component of its own, so that the ticking clock redraws this text and not the whole toolbar.
 */
function Position({ player }: { player: ArticlePlayer }) {
  // Whole seconds are enough here: positions 4.2 and 4.9 both give 4, so reports within one second
  // don't change the value.
  const seconds = usePart(player.state, ({ position }) => Math.floor(position));
  return (
    <Text maxFontSizeMultiplier={1.2} style={styles.position}>
      {playingTime(seconds)}
    </Text>
  );
}

/**
 * The round button's radius of 26 is half of its 52 points. `tabular-nums` gives digits the same
 * width, so the clock doesn't shift as it counts, and `flexShrink` lets the question's title give
 * way on a narrow screen.
 */
const styles = StyleSheet.create({
  tool: { minWidth: 44, minHeight: 44, alignItems: "center", justifyContent: "center" },
  scrolled: { flexGrow: 1 },
  page: { paddingTop: 12, paddingBottom: 40 },
  cover: { width: "100%", aspectRatio: 16 / 9, borderRadius: mobileUi.cardRadius },
  title: { fontSize: 28, lineHeight: 36, fontWeight: "700", letterSpacing: -0.4 },
  news: { ...column, paddingHorizontal: mobileUi.pagePadding, paddingVertical: 6 },
  after: { marginTop: 20, gap: 12 },
  discussion: { gap: 4, padding: 20, borderRadius: 20, backgroundColor: colors.imageFallback },
  eyebrow: { color: colors.discussEyebrow, fontSize: 11, lineHeight: 16, fontWeight: "700", letterSpacing: 1 },
  discussionTitle: { color: colors.onButton, fontSize: 20, lineHeight: 27, fontWeight: "700" },
  discussionText: { color: colors.imageBadgeInk, fontSize: 15, lineHeight: 22 },
  discussionAction: {
    alignSelf: "flex-start",
    marginTop: 10,
    paddingHorizontal: 18,
    paddingVertical: 11,
    borderRadius: 14,
    backgroundColor: colors.discussAction,
  },
  discussionActionTitle: { color: colors.discussActionInk, fontSize: 15, lineHeight: 21, fontWeight: "700" },
  toolbar: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 12,
    paddingHorizontal: mobileUi.pagePadding,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  play: {
    width: 52,
    height: 52,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 26,
    backgroundColor: colors.tint,
  },
  playSign: { fontSize: 18, lineHeight: 24, fontWeight: "700" },
  ask: {
    flexShrink: 1,
    minHeight: 52,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 26,
    backgroundColor: colors.button,
  },
  askTitle: { flexShrink: 1, color: colors.onButton, fontSize: 15, lineHeight: 21, fontWeight: "600" },
  position: { minWidth: 44, color: colors.muted, fontSize: 14, lineHeight: 20, fontVariant: ["tabular-nums"] },
});
