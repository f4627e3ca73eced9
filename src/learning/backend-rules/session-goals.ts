/*
 * Turns what happened in a session into three small goals, then uses them to decide which prompts
 * still make sense. `freeChatSessionGoals` builds the counts, `sessionGoalAllows` looks for an
 * open goal behind one kind of prompt, and `proactivePrompt` puts that check on top of the
 * caller's flags.
 */
import type { OnboardingCatalogEntry } from "./onboarding-progress";

/**
 * A target of 0 means the goal doesn't apply: 0 < 0 is false, so it never counts as open.
 */
type Goal = { completed: number; target: number };

/** What one free-chat session pursues. */
export type SessionGoals = {
  stage: "onboarding" | "regular";
  topicTasks: Goal;
  profileQuestion: Goal;
  speakingReview: Goal;
  completed: number;
  target: number;
  remainingOnboarding: number;
  /**
   * True with exactly one onboarding entry left; it lets a newcomer get cards too.
   */
  regularTaskFallback: boolean;
};

export type SessionProgress = { taskVisits: number; profileAnswered: boolean; reviewCompleted: boolean };

export function freeChatSessionGoals(
  catalog: readonly OnboardingCatalogEntry[],
  onboardingDone: boolean,
  { taskVisits, profileAnswered, reviewCompleted }: SessionProgress,
): SessionGoals {
  const remainingOnboarding = onboardingDone ? 0 : catalog.filter((entry) => !entry.experienced).length;
  const newcomer = remainingOnboarding > 0;
  // The cap keeps `completed` within the target: 2.7 and 5 give 2, -1 gives 0, and NaN or Infinity
  // gives 0.
  const tasks = Number.isFinite(taskVisits) ? Math.min(2, Math.max(0, Math.floor(taskVisits))) : 0;
  const topicTasks = { completed: tasks, target: 2 };
  // For a regular learner both numbers are 0, even if the profile was answered, so the session's
  // total target is 3 instead of 4.
  const profileQuestion = { completed: Number(newcomer && profileAnswered), target: Number(newcomer) };
  const speakingReview = { completed: Number(reviewCompleted), target: 1 };
  const goals = [topicTasks, profileQuestion, speakingReview];
  return {
    stage: newcomer ? "onboarding" : "regular",
    topicTasks,
    profileQuestion,
    speakingReview,
    completed: goals.reduce((sum, goal) => sum + goal.completed, 0),
    target: goals.reduce((sum, goal) => sum + goal.target, 0),
    remainingOnboarding,
    regularTaskFallback: remainingOnboarding === 1,
  };
}

/**
 * The order is the priority, since `proactivePrompt` takes the first kind that passes.
 */
const PROMPTS = ["onboarding", "review", "cards", "profile"] as const;
type ProactivePrompt = (typeof PROMPTS)[number];

const open = ({ completed, target }: Goal) => completed < target;

/** Whether a kind of prompt still serves an open goal. */
export function sessionGoalAllows(goals: SessionGoals, kind: string, override = false): boolean {
  if (override) return true;
  if (kind === "review") return open(goals.speakingReview);
  if (kind === "profile") return open(goals.profileQuestion);
  const newcomer = goals.stage === "onboarding";
  if (kind === "onboarding" && !newcomer) return false;
  if (kind === "cards" && newcomer && !goals.regularTaskFallback) return false;
  return open(goals.topicTasks);
}

/** What the coach brings up by itself, if anything. */
export function proactivePrompt(
  flags: { busy: boolean } & Record<ProactivePrompt, boolean>,
  goals?: SessionGoals,
): ProactivePrompt | null {
  if (flags.busy) return null;
  return PROMPTS.find((kind) => flags[kind] && (!goals || sessionGoalAllows(goals, kind))) ?? null;
}
