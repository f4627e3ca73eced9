/*
 * Scores stored interests by the words they share with a text and cuts the best ones down to the
 * fields a prompt needs. A separate comparison sorts interest sources.
 */
import type { FreeChatInterest, FreeChatInterestSource } from "../interests";

/** The order in which interests were heard. */
export function compareFreeChatInterestSources(a: FreeChatInterestSource, b: FreeChatInterestSource): number {
  if (a.sessionId === b.sessionId) return a.position - b.position;
  // Equal times give 0 and fall through to the ids, which keeps the order the same however the
  // list came in.
  return (
    Date.parse(a.capturedAt) - Date.parse(b.capturedAt) ||
    a.sessionId.localeCompare(b.sessionId) ||
    a.requestId.localeCompare(b.requestId)
  );
}

function plainWords(text: string): string[] {
  return text.toLowerCase().match(/[a-z0-9]{2,}/g) ?? [];
}

/** The six stored interests that a text touches most, for the model. */
export function freeChatInterestPromptContext(interests: readonly FreeChatInterest[], text: string) {
  const spoken = new Set(plainWords(text));
  const score = ({ tag }: FreeChatInterest) => plainWords(tag.value).filter((word) => spoken.has(word)).length;
  // The copy leaves the caller's list unsorted, and interests with equal scores keep their stored
  // order.
  return [...interests]
    .sort((a, b) => score(b) - score(a))
    .slice(0, 6)
    .map(({ tag, polarity, certainty, source: { quote, capturedAt } }) => ({
      tag,
      polarity,
      certainty,
      evidence: { quote, capturedAt },
    }));
}
