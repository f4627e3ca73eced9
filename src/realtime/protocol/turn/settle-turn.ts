import { recordExpressionHelp } from "../../../learning/expression-help";
import type { ToolCall } from "../calls/tool-call";
import type { ReadingTurn } from "../turn-client-types";
import { type Connection, copyTurn } from "./connection";
import type { TurnWork } from "./turn-work";

/** Settles what the learner said: the words that the model heard, once a call with them was accepted. */
export function commitCaption(connection: Connection, work: TurnWork): void {
  if (work.captionFinal || !work.heard) return;
  work.turn.user = work.heard;
  work.turn.inputCaptionUnavailable = false;
  work.captionFinal = true;
  work.mark("transcript_final");
  connection.publish();
}

/** Hands a finished turn to the session, once; one without an assessment keeps only the learner's words. */
export function finishTurn(connection: Connection, work: TurnWork): void {
  const { turn } = work;
  if (work.saved) return;
  if (turn.unassessed && connection.freeChat && work.captionFinal && !turn.inputCaptionUnavailable) {
    handOver(connection, work, withoutAssessment(work));
    return;
  }
  if (!turn.done || turn.failed || !turn.user.trim() || !turn.assistant.trim()) return;
  const changesReview = turn.review !== undefined && turn.review.action !== "none";
  if (connection.freeChat && !changesReview && turn.extensions.length === 0) {
    connection.expressionHelp = recordExpressionHelp(
      connection.expressionHelp,
      turn.expressionHelp,
      turn.user,
      turn.assistant,
    );
  }
  handOver(connection, work, copyTurn(turn));
}

function handOver(connection: Connection, work: TurnWork, turn: ReadingTurn): void {
  work.saved = true;
  work.acknowledgement = undefined;
  connection.session.completed(turn);
}

/** The words of both, as far as the reply came. */
function withoutAssessment({ turn }: TurnWork): ReadingTurn {
  const { expressionHelp, onboarding, review, profile, interestUpdates, cardOpening, ...words } = turn;
  const spoken = turn.assistant.trim() !== "";
  return {
    ...words,
    assistant: spoken ? turn.assistant : "",
    extensions: [],
    requestedContent: false,
    unseenOnly: false,
    ...(spoken && { partialReply: true }),
  };
}

/** Saves the learner's words without an assessment. False when they never became known. */
function preserveWords(connection: Connection, work: TurnWork): boolean {
  const { turn } = work;
  commitCaption(connection, work);
  turn.unassessed = "assessment_unavailable";
  if (!work.captionFinal) {
    turn.inputCaptionUnavailable = true;
    acknowledgeSave(connection, turn.id);
    return false;
  }
  connection.reviewSaves.add(turn.id);
  connection.reviewSaves.wait();
  finishTurn(connection, work);
  return true;
}

export function acknowledgeSave(connection: Connection, turnId: string): void {
  if (connection.reviewSaves.acknowledge(turnId)) connection.publish();
}

/**
 * Ends a turn and the connection with it. In free chat the learner's words are saved first. Elsewhere they are lost with
 * the connection: the session still finds the turn unanswered then.
 */
export function failTurn(connection: Connection, work: TurnWork, reason: string): void {
  if (connection.freeChat) {
    work.turn.failed = true;
    preserveWords(connection, work);
  }
  connection.fail(reason);
  work.turn.failed = true;
}

/** The connection closes on a turn whose reply never ended: its words are saved without an assessment. */
export function settleUnfinished(connection: Connection, work: TurnWork): void {
  const { turn } = work;
  commitCaption(connection, work);
  if (turn.done || !work.captionFinal) return;
  turn.failed = true;
  turn.unassessed = "assessment_unavailable";
  finishTurn(connection, work);
}

/** Ends a turn that the model couldn't answer usably. Free chat goes on with the next take. */
export function giveUpTurn(connection: Connection, work: TurnWork, { incomplete }: { incomplete: boolean }): void {
  const preserved = leaveTurn(connection, work);
  if (connection.freeChat) connection.session.recoverableError?.(unassessedNotice(preserved, incomplete));
  else connection.fail("The reply could not be prepared. Please retry.");
  connection.publish();
}

/** Ends a turn that the model service has no time for. Only what the coach was to say unasked can't be asked for again. */
export function postponeTurn(connection: Connection, work: TurnWork, notice: string): void {
  leaveTurn(connection, work);
  if (work.opening) connection.fail(notice);
  else connection.session.recoverableError?.(notice);
  connection.publish();
}

/** Nobody spoke: the take is nobody's turn, and the conversation goes on as if neither it nor the call had been. */
export function dropTurn(connection: Connection, work: TurnWork, call: ToolCall): void {
  work.turn.unheard = true;
  leaveTurn(connection, work);
  for (const { id } of [...(work.input ?? []), call.item]) {
    if (id) connection.send({ type: "conversation.item.delete", item_id: id });
  }
  connection.session.nobodySpoke?.();
  connection.publish();
}

/** True when the learner's words are kept. */
function leaveTurn(connection: Connection, work: TurnWork): boolean {
  work.turn.failed = true;
  work.silent = false;
  work.practiceStage = undefined;
  const preserved = connection.freeChat && preserveWords(connection, work);
  connection.session.status("ready");
  return preserved;
}

function unassessedNotice(preserved: boolean, incomplete: boolean): string {
  if (incomplete) {
    return preserved
      ? "The AI returned incomplete response data. Your words are waiting to be saved; this turn was not assessed."
      : "The AI returned incomplete response data. No complete reply is available.";
  }
  return preserved
    ? "That turn was not assessed. Your words are waiting to be saved; your review is unchanged."
    : "That take could not be understood. Your review is unchanged. Hold to speak again.";
}
