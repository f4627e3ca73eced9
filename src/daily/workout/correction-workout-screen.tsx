/*
 * Shows a round of practice made from the learner's earlier sentences, or in its place the
 * progress of its preparation, an error with a retry button, or a page saying there is nothing to
 * review. The screen creates one `CorrectionWorkoutRounds` and hands it down. Parts that need live
 * values subscribe to its `state` themselves, and answers, reveals and the two closing buttons go
 * back through its methods. No component keeps an answer of its own, so what is typed or chosen
 * appears once the store has it.
 */
import { useEffect, useRef, useState } from "react";
import { Image, Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import reviewCover from "../../../assets/product/personalized-review-cover.jpg";
import { useStore } from "../../common/store";
import { onceLetGo } from "../../platform/held-press";
import { keyboardDismissMode } from "../../platform/keyboard";
import { AchievementCard } from "../../ui/achievement/achievement-card";
import { Button } from "../../ui/button";
import { FailureLine } from "../../ui/failure-line";
import { LiveArea } from "../../ui/live-area";
import { EmptyPage } from "../../ui/page-state";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { TextField } from "../../ui/text-field";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { DailyHeader } from "../daily-header";
import { dailyStyles } from "../daily-styles";
import { CorrectionWorkoutRounds, isAnswered } from "./correction-workout";
import {
  type CorrectionWorkout,
  type CorrectionWorkoutExercise,
  matchesReference,
  type WorkoutPreview,
} from "./workout-records";

type ScreenProps = { interfaceLanguage: InterfaceLanguage; onBack: () => void };

/** The learner's own sentences from earlier, to be said better. */
export function CorrectionWorkoutScreen({ interfaceLanguage: language, onBack }: ScreenProps) {
  // The initializer runs on the first render alone, so one object holds the round for as long as
  // the screen is mounted. It keeps the `onBack` of that first render; a later one reaches the
  // header and the empty page but not this object.
  const [workout] = useState(() => new CorrectionWorkoutRounds(onBack));
  const { round, error, loading, hasLearningHistory, achievement } = useStore(workout.state);
  const page = useRef<ScrollViewInstance>(null);
  // The arrow has no braces on purpose of its result: whatever function `enter` returns goes to
  // React as the effect's cleanup. Since `workout` stays the same object, later renders don't
  // enter again.
  useEffect(() => workout.enter(), [workout]);
  // Depends on `error` alone, so typing an answer, which also renders the screen again, doesn't
  // pull the page back to the top.
  useEffect(() => {
    // The error stands at the top: who has pressed a button at the end of the page wouldn't see it.
    if (error) onceLetGo(page.current, (shown) => shown.scrollTo({ y: 0, animated: true }));
  }, [error]);
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // `loading` hides a round that is already there, so the preparation and the exercises are never
  // on the page together. `keyboardShouldPersistTaps="handled"` lets a tap on a choice or button
  // count while the keyboard is open; by default the first tap would just close the keyboard.
  return (
    <View style={dailyStyles.fullSheet}>
      <DailyHeader back="Daily" onBack={onBack} title={t("Personalized Review", "专属复盘")} />
      <ScrollView
        ref={page}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={keyboardDismissMode}
        contentContainerStyle={dailyStyles.page}
      >
        <Image alt="" source={reviewCover} resizeMode="cover" style={round ? styles.cover : styles.smallCover} />
        {loading && error === "" && <Preparation workout={workout} language={language} />}
        {error !== "" && (
          <View style={styles.card}>
            <FailureLine text={error} />
            <TextButton title={t("Retry generation", "重试生成")} onPress={workout.retry} />
          </View>
        )}
        {round === null && !loading && (
          <EmptyPage {...nothingToReview(hasLearningHistory, language)}>
            <TextButton title={t("End", "结束")} onPress={onBack} />
          </EmptyPage>
        )}
        {round && !loading && <Round workout={workout} round={round} language={language} />}
      </ScrollView>
      <AchievementCard
        achievement={achievement}
        mode="review"
        interfaceLanguage={language}
        onReview={workout.closeAchievement}
      />
    </View>
  );
}

function nothingToReview(hasLearningHistory: boolean, language: InterfaceLanguage) {
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // Tells a learner who has used the app but has nothing new to review from one who has yet to
  // begin, as the advice differs.
  if (hasLearningHistory)
    return {
      title: t("No more review items for this round", "这一轮暂时没有新的回顾内容"),
      text: t(
        "Keep learning and chatting. Your next review will be based on your learning history.",
        "继续使用 AI 问答、文章讨论或 Topic；有值得巩固的学习内容后，可以再来回顾。",
      ),
    };
  return {
    title: t("You don't have any learning history yet", "你还没有历史内容"),
    text: t(
      "Complete a few Daily questions, article chats, or Topics first. Your personalized review will appear here.",
      "先完成几轮 Daily AI 问答、文章讨论或 Topic；有真实学习记录后，专属复盘会出现在这里。",
    ),
  };
}

/**
 * Each pair is English first, then Chinese, the order in which `uiText` takes them when the pair
 * is spread into its arguments. The keys are plain strings, so the compiler doesn't notice a stage
 * that is missing here.
 */
const stageLines: Record<string, [string, string]> = {
  collecting: ["Reviewing your full learning history…", "正在整理你的全部学习记录…"],
  generating: ["Building your personalized review…", "正在生成你的专属复盘…"],
  checking: ["Getting your practice ready…", "正在准备适合你的练习…"],
  retrying: ["Refining your practice…", "正在打磨更适合你的练习…"],
};
/**
 * Stands in for a stage without an entry above, so that the spinner still has a line beside it.
 */
const anyStage: [string, string] = ["Preparing your personalized review…", "正在准备专属复盘…"];

type PartProps = { workout: CorrectionWorkoutRounds; language: InterfaceLanguage };

function Preparation({ workout, language }: PartProps) {
  // `progress` is added in brackets during "collecting" alone; in other stages it is left out even
  // if the store still holds a value. The preview joins in as soon as it has a title or a summary.
  const { stage, progress, preview } = useStore(workout.state);
  const line = uiText(language, ...(stageLines[stage] ?? anyStage));
  return (
    <>
      <View style={styles.stage}>
        <Spinner />
        <Text aria-live="polite" style={[typography.muted, styles.stageLine]}>
          {stage === "collecting" && progress !== "" ? `${line} (${progress})` : line}
        </Text>
      </View>
      {preview && (preview.title || preview.summary) && <Preview preview={preview} language={language} />}
    </>
  );
}

function Preview({ preview, language }: { preview: WorkoutPreview; language: InterfaceLanguage }) {
  // Parts of a preview may be absent, so both lists fall back to empty ones and each text is
  // tested before it is drawn. Numbers come from the place in the full list: if the second of
  // three exercises has no prompt, the rows read 1 and 3.
  const { title, summary, focus = [], exercises = [] } = preview;
  return (
    <View style={styles.card}>
      <Text style={dailyStyles.taskKind}>{uiText(language, "GENERATING PERSONALIZED REVIEW", "正在生成专属复盘")}</Text>
      {title && <Text style={styles.title}>{title}</Text>}
      {summary && <Text style={dailyStyles.description}>{summary}</Text>}
      <Focus labels={focus.map(({ label }) => label)} />
      {exercises.map(
        ({ prompt, sourceQuote }, place) =>
          prompt && (
            <View key={prompt} style={styles.stage}>
              <Text style={dailyStyles.moreInline}>{place + 1}</Text>
              <View style={styles.stageLine}>
                <Text style={typography.body}>{prompt}</Text>
                {sourceQuote && <Text style={dailyStyles.muted}>{sourceQuote}</Text>}
              </View>
            </View>
          ),
      )}
    </View>
  );
}

function Focus({ labels }: { labels: (string | undefined)[] }) {
  // Preview labels can be undefined, and those get no chip. The label is also the React key, so
  // labels within one list should differ.
  const named = labels.filter((label) => label);
  // Without this, an empty `View` would still be a child of the card and add another 10 of its
  // `gap`.
  if (named.length === 0) return null;
  return (
    <View style={styles.focus}>
      {named.map((label) => (
        <Text key={label} style={styles.chip}>
          {label}
        </Text>
      ))}
    </View>
  );
}

function Round({ workout, round, language }: PartProps & { round: CorrectionWorkout }) {
  const { answers, saving } = useStore(workout.state);
  const { title, summary, estimatedMinutes, focus, exercises } = round.content;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // Both buttons wait while saving, and in an unfinished round also until `isAnswered` accepts the
  // answers. A completed round skips that check: its fields are locked, so a learner could no
  // longer supply an answer that is missing from the store.
  const waits = saving || (round.status !== "completed" && !isAnswered(round, answers));
  return (
    <>
      <View style={styles.card}>
        <Text style={dailyStyles.taskKind}>{t(`ABOUT ${estimatedMinutes} MIN`, `约 ${estimatedMinutes} 分钟`)}</Text>
        <Text style={styles.title}>{title}</Text>
        <Text style={dailyStyles.description}>{summary}</Text>
        <Text style={dailyStyles.meta}>
          {t(`${exercises.length} review exercises`, `共 ${exercises.length} 道练习`)}
        </Text>
        <Focus labels={focus.map(({ label }) => label)} />
      </View>
      {exercises.map((exercise, place) => (
        <View key={exercise.id} style={styles.card}>
          <Text style={dailyStyles.meta}>{`${place + 1} / ${exercises.length}`}</Text>
          <Text style={dailyStyles.rowTitle}>{exercise.prompt}</Text>
          <Text style={styles.quote}>{exercise.sourceQuote}</Text>
          <Answer
            workout={workout}
            exercise={exercise}
            locked={saving || round.status === "completed"}
            {...{ language }}
          />
          <Reference workout={workout} exercise={exercise} language={language} />
        </View>
      ))}
      <View style={styles.ends}>
        <View style={styles.end}>
          <Button
            title={saving ? t("Saving…", "保存中…") : t("Continue", "继续")}
            disabled={waits}
            onPress={() => workout.proceed("next")}
          />
        </View>
        <View style={styles.end}>
          <Button quiet title={t("End", "结束")} disabled={waits} onPress={() => workout.proceed("end")} />
        </View>
      </View>
    </>
  );
}

type ExerciseProps = PartProps & { exercise: CorrectionWorkoutExercise };

type AnswerProps = ExerciseProps & { locked: boolean };

function Answer(props: AnswerProps) {
  const { exercise } = props;
  // Picks the input by type: "choose" gets radio buttons, everything else a text field, "speak"
  // included.
  switch (exercise.type) {
    case "choose":
      return <Choice {...props} />;
    default:
      // A type that only a newer backend knows is typed. Once the app knows it, the compiler asks for a case here.
      exercise.type satisfies "rewrite" | "speak";
      return <Typing {...props} />;
  }
}

/** Names an answer's field for screen readers. Its prompt alone may be that of several exercises. */
function nameOf({ prompt, sourceQuote }: CorrectionWorkoutExercise): string {
  return `${prompt} ${sourceQuote}`;
}

/**
 * The field is controlled by the store: each change goes to `workout.answer` under the exercise's
 * id and comes back as `value`. An exercise without an entry yet starts empty.
 */
function Typing({ workout, exercise, locked, language }: AnswerProps) {
  const { id } = exercise;
  return (
    <TextField
      label={nameOf(exercise)}
      placeholder={uiText(language, "Type your answer here", "在这里输入你的答案")}
      value={useStore(workout.state).answers[id] ?? ""}
      editable={!locked}
      onChangeText={(text) => workout.answer(id, text)}
    />
  );
}

function Choice({ workout, exercise, locked }: AnswerProps) {
  // `choices` is optional in the record; without it the group is drawn with no options rather than
  // failing on `map`.
  const { id, choices = [] } = exercise;
  const answer = useStore(workout.state).answers[id] ?? "";
  return (
    <View role="radiogroup" aria-label={nameOf(exercise)} style={styles.choices}>
      {choices.map((choice) => {
        // The answer is stored as the choice's text, not its position, so the texts within an
        // exercise must differ: two equal ones would both be marked as chosen and share a React
        // key.
        const chosen = choice === answer;
        return (
          <Pressable
            key={choice}
            role="radio"
            aria-checked={chosen}
            disabled={locked}
            onPress={() => workout.answer(id, choice)}
            style={({ pressed }) => [styles.choice, chosen && styles.chosen, pressed && dailyStyles.pressed]}
          >
            <Text style={[typography.body, chosen && styles.chosenText]}>{choice}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

function Reference({ workout, exercise, language }: ExerciseProps) {
  const { id, acceptedAnswers, explanation } = exercise;
  const { answers, revealed } = useStore(workout.state);
  const answer = answers[id] ?? "";
  // Worked out on every render, so the verdict follows the answer while it is being typed. It is
  // shown only once there is an answer, and doesn't depend on whether the reference has been
  // revealed.
  const matches = matchesReference(answer, acceptedAnswers);
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // The verdict's `LiveArea` stays mounted while its text comes and goes, so the change happens
  // inside an area that is already there. Revealing shows the first accepted answer alone, though
  // `matchesReference` is given the whole list.
  return (
    <>
      <View style={styles.reference}>
        <TextButton title={t("Show reference", "看参考说法")} onPress={() => workout.reveal(id)} />
        <LiveArea style={styles.verdict}>
          {answer !== "" && (
            <Text style={[styles.verdictText, matches && { color: colors.accent }]}>
              {matches
                ? t("✓ Matches the reference", "✓ 和参考说法一致")
                : t("Check the reference and try it once more", "可以看看参考说法，再顺一遍")}
            </Text>
          )}
        </LiveArea>
      </View>
      {revealed[id] && (
        <LiveArea>
          <Text style={dailyStyles.rowTitle}>{acceptedAnswers[0]}</Text>
          <Text style={dailyStyles.muted}>{explanation}</Text>
        </LiveArea>
      )}
    </>
  );
}

/**
 * `flex: 1` in `stageLine` lets long text wrap beside the spinner or number, and in `end` it gives
 * both closing buttons the same width. `verdict` may shrink so that its text can wrap within the
 * row.
 */
const styles = StyleSheet.create({
  cover: { width: "100%", height: 150, borderRadius: mobileUi.cardRadius },
  smallCover: { width: 184, height: 104, alignSelf: "center", borderRadius: mobileUi.cardRadius, opacity: 0.86 },
  card: { gap: 10, padding: mobileUi.cardPadding, borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface },
  stage: { flexDirection: "row", alignItems: "flex-start", gap: 10 },
  stageLine: { flex: 1 },
  title: { fontSize: 20, lineHeight: 27, fontWeight: "700" },
  focus: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  chip: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: "hidden",
    fontSize: 13,
    lineHeight: 19,
    backgroundColor: colors.tint,
  },
  quote: { paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: colors.accent, color: colors.muted, lineHeight: 22 },
  choices: { gap: 8 },
  choice: {
    minHeight: 48,
    justifyContent: "center",
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: mobileUi.controlRadius,
    borderWidth: 1,
    borderColor: colors.line,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.tint },
  chosenText: { color: colors.accent, fontWeight: "700" },
  reference: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 12 },
  verdict: { flexShrink: 1 },
  verdictText: { color: colors.muted, fontSize: 13, lineHeight: 19 },
  ends: { flexDirection: "row", gap: 12 },
  end: { flex: 1 },
});
