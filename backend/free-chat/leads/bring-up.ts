import type { BackendContext } from "../../context";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { keepInvitedTo } from "../reviews/invited-points";
import { decided } from "../reviews/session-review";
import type { DueLead } from "./due-lead";

type Exchange = { request: string; learner: string; coach: string };

/** What the chat remembers once the coach has brought something up. */
export function broughtUp(
  context: BackendContext,
  session: ChatSession,
  { sentence }: DueLead,
  exchange: Exchange,
): Partial<SessionNotes> {
  keepInvitedTo(context, session.learner, [sentence]);
  return decided(context, session, { action: "offer", requested: false, points: [] }, exchange);
}
