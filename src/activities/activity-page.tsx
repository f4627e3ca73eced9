import { type ReactNode, useEffect, useRef } from "react";
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { useBackButton } from "../platform/back-button";
import { onceLetGo } from "../platform/held-press";
import { Button } from "../ui/button";
import { column } from "../ui/column";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { useLasting } from "../ui/use-settled";
import { WaitingStatus } from "../ui/waiting-status";
import type { StandardActivityState } from "./activity-client";

type ActivityPageProps = {
  title: string;
  /** What to do. */
  task?: string;
  note: string;
  language: InterfaceLanguage;
  signedIn: boolean;
  /** Said to who isn't. */
  signInFirst?: string;
  state: StandardActivityState<unknown>;
  /** What went wrong with sound, beside what the client tells. */
  errors: readonly string[];
  /** After such a failure it isn't sure how much is saved. */
  inDoubt?: boolean;
  /** Left out where the activity offers it itself. */
  onCheck?: () => void;
  onRetry: () => void;
  /** Leads back to the chat. */
  onLeave: () => void;
  /** A group is under way, which leaving stops. */
  underWay: boolean;
  /** Something has to end before the learner can leave. */
  held?: boolean;
  /** How many results have come at the end of the page. */
  results?: number;
  retryTitle?: string;
  children: ReactNode;
};

/** An answer that comes sooner needs no word. */
const slowAnswerMs = 400;

/** What every short activity has: its title, its state in the middle, and ways on after a failure. */
export function ActivityPage(props: ActivityPageProps) {
  const { title, task, note, language, signedIn, state, errors, inDoubt, onCheck, onRetry, retryTitle } = props;
  const { onLeave, underWay, held = false, results = 0 } = props;
  const { busy, error, checked, retry, audioUnknown } = state;
  const waits = useLasting(busy, slowAnswerMs);
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  useBackButton(() => {
    if (!busy) onLeave();
    return true;
  });
  const failed = error !== "" || retry !== undefined || inDoubt;
  const waysOn = failed && !busy;
  const failures = [...errors, error].join("");
  const page = useRef<ScrollViewInstance>(null);
  // A long page ends below the screen, where its news stands.
  useEffect(() => {
    if (waysOn || failures || results) onceLetGo(page.current, (shown) => shown.scrollToEnd());
  }, [waysOn, failures, results]);
  return (
    <ScrollView ref={page} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <View style={styles.head}>
        {/* Another one once the group begins: the button that began it is gone, and the focus with it. */}
        <Heading key={`${underWay}`} level={1} style={typography.title}>
          {title}
        </Heading>
        {task && <Text style={typography.body}>{task}</Text>}
        <Text style={typography.muted}>{note}</Text>
      </View>
      {signedIn ? (
        <>
          {props.children}
          <TextButton
            title={underWay ? t("Stop and return to chat", "停止并返回聊天") : t("Return to chat", "返回聊天")}
            disabled={busy || held}
            onPress={onLeave}
          />
        </>
      ) : (
        <FailureLine text={props.signInFirst ?? t("Sign in to the original account.", "请登录原账户。")} />
      )}
      {errors.map((text, position) => (
        <FailureLine key={position} text={text} />
      ))}
      <FailureLine text={error} />
      {waits && <WaitingStatus stage="operation_wait" locale={language} style={typography.muted} />}
      {checked && (
        <Text aria-live="polite" style={typography.muted}>
          {audioUnknown
            ? t("Checked. It is still unknown whether your recording arrived.", "已核对，仍不知道录音是否已收到。")
            : t("Checked. This is your saved progress.", "已核对，这是已保存的进度。")}
        </Text>
      )}
      {waysOn && onCheck && <Button quiet title={t("Check saved progress", "检查已保存进度")} onPress={onCheck} />}
      {retry && !busy && (
        <Button
          quiet
          title={
            retryTitle ??
            (retry === "return"
              ? t("Retry returning to chat", "重试返回聊天")
              : t("Retry the same saved request", "重试同一请求"))
          }
          onPress={onRetry}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { ...column, flexGrow: 1, gap: 16, padding: mobileUi.pagePadding },
  head: { gap: 4 },
});
