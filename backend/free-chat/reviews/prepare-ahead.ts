import type { BackendContext } from "../../context";
import { lookThrough } from "../../corrections/look-at-words";
import { inTurn } from "../../in-turn";
import { untilDone } from "../../mind/until-done";
import { type ChatSession, noted, sessionOf } from "../chat-sessions";
import { type ChosenPractice, chosenPoints, questionsAbout } from "./chosen-practice";
import { reviewToken } from "./session-review";

/** A practice that was prepared while the coach invited to it. */
export type PreparedAhead = ChosenPractice & { invitation: string };

/** The invitation that waits for an answer. */
const openInvitation = (session: ChatSession) =>
  session.notes.review?.status === "offered" ? reviewToken(session) : undefined;

/**
 * While the learner thinks about an invitation, a model looks through what they have said, and chooses for a yes that names
 * no sentences. That makes way for answers until the learner waits for it.
 */
export function prepareAhead(context: BackendContext, session: ChatSession): void {
  const { learner, id } = session;
  const invitation = openInvitation(session);
  if (!context.mind.chooseSentences || !invitation) return;
  const current = () => {
    const now = sessionOf(context, learner, id);
    return openInvitation(now) === invitation ? now : undefined;
  };
  const work = async (awaited: AbortSignal) => {
    await lookThrough(context, learner);
    const search = { awaited, madeRoom: 0 };
    const askedAt = context.clock.now();
    const now = current();
    const points = now && (await untilDone(() => chosenPoints(context, now, undefined, search)));
    const questions = points && (await untilDone(() => questionsAbout(context, now, points, search)));
    const later = questions && current();
    if (later) noted(context, later, { ahead: { invitation, points, questions, askedAt } });
  };
  inTurn(context, { learner, kind: "practice", waits: false, work }).catch(() => {});
}

/** What is there for the open invitation. */
export function preparedAhead(session: ChatSession): ChosenPractice | undefined {
  const { ahead } = session.notes;
  return ahead && ahead.invitation === openInvitation(session) ? ahead : undefined;
}
