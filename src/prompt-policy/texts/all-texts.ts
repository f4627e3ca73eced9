import { articleCategories } from "./article-categories-texts";
import { cardSearch } from "./card-search-texts";
import { coachCues } from "./coach-cues-texts";
import { recognitionContract } from "./recognition-contract-texts";
import type { ReviewedTextRows, TextRows } from "./row";
import { reviewedSilentPhase, silentPhase } from "./silent-phase-texts";
import { speakingReview } from "./speaking-review-texts";
import { spokenPhase } from "./spoken-phase-texts";
import { storyAndArticle, storyMoment } from "./story-and-article-texts";
import { reviewedTopicConversation, topicConversation } from "./topic-conversation-texts";
import { transcription } from "./transcription-texts";
import { unreadCoaching } from "./unread/coaching-texts";
import { contentProduction } from "./unread/content-production-texts";
import { levels } from "./unread/levels-texts";
import { reviewedProduction } from "./unread/reviewed-production-texts";

/** The texts that the app reads. */
export const readTexts: readonly TextRows[] = [
  recognitionContract,
  silentPhase,
  cardSearch,
  spokenPhase,
  speakingReview,
  storyAndArticle,
  storyMoment,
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
