type Entry = { conversationEnded: boolean; returningToReview: boolean };

/** What the learner finds who comes to the topics. */
export function topicEntry({ conversationEnded, returningToReview }: Entry): "review" | "catalog" | "resume" {
  if (returningToReview) return "review";
  return conversationEnded ? "catalog" : "resume";
}

export type ReviewExitDecision = {
  destination: "new-topic" | "daily" | "history";
  /** The reviewed conversation that the new topic follows. */
  followUpSessionId?: string;
};

type ReviewExit = {
  /** The learner had asked for a new conversation. */
  startNew: boolean;
  followUpSessionId?: string;
  /** The article that was discussed. */
  dailyArticleId?: string;
};

/** Where a learner goes who closes the review of a conversation. */
export function reviewExit({ startNew, followUpSessionId, dailyArticleId }: ReviewExit): ReviewExitDecision {
  if (startNew) return { destination: "new-topic" };
  if (followUpSessionId) return { destination: "new-topic", followUpSessionId };
  return { destination: dailyArticleId ? "daily" : "history" };
}
