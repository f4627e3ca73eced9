import { filled, type JsonRecord, record, recordOf, text } from "../../../common/read-json";
import {
  type FreeChatCard,
  type FreeChatPracticeMode,
  normalizeFreeChatPractice,
} from "../../../learning/cards/practice-modes";
import { handlePlace } from "../../../learning/handles";
import { type FreeChatInterestUpdate, parseFreeChatInterestTag } from "../../../learning/interests";
import {
  EMPTY_PROFILE,
  type ProfileProposal,
  type ProposedFact,
  parseProfileProposal,
  profileDimension,
} from "../../../learning/learner-profile";
import {
  FREE_CHAT_REVIEW_ATTEMPT_LIMIT,
  freeChatReviewPracticeContext,
  parseFreeChatReviewAttempt,
} from "../../../learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { collapsedForm } from "../../../learning/text-forms";
import { closedObjectOrNull } from "../../../learning/tool-schema";
import type { Recognition, RecognitionSignal } from "./recognition-contract";

// What the app does follows from what the learner wants, not from what the model would like to do.

/**
 * The review decision that a recognition stands for: its intent alone while the app still chooses the points
 * (`focusEnabled`), else a whole review event on top of the model's own fields. Null when it stands for none.
 */
export function nativeRecognitionReview(
  { intent, needsClarification }: Recognition,
  args: JsonRecord,
  review: FreeChatReviewContext,
  focusEnabled: boolean,
): JsonRecord | null {
  if (needsClarification) return null;
  const { status, points, index = 0, history } = review;
  const practising = status === "practice";
  const nothingChosen = { points: [], attempt: null, practiceMode: null };
  const accept = (requested: boolean, focus: string | null) =>
    focusEnabled
      ? { action: "accept", requested, focus }
      : { ...args, action: "accept", requested, ...(!history && nothingChosen) };
  const decide = (action: string, requested: boolean) => ({
    action,
    requested,
    ...(focusEnabled ? { focus: null } : nothingChosen),
  });

  switch (intent?.id) {
    case "request_review":
      return practising ? null : accept(true, intent.parameters.source);
    case "accept_invitation":
      return status === "offered" ? accept(false, null) : null;
    case "decline_review":
      return decide(intent.parameters.action, true);
    case "decline_invitation":
    case "skip_invitation":
      return status === "offered" ? decide("decline", true) : null;
    case "practice_review":
      return practising && intent.parameters.source === points[index]?.sourceId ? scopedAttempt(args, review) : null;
    case "language_help": {
      const clarifies = args.action === "none" && record(args.attempt)?.kind === "clarification";
      return practising && clarifies ? scopedAttempt(args, review) : null;
    }
    case undefined:
      if (practising) return scopedAttempt(args, review);
      return args.action === "none" ? decide("none", false) : null;
    default:
      return null;
  }
}

/** The assessment of a try at the point in hand. Whether the practice moves on follows from how the try went. */
function scopedAttempt(args: JsonRecord, review: FreeChatReviewContext): JsonRecord | null {
  const { points, index = 0, progress, promptMode = "repeat" } = review;
  if (!points[index] || (args.action !== "none" && args.action !== "next")) return null;
  const practice = freeChatReviewPracticeContext(progress?.[index]);
  const attempt = parseFreeChatReviewAttempt(args.attempt);
  if (!attempt && !(args.action === "none" && practice.choiceRequired)) return null;
  const triesLeft = FREE_CHAT_REVIEW_ATTEMPT_LIMIT + practice.extraAttempts - practice.attempts;
  const staysToApply =
    attempt?.kind === "supported_success" && promptMode === "repeat" && practice.supported === 0 && triesLeft > 1;
  const settled = ["independent_success", "supported_success", "skip"].includes(attempt?.kind ?? "");
  return { ...args, action: settled && !staysToApply ? "next" : "none", points: [], requested: false };
}

type RecognisedCardQuery = {
  query: string;
  mode: FreeChatPracticeMode | undefined;
  subjects: string[];
  excludedSubjects: string[];
  unseenOnly: boolean;
  requested: true;
};

/** The card search that the learner asked for. */
export function nativeRecognitionCardQuery({ intent, needsClarification }: Recognition): RecognisedCardQuery | null {
  if (needsClarification) return null;
  if (intent?.id === "request_content") {
    return { ...intent.parameters, mode: normalizeFreeChatPractice(intent.parameters.mode), requested: true };
  }
  if (intent?.id !== "open_content") return null;
  const { title: query } = intent.parameters;
  return { query, mode: "any", subjects: [], excludedSubjects: [], unseenOnly: false, requested: true };
}

/** The card that a reply opens at once. */
export type CardOpening = { cardId: string; title: string };

export const cardOpeningParameters = closedObjectOrNull(
  { cardId: { type: "string", maxLength: 240 }, title: { type: "string", maxLength: 300 } },
  ["cardId", "title"],
);

const readOpening = recordOf("dropped", { cardId: text(), title: filled });

/** Titles are compared without regard to case, spacing and look-alike characters. */
export function normalizeCardTitle(title: string): string {
  return collapsedForm(title.normalize("NFKC"));
}

function cardsTitled(title: string, cards: readonly FreeChatCard[]): FreeChatCard[] {
  return cards.filter((card) => normalizeCardTitle(card.title) === normalizeCardTitle(title));
}

/** The card that the model names by its id or handle, when its title names that card and no other. */
export function resolveCardOpening(value: unknown, cards: readonly FreeChatCard[]): CardOpening | undefined {
  const opening = readOpening(value);
  if (!opening) return undefined;
  const place = handlePlace(opening.cardId, "Cc");
  const card = place === undefined ? cards.find(({ id }) => id === opening.cardId) : cards[place];
  const [match, ...others] = cardsTitled(opening.title, cards);
  return card && card === match && others.length === 0 ? { cardId: card.id, title: card.title } : undefined;
}

/** The cards that the learner may mean by the title they said. */
export function nativeRecognitionOpeningCandidates(
  { intent, needsClarification }: Recognition,
  cards: readonly FreeChatCard[],
): FreeChatCard[] {
  return intent?.id === "open_content" && !needsClarification ? cardsTitled(intent.parameters.title, cards) : [];
}

type RecognisedOpening =
  { status: "not_requested" | "ambiguous" | "not_found" } | { status: "ready"; opening: CardOpening };

export function nativeRecognitionOpening(recognition: Recognition, cards: readonly FreeChatCard[]): RecognisedOpening {
  if (recognition.intent?.id !== "open_content" || recognition.needsClarification) return { status: "not_requested" };
  const [card, ...others] = nativeRecognitionOpeningCandidates(recognition, cards);
  if (others.length > 0) return { status: "ambiguous" };
  const opening = card && resolveCardOpening({ cardId: card.id, title: recognition.intent.parameters.title }, cards);
  return opening ? { status: "ready", opening } : { status: "not_found" };
}

/** What the turn teaches about the learner. The model may ask a question; the facts are only those that it heard. */
export function recognitionMemoryFields(
  recognition: Recognition,
  proposed: unknown,
): { profile: ProfileProposal; interestUpdates: FreeChatInterestUpdate[] } {
  const { facts, interestUpdates } = recognitionProposals(recognition);
  const question = record(proposed)?.question ?? null;
  const profile = parseProfileProposal({ question, response: null, facts: [] }) ?? EMPTY_PROFILE;
  return { profile: { ...profile, facts }, interestUpdates };
}

export function recognitionProposals({ profileFacts, signals }: Recognition): {
  facts: ProposedFact[];
  interestUpdates: FreeChatInterestUpdate[];
} {
  const facts = profileFacts.flatMap(({ field, value, scope, evidence }): ProposedFact[] => {
    const sound = [value, evidence].every((words) => words && words.length <= 300 && words === words.trim());
    if (!sound || !profileDimension(field)) return [];
    return [{ dimension: field, value, scope: scope ?? "dated", quote: evidence }];
  });
  return {
    facts: undisputed(
      facts,
      ({ dimension }) => dimension,
      (a, b) => a.value === b.value && a.scope === b.scope,
    ),
    interestUpdates: undisputed(
      signals.flatMap(lastingInterest),
      ({ tag }) => tag.value,
      (a, b) => a.polarity === b.polarity,
    ),
  };
}

function lastingInterest({ kind, value, topic, basis, scope, evidence }: RecognitionSignal): FreeChatInterestUpdate[] {
  const taste = kind === "interest" && (value === "like" || value === "dislike");
  if (!taste || basis !== "self_report" || scope !== "durable" || !topic || topic.length < 2 || topic.length > 60) {
    return [];
  }
  const said = evidence.find(({ source, detail }) => source === "text" && detail.length >= 3 && detail.length <= 200);
  const tag = parseFreeChatInterestTag({ kind: "subject", value: topic });
  if (!said || !tag) return [];
  return [{ tag, polarity: value, scope: "long_term", certainty: "explicit", quote: said.detail }];
}

/** The first item of every key, at most three; a key whose items contradict each other drops out. */
function undisputed<Item>(items: Item[], key: (item: Item) => string, agree: (a: Item, b: Item) => boolean): Item[] {
  const first = items.filter((item) => {
    const same = items.filter((other) => key(other) === key(item));
    return same[0] === item && same.every((other) => agree(item, other));
  });
  return first.slice(0, 3);
}

/** The profile fields whose value was refused because the learner never said it in those words. */
export function profileFactRejectionDiagnostics(
  ...lists: unknown[]
): { field: string; reason: "value_not_verbatim" }[] {
  const fields = lists.flatMap((list) =>
    Array.isArray(list) ? list.map(record).filter((item) => item?.reason === "value_not_verbatim") : [],
  );
  const named = fields.map((item) => item?.field ?? item?.dimension).filter(profileDimension);
  return [...new Set(named)].map((field) => ({ field, reason: "value_not_verbatim" }));
}
