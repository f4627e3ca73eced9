import type { ProfileDimension } from "../../../src/learning/learner-profile";

/** What the coach brings up by itself, and waits for an answer to. An invitation to a sentence is the review's own. */
export type Lead =
  /** Where a script has no answer, it offers to practise instead. */
  | { kind: "practice" }
  /** A newcomer hears that there is this kind of practice, and gets cards for it if they want to try it. */
  | { kind: "onboarding"; practice: string; cards: readonly string[] }
  /** The same for whoever knows all kinds. */
  | { kind: "cards"; cards: readonly string[] }
  /** A question about the learner, which a model asks in its own words. */
  | { kind: "profile"; about: ProfileDimension };

/** What the coach has brought up in a chat. */
export type LeadNotes = {
  /** The exchanges that there were when it last did so, or got an answer. */
  at: number;
  /** How often the learner said no. */
  noes: number;
  open?: Lead;
};

/** An offer of cards. */
export type CardsLead = Extract<Lead, { cards: unknown }>;

/** What is open, if a yes to it brings cards. */
export const openOffer = (open: Lead | undefined): CardsLead | undefined =>
  open && "cards" in open ? open : undefined;

/** The cards that a yes to what is open brings, if any. */
export const offeredBy = (open: Lead | undefined): readonly string[] | undefined => openOffer(open)?.cards;
