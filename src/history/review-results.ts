import { type JsonRecord, record } from "../common/read-json";
import { collapsedForm } from "../learning/text-forms";

export type QuickReview = {
  highlights: { said: string; better: string }[];
  /** A short recap. */
  spoken: string;
};

export type ReviewSentence = {
  index: number;
  /** It was clear and natural already. */
  ok: boolean;
  said: string;
  corrected: string;
  natural: string;
  notes: { explain: string; wrong: string; right: string }[];
  spoken?: boolean;
};

export type ReviewLearnedItem = {
  /** "word" or "pattern"; other kinds aren't shown. */
  kind: string;
  text: string;
  meaning: string;
  example?: string;
  /** The words of the conversation from which it comes. */
  evidence: string;
};

export type InDepthReview = {
  summary: string;
  strengths: string[];
  focus: { pattern: string; tip: string }[];
  sentences: ReviewSentence[];
  learned?: ReviewLearnedItem[];
  classSummary?: { spokenTurns?: number; learnerTurns?: number };
};

export type ReviewResults = {
  brief?: QuickReview;
  review?: InDepthReview;
  /** The learner said nothing that could be reviewed. */
  nothingNew?: boolean;
};

export function quickReviewFallback(brief: QuickReview | undefined): string {
  if (!brief || brief.highlights.length > 0) return "";
  return (
    brief.spoken.trim() ||
    "This quick review has no expression suggestions. You can finish here or open the in-depth review."
  );
}

/** What can be read already of a review that is being written; any of its fields may still be missing. */
export function partialReviewPreview(brief: boolean, data: unknown): string {
  const review = record(data);
  if (!review) return "";
  const pieces = brief ? quickPieces(review) : inDepthPieces(review);
  return pieces
    .flatMap((piece) => (typeof piece === "string" ? piece.trim() : []))
    .filter(Boolean)
    .join("\n\n");
}

function quickPieces({ highlights, spoken }: JsonRecord): unknown[] {
  const better = records(highlights).map((highlight) => highlight.better);
  return better.some((text) => typeof text === "string" && text.trim()) ? better : [spoken];
}

function inDepthPieces({ summary, strengths, focus, sentences }: JsonRecord): unknown[] {
  return [
    summary,
    ...(Array.isArray(strengths) ? strengths : []),
    ...records(focus).map(({ tip }) => tip),
    ...records(sentences).map(({ natural, corrected }) => (typeof natural === "string" ? natural : corrected)),
  ];
}

function records(value: unknown): JsonRecord[] {
  return (Array.isArray(value) ? value : []).flatMap((item): JsonRecord[] => (record(item) ? [item] : []));
}

/** Two texts that differ in letter case and spacing alone. */
export function sameText(a: string, b: string): boolean {
  return collapsedForm(a) === collapsedForm(b);
}

export function spokenCount({ classSummary, sentences }: InDepthReview): string {
  const spoken = classSummary?.spokenTurns ?? sentences.filter((sentence) => sentence.spoken).length;
  if (spoken > 0) return `Spoke ${spoken} ${spoken === 1 ? "time" : "times"}`;
  const answers = classSummary?.learnerTurns ?? sentences.length;
  return `${answers} ${answers === 1 ? "response" : "responses"}`;
}

/** The first three things to look at. */
export function focusPreview({ focus, sentences }: InDepthReview): string[] {
  const notes = sentences.flatMap((sentence) => sentence.notes.map(({ wrong, right }) => `${wrong} → ${right}`));
  const lines = [...focus.map(({ pattern }) => pattern.trim()), ...notes];
  return [...new Set(lines.filter(Boolean))].slice(0, 3);
}
