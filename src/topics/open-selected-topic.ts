import type { Topic } from "./topic";

type Start = (topicId: string, resumeConversationId?: string) => Promise<unknown>;

export type OpenTopicDependencies = {
  /** Turns false once the learner wants something else. */
  current(): boolean;
  /** The conversation is to be held in writing. */
  textOnly: boolean;
  start: Start;
  startText?: Start;
  /** Settles the conversation that ran before. */
  preparePrevious(): Promise<unknown>;
  loadTopic(topicId: string): Promise<Topic>;
  /** Begins anew, although a conversation on the topic may be under way. */
  restart: boolean;
  currentConversation(topicId: string): Promise<{ id: string; topicId?: string } | undefined>;
  clearPrevious(): void;
  present(topic: Topic): void;
};

/**
 * Opens a chosen topic as a conversation; false once it is no longer wanted. Nothing is awaited between the end of the
 * previous conversation and the start of this one, since the session would connect by itself in between.
 */
export async function openSelectedTopic(topicId: string, steps: OpenTopicDependencies): Promise<boolean> {
  const { current, restart } = steps;
  if (!current()) return false;
  const start = steps.textOnly ? steps.startText : steps.start;
  if (!start) throw new Error("Text conversation is unavailable. Please try again.");
  await steps.preparePrevious();
  if (!current()) return false;
  const [topic, conversation] = await Promise.all([
    steps.loadTopic(topicId),
    restart ? undefined : steps.currentConversation(topicId),
  ]);
  if (!current()) return false;
  if (topic.id !== topicId) throw new Error("The selected topic changed. Please tap it to try again.");
  steps.clearPrevious();
  steps.present(topic);
  if (!current()) return false;
  await start(topicId, conversation?.topicId === topicId ? conversation.id : undefined);
  return current();
}
