/*
 * Shows a sheet that takes the learner through an article's questions one at a time, has the
 * answers checked together, and then offers a discussion or another go. One `Recap`, made once per
 * mounted `DailyPractice`, holds the shared state: the parts that need it read it through
 * `useStore` and change it through its methods. As long as there is no summary, `Question` offers
 * the check; afterwards it shows the totals and what can follow. Showing the sheet starts the
 * recap afresh, and hiding it ends the recap.
 */
import { useEffect, useState } from "react";
import { Pressable, ScrollView, StyleSheet, View } from "react-native";
import { useStore } from "../../common/store";
import { keyboardDismissMode } from "../../platform/keyboard";
import { trackFunnel } from "../../realtime/session/reports/connection-reports";
import { Button } from "../../ui/button";
import { FailureLine } from "../../ui/failure-line";
import { LiveArea } from "../../ui/live-area";
import { EmptyPage } from "../../ui/page-state";
import { Sheet } from "../../ui/sheet";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { TextField } from "../../ui/text-field";
import { cardSurface, colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { useReadOn } from "../../ui/use-read-on";
import type { DailyArticle, DailyArticleRef, DailyExercise, DailyExerciseResult } from "../article-records";
import { dailyStyles } from "../daily-styles";
import { TopicOnItsWay } from "../topic-on-its-way";
import { Recap } from "./recap";

type DailyPracticeProps = {
  visible: boolean;
  article: DailyArticle;
  onClose: () => void;
  onStartDiscussion: (topicId: string, article: DailyArticleRef) => void;
  /** The discussion is on its way, and takes the place of the recap once it is there. */
  discussionOpening?: boolean;
  /** The learner no longer waits for it. */
  onTurnAway?: () => void;
  interfaceLanguage?: InterfaceLanguage;
};

/** A quick recap of what was read. */
export function DailyPractice(props: DailyPracticeProps) {
  const { visible, article, discussionOpening = false, onTurnAway, interfaceLanguage: language = "en" } = props;
  // Every way out goes through here, the sheet's own as well as the Close button after the last
  // question, because `Question` gets this function in place of the one in `props`. A discussion
  // that is still opening is given up before the sheet closes.
  const onClose = () => {
    onTurnAway?.();
    props.onClose();
  };
  // The initializer runs on the first render only, so the same recap lives on while the sheet is
  // hidden and shown again.
  const [recap] = useState(() => new Recap());
  const { index } = useStore(recap.state);
  // `open` returns its own clean-up, which React runs when the sheet hides, the article changes or
  // the component unmounts. Results of a check that is still running are then dropped. Showing the
  // sheet again clears the earlier answers.
  useEffect(() => (visible ? recap.open(article) : undefined), [recap, visible, article]);
  // Undefined when the article has no exercises; the empty page shows then.
  const exercise = article.exercises[index];
  return (
    <Sheet
      fullScreen
      visible={visible}
      title={uiText(language, "Practice", "课后练习")}
      language={language}
      done={uiText(language, "Back", "返回")}
      closeLabel={uiText(language, "Back: Close Practice", "返回：关闭练习")}
      onClose={onClose}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={keyboardDismissMode}
        contentContainerStyle={dailyStyles.page}
      >
        {exercise ? (
          <Question {...props} onClose={onClose} interfaceLanguage={language} recap={recap} exercise={exercise} />
        ) : (
          <EmptyPage
            title="No article questions are ready yet."
            text="You can still use Dictation from the reading toolbar."
          />
        )}
      </ScrollView>
      <TopicOnItsWay opening={discussionOpening} language={language} style={styles.below} />
    </Sheet>
  );
}

type QuestionProps = DailyPracticeProps & {
  /**
   * Optional in `DailyPracticeProps`, but required from here on, since `DailyPractice` has filled
   * in "en".
   */
  interfaceLanguage: InterfaceLanguage;
  recap: Recap;
  exercise: DailyExercise;
};

/**
 * The record must name each type the app knows, in English and Chinese. `Question` falls back to
 * the writing names for a type that turns up only at run time, in step with `Answer`, which lets
 * such a question be answered in writing.
 */
const typeNames: Record<DailyExercise["type"], [string, string]> = {
  choice: ["Choice", "选择题"],
  writing: ["Writing", "简答题"],
};

function Question({ recap, exercise, ...props }: QuestionProps) {
  const { article, interfaceLanguage: language } = props;
  const { index, results, summary, error } = useStore(recap.state);
  // Can be there before the summary, as results come in one by one during a check. The feedback
  // for this question then shows while others are still being checked.
  const result = results[exercise.id];
  const count = article.exercises.length;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const { place, readOn } = useReadOn();
  const turnTo = (next: number) => {
    recap.turnTo(next);
    readOn();
  };
  // A failed check doesn't reject but leaves an error in the state and no summary. The summary is
  // therefore read from the store after the wait, since the `summary` of this render is from
  // before the check. Without one, the page stays where it is and the failure line shows.
  const check = async () => {
    await recap.checkAllExercises();
    if (recap.state.get().summary) readOn();
  };
  // A discussion that is on its way is given up first, so that it doesn't take the place of the
  // round that begins here.
  const startOver = () => {
    props.onTurnAway?.();
    recap.startOver();
    readOn();
  };
  return (
    <>
      <View style={styles.row}>
        <Text style={dailyStyles.meta}>{t(`Question ${index + 1} / ${count}`, `第 ${index + 1} / ${count} 题`)}</Text>
        <Text style={dailyStyles.taskKind}>{t(...(typeNames[exercise.type] ?? typeNames.writing))}</Text>
      </View>
      {summary && (
        <LiveArea style={styles.box}>
          <Text style={typography.heading}>{t("Practice recap", "练习小结")}</Text>
          <Text style={typography.body}>
            {t(
              `Practiced ${summary.total} ${summary.total === 1 ? "question" : "questions"}`,
              `已练习 ${summary.total} 题`,
            )}
          </Text>
          <Text style={dailyStyles.muted}>
            {t(
              `${summary.correct} ${summary.correct === 1 ? "answer matches" : "answers match"} the reference`,
              `与参考一致 ${summary.correct} 题`,
            )}
          </Text>
        </LiveArea>
      )}
      <Text ref={place} style={styles.prompt}>
        {exercise.prompt}
      </Text>
      <Answer recap={recap} exercise={exercise} language={language} />
      {result && <Feedback result={result} writing={exercise.type === "writing"} language={language} />}
      <View style={styles.row}>
        <TextButton title={t("‹ Previous", "‹ 上一题")} disabled={index === 0} onPress={() => turnTo(index - 1)} />
        {index < count - 1 && <TextButton title={t("Next ›", "下一题 ›")} onPress={() => turnTo(index + 1)} />}
      </View>
      {summary ? (
        <AfterCheck {...props} last={index === count - 1} onAgain={startOver} />
      ) : (
        <Check {...{ recap, language }} onCheck={check} />
      )}
      <FailureLine text={error} />
    </>
  );
}

type AnswerProps = { recap: Recap; exercise: DailyExercise; language: InterfaceLanguage };

function Answer(props: AnswerProps) {
  const { exercise } = props;
  // The default branch also catches types that the app doesn't know, so a question is never left
  // without a way to answer it.
  switch (exercise.type) {
    case "choice":
      return <Choice {...props} />;
    default:
      // A type that only a newer backend knows is answered in writing. Once the app knows it, the compiler asks here.
      exercise.type satisfies "writing";
      return <Writing {...props} />;
  }
}

/**
 * The field holds no text of its own: each change goes to the recap and comes back through the
 * store, so the answer is still there after turning to another question. It locks once there is a
 * summary, and starting over unlocks it by clearing that.
 */
function Writing({ recap, exercise, language }: AnswerProps) {
  const { answers, summary } = useStore(recap.state);
  return (
    <TextField
      label={exercise.prompt}
      placeholder={uiText(language, "Write your answer", "写下你的回答")}
      value={answers[exercise.id] ?? ""}
      editable={!summary}
      onChangeText={(text) => recap.answer(exercise.id, text)}
    />
  );
}

function Choice({ recap, exercise }: AnswerProps) {
  const { answers, results, summary } = useStore(recap.state);
  // A choice that comes without options shows an empty group rather than failing.
  const { id, options = [] } = exercise;
  // For a choice, the answer kept and sent is the id of the option, not its text.
  const answer = answers[id] ?? "";
  const result = results[id];
  // The order of the cases matters. If the learner chose "b" and the result names "a" as correct,
  // "a" gets the right look, "b" the wrong one, and the others none. Before there is a result,
  // only the chosen option stands out. The first case comes first so that a correct choice looks
  // right and not merely chosen.
  const look = (option: string) => {
    if (result?.correctOptionId === option) return styles.right;
    if (option !== answer) return undefined;
    return result && !result.correct ? styles.wrong : styles.chosen;
  };
  return (
    <View role="radiogroup" aria-label={exercise.prompt} style={styles.options}>
      {options.map((option) => (
        <Pressable
          key={option.id}
          role="radio"
          aria-checked={option.id === answer}
          disabled={summary !== undefined}
          onPress={() => recap.answer(id, option.id)}
          style={({ pressed }) => [styles.option, look(option.id), pressed && dailyStyles.pressed]}
        >
          <Text style={typography.body}>{`${option.id.toUpperCase()}  ${option.text}`}</Text>
        </Pressable>
      ))}
    </View>
  );
}

type FeedbackProps = { result: DailyExerciseResult; writing: boolean; language: InterfaceLanguage };

/**
 * Writing gets no verdict: its heading speaks of suggestions and its box stays neutral, whatever
 * `correct` says. Only a choice is coloured and told whether it matches.
 */
function Feedback({ result, writing, language }: FeedbackProps) {
  const { correct, explanation, correctedAnswer, notes } = result;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // Worked out for writing too, but shown only for a choice.
  const verdict = correct ? t("That matches", "与参考一致") : t("Take another look", "再看一看");
  return (
    <View style={[styles.box, !writing && (correct ? styles.right : styles.wrong)]}>
      <Text style={typography.heading}>{writing ? t("Expression suggestions", "表达建议") : verdict}</Text>
      {explanation && <Text style={typography.body}>{explanation}</Text>}
      {writing && correctedAnswer && (
        <View>
          <Text style={dailyStyles.taskKind}>{t("A more natural version", "更自然的写法")}</Text>
          <Text style={typography.body}>{correctedAnswer}</Text>
        </View>
      )}
      {notes.map((note) => (
        <View key={`${note.kind}:${note.wrong}:${note.right}`}>
          <Text style={typography.body}>{`${note.wrong} → ${note.right}`}</Text>
          <Text style={dailyStyles.muted}>{note.explain}</Text>
        </View>
      ))}
    </View>
  );
}

type CheckProps = { recap: Recap; language: InterfaceLanguage; onCheck: () => void };

function Check({ recap, language, onCheck }: CheckProps) {
  const { answers, checking, comment } = useStore(recap.state);
  // Blanks don't count, as the recap trims answers and leaves out the empty ones. With only "  "
  // typed, the button stays disabled, because a check would have nothing to send. One answer to
  // any question is enough.
  const answered = Object.values(answers).some((answer) => answer.trim() !== "");
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  return (
    <>
      <Button
        title={checking ? t("Checking your answers…", "正在看看你的回答…") : t("Check my answers", "看看我的回答")}
        disabled={checking || !answered}
        onPress={onCheck}
      />
      {checking && comment !== "" && <Text style={dailyStyles.muted}>{`${comment} ▌`}</Text>}
      {!answered && (
        <Text style={dailyStyles.muted}>
          {t("Try any question when you feel ready.", "准备好了，就从任意一题开始吧。")}
        </Text>
      )}
    </>
  );
}

type AfterCheckProps = DailyPracticeProps & {
  interfaceLanguage: InterfaceLanguage;
  /**
   * The question that shows is the last one; only there is a Close button offered.
   */
  last: boolean;
  onAgain: () => void;
};

function AfterCheck({
  article,
  last,
  onAgain,
  onClose,
  onStartDiscussion,
  interfaceLanguage: language,
}: AfterCheckProps) {
  const { id, level, discussionTopicId } = article;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const discuss = () => {
    // The button shows only when there is a topic, but this function is made regardless, and the
    // test also narrows the type to a string for the call below.
    if (!discussionTopicId) return;
    trackFunnel("post_reading_chat_start", { itemId: id });
    onStartDiscussion(discussionTopicId, { id, level });
  };
  return (
    <>
      {discussionTopicId && (
        <View style={styles.options}>
          <Button title={t("Talk about this article", "聊聊这篇文章")} onPress={discuss} />
          <Text style={[dailyStyles.muted, styles.centred]}>Continue with a voice conversation and review</Text>
        </View>
      )}
      <Button quiet title={t("Practice again", "再练一次")} onPress={onAgain} />
      {last && <TextButton title="Close" name="Close Practice and return to the article" onPress={onClose} />}
    </>
  );
}

/**
 * `right` and `wrong` serve both the options and the feedback box. They set only colours and come
 * after the base style in each list, so they replace its border colour and background while the
 * shape stays.
 */
const styles = StyleSheet.create({
  /** No buttons stand at the bottom of the sheet. */
  below: { bottom: 24 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", columnGap: 16 },
  box: {
    gap: 8,
    ...cardSurface,
    borderWidth: 1,
    borderColor: colors.line,
  },
  prompt: { fontSize: 20, lineHeight: 28, fontWeight: "600" },
  options: { gap: 8 },
  option: {
    minHeight: 52,
    justifyContent: "center",
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.tint },
  right: { borderColor: colors.accent, backgroundColor: colors.successBg },
  wrong: { borderColor: colors.warning, backgroundColor: colors.warningBg },
  centred: { textAlign: "center" },
});
