import { failedReplyRetryMs, scheduleRealtimeReplyRetry } from "../realtime-errors";
import type { RealtimeError } from "../realtime-event";
import { askModel } from "../requests/send-response";
import type { Connection } from "./connection";
import { postponeTurn } from "./settle-turn";

/**
 * The model service is too busy for what the turn asked: the same is asked once more, when the service says. If that is
 * refused too, the turn is given up with the notice. False when no request waits to be taken up.
 */
export function repeatRequest(connection: Connection, error: RealtimeError | undefined, notice: string): boolean {
  const work = connection.active;
  const open = work?.request;
  if (!open || !connection.isCurrent(work)) return false;
  if (open.repeated) {
    work.request = undefined;
    if (work.dispatching) work.acknowledgement?.fail(new Error(notice));
    else postponeTurn(connection, work, notice);
  } else if (!open.refused) {
    open.refused = true;
    scheduleRealtimeReplyRetry(
      () => askModel(connection, work, open.request, true),
      () => connection.isCurrent(work) && work.request === open,
      failedReplyRetryMs({ error }) ?? 0,
    );
  }
  return true;
}
