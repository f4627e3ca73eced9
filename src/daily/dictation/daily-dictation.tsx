/*
 * Lets a learner write down an article sentence by sentence, in one of three modes.
 * `DailyDictation` takes the article it is given or loads one, then hands it to `Practice`, which
 * creates a `Dictation` and draws from its state either the current `Sentence` or the `Complete`
 * page. Input and buttons call methods of that `Dictation`, and its store redraws the page.
 * `place` and `readOn` from `useReadOn` travel along with it, so that keyboard users continue at
 * the right text when the page changes.
 */
import { useEffect, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { failureText } from "../../common/failure-text";
import { usePart, useStore } from "../../common/store";
import { useBackButton } from "../../platform/back-button";
import { keyboardDismissMode } from "../../platform/keyboard";
import { Button } from "../../ui/button";
import { FailureLine } from "../../ui/failure-line";
import { EmptyPage, FailurePage, LoadingPage } from "../../ui/page-state";
import { Tabs } from "../../ui/tabs";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { useReadOn } from "../../ui/use-read-on";
import type { DailyArticle } from "../article-records";
import { fetchDailyArticle } from "../article-requests";
import { DailyHeader } from "../daily-header";
import { dailyStyles } from "../daily-styles";
import type { DailyLevel } from "../levels";
import { NarrationFailure } from "../reader/narration-failure";
import { Dictation } from "./dictation";
import type { DictationMode } from "./dictation-drafts";
import { GapInput, PickInput, SentenceInput } from "./dictation-inputs";
import { FieldInView } from "./field-in-view";

type DailyDictationProps = {
  /** The article at the level to practise; without one it is loaded. */
  article?: DailyArticle;
  /**
   * Used when no `article` is given. Without either, the page says that the dictation is
   * unavailable.
   */
  articleId?: string;
  level?: DailyLevel;
  /** Names the page to which the back button leads. */
  backLabel: string;
  onBack: () => void;
  interfaceLanguage?: InterfaceLanguage;
};

/** An article to write down, sentence by sentence. */
export function DailyDictation(props: DailyDictationProps) {
  const { article: given, articleId, level, onBack, interfaceLanguage: language = "en" } = props;
  const [loaded, setLoaded] = useState<{ article?: DailyArticle; error?: string }>({});
  // Returns true to say that the press has been dealt with.
  useBackButton(() => {
    onBack();
    return true;
  });
  // Nothing is requested when the article is given. When the id or level changes, or the page
  // closes, the cleanup aborts the request, and the checks of `aborted` keep a late answer or
  // failure from reaching the state.
  useEffect(() => {
    if (given || !articleId) return;
    const request = new AbortController();
    fetchDailyArticle(articleId, level, request.signal).then(
      (article) => !request.signal.aborted && setLoaded({ article }),
      (error) => !request.signal.aborted && setLoaded({ error: failureText(error, "Couldn't open dictation.") }),
    );
    return () => request.abort();
  }, [given, articleId, level]);
  const article = given ?? loaded.article;
  // The key makes a different article mount a new `Practice`. Without it the `Dictation` of the
  // previous article would stay, since it is created on mounting.
  if (article) return <Practice key={article.id} {...props} article={article} interfaceLanguage={language} />;
  // Loading means that there is an id but neither an article nor an error yet. A failed request
  // falls through to the page below.
  if (articleId && !loaded.error)
    return (
      <View style={dailyStyles.fullSheet}>
        <DictationHeader backLabel={props.backLabel} onBack={onBack} language={language} />
        <LoadingPage text="Preparing dictation…" />
      </View>
    );
  return <Unavailable error={loaded.error} language={language} onBack={onBack} />;
}

type DictationHeaderProps = Pick<DailyDictationProps, "backLabel" | "onBack"> & { language: InterfaceLanguage };

function DictationHeader({ backLabel, onBack, language }: DictationHeaderProps) {
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // The spoken name says where the button leads: with "Daily" it reads "‹ Daily: Close Dictation
  // and return to Daily".
  return (
    <DailyHeader
      back={backLabel}
      backName={`‹ ${backLabel}: ${t("Close Dictation and return to ", "关闭听写，返回")}${backLabel}`}
      onBack={onBack}
      title={t("Dictation", "听写")}
    />
  );
}

type UnavailableProps = { error?: string; language: InterfaceLanguage; onBack: () => void };

/**
 * The default text applies when there was no error to show, as when neither an article nor an id
 * was given. The retry button leads back and doesn't load again.
 */
function Unavailable({ error = "This dictation is unavailable.", language, onBack }: UnavailableProps) {
  return <FailurePage text={error} language={language} retry="Back" onRetry={onBack} />;
}

type PracticeProps = DailyDictationProps & { article: DailyArticle; interfaceLanguage: InterfaceLanguage };

/**
 * Pairs of English and Chinese, in the order that `t` takes them when they are spread into it. The
 * order of the entries is the order of the tabs: Pick, Gap, Write. The type demands an entry for
 * every mode, so a new mode can't be forgotten here.
 */
const modes: Record<DictationMode, { title: [string, string]; hint: [string, string]; lead: [string, string] }> = {
  order: {
    title: ["Pick", "点词"],
    hint: ["Choose words in order", "按顺序选词"],
    lead: ["Listen, then build the sentence.", "先听，再点词组成句子。"],
  },
  gaps: {
    title: ["Gap", "填空"],
    hint: ["Fill in the blanks", "填入缺少的词"],
    lead: ["Listen and type the missing words.", "听一听，填入缺少的词。"],
  },
  sentence: {
    title: ["Write", "整句"],
    hint: ["Write the full sentence", "写出完整句子"],
    lead: ["Listen and write the whole sentence.", "听一听，写出完整句子。"],
  },
};

function Practice({ article, backLabel, onBack, interfaceLanguage: language }: PracticeProps) {
  // Created once and kept over redraws, as it holds the progress of the learner. `fields` is kept
  // likewise and connects the scroll view, its content and the inputs.
  const [dictation] = useState(() => new Dictation(article));
  const [fields] = useState(() => new FieldInView());
  const { mode, completed, error } = useStore(dictation.state);
  const { place, readOn } = useReadOn();
  useEffect(() => dictation.enter(), [dictation]);
  // Has to stay below the hooks, because React needs the same hooks to run in every render.
  if (error) return <Unavailable error={error} language={language} onBack={onBack} />;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const keys = Object.keys(modes) as DictationMode[];
  const tabs = keys.map((key) => ({ key, title: t(...modes[key].title), hint: t(...modes[key].hint) }));
  // Taps are handled while the keyboard is open, so a button works at the first press instead of
  // merely closing the keyboard. The tabs remain above the finished page too.
  return (
    <View style={dailyStyles.fullSheet}>
      <DictationHeader backLabel={backLabel} onBack={onBack} language={language} />
      <ScrollView
        ref={fields.attachPage}
        onLayout={({ nativeEvent }) => fields.measure(nativeEvent.layout.height)}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={keyboardDismissMode}
      >
        <View ref={fields.attachContent} style={dailyStyles.page}>
          <Tabs tabs={tabs} selected={mode} onSelect={dictation.choose} />
          {completed ? (
            <Complete {...{ dictation, language, place, readOn }} />
          ) : (
            <Sentence {...{ dictation, language, place, readOn, fields }} />
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Shared by the two parts of which one is shown at a time. Each attaches `place` to its own
 * heading, so `readOn` leads to whichever is there.
 */
type PartProps = { dictation: Dictation; language: InterfaceLanguage } & ReturnType<typeof useReadOn>;

function Complete({ dictation, language, place, readOn }: PartProps) {
  const count = dictation.sentences.length;
  // `readOn` comes after the restart, because the focus should go to the lead of the first
  // sentence and not to the title that is about to vanish.
  const startOver = () => {
    dictation.startOver();
    readOn();
  };
  return (
    <EmptyPage
      ref={place}
      title={uiText(language, "Dictation complete", "这组听写完成了")}
      text={uiText(language, `You worked through ${count} sentences.`, `这次练了 ${count} 句。`)}
    >
      <Button title={uiText(language, "Practice again", "再练一次")} onPress={startOver} />
    </EmptyPage>
  );
}

/**
 * Draws the sentence at `index` with the input of the chosen mode. `GapInput` is keyed by the
 * index, so its state doesn't carry over to the next sentence.
 */
function Sentence({ dictation, language, place, readOn, fields }: PartProps & { fields: FieldInView }) {
  const { mode, index, revealed, saving, feedback } = useStore(dictation.state);
  // Takes just the playing flag from the player, which is all that the Listen button needs.
  const playing = usePart(dictation.player.state, (narration) => narration.playing);
  const { sentences } = dictation;
  const sentence = sentences[index];
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // After the wait, `completed` is read from the store, since the values of this render date from
  // before the save. `readOn` is called after the last sentence alone; between sentences the
  // heading stays in place.
  const save = async () => {
    await dictation.saveAndContinue();
    if (dictation.state.get().completed) readOn();
  };
  // Covers an article whose words gave no sentences, where `sentences[0]` is undefined.
  if (!sentence) return <EmptyPage title="No sentence timing is available for this article." />;
  // In "order" mode the revealed sentence isn't shown in the panel here; that mode leaves it to
  // `PickInput`. The save button is disabled while saving, so one sentence can't be sent twice by
  // a second press. Of the feedback, "signIn" has its own text, any other non-empty value gives
  // the general advice, and an empty one is passed on as it is.
  return (
    <>
      <View>
        <Text aria-live="polite" style={dailyStyles.meta}>
          {t(`Sentence ${index + 1} / ${sentences.length}`, `第 ${index + 1} / ${sentences.length} 句`)}
        </Text>
        <Text ref={place} style={typography.heading}>
          {t(...modes[mode].lead)}
        </Text>
      </View>
      <View style={styles.tools}>
        <Button
          compact
          title={playing ? t("Ⅱ Playing", "Ⅱ 正在播放") : t("▶ Listen", "▶ 听一听")}
          onPress={dictation.listen}
        />
        <TextButton
          title={revealed ? t("Hide sentence", "收起参考原句") : t("Show sentence", "看参考原句")}
          onPress={() => dictation.reveal(!revealed)}
        />
      </View>
      <NarrationFailure player={dictation.player} language={language} />
      {revealed && mode !== "order" && (
        <View style={styles.panel}>
          <Text style={dailyStyles.taskKind}>{t("Reference sentence", "参考原句")}</Text>
          <Text style={typography.body}>{sentence.answer}</Text>
        </View>
      )}
      {mode === "order" && <PickInput dictation={dictation} sentence={sentence} />}
      {mode === "gaps" && <GapInput key={index} dictation={dictation} sentence={sentence} fields={fields} />}
      {mode === "sentence" && <SentenceInput dictation={dictation} fields={fields} language={language} />}
      <Button
        title={saving ? t("Saving…", "正在保存…") : t("Save and continue", "保存并继续")}
        disabled={saving}
        onPress={save}
      />
      <FailureLine
        text={
          feedback === "signIn"
            ? t("Sign in to save your practice.", "请先登录，再保存练习。")
            : feedback &&
              t(
                "Write something, then save. If saving fails, your text stays here.",
                "先留下自己的文字再保存；未能保存时，文字仍在这里。",
              )
        }
      />
    </>
  );
}

/**
 * The tools wrap, so the longer labels move to a second line on a narrow screen instead of being
 * cut off.
 */
const styles = StyleSheet.create({
  tools: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 16 },
  panel: { gap: 6, padding: mobileUi.cardPadding, borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface },
});
