// How a newcomer gets to know the kinds of practice, one at a time.
import type { FreeChatPracticeMode } from "../cards/practice-modes";
import type { OnboardingEvent } from "../onboarding-event";

type PracticeKind = Exclude<FreeChatPracticeMode, "any" | "article_discussion">;

/** A lower rank is introduced earlier. */
const RANKS = new Map<string, number>(
  Object.entries({
    picture_talk: 0,
    spot_difference: 0,
    read_and_listen: 1,
    sentence_building: 2,
    story: 2,
    role_play: 3,
    knowledge: 4,
    today_in_history: 4,
    news: 4,
    mixed: 5,
    everyday_dilemma: 3,
    business_case: 3,
    situation_puzzle: 4,
    introduce_object: 4,
    how_to_guide: 2,
    myth_busting: 3,
    troubleshooting_role_play: 3,
    schedule_bill_check: 2,
  } satisfies Record<PracticeKind, number>),
);

/**
 * A kind with fewer different cards than this is left out of the catalog.
 */
const FEWEST_CARDS = 3;
const MOST_REFUSALS = 2;

/** The learner's stored progress. */
export type OnboardingState = {
  closed: boolean;
  /**
   * Counts declines, not skips, and goes back to 0 when the learner tries the kind on offer.
   */
  refusals: number;
  skipped: string[];
  /** Fixed at the first invitation. */
  order?: string[];
  /**
   * Kinds recorded by visits; onboardingContext adds them to what the catalog knows from visited
   * cards.
   */
  experienced?: string[];
  /** The practice kind of the open invitation. */
  offered?: string;
  lastSession?: string;
  /**
   * Set together with lastSession, and compared only while that session is still running.
   */
  lastCompletedTurn?: number;
};

export const EMPTY_ONBOARDING: OnboardingState = { closed: false, refusals: 0, skipped: [] };

export type OnboardingCatalogEntry = { mode: string; count: number; experienced: boolean };

/** The kinds with enough cards, in the order of their introduction: one of every rank in turn. */
export function onboardingCatalog(
  cards: readonly { mode: string; id: string }[],
  visitedIds: readonly string[],
): OnboardingCatalogEntry[] {
  const visited = new Set(visitedIds);
  // One group for each rank from 0 to 5; a rank beyond that would be dropped silently by the
  // optional push.
  const ranks: OnboardingCatalogEntry[][] = [[], [], [], [], [], []];
  for (const [mode, rank] of RANKS) {
    // The set counts a card once even if the list repeats its id.
    const ids = new Set(cards.filter((card) => card.mode === mode).map((card) => card.id));
    const entry = { mode, count: ids.size, experienced: [...ids].some((id) => visited.has(id)) };
    if (ids.size >= FEWEST_CARDS) ranks[rank]?.push(entry);
  }
  // The name settles equal counts, so the same cards give the same order every time.
  for (const group of ranks) group.sort((a, b) => b.count - a.count || (a.mode < b.mode ? -1 : 1));
  const longest = Math.max(...ranks.map((group) => group.length));
  // With groups [a, b], [c] and [d], round 0 gives a, c, d and round 1 gives b. Groups that have
  // run out add nothing.
  return Array.from({ length: longest }, (_, round) => ranks.flatMap((group) => group[round] ?? [])).flat();
}

/** What one turn may do. */
export type OnboardingTurnContext = {
  items: OnboardingCatalogEntry[];
  experienced: number;
  total: number;
  /**
   * Null once every kind has been tried or skipped, which also rules out an invitation.
   */
  next: OnboardingCatalogEntry | null;
  closed: boolean;
  offered: string | null;
  completedTurns: number;
  atEntry: boolean;
  canInvite: boolean;
};

export function onboardingContext(
  catalog: readonly OnboardingCatalogEntry[],
  state: OnboardingState,
  sessionId: string,
  completedTurns: number,
  blocked: boolean,
  atEntry = false,
): OnboardingTurnContext {
  // The stored order leads and kinds new to the catalog go to the end, so changed card counts
  // don't reshuffle what a learner has begun.
  const order = joined(state.order, ...catalog.map((entry) => entry.mode));
  const items = catalog
    .map((entry) => ({ ...entry, experienced: entry.experienced || !!state.experienced?.includes(entry.mode) }))
    .sort((a, b) => order.indexOf(a.mode) - order.indexOf(b.mode));
  const next = items.find((item) => !item.experienced && !state.skipped.includes(item.mode)) ?? null;
  // In the session of the last event five turns must have passed since then: after turn 4, turn 9
  // is the first. A missing turn number gives minus infinity and so never passes. In any other
  // session the entry or six completed turns will do.
  const timely =
    state.lastSession === sessionId
      ? completedTurns - (state.lastCompletedTurn ?? Number.POSITIVE_INFINITY) >= 5
      : atEntry || completedTurns >= 6;
  return {
    items,
    experienced: items.filter((item) => item.experienced).length,
    total: items.length,
    next,
    closed: state.closed,
    offered: state.offered ?? null,
    completedTurns,
    atEntry,
    canInvite: next !== null && !blocked && !state.closed && state.refusals < MOST_REFUSALS && timely,
  };
}

/** The state after the coach's invitation or the learner's choice; throws when the turn doesn't admit it. */
export function applyOnboardingEvent(
  state: OnboardingState,
  { action, quote }: OnboardingEvent,
  context: OnboardingTurnContext,
  sessionId: string,
): OnboardingState {
  // Invitations, skips and declines all restart the five-turn wait; closing doesn't.
  const now = { lastSession: sessionId, lastCompletedTurn: context.completedTurns };
  if (action === "invite") {
    if (!context.canInvite || !context.next) throw new Error("Newcomer invitation is not available this turn");
    // Saves the order in use, so later contexts sort by it.
    const order = joined(state.order, ...context.items.map((item) => item.mode));
    return { ...state, order, ...now, offered: context.next.mode };
  }
  // Every action but an invitation must rest on something the learner said.
  if (quote.trim() === "") throw new Error("Newcomer choice needs evidence text");
  if (action === "close") return { ...state, closed: true };
  // Taking the offer out here means that a skip or a decline also ends the open invitation.
  const { offered, ...rest } = state;
  if (!offered) throw new Error("There is no newcomer invitation to decline or skip");
  if (action === "skip") return { ...rest, ...now, skipped: joined(state.skipped, offered) };
  const refusals = state.refusals + 1;
  // The first decline gives 1 and leaves invitations open; the second reaches the limit and closes
  // them.
  return { ...rest, ...now, refusals, closed: state.closed || refusals >= MOST_REFUSALS };
}

/** The learner has tried a kind of practice. */
export function onboardingVisit(state: OnboardingState, mode: string): OnboardingState {
  if (!RANKS.has(mode)) return state;
  const { offered, ...rest } = state;
  const experienced = joined(state.experienced, mode);
  // A visit to another kind is recorded too, but the open offer and the refusals stay.
  return offered === mode ? { ...rest, experienced, refusals: 0 } : { ...state, experienced };
}

/**
 * Appends without duplicates; an entry already in the list keeps its earlier place.
 */
function joined(list: readonly string[] = [], ...more: readonly string[]): string[] {
  return [...new Set([...list, ...more])];
}
