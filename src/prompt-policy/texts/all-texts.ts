import { articleCategories } from "./article-categories";
import { cardSearch } from "./card-search";
import { coachCues } from "./coach-cues";
import { recognitionContract } from "./recognition-contract";
import type { ReviewedTextRows, TextRows } from "./row";
import { reviewedSilentPhase, silentPhase } from "./silent-phase";
import { speakingReview } from "./speaking-review";
import { spokenPhase } from "./spoken-phase";
import { storyAndArticle } from "./story-and-article";
import { reviewedTopicConversation, topicConversation } from "./topic-conversation";
import { transcription } from "./transcription";
import { unreadCoaching } from "./unread/coaching";
import { contentProduction } from "./unread/content-production";
import { levels } from "./unread/levels";
import { reviewedProduction } from "./unread/reviewed-production";

/** The texts that the app reads. */
export const readTexts: readonly TextRows[] = [
  recognitionContract,
  silentPhase,
  cardSearch,
  spokenPhase,
  speakingReview,
  storyAndArticle,
  topicConversation,
  transcription,
  coachCues,
];

export const clientTexts: readonly TextRows[] = [...readTexts, unreadCoaching, contentProduction, levels];

export const reviewedTexts: readonly ReviewedTextRows[] = [
  reviewedSilentPhase,
  reviewedTopicConversation,
  articleCategories,
  reviewedProduction,
];
