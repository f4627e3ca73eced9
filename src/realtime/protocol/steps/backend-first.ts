import type { SilentAnswer } from "../calls/silent-answer";
import { commitCaption } from "../turn/settle-turn";
import { changePreference } from "./preference-change";
import { dispatchRecognition } from "./recognition-dispatch";

/**
 * Every step asks this of a call that it accepts, before it acts on it. True when the backend has to carry something
 * out first: the call then comes back. Otherwise the call settles what the learner said.
 */
export function backendFirst(answer: SilentAnswer): boolean {
  if (dispatchRecognition(answer) || changePreference(answer)) return true;
  commitCaption(answer.engine, answer.work);
  return false;
}
