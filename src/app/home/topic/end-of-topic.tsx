import { StyleSheet } from "react-native";
import { useStore } from "../../../common/store";
import { AchievementCard } from "../../../ui/achievement/achievement-card";
import { ChatToast } from "../../../ui/achievement/chat-toast";
import { Sheet } from "../../../ui/sheet";
import { Text } from "../../../ui/text";
import { mobileUi } from "../../../ui/theme";
import { typography } from "../../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../../ui/ui-text";
import type { TopicConversation } from "./topic-conversation";

type EndOfTopicProps = { topics: TopicConversation; language: InterfaceLanguage };

/** What follows a conversation, over whatever the learner looks at meanwhile. */
export function EndOfTopic({ topics, language }: EndOfTopicProps) {
  const state = useStore(topics.state);
  const { end, cards } = topics;
  const { topic, accepted, achievement, cardAchievement, reviewOpen, startingFresh, toast } = state;
  const mode = !accepted || !topic ? "chat" : topic.dailyFamilyId ? "daily" : "topic";
  return (
    <>
      {cardAchievement ? (
        <AchievementCard
          achievement={cardAchievement.record}
          loading={state.finishing}
          mode={mode}
          onContinue={() => cards.confirm(false)}
          onReview={() => cards.confirm(true)}
          interfaceLanguage={language}
        />
      ) : (
        <AchievementCard
          achievement={achievement?.record}
          loading={achievement?.loading}
          mode={mode}
          onReview={end.openReview}
          onAll={end.showAllAchievements}
          interfaceLanguage={language}
        />
      )}
      {!reviewOpen && !startingFresh && <ChatToast achievement={toast} onDone={end.closeToast} />}
      <Sheet
        visible={reviewOpen}
        title={
          state.endedFor === "recap"
            ? uiText(language, "1-minute recap", "一分钟回顾")
            : uiText(language, "Review", "回顾")
        }
        language={language}
        onClose={end.closeReview}
      >
        <Text style={[typography.body, styles.coming]}>
          {uiText(language, "Reviews can't be shown here yet.", "这里还不能查看回顾。")}
        </Text>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({ coming: { padding: mobileUi.pagePadding } });
