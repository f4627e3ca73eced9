/*
 * Draws the topic tab from the stores of the topic conversation. The state is reduced to one of
 * four surfaces, and a switch picks the page for it: a waiting page, a closing note, the
 * conversation or the catalog. The components hold no state of their own. Presses go to the flows
 * of the conversation, which change the stores, and the new values come back through useStore.
 */
import { StyleSheet } from "react-native";
import { useStore } from "../../../common/store";
import { FirstMoment } from "../../../platform/first-moment";
import { TaskGuide } from "../../../practice/task-guide";
import { TaskMenu } from "../../../practice/task-menu";
import { TopicChat } from "../../../topics/conversation/topic-chat";
import { SummaryPrompt } from "../../../topics/summary-prompt";
import { TopicCard } from "../../../topics/topic-card";
import { TopicCatalog } from "../../../topics/topic-catalog";
import { OnItsWay } from "../../../ui/on-its-way";
import { EmptyPage, LoadingPage } from "../../../ui/page-state";
import { type InterfaceLanguage, uiText } from "../../../ui/ui-text";
import type { CoachHome } from "../coach-home";
import type { TopicConversation } from "./topic-conversation";
import { isLeaving, topicSurface } from "./topic-state";

type TopicTabProps = { home: CoachHome; language: InterfaceLanguage };

/** The topics, or the conversation about one of them. */
export function TopicTab({ home, language }: TopicTabProps) {
  const surface = topicSurface(useStore(home.topics.state));
  return (
    <FirstMoment of={surface} style={styles.page}>
      <Surface surface={surface} home={home} language={language} />
    </FirstMoment>
  );
}

function Surface({ surface, home, language }: TopicTabProps & { surface: ReturnType<typeof topicSurface> }) {
  switch (surface) {
    case "preparing":
      return <LoadingPage text="Preparing your next topic…" />;
    // A finish that celebrates sets its achievement at once, so this page replaces the chat before
    // the backend has answered. An end for a new topic has no achievement, and the chat stays
    // until ended is set.
    case "complete":
      return (
        <EmptyPage
          title={uiText(
            language,
            "This discussion is complete. Choose a new discussion when you are ready.",
            "这轮聊聊已结束，准备好后可开始新的聊聊。",
          )}
        />
      );
    case "conversation":
      return <TopicTalk home={home} language={language} />;
    // Also stays while a topic chosen here is opening, because accepted is set only when the
    // conversation is presented.
    case "catalog":
      return <TopicChoice topics={home.topics} language={language} />;
  }
}

function TopicChoice({ topics, language }: { topics: TopicConversation; language: InterfaceLanguage }) {
  const { topic, loading, opening, error } = useStore(topics.state);
  const { suggestions } = topics;
  // An opening sets both loading and opening, so the card gets loading only for a suggestion being
  // fetched. The card's start drops the rejection because the same text is already in error, while
  // the catalog receives it from open. The property open is an arrow function and can be passed on
  // as it is; load is a plain method and needs its wrapper.
  return (
    <TopicCatalog
      interfaceLanguage={language}
      onChoose={topics.opening.open}
      hero={
        <TopicCard
          topic={topic}
          loading={loading && !opening}
          opening={opening}
          error={error}
          interfaceLanguage={language}
          // The card says itself what went wrong.
          onStart={async () => topic && topics.opening.open(topic.id).catch(() => {})}
          onReplace={() => suggestions.load(true)}
          onRetry={() => suggestions.load()}
        />
      }
    />
  );
}

function TopicTalk({ home, language }: TopicTabProps) {
  const { topics } = home;
  const session = useStore(topics.session);
  const reminder = useStore(topics.reminder);
  const state = useStore(topics.state);
  const { topic, tasksOpen } = state;
  const { preferences } = useStore(home.preferences.state);
  const { status, messages } = session;
  const draft = useStore(topics.draft);
  // The length is tested because every() is true for an empty list. A lone greeting from the
  // assistant without a topic shows the guide; the learner's first message takes it away.
  const guided = !topic && messages.length > 0 && messages.every(({ role }) => role === "assistant");
  // A new draft key makes React mount a fresh TopicChat, so nothing the old one held locally
  // carries over.
  return (
    <>
      <TopicChat
        key={draft.key}
        session={session}
        draft={draft}
        interfaceLanguage={language}
        captions={preferences.captions}
        ending={isLeaving(state)}
        onReplay={topics.tapMessage}
        onTasks={() => topics.showTasks(true)}
        foot={
          guided && (
            <TaskGuide disabled={["idle", "error", "connecting"].includes(status)} onSelect={home.showPractice} />
          )
        }
        suggestion={
          reminder && (
            <SummaryPrompt
              reminder={reminder}
              onSummarize={() => topics.end.finish("recap")}
              onContinue={topics.keepChatting}
            />
          )
        }
      />
      <OnItsWay leaving={state.returning} text={uiText(language, "Saving conversation…", "正在保存对话…")} />
      <TaskMenu
        visible={tasksOpen}
        interfaceLanguage={language}
        onClose={() => topics.showTasks(false)}
        onSelect={home.showPractice}
      />
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
