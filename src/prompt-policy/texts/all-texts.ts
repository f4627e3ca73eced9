import { articleCategories } from "./article-categories-texts";
import { cardSearch } from "./card-search-texts";
import { coachCues } from "./coach-cues-texts";
import { coachingForBackends } from "./for-backends/coaching-texts";
import { contentProduction } from "./for-backends/content-production-texts";
import { levels } from "./for-backends/levels-texts";
import { reviewedProduction } from "./for-backends/reviewed-production-texts";
import { recognitionContract } from "./recognition-contract-texts";
import type { ReviewedTextRows, TextRows } from "./row";
import { reviewedSilentPhase, silentPhase } from "./silent-phase-texts";
import { speakingReview } from "./speaking-review-texts";
import { spokenPhase } from "./spoken-phase-texts";
import { storyAndArticle, storyMoment } from "./story-and-article-texts";
import { reviewedTopicConversation, topicConversation } from "./topic-conversation-texts";
import { transcription } from "./transcription-texts";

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

export const clientTexts: readonly TextRows[] = [...readTexts, coachingForBackends, contentProduction, levels];

export const reviewedTexts: readonly ReviewedTextRows[] = [
  reviewedSilentPhase,
  reviewedTopicConversation,
  articleCategories,
  reviewedProduction,
];
