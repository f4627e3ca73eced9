/*
 * Draws the achievement, the toast and the review that the topic state asks for. It holds no state
 * itself: choices go to the two flows, and their changes to the store draw it anew. A card's
 * achievement takes the place of an ordinary one.
 */
import { useStore } from "../../../common/store";
import { ReviewSheet } from "../../../history/review-sheet";
import { AchievementCard } from "../../../ui/achievement/achievement-card";
import { ChatToast } from "../../../ui/achievement/chat-toast";
import type { InterfaceLanguage } from "../../../ui/ui-text";
import type { TopicConversation } from "./topic-conversation";

type EndOfTopicProps = { topics: TopicConversation; language: InterfaceLanguage };

/** What follows a conversation, over whatever the learner looks at meanwhile. */
export function EndOfTopic({ topics, language }: EndOfTopicProps) {
  const state = useStore(topics.state);
  // Some methods are handed on without their object, as in onReview={end.openReview}, so they must
  // not rely on the caller for "this".
  const { end, cards } = topics;
  const { topic, accepted, achievement, cardAchievement, reviewOpen, startingFresh, toast } = state;
  // Until a topic is accepted the mode is "chat", even if one is set already.
  const mode = !accepted || !topic ? "chat" : topic.dailyFamilyId ? "daily" : "topic";
  return (
    <>
      {cardAchievement ? (
        <AchievementCard
          achievement={cardAchievement.record}
          loading={state.finishing}
          mode={mode}
          failure={state.returnError}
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
      <ReviewSheet
        visible={reviewOpen}
        sessionId={state.reviewSessionId}
        interfaceLanguage={language}
        nextChapter={state.endedFor === "recap"}
        onClose={end.closeReview}
      />
    </>
  );
}
