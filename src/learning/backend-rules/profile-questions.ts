import {
  PROFILE_DIMENSIONS,
  type ProfileDimension,
  type ProfileQuestion,
  type ProfileResponse,
} from "../learner-profile";

/** Questions about these are personal: one a week is enough. */
export const DEEP_PROFILE_DIMENSIONS: readonly ProfileDimension[] = [
  "family",
  "friends",
  "education",
  "experience",
  "achievement",
  "childhood",
  "plan",
];

type Known = {
  enabled: boolean;
  known: readonly ProfileDimension[];
  paused: readonly ProfileDimension[];
  skipped: readonly ProfileDimension[];
};

export type ProfilePolicyInput = Known & {
  /** Newest first. */
  recentQuestions: readonly { dimension: ProfileDimension }[];
  /** A question that may be asked again. */
  resumable?: ProfileQuestion | null;
  ordinary: boolean;
  reserved: boolean;
  turnsSinceQuestion: number;
  segmentQuestionAsked: boolean;
  deepQuestionThisWeek: boolean;
};

export type ProfilePolicy = Known & {
  resumable?: ProfileQuestion;
  recentQuestions: readonly { dimension: ProfileDimension }[];
  /** What may be asked now. */
  allowed: ProfileDimension[];
};

/** Which profile questions the coach may ask in this turn. */
export function profilePolicy(input: ProfilePolicyInput): ProfilePolicy {
  const { paused, skipped, enabled, known, resumable, deepQuestionThisWeek } = input;
  const recentQuestions = input.recentQuestions.slice(0, 12);
  const justAsked = recentQuestions.slice(0, 4).map((question) => question.dimension);
  const settled = new Set([...known, ...paused, ...skipped]);
  const possible = enabled && input.ordinary && !input.reserved;
  const timely = possible && input.turnsSinceQuestion >= 2 && !input.segmentQuestionAsked;
  const open = (dimension: ProfileDimension) =>
    !settled.has(dimension) &&
    !justAsked.includes(dimension) &&
    !(deepQuestionThisWeek && DEEP_PROFILE_DIMENSIONS.includes(dimension));
  return {
    ...(resumable && possible && !settled.has(resumable.dimension) && { resumable }),
    paused,
    skipped,
    enabled,
    known,
    recentQuestions,
    allowed: timely ? PROFILE_DIMENSIONS.filter(open) : [],
  };
}

/** Whether the coach may ask this; when the learner asked what was meant, only the same question again. */
export function profileQuestionAllowed(
  { enabled, allowed, resumable }: ProfilePolicy,
  question: ProfileQuestion | null | undefined,
  response: ProfileResponse | null = null,
): boolean {
  if (!question) return true;
  if (!enabled) return false;
  if (response?.status !== "clarification") return allowed.includes(question.dimension);
  return (
    response.dimension === question.dimension &&
    resumable?.dimension === question.dimension &&
    resumable.text === question.text
  );
}

export function profileFactValueIsVerbatim(value: string, quote: string): boolean {
  return value !== "" && quote.includes(value);
}
