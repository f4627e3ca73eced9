import { Store } from "../../common/store";
import type { FreeChatCardParent } from "../../free-chat/chat-switch";
import type { ConversationSession } from "../../text-voice/conversation-session";
import type { CoachTab } from "./header/coach-tab";
import type { TopicState } from "./navigation";

/** The topic conversation as the rest of the coach home meets it. */
export type TopicConversation = {
  state: Store<TopicState>;
  /** The newest record of the session that runs, or could run. */
  session(): Pick<ConversationSession, "cancelTalk" | "stop" | "flushSaves" | "prepareReview" | "clearConversation">;
  /** Opens the topic of a free-chat card; fails with what the learner reads there. */
  openFromCard(topicId: string, parent: FreeChatCardParent): Promise<void>;
  /** Hands the open card back to free chat and then shows the target. */
  returnCard(target: CoachTab): void;
  cancelOpening(): void;
};

/** Topics can't be talked about yet: there is nothing to open, to end or to save. */
export const noTopicConversation: TopicConversation = {
  state: new Store({ fromCard: false, opening: false, accepted: false, daily: false, busy: false }),
  session: () => ({
    cancelTalk() {},
    stop() {},
    async flushSaves() {},
    async prepareReview() {
      return undefined;
    },
    clearConversation() {},
  }),
  async openFromCard() {
    throw new Error("Topic conversations aren't part of the app yet.");
  },
  returnCard() {},
  cancelOpening() {},
};
