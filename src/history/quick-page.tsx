/*
 * Shows a quick review as cards: either one card of fallback text, or a card for each shown
 * highlight, with the learner's words above the better wording.
 */
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { DifferenceText } from "./difference-text";
import { ReviewCard, ReviewLabel } from "./review-card";
import { type QuickReview, quickReviewFallback } from "./review-results";

/** Up to three better ways of saying what the learner said. */
export function QuickPage({ review }: { review: QuickReview }) {
  // Empty as soon as there is one highlight, so the fallback card and the highlight cards never
  // appear together.
  const fallback = quickReviewFallback(review);
  return (
    <>
      {fallback !== "" && (
        <ReviewCard>
          <Text style={typography.body}>{fallback}</Text>
        </ReviewCard>
      )}
      {review.highlights.slice(0, 3).map(({ said, better }, position) => (
        <ReviewCard key={position}>
          <ReviewLabel text="You said" />
          <Text selectable style={[typography.muted, typography.body]}>
            {said}
          </Text>
          <ReviewLabel accent text="You can also say" />
          <DifferenceText always said={said} better={better} style={typography.heading} />
        </ReviewCard>
      ))}
    </>
  );
}
