/*
 * Decides what follows once a response of the tool phase has ended: its single call is followed,
 * refused, or dropped with the turn because nobody spoke. When an earlier call lacked the
 * learner's words, work.captionRepair holds that call, and the next ended response is read for the
 * words before the held call is followed. Free chat and reading share this path and part only in
 * followCall.
 */
import { heardNobody, hearLearner, type SilentAnswer } from "../calls/silent-answer";
import { ToolCall, toolCalls } from "../calls/tool-call";
import { refuseCalls, repairedCaption } from "../calls/tool-call-repair";
import type { RealtimeResponse } from "../realtime-event";
import { stageFeedback } from "../steps/practice-stage";
import { followFreeChatCall } from "./free-chat-call";
import { followReadingCall } from "./reading-call";
import { loseReply } from "./reply";
import { dropTurn, failTurn } from "./settle-turn";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/** A response of the silent phase has ended. */
export function endSilentResponse(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): void {
  work.mark("metadata_completed");
  // While a recognition or a settings change is being carried out, a response that ends is not
  // read, so it can't start a second one.
  if (work.dispatching) return;
  if (work.captionRepair) {
    resumeWithCaption(engine, work, work.captionRepair, response);
  } else if (response.status === "completed") {
    readToolCall(engine, work, response);
  } else {
    // Without a story on the port this is undefined, and the general message below is used
    // instead.
    const story = engine.port.story && "Story checkpoint could not be verified. Please reconnect.";
    loseReply(engine, work, story ?? "The answer was interrupted. Please try again.");
  }
}

function readToolCall(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): void {
  const calls = toolCalls(response);
  const [call] = calls;
  // Exactly one call with a call_id is followed. No call at all, or two in one response, goes to
  // refuseCalls with the whole list.
  if (!call?.item.call_id || calls.length > 1) {
    refuseCalls(engine, work, calls, { feedback: stageFeedback(work), incomplete: true });
    return;
  }
  if (heardNobody(work, call)) {
    dropTurn(engine, work, call);
    return;
  }
  hearLearner(engine, work, call);
  const messages = (response.output ?? []).filter((item) => item.type === "message" && item.id);
  followCall({ engine, work, call, strayMessages: messages.map((item) => item.id as string) });
}

/** The open call is read afresh, against what was offered for it, with the words that were missing. */
function resumeWithCaption(
  engine: TurnEngine,
  work: TurnWork,
  { call, offered }: NonNullable<TurnWork["captionRepair"]>,
  response: RealtimeResponse,
): void {
  const [answer] = toolCalls(response);
  if (answer && heardNobody(work, answer)) {
    // The held call goes to dropTurn, not the answer that reported the silence, because its item
    // is to be deleted from the conversation along with the take.
    dropTurn(engine, work, call);
    return;
  }
  // Cleared before the call is followed; otherwise the next response to end would again be read as
  // the answer to this repair.
  work.captionRepair = undefined;
  work.offered = offered;
  work.heard = repairedCaption(engine, response);
  if (work.heard) followCall({ engine, work, call: new ToolCall(call.item), strayMessages: [] });
  else refuseCalls(engine, work, [call], { incomplete: true });
}

function followCall(answer: SilentAnswer): void {
  const { engine, work } = answer;
  const follow = engine.freeChat ? followFreeChatCall : followReadingCall;
  follow(answer)
    .catch(() => {
      // A late failure of an earlier turn is swallowed here. The second catch covers an error
      // thrown while failing the turn, so no rejection is left unhandled.
      if (engine.isCurrent(work)) failTurn(engine, work, "The reply could not be prepared. Please retry.");
    })
    .catch(() => engine.fail("Realtime voice failed. Please reconnect."));
}
