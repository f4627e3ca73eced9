import { record } from "../../../common/read-json";
import { failedReplyRetryMs, realtimeErrorNotice, scheduleRealtimeReplyRetry } from "../realtime-errors";
import type { RealtimeError, RealtimeResponse } from "../realtime-event";
import { askModel } from "../requests/send-response";
import { postponeTurn } from "./settle-turn";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/**
 * The model service is too busy for what the turn asked: the same is asked once more, when the service says. If that is
 * refused too, the turn is given up with the notice. False when no request waits to be taken up.
 */
export function repeatRequest(engine: TurnEngine, error: RealtimeError | undefined, notice: string): boolean {
  const work = engine.active;
  return work?.request?.taken === false && repeat(engine, work, error, notice);
}

/** The service may also take the request up, and end the response before anything came of it. */
export function repeatEndedRequest(
  engine: TurnEngine,
  work: TurnWork,
  { status, status_details: details, output = [] }: RealtimeResponse,
): boolean {
  const error = record(record(details)?.error) as RealtimeError | undefined;
  const notice = status === "failed" && output.length === 0 ? realtimeErrorNotice(error) : undefined;
  return notice !== undefined && repeat(engine, work, error, notice);
}

function repeat(engine: TurnEngine, work: TurnWork, error: RealtimeError | undefined, notice: string): boolean {
  const open = work.request;
  if (!open || !engine.isCurrent(work)) return false;
  if (open.repeated) {
    work.request = undefined;
    if (work.dispatching) work.acknowledgement?.fail(new Error(notice));
    else postponeTurn(engine, work, notice);
  } else if (!open.refused) {
    open.refused = true;
    scheduleRealtimeReplyRetry(
      () => askModel(engine, work, open.request, true),
      () => engine.isCurrent(work) && work.request === open,
      failedReplyRetryMs({ error }) ?? 0,
    );
  }
  return true;
}
