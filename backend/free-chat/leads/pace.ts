import type { BackendContext } from "../../context";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { invitationsPaused } from "../reviews/invitations";
import { countExchanges } from "../turns";
import type { Lead } from "./lead";

/** So many exchanges pass before the coach brings up something else. */
const pause = 5;
/** After so many, nothing comes any more in this chat. */
const mostNoes = 2;

/**
 * Whether the coach may bring up anything by itself now: an invitation, an offer or a question of its own. Whatever it is,
 * all of it together comes no more often than this.
 */
export function mayLead(context: BackendContext, session: ChatSession): boolean {
  const { leads, review, offers, cardOpening, child, closedAt } = session.notes;
  const isBusy = leads?.open || offers || cardOpening || child || closedAt !== undefined;
  if (isBusy || (review && review.status !== "chat") || invitationsPaused(context, session.learner)) return false;
  const noes = (leads?.noes ?? 0) + (review?.declines ?? 0);
  // The review's baseline is 0 until an invitation or a practice has ended.
  const last = Math.max(leads?.at ?? -pause, review?.baseline || -pause);
  return noes < mostNoes && countExchanges(context, session) - last >= pause;
}

type Answered = {
  /** What the learner's words were to what the coach had brought up: a yes, a no, or talk about something else. */
  answer: "yes" | "no" | "other";
  /** What it has brought up in its reply to them. */
  lead?: Lead;
};

/** The notes after an exchange that isn't counted yet, whether anything was or is brought up. */
export function leadsAfter(
  context: BackendContext,
  session: ChatSession,
  { answer, lead }: Answered,
): Pick<SessionNotes, "leads"> {
  const { leads } = session.notes;
  if (!leads?.open && !lead) return {};
  const noes = (leads?.noes ?? 0) + Number(leads?.open !== undefined && answer === "no");
  return { leads: { at: countExchanges(context, session) + 1, noes, open: lead } };
}
