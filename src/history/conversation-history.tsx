/*
 * Shows the list of past conversations or, in its place, the one that is opened, with its messages
 * and what can be done with it. One PastConversations object holds the state; the parts here draw
 * that state and hand presses back to it. The list stays in the tree, merely hidden, while a
 * conversation is open. Both pages show the same error and retry through the same object. The
 * caller draws the messages and is told when the learner resumes, relearns or turns away.
 */
import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from "react";
import { FlatList, RefreshControl, ScrollView, StyleSheet, View } from "react-native";
import type { ChatMessage } from "../chat/chat-message";
import { useStore } from "../common/store";
import { useBackButton } from "../platform/back-button";
import { FirstMoment } from "../platform/first-moment";
import { Button } from "../ui/button";
import { ChatIcon } from "../ui/chat-icon";
import { column } from "../ui/column";
import { Heading } from "../ui/heading";
import { KeptPage } from "../ui/kept-page";
import { RetryLine } from "../ui/retry-line";
import { Spinner } from "../ui/spinner";
import { Tabs } from "../ui/tabs";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { cardSurface, colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { HISTORY_KIND_TABS, type HistorySession, kindLabel, shownTitle } from "./history-records";
import { HistoryRow } from "./history-row";
import { type HistoryState, PastConversations } from "./past-conversations";
import { ReviewSheet } from "./review-sheet";

export type ConversationHistoryHandle = {
  /** Closes the conversation that is open; false when there is none. */
  goBack(): boolean;
};

type ConversationHistoryProps = {
  ref?: Ref<ConversationHistoryHandle>;
  interfaceLanguage?: InterfaceLanguage;
  /** The learner has pressed “Continue”, and the conversation is opening among the topics. */
  resuming?: boolean;
  /**
   * Called for every message of the open conversation; the wrapper around the result carries the
   * key, so the caller needn't set one.
   */
  renderMessage: (message: ChatMessage) => ReactNode;
  onResume: (id: string, session: HistorySession) => void;
  onRelearn: (topicId: string) => void;
  /** The learner leaves the conversation that is open, or the list. */
  onTurnAway?: () => void;
};

/** The learner's past conversations, to read again, to go on with or to learn from. */
export function ConversationHistory(props: ConversationHistoryProps) {
  const { ref, interfaceLanguage: language = "en", resuming = false, renderMessage, onResume, onTurnAway } = props;
  // Reads the language of the latest render, so a change of language reaches the history without
  // starting it again.
  const interfaceLanguage = useEffectEvent(() => language);
  // Likewise for the callback: the caller may pass a new function with every render and the
  // history still isn't restarted.
  const onRelearn = useEffectEvent(props.onRelearn);
  // The initializer runs once per mount, so the history outlives rerenders and its effect below
  // depends on an object that stays the same.
  const [history] = useState(() => new PastConversations());
  const state = useStore(history.state);
  // A change of the opened id runs the turn-away callback, because the effect below returns it as
  // its cleanup. That covers leaving the list for a conversation, going back, and unmounting. A
  // callback with a new identity triggers the cleanup too, so the caller should keep passing the
  // same function.
  const { opened, reviewVisible } = state;
  useEffect(() => history.start({ language: interfaceLanguage, onRelearn }), [history]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is also called when the learner leaves a conversation.
  useEffect(() => onTurnAway, [onTurnAway, opened?.id]);
  // The same function serves the caller's handle, the back button and the toolbar. It is passed on
  // bare, as are loadMore, choose, retry, relearn and confirmResetAll, so these members must work
  // without their object in front.
  useImperativeHandle(ref, () => ({ goBack: history.goBack }), [history]);
  useBackButton(history.goBack);
  return (
    <FirstMoment of={opened?.id} style={styles.conversation}>
      <KeptPage hidden={opened !== undefined}>
        <ErrorLine history={history} error={state.error} language={language} />
        <ConversationList history={history} state={state} language={language} />
      </KeptPage>
      {opened && (
        <PastConversation
          {...{ history, state, opened, language, resuming, renderMessage }}
          onResume={() => onResume(opened.id, opened)}
        />
      )}
      <ReviewSheet
        historical
        interfaceLanguage={language}
        sessionId={opened?.id}
        visible={reviewVisible}
        onClose={() => history.showReview(false)}
      />
    </FirstMoment>
  );
}

type PartProps = { history: PastConversations; state: HistoryState; language: InterfaceLanguage };

/**
 * The two signs of loading differ: the refresh control turns only when there are rows already,
 * while the footer shows its spinner for any load. The empty picture needs no rows, no load under
 * way and no error, so a failed first load isn't taken for an empty history. More can be loaded
 * until the next offset is null; an offset of 0 would still count.
 */
function ConversationList({ history, state, language }: PartProps) {
  const { sessions, nextOffset, loading, error, kind } = state;
  // A kind whose tab has a note shows that note in the header. Without one, the header offers the
  // reset of topics instead.
  const note = HISTORY_KIND_TABS.find((tab) => tab.kind === kind)?.note;
  return (
    <FlatList
      data={sessions}
      keyExtractor={({ id }) => id}
      // Only so many pictures are lent at once: rows further away would take theirs from those that the learner sees.
      windowSize={2}
      renderItem={({ item }) => <HistoryRow session={item} language={language} onPress={() => history.open(item)} />}
      refreshControl={
        <RefreshControl
          refreshing={loading && sessions.length > 0}
          onRefresh={() => history.load()}
          tintColor={colors.accent}
        />
      }
      contentContainerStyle={styles.page}
      ListHeaderComponent={
        <View style={styles.header}>
          <KindTabs history={history} state={state} language={language} />
          {note ? (
            <Text style={typography.muted}>{uiText(language, ...note)}</Text>
          ) : (
            <ResetTopics history={history} state={state} language={language} />
          )}
        </View>
      }
      ListEmptyComponent={
        loading || error ? undefined : (
          <View style={styles.empty}>
            <View style={styles.disc}>
              <ChatIcon name="history" color={colors.accent} size={30} />
            </View>
            <Text style={typography.muted}>{uiText(language, "No conversations yet", "暂无对话记录")}</Text>
          </View>
        )
      }
      ListFooterComponent={
        <>
          {loading && <Working language={language} />}
          {nextOffset !== null && (
            <Button
              quiet
              title={uiText(language, "Load more", "加载更多")}
              disabled={loading}
              onPress={history.loadMore}
            />
          )}
        </>
      }
    />
  );
}

function KindTabs({ history, state, language }: PartProps) {
  // Each label is spread into the English and the Chinese text, so it must hold them in that
  // order.
  return (
    <Tabs
      tabs={HISTORY_KIND_TABS.map(({ kind, label }) => ({ key: kind, title: uiText(language, ...label) }))}
      selected={state.kind}
      onSelect={history.choose}
    />
  );
}

function ResetTopics({ history, state, language }: PartProps) {
  // While a reset runs, the button says so and is disabled, which keeps a second press from asking
  // again.
  const { resetting } = state;
  return (
    <View style={styles.reset}>
      <Text style={typography.heading}>{uiText(language, "Topic history", "主题历史")}</Text>
      <Text style={typography.muted}>
        {uiText(
          language,
          "Keep every Chat, but make completed Topics available again.",
          "保留对话，让已完成主题可重新学习。",
        )}
      </Text>
      <Button
        quiet
        compact
        title={resetting ? uiText(language, "Resetting…", "正在重置…") : uiText(language, "Reset Topics", "重置主题")}
        disabled={resetting}
        onPress={history.confirmResetAll}
      />
    </View>
  );
}

type PastConversationProps = PartProps & {
  /**
   * Required here, unlike in the state: this page is drawn only while a conversation is open.
   */
  opened: HistorySession;
  resuming: boolean;
  renderMessage: (message: ChatMessage) => ReactNode;
  /**
   * Takes nothing, since the parent has already bound the id and the session that are open.
   */
  onResume: () => void;
};

/**
 * The end of a conversation decides what is offered. One without an end can be continued; one that
 * ended can be reviewed, and learned again if it is a topic with an id. The kind "conversation"
 * gets none of these, only the way back. Resuming disables both continuing and relearning, so the
 * two can't be started against each other, and shows the spinner even when the messages are there.
 */
function PastConversation(props: PastConversationProps) {
  const { history, state, opened, language, resuming, renderMessage, onResume } = props;
  const { messages, loading, error, relearning } = state;
  const { kind, endedAt, topicId, title } = opened;
  return (
    <View style={styles.conversation}>
      <View style={styles.toolbar}>
        <TextButton title={`‹ ${kindLabel(kind, language)}`} onPress={history.goBack} />
        {kind !== "conversation" && (
          <View style={styles.actions}>
            {!endedAt && (
              <TextButton title={uiText(language, "Continue", "继续")} disabled={resuming} onPress={onResume} />
            )}
            {endedAt && (
              <TextButton title={uiText(language, "Review", "复盘")} onPress={() => history.showReview(true)} />
            )}
            {endedAt && kind === "topic" && topicId && (
              <TextButton
                title={
                  relearning ? uiText(language, "Resetting…", "正在重置…") : uiText(language, "Learn again", "重新学习")
                }
                disabled={relearning || resuming}
                onPress={history.relearn}
              />
            )}
          </View>
        )}
      </View>
      <ErrorLine history={history} error={error} language={language} />
      <ScrollView contentContainerStyle={styles.page}>
        <Heading level={1} style={[typography.title, styles.title]}>
          {shownTitle(title)}
        </Heading>
        {(loading || resuming) && <Working language={language} />}
        {messages.map((message) => (
          <View key={message.id}>{renderMessage(message)}</View>
        ))}
      </ScrollView>
    </View>
  );
}

type ErrorLineProps = { history: PastConversations; error: string; language: InterfaceLanguage };

function ErrorLine({ history, error, language }: ErrorLineProps) {
  // An empty text means that there is no error, so no space is taken.
  if (!error) return null;
  // The error and the hint share one line: "Offline" becomes "Offline · Tap to retry".
  const line = `${error} · ${uiText(language, "Tap to retry", "点此重试")}`;
  return <RetryLine text={line} onRetry={history.retry} style={styles.error} />;
}

/**
 * Serves the list's footer and the open conversation alike, so both waits look and read the same.
 */
function Working({ language }: { language: InterfaceLanguage }) {
  return (
    <View style={styles.working}>
      <Spinner label={uiText(language, "Loading…", "正在读取…")} />
    </View>
  );
}

/**
 * The shared column comes first in each style that spreads it, so the values after it win. The
 * page grows to fill the screen, which lets the empty notice stand in the middle, and the disc's
 * radius of 32 is half its side of 64, which makes it round.
 */
const styles = StyleSheet.create({
  page: { ...column, flexGrow: 1, padding: mobileUi.pagePadding },
  header: { gap: 12, paddingBottom: 8 },
  reset: {
    gap: 6,
    ...cardSurface,
  },
  empty: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: 12, padding: 32 },
  disc: {
    width: 64,
    height: 64,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 32,
    backgroundColor: colors.tint,
  },
  conversation: { flex: 1 },
  toolbar: {
    ...column,
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "space-between",
    columnGap: 16,
    paddingHorizontal: mobileUi.pagePadding,
  },
  actions: { flexDirection: "row", flexWrap: "wrap", columnGap: 20 },
  title: { paddingBottom: 8 },
  error: { ...column, paddingTop: 8, paddingHorizontal: mobileUi.pagePadding },
  working: { padding: 8 },
});
