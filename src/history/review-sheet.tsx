/*
 * Draws the sheet in which a learner looks back at a conversation. A ConversationReview owned by
 * the sheet holds the state; the effect opens and closes it, the buttons call its load and retry,
 * and each change comes back through the store and is drawn again. The mode in that state picks
 * the page, the title and the footer, while loading hides finished pages and the footer. Open has
 * to run before the buttons are of use, since it tells the review which conversation is meant.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { useStore } from "../common/store";
import { Button } from "../ui/button";
import { column } from "../ui/column";
import { FailureLine } from "../ui/failure-line";
import { LiveArea } from "../ui/live-area";
import { Sheet } from "../ui/sheet";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { cardSurface, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ConversationReview, type ReviewState } from "./conversation-review";
import { InDepthPage } from "./in-depth-page";
import { QuickPage } from "./quick-page";

type ReviewSheetProps = {
  visible: boolean;
  /** The conversation; without one there is nothing to review. */
  sessionId?: string;
  interfaceLanguage?: InterfaceLanguage;
  /** Opened from the history: the learner chooses a review, and one that was kept shows at once. */
  historical?: boolean;
  /** The learner goes on to a new topic from here. */
  nextChapter?: boolean;
  onClose: () => void;
};

/** Looks back at one conversation: shortly, or sentence by sentence. */
export function ReviewSheet(props: ReviewSheetProps) {
  // Without a sessionId the sheet still opens: the missing id goes on to open, which answers with
  // an error text that is shown here.
  const { visible, sessionId, interfaceLanguage: language = "en", historical = false, nextChapter = false } = props;
  const { onClose } = props;
  // The initializer function makes one ConversationReview for the life of the component. Building
  // it in the render body would give a new one, with empty state, on each render.
  const [review] = useState(() => new ConversationReview());
  const state = useStore(review.state);
  // Lets the in-depth page scroll to a place it names, stopping 12 above it but never below zero:
  // y = 200 scrolls to 188, y = 5 to 0. The ScrollView has the mode as its key, so a change of
  // page mounts a new one that starts at the top.
  const page = useRef<ScrollViewInstance>(null);
  // Runs before the screen is painted, so what open sets at once can be drawn without first
  // showing the state of the previous opening.
  useLayoutEffect(() => {
    if (!visible) return;
    review.open(sessionId, historical);
    // Serves as the cleanup: it runs when the sheet hides, unmounts or gets another conversation,
    // and then before the next open. React calls it as a bare function, so close must work without
    // its receiver.
    return review.close;
  }, [review, visible, sessionId, historical]);
  const { mode, results, loading, preview, error } = state;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  return (
    <Sheet
      fullScreen
      visible={visible}
      title={titleOf(state, nextChapter, language)}
      language={language}
      cross="✕"
      onClose={onClose}
    >
      <ScrollView key={mode} ref={page} contentContainerStyle={styles.page}>
        {mode === "overview" && (
          <>
            <Text style={typography.muted}>
              {t(
                "Quick gives a short recap; In-depth explains expressions. For sentence-by-sentence speaking practice, use Speaking review in free conversation.",
                "简要回顾看重点，详细回顾看表达讲解。逐句开口练习请到自由对话的口语回顾。",
              )}
            </Text>
            <Button title={t("Quick review", "快速复盘")} disabled={loading} onPress={() => review.load(true)} />
            <Button
              quiet
              title={t("In-depth review", "深度复盘")}
              disabled={loading}
              onPress={() => review.load(false)}
            />
          </>
        )}
        {loading && (
          <View style={styles.card}>
            <View style={styles.working}>
              <Spinner />
              <Text aria-live="polite" style={typography.muted}>
                {t("Reviewing this conversation…", "正在回顾这段对话……")}
              </Text>
            </View>
            {preview !== "" && <Text style={typography.body}>{preview}</Text>}
          </View>
        )}
        {error !== "" && (
          <>
            <FailureLine text={error} />
            <Button quiet compact title={t("Retry", "重试")} disabled={loading} onPress={review.retry} />
          </>
        )}
        {mode === "detail" && !loading && results.review && (
          <InDepthPage
            review={results.review}
            onJump={(y) => page.current?.scrollTo({ y: Math.max(0, y - 12), animated: true })}
          />
        )}
        <LiveArea style={styles.results}>
          {results.nothingNew && !loading && (
            <Text style={typography.body}>
              {t("You haven't said anything to review yet.", "还没有可回顾的对话内容。")}
            </Text>
          )}
          {mode === "corrections" && !loading && results.brief && <QuickPage review={results.brief} />}
        </LiveArea>
      </ScrollView>
      <Footer state={state} nextChapter={nextChapter} language={language} review={review} onClose={onClose} />
    </Sheet>
  );
}

/**
 * Only the quick review is named differently before a new topic; the other two modes ignore
 * nextChapter.
 */
function titleOf({ mode }: ReviewState, nextChapter: boolean, language: InterfaceLanguage): string {
  if (mode === "overview") return uiText(language, "Review", "对话回顾");
  if (mode === "detail") return uiText(language, "In-depth review", "深度复盘");
  return nextChapter ? uiText(language, "1-minute recap", "一分钟回顾") : uiText(language, "Quick review", "快速复盘");
}

type FooterProps = {
  state: ReviewState;
  nextChapter: boolean;
  language: InterfaceLanguage;
  review: ConversationReview;
  onClose: () => void;
};

function Footer({ state, nextChapter, language, review, onClose }: FooterProps) {
  const { mode, loading, error, results } = state;
  // The overview has its own buttons in the page, and during loading there is no result to act on.
  // The sheet's own cross still closes it then.
  if (loading || mode === "overview") return null;
  // The in-depth review is offered only from a quick review that succeeded and had something to
  // review. After an error the footer has just the closing button, and Retry stands in the page.
  // With nextChapter the new topic is the main button and the in-depth one comes quietly below it;
  // otherwise the in-depth one leads.
  const goesDeeper = mode === "corrections" && !error && !results.nothingNew;
  const inDepth = () => void review.load(false);
  return (
    <View style={styles.footer}>
      {goesDeeper && !nextChapter && (
        <Button title={uiText(language, "In-depth review", "深度复盘")} onPress={inDepth} />
      )}
      <Button
        quiet={goesDeeper && !nextChapter}
        title={nextChapter ? uiText(language, "Start a new topic", "开始新话题") : uiText(language, "Done", "完成")}
        onPress={onClose}
      />
      {goesDeeper && nextChapter && <Button quiet title="See in-depth review" onPress={inDepth} />}
    </View>
  );
}

/**
 * Where column or cardSurface is spread, the order counts: keys written after the spread override
 * it, and keys written before it give way.
 */
const styles = StyleSheet.create({
  page: { ...column, flexGrow: 1, gap: 12, padding: mobileUi.pagePadding },
  card: {
    gap: 10,
    ...cardSurface,
  },
  results: { gap: 12 },
  working: { flexDirection: "row", alignItems: "center", gap: 10 },
  footer: {
    ...column,
    gap: 8,
    paddingHorizontal: mobileUi.pagePadding,
    paddingTop: 12,
  },
});
