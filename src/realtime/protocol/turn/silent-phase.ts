import { heardNobody, hearLearner, type SilentAnswer, type SilentStep } from "../calls/silent-answer";
import { ToolCall, toolCalls } from "../calls/tool-call";
import { captureToolCall } from "../calls/tool-call-capture";
import { refuseCalls, rejectUnusableCall, repairedCaption, retryMissingCaption } from "../calls/tool-call-repair";
import type { RealtimeResponse } from "../realtime-event";
import { searchForCards } from "../steps/card-search";
import { dispatchDailyRecognition } from "../steps/daily-recognition";
import { acceptFreeChatAnswer } from "../steps/free-chat-answer";
import { checkFreeChatForm } from "../steps/free-chat-form";
import { stageFeedback, takePracticeStage } from "../steps/practice-stage";
import { approveProfileQuestion } from "../steps/profile-question";
import { acceptReadingAnswer } from "../steps/reading-answer";
import { decideSpeakingReview } from "../steps/speaking-review";
import { changeStoryPreference } from "../steps/story-preference";
import { startWholeHistoryReview } from "../steps/whole-history-review";
import { loseReply } from "./reply";
import { dropTurn } from "./settle-turn";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/**
 * What happens to the one call of a silent answer. Each step acts only in its own situation; the first that takes the
 * call ends the list. A step that has to wait takes the call and sends it through the list again when it is done.
 */
const STEPS: readonly SilentStep[] = [
  captureToolCall,
  rejectUnusableCall,
  retryMissingCaption,
  changeStoryPreference,
  dispatchDailyRecognition,
  checkFreeChatForm,
  startWholeHistoryReview,
  decideSpeakingReview,
  searchForCards,
  approveProfileQuestion,
  acceptFreeChatAnswer,
  acceptReadingAnswer,
];

/** A response of the silent phase has ended. */
export function endSilentResponse(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): void {
  work.mark("metadata_completed");
  if (work.dispatching) return;
  if (work.captionRepair) {
    resumeWithCaption(engine, work, work.captionRepair, response);
  } else if (response.status === "completed") {
    readToolCall(engine, work, response);
  } else {
    const story = engine.port.story && "Story checkpoint could not be verified. Please reconnect.";
    loseReply(engine, work, story ?? "The answer was interrupted. Please try again.");
  }
}

function readToolCall(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): void {
  const calls = toolCalls(response);
  const [call] = calls;
  if (!call?.item.call_id || calls.length > 1) {
    refuseCalls(engine, work, calls, { feedback: stageFeedback(work), incomplete: true });
    return;
  }
  if (heardNobody(work, call)) {
    dropTurn(engine, work, call);
    return;
  }
  hearLearner(engine, work, call);
  const answer = silentAnswer(engine, work, call, response);
  if (!takePracticeStage(answer)) answer.again();
}

function silentAnswer(engine: TurnEngine, work: TurnWork, call: ToolCall, response: RealtimeResponse): SilentAnswer {
  const messages = (response.output ?? []).filter((item) => item.type === "message" && item.id);
  const answer: SilentAnswer = {
    engine,
    work,
    call,
    strayMessages: messages.map((item) => item.id as string),
    again: () => void STEPS.some((step) => step(answer)),
  };
  return answer;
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
    dropTurn(engine, work, call);
    return;
  }
  work.captionRepair = undefined;
  work.offered = offered;
  work.heard = repairedCaption(engine, response);
  if (work.heard) silentAnswer(engine, work, new ToolCall(call.item), {}).again();
  else refuseCalls(engine, work, [call], { incomplete: true });
}
