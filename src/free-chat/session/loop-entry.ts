/*
 * Checks the backend's answer about prepared activities and reduces it to what can start now and
 * whether something is still on its way. An unknown answer goes through readFreeChatLoopEntry
 * first; the other two functions take its typed result, or undefined while there is none.
 */
import {
  boolean,
  filled,
  integer,
  matching,
  oneOf,
  optional,
  orNull,
  type Reader,
  recordOf,
  text,
  uuid,
} from "../../common/read-json";

const packageStates = ["queued", "running", "ready", "no_additions", "needs_policy", "failed", "pending"] as const;
/**
 * Typed as plain strings, because includes on a narrower list would refuse the other statuses.
 */
const underWay: readonly string[] = ["queued", "running", "pending"];

/** Some backends write null in place of a missing field. */
const perhaps = <T>(read: Reader<T>) => optional(orNull(read));

const card = recordOf("dropped", { id: uuid, title: filled, round: integer({ min: 1 }) });

const loopPackage = recordOf("dropped", {
  status: oneOf(packageStates),
  reason: perhaps(text()),
  manualRetries: perhaps(integer({ min: 0 })),
  card: perhaps(card),
});

const loopEntry = recordOf("dropped", {
  enabled: boolean,
  sessionId: uuid,
  firstVisit: perhaps(boolean),
  sourceSessionId: perhaps(uuid),
  sourceIdentity: perhaps(matching(/^[0-9a-f]{64}$/)),
  packages: perhaps(recordOf("dropped", { speakingReview: loopPackage, nextChat: loopPackage, freeTalk: loopPackage })),
});

/** What the backend prepares for the learner to go on with. */
export type FreeChatLoopEntry = NonNullable<ReturnType<typeof loopEntry>>;
export type FreeChatLoopCard = NonNullable<ReturnType<typeof card>>;

/** What of it can start now. */
export type FreeChatLoopChoices = { review: boolean; nextChat?: FreeChatLoopCard };

/**
 * Throws for an unreadable answer and for one about another session, so callers get only an entry
 * that belongs to the given conversation.
 */
export function readFreeChatLoopEntry(answer: unknown, sessionId: string): FreeChatLoopEntry {
  const entry = loopEntry(answer);
  if (!entry) throw new Error("The prepared choices can't be read.");
  if (entry.sessionId !== sessionId) throw new Error("Conversation changed. Reopen free chat.");
  return entry;
}

export function freeChatLoopChoices(entry: FreeChatLoopEntry | undefined): FreeChatLoopChoices {
  if (!entry?.enabled || entry.firstVisit || !entry.packages) return { review: false };
  const { speakingReview, nextChat } = entry.packages;
  // A ready next chat without a card gives undefined, as there would be nothing to show.
  return {
    review: speakingReview.status === "ready",
    nextChat: nextChat.status === "ready" ? (nextChat.card ?? undefined) : undefined,
  };
}

export function freeChatLoopPreparing(entry: FreeChatLoopEntry | undefined): boolean {
  // All three packages count here: with speakingReview ready and freeTalk queued, the review can
  // start while this is still true.
  return entry?.enabled === true && Object.values(entry.packages ?? {}).some(({ status }) => underWay.includes(status));
}
