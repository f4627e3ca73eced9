import { Store } from "../../../common/store";
import {
  type ConversationEngine,
  type ConversationSession,
  noConversation,
} from "../../../text-voice/conversation-session";

/** Stands in until there is an engine: nothing can begin, so that there is nothing to say, to end or to save. */
export function noEngine(): ConversationEngine {
  const nothing = () => {};
  const never = async () => {
    throw new Error("Topic conversations aren't part of the app yet.");
  };
  const session: ConversationSession = {
    ...noConversation,
    start: never,
    resume: never,
    sendText: never,
    sendMaterial: never,
    requestPractice: never,
    stop: nothing,
    pressToTalk: nothing,
    releaseToTalk: nothing,
    cancelTalk: nothing,
    interruptReply: nothing,
    retrySave: nothing,
    clearConversation: nothing,
    suppressReplyPlayback: () => false,
    async flushSaves() {},
    // Only who is about to open a topic leaves the one before it open.
    prepareReview: async (ended = true) => (ended ? undefined : never()),
  };
  return { session: new Store(session), follow: nothing, close: nothing };
}
