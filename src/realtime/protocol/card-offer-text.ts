import { type FreeChatCard, freeChatPracticeLabel } from "../../learning/cards/practice-modes";
import { plainForm, words } from "../../learning/text-forms";

const OFFERS = [
  (labels: string) => `We can try ${labels}. Pick one, or keep chatting.`,
  (labels: string) => `We could try ${labels}. Choose one, or keep chatting.`,
  (labels: string) => `You can try ${labels}. Pick a card, or we can keep chatting.`,
];

/**
 * The sentence with which the coach offers cards. It names a subject only when all of them share it; `seed` chooses the
 * wording, so that one turn always says the same.
 */
export function freeChatGroundedCardOffer(
  cards: readonly FreeChatCard[],
  query: string,
  _nativeLanguage?: string,
  _usage?: string,
  seed = "",
): string {
  if (cards.length === 0) {
    return "I could not find a card for that request. We can try another topic or keep chatting.";
  }
  const labels = [...new Set(cards.map((card) => freeChatPracticeLabel(card, "en")))].join(" or ");
  const variant = [...seed].reduce((sum, letter) => (sum * 31 + (letter.codePointAt(0) ?? 0)) % OFFERS.length, 0);
  const offer = OFFERS[variant]?.(labels) ?? "";
  const subject = sharedSubject(cards, query);
  return subject ? `These cards are about ${subject}. ${offer}` : offer;
}

/** A subject that can be spoken in English and that every card has; one that the learner named goes first. */
function sharedSubject([first, ...others]: readonly FreeChatCard[], query: string): string | undefined {
  const asked = comparableWords(query);
  const named = (text: string) => {
    const own = comparableWords(text);
    return own.length > 0 && own.every((word) => asked.includes(word));
  };
  const subjects = (first?.contentTags?.subjects ?? []).filter(
    ({ id, label }) =>
      speakable(label) && others.every((card) => card.contentTags?.subjects?.some((subject) => subject.id === id)),
  );
  const subject = subjects.find(({ id, label }) => named(label) || named(id.replaceAll("_", " "))) ?? subjects[0];
  if (subject) return subject.label;
  return first?.verifiedTagTerms?.find(
    (term) =>
      speakable(term) &&
      named(term) &&
      others.every((card) => card.verifiedTagTerms?.some((other) => other.toLowerCase() === term.toLowerCase())),
  );
}

function speakable(text: string): boolean {
  return text.length <= 40 && /[A-Za-z]/.test(text) && /^[A-Za-z0-9 _-]+$/.test(text);
}

function comparableWords(text: string): string[] {
  return words(plainForm(text));
}

type Return = { outcome?: "completed" | "stopped"; level?: string };

/** What the coach says when the learner comes back from an activity. */
export function freeChatMaterialBridge(
  card: { title: string },
  _query: string,
  { outcome, level }: Return = {},
): string {
  const title = card.title
    .replace(/[\p{Cc}\p{Cf}<>"“”`?？]+/gu, " ")
    .replace(/\s+/g, " ")
    .trim()
    .slice(0, 160);
  const name = title ? `“${title}”` : "that activity";
  if (outcome === "stopped") return `Back from ${name}. We can keep chatting without finishing it. Shall we chat?`;
  const opening = outcome === "completed" ? `You finished the task in ${name}.` : `Back from ${name}.`;
  const beginner = !level || level === "A1" || level === "A2";
  return `${opening} ${beginner ? "Did you like it?" : "What stood out to you?"}`;
}

export function freeChatDailyCardDescription(): string {
  return "Read and listen to a short article, then talk about it.";
}
