import { recordExpressionHelp } from "../../../learning/expression-help";
import type { ToolCall } from "../calls/tool-call";
import type { ReadingTurn } from "../turn-client-types";
import { copyTurn, type TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";
import { unfinishedTurn } from "./unfinished-turn";

/** Settles what the learner said: the words that the model heard, once a call with them was accepted. */
export function commitCaption(engine: TurnEngine, work: TurnWork): void {
  if (work.captionFinal || !work.heard) return;
  work.turn.user = work.heard;
  work.turn.inputCaptionUnavailable = false;
  work.captionFinal = true;
  work.mark("transcript_final");
  engine.publish();
}

/** Hands a finished turn to the session, once; one without an assessment keeps only the learner's words. */
export function finishTurn(engine: TurnEngine, work: TurnWork): void {
  const { turn } = work;
  if (work.saved) return;
  if (turn.unassessed && engine.freeChat && work.captionFinal && !turn.inputCaptionUnavailable) {
    handOver(engine, work, unfinishedTurn(turn));
    return;
  }
  if (!turn.done || turn.failed || !turn.user.trim() || !turn.assistant.trim()) return;
  const changesReview = turn.review !== undefined && turn.review.action !== "none";
  if (engine.freeChat && !changesReview && turn.extensions.length === 0) {
    engine.expressionHelp = recordExpressionHelp(engine.expressionHelp, turn.expressionHelp, turn.user, turn.assistant);
  }
  handOver(engine, work, copyTurn(turn));
}

function handOver(engine: TurnEngine, work: TurnWork, turn: ReadingTurn): void {
  work.saved = true;
  work.acknowledgement = undefined;
  engine.port.completed(turn);
}

/** Saves the learner's words without an assessment. False when they never became known. */
function preserveWords(engine: TurnEngine, work: TurnWork): boolean {
  const { turn } = work;
  commitCaption(engine, work);
  turn.unassessed = "assessment_unavailable";
  if (!work.captionFinal) {
    turn.inputCaptionUnavailable = true;
    acknowledgeSave(engine, turn.id);
    return false;
  }
  engine.reviewSaves.add(turn.id);
  engine.reviewSaves.wait();
  finishTurn(engine, work);
  return true;
}

export function acknowledgeSave(engine: TurnEngine, turnId: string): void {
  if (engine.reviewSaves.acknowledge(turnId)) engine.publish();
}

/**
 * Ends a turn and the connection with it. In free chat the learner's words are saved first. Elsewhere they are lost with
 * the connection: the session still finds the turn unanswered then.
 */
export function failTurn(engine: TurnEngine, work: TurnWork, reason: string): void {
  if (engine.freeChat) {
    work.turn.failed = true;
    preserveWords(engine, work);
  }
  engine.fail(reason);
  work.turn.failed = true;
}

/** The connection closes on a turn whose reply never ended: its words are saved without an assessment. */
export function settleUnfinished(engine: TurnEngine, work: TurnWork): void {
  const { turn } = work;
  commitCaption(engine, work);
  if (turn.done || !work.captionFinal) return;
  turn.failed = true;
  turn.unassessed = "assessment_unavailable";
  finishTurn(engine, work);
}

/** Ends a turn that the model couldn't answer usably. Free chat goes on with the next take. */
export function giveUpTurn(engine: TurnEngine, work: TurnWork, { incomplete }: { incomplete: boolean }): void {
  if (!engine.freeChat) {
    failTurn(engine, work, "The reply could not be prepared. Please retry.");
    return;
  }
  const preserved = leaveTurn(engine, work);
  engine.port.recoverableError?.(unassessedNotice(preserved, incomplete));
  engine.publish();
}

/** Ends a turn that the model service has no time for. Only what the coach was to say unasked can't be asked for again. */
export function postponeTurn(engine: TurnEngine, work: TurnWork, notice: string): void {
  leaveTurn(engine, work);
  if (work.story?.opening) engine.fail(notice);
  else engine.port.recoverableError?.(notice);
  engine.publish();
}

/** Nobody spoke: the take is nobody's turn, and the conversation goes on as if neither it nor the call had been. */
export function dropTurn(engine: TurnEngine, work: TurnWork, call: ToolCall): void {
  work.turn.unheard = true;
  leaveTurn(engine, work);
  for (const { id } of [...(work.input ?? []), call.item]) {
    if (id) engine.send({ type: "conversation.item.delete", item_id: id });
  }
  engine.port.nobodySpoke?.(work.whyUnheard);
  engine.publish();
}

/** True when the learner's words are kept. */
function leaveTurn(engine: TurnEngine, work: TurnWork): boolean {
  work.turn.failed = true;
  work.silent = false;
  work.practice = undefined;
  const preserved = engine.freeChat && preserveWords(engine, work);
  engine.port.status("ready");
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
