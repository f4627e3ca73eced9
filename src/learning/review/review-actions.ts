/** What a turn can do to a speaking review. */
export const FREE_CHAT_REVIEW_ACTIONS = ["none", "offer", "accept", "decline", "next", "finish"] as const;

export type FreeChatReviewAction = (typeof FREE_CHAT_REVIEW_ACTIONS)[number];
