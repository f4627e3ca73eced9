import type { FreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";
import type { CoachMemory } from "../coach/memory";
import type { Wish } from "../coach/small-talk";
import type { Lead } from "../free-chat/leads/lead";
import type { InvitationsWish } from "../free-chat/reviews/invitations";

/** What somebody who writes can want of the app, besides talking. */
export type WrittenWish = Wish | InvitationsWish | "card" | "choosing" | "accepted" | "not_now";

/** What typed words ask of the app, and what the coach says to them. */
export type Understood = {
  wish?: WrittenWish;
  /** What the cards that they want should be about, or the title of the one that they mean. */
  about?: string;
  /** What their words are for the sentence that they practise. */
  attempt?: FreeChatReviewAttempt["kind"];
  /** The practice waits while they talk about something else. */
  waits?: boolean;
  /** Which other of their sentences they would rather practise now. */
  another?: string;
  /** They refuse a practice that waits for them. */
  declines?: boolean;
  /** This is a good moment for what the coach would like to bring up. */
  invites?: boolean;
  /** Nothing where the app has words of its own for what it does. */
  coach: string;
  /** Where a script goes on. */
  memory?: CoachMemory;
  /** What the script has brought up already. */
  lead?: Lead;
};
