import type { DailyArticleRef } from "../../../daily/article-records";
import type { FreeChatCardParent } from "../../../free-chat/chat-switch";
import type { Topic } from "../../../topics/topic";
import type { Achievement } from "../../../ui/achievement/achievement";

/** The engine that the backend names; the last two run alike here. */
export type Pipeline = "realtime" | "text" | "staged";

/** Everything that the coach home knows of its topic conversation, besides the session that carries it. */
export type TopicState = {
  /** Undefined until the backend has answered. */
  pipeline?: Pipeline;
  /** What is suggested, or talked about. A conversation from the history can be without. */
  topic?: Topic;
  /** A conversation has been opened. */
  accepted: boolean;
  /** The free-chat card that opened it; whoever leaves it hands the card back first. */
  parent?: FreeChatCardParent;
  /** The article that it discusses. */
  article?: DailyArticleRef;
  /** A topic is being fetched or opened. */
  loading: boolean;
  /** The chosen topic doesn't show yet; the learner can still go elsewhere. */
  opening: boolean;
  error: string;

  /** The learner chose to go on talking after so many turns. */
  continuedAt?: { sessionId: string; turns: number };
  tasksOpen: boolean;

  /** The conversation is being ended, or its card confirmed. */
  finishing: boolean;
  ended: boolean;
  /** What the learner ended it for, if not for its review. */
  endedFor?: "new-topic" | "recap";
  /** Celebrates the end; `loading` while the totals are on their way. */
  achievement?: { record: Achievement; loading: boolean };
  /** The same for a card's conversation: the learner's answer leads back to free chat. */
  cardAchievement?: { record: Achievement; confirm(review: boolean): Promise<boolean> };
  toast?: Achievement;
  reviewOpen: boolean;
  reviewSessionId?: string;
  /** The review opens when the learner comes back from the achievements. */
  returningToReview: boolean;
  /** The next topic is being prepared. */
  startingFresh: boolean;

  /** The card is being handed back; `creatingNewChat` if a new free chat follows. */
  returning: boolean;
  creatingNewChat: boolean;
  returnError: string;
};

/** No conversation has begun or ended. */
export const nothingSaid = {
  accepted: false,
  parent: undefined,
  article: undefined,
  continuedAt: undefined,
  tasksOpen: false,
  finishing: false,
  ended: false,
  endedFor: undefined,
  achievement: undefined,
  cardAchievement: undefined,
  reviewOpen: false,
  reviewSessionId: undefined,
  returningToReview: false,
  startingFresh: false,
} satisfies Partial<TopicState>;

export const noTopic: TopicState = {
  ...nothingSaid,
  loading: false,
  opening: false,
  error: "",
  returning: false,
  creatingNewChat: false,
  returnError: "",
};

/** A card that ran in writing goes on in writing. */
export function textOnly({ parent }: Pick<TopicState, "parent">): boolean {
  return parent !== undefined && !parent.resumeVoice;
}

/** How the conversation of the moment is carried. */
export function conversationMode(state: TopicState): Pipeline | undefined {
  return textOnly(state) ? "text" : state.pipeline;
}

/** What fills the topic tab. */
export function topicSurface(state: TopicState): "preparing" | "complete" | "conversation" | "catalog" {
  const { accepted, ended, achievement, cardAchievement, reviewOpen, finishing, startingFresh } = state;
  if (startingFresh) return "preparing";
  if (accepted && (ended || achievement || cardAchievement)) return "complete";
  return accepted || reviewOpen || ended || finishing ? "conversation" : "catalog";
}

/** The conversation is being ended, or left for another one or for the free chat. */
export function isLeaving({ finishing, opening, returning }: TopicState): boolean {
  return finishing || opening || returning;
}

/** The learner can take part in the conversation as soon as they look at it. */
export function isUnderWay(state: TopicState): boolean {
  return state.accepted && !state.reviewOpen && topicSurface(state) === "conversation";
}
