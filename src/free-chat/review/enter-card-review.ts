type CardReviewEntry = { voiceAvailable: boolean; voice(): Promise<unknown>; text(): Promise<unknown> };

/** Begins the review of a finished card: aloud where the learner can talk, else in writing. */
export async function enterCardReview({ voiceAvailable, voice, text }: CardReviewEntry): Promise<void> {
  await (voiceAvailable ? voice() : text());
}
