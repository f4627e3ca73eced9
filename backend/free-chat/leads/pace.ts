import type { BackendContext } from "../../context";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { invitationsPaused } from "../reviews/invitations";
import { countExchanges } from "../turns";
import type { Lead } from "./lead";

type LeadKind = Lead["kind"] | "review";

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

const record = "latest-lead";

/** What the coach brought up last, in whichever chat. */
export const lastLead = ({ records }: BackendContext, learner: string) =>
  records.get<{ kind: LeadKind; at: number }>(learner, record);

export const keepLastLead = ({ records, clock }: BackendContext, learner: string, kind: LeadKind) =>
  records.set(learner, record, { kind, at: clock.now() });

type Exchange = {
  /** The learner said no to what the coach had brought up. */
  refused?: boolean;
  /** What the coach brings up now. */
  lead?: Lead;
};

/** The notes after an exchange that isn't counted yet, if anything was or is brought up. */
export function leadsAfter(
  context: BackendContext,
  session: ChatSession,
  { refused = false, lead }: Exchange,
): Pick<SessionNotes, "leads"> {
  const { open, noes = 0 } = session.notes.leads ?? {};
  if (!open && !lead) return {};
  return {
    leads: { at: countExchanges(context, session) + 1, noes: noes + Number(open !== undefined && refused), open: lead },
  };
}
