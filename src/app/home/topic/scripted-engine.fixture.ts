/*
 * Gives a test a conversation engine without voice or network. The session's methods and the
 * returned helpers all patch one Store, so a test can put the conversation into any state and
 * watch what its user does. Orders of interest go to the given list under the engine's name, so
 * that two engines can share a list and their order can be read from it.
 */
import type { ChatMessage } from "../../../chat/chat-message";
import { Store } from "../../../common/store";
import {
  type ConversationSession,
  type ConversationState,
  type LiveEngine,
  noConversation,
} from "../../../topics/conversation-session";

/** An engine in the hands of a test: it opens and ends at once, and writes down what it is told. */
export function scriptedEngine(name: string, told: string[]) {
  let conversations = 0;
  let use = "";
  // With the name "voice", a restart of topic "a" is written as "voice start anew a".
  const tell = (...order: unknown[]) => void told.push([name, ...order].join(" "));
  const know = (state: Partial<ConversationState>) => session.patch(state);
  // A given id is kept and doesn't raise the count; without one the first conversation of "text"
  // is "text-1". Either way the messages begin anew with a greeting.
  const open = (sessionId = `${name}-${++conversations}`) =>
    know({ sessionId, status: "listening", messages: [said("assistant", "Hello!")] });

  const session: Store<ConversationSession> = new Store<ConversationSession>({
    ...noConversation,
    async start({ restart, resumeSessionId, topicId } = {}) {
      tell("start", restart ? "anew" : "again", topicId);
      open(resumeSessionId);
    },
    async resume(sessionId) {
      tell("resume", sessionId);
      open(sessionId);
    },
    async prepareReview(ended = true, waits = false) {
      const { status, waitingForRetry } = session.get();
      // Refuses before anything is written down, so the list shows only ends that went through.
      // The test brings this about by setting the status or waitingForRetry.
      if (status === "thinking" || waitingForRetry) throw new Error("Wait for the reply.");
      tell(ended ? "end" : "settle", ...(waits ? ["with patience"] : []));
      // The id outlives the end, and only clearConversation removes it.
      know({ status: "idle" });
      return session.get().sessionId;
    },
    async park() {
      tell("park");
      know({ status: "idle" });
      return session.get().sessionId;
    },
    clearConversation() {
      know({ sessionId: undefined, messages: [] });
    },
    stop: () => know({ status: "idle" }),
    async sendText() {},
    sendMaterial: async () => true,
    async requestPractice() {},
    async flushSaves() {},
    pressToTalk() {},
    releaseToTalk() {},
    cancelTalk() {},
    retrySave() {},
    discardUnsaved() {},
    interruptReply: () => tell("interrupt"),
    suppressReplyPlayback() {
      if (session.get().status === "idle") return false;
      tell("suppress");
      return true;
    },
  });
  const engine: LiveEngine = {
    session,
    follow({ active, textOnly }) {
      // Only a change is written down, so repeated calls with the same use leave one line.
      const next = `${active ? "active" : "rests"}${textOnly ? " in writing" : ""}`;
      if (next !== use) tell(next);
      use = next;
    },
    unsaved: async () => [],
    deliver: async () => true,
    close: () => tell("close"),
  };
  return {
    engine,
    know,
    /** The coach says something unasked. */
    hear: () => know({ messages: [...session.get().messages, said("assistant", "Lovely.")] }),
    /** The learner says something, and the coach answers. */
    talk(turns = 1) {
      for (let turn = 0; turn < turns; turn++)
        know({ messages: [...session.get().messages, said("user", "Tea."), said("assistant", "Lovely.")] });
    },
  };
}

/**
 * Shared by all engines, so message ids don't repeat between two of them.
 */
let messages = 0;

const said = (role: ChatMessage["role"], content: string): ChatMessage => ({
  id: `m${++messages}`,
  role,
  content,
  createdAt: "2026-01-01T00:00:00Z",
});
