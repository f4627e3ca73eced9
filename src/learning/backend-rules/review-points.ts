import {
  type FreeChatGapEvidence,
  type FreeChatReviewPoint,
  type FreeChatReviewPointKind,
  parseFreeChatReviewPoint,
} from "../review/review-point";
import { containsPhrase, wordForm } from "../text-forms";

export const FREE_CHAT_REVIEW_PURPOSE_VERSION = 2;

type Weighed = Pick<FreeChatReviewPoint, "kind" | "learning">;

export function freeChatReviewPointKind({ kind, learning }: Weighed): FreeChatReviewPointKind {
  return kind ?? (learning?.types.includes("expression_gap") ? "expression_gap" : "correction");
}

/** 0 is the most important. */
export function freeChatReviewPointRank(point: Weighed): 0 | 1 | 2 {
  const kind = freeChatReviewPointKind(point);
  return kind === "expression_gap" ? 0 : kind === "correction" ? 1 : 2;
}

/** The most important points first, and polish only when there is nothing else. */
export function preferMeaningfulReviewPoints(points: readonly FreeChatReviewPoint[]): FreeChatReviewPoint[] {
  const sorted = [...points].sort((a, b) => freeChatReviewPointRank(a) - freeChatReviewPointRank(b));
  const meaningful = sorted.filter((point) => freeChatReviewPointRank(point) < 2);
  return meaningful.length > 0 ? meaningful : sorted;
}

type SpokenMessage = {
  id: string;
  role: string;
  content: string;
  sessionId?: string;
  recognitionUncertain?: boolean;
};

/** The point's gap evidence, when the learner did say it and the very next reply gave the wording. */
export function verifiedFreeChatGapEvidence(
  value: unknown,
  messages: readonly SpokenMessage[],
): FreeChatGapEvidence | undefined {
  const point = parseFreeChatReviewPoint(value);
  const evidence = point?.gapEvidence;
  if (!evidence || evidence.sourceId !== point.sourceId || evidence.simpleSaying !== point.improved) return undefined;
  const place = messages.findIndex(({ id }) => id === evidence.sourceId);
  const replyPlace = messages.findIndex(({ id }) => id === evidence.replySourceId);
  const said = messages[place];
  const reply = messages[replyPlace];
  const holds = (message: SpokenMessage | undefined, role: string, words: string) =>
    message?.role === role && !message.recognitionUncertain && message.content.includes(words);
  return holds(said, "user", evidence.quote) &&
    holds(reply, "assistant", evidence.simpleSaying) &&
    said?.sessionId === reply?.sessionId &&
    replyPlace === place + 1
    ? evidence
    : undefined;
}

/** Leaves an attempt as it is: how it was asked for changes nothing about how it went. */
export function supportedFreeChatReviewAttempt<Attempt>(
  attempt: Attempt,
  _promptMode?: string,
  _model?: string,
): Attempt {
  return attempt;
}

/** Whether a reply says the model wording, word for word. */
export function freeChatReviewModelProvided(reply: string, model: string): boolean {
  const wording = wordForm(model);
  return wording !== "" && containsPhrase(wordForm(reply), wording);
}
