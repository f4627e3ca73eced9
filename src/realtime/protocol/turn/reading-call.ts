/*
 * Checks a reading call, then sends it one of three ways: a story change, the recognition of a
 * daily connection, or the general path, which ends in speech or in a silently continued story.
 * The first two take over completely, so nothing below them runs for such a call.
 */
import { readCallOrAskAgain } from "../calls/read-call";
import { answerCall, deleteStrayMessages, type SilentAnswer } from "../calls/silent-answer";
import { heardOrAskAgain, usableOrAskAgain } from "../calls/tool-call-repair";
import { speakAnswer } from "../requests/spoken-request";
import { carryOutDailyRecognition } from "../steps/daily-recognition";
import { changePreferenceOrEnd } from "../steps/preference-change";
import { readExtensionsOrAskAgain } from "../steps/reading-answer";
import { carryOutStoryChange, storyPreference } from "../steps/story-preference";
import { commitCaption } from "./settle-turn";
import { continueSilently } from "./story-turn";

/** The way of one call about an article or a story, from reading it to the reply, or to a story that just goes on. */
export async function followReadingCall(answer: SilentAnswer): Promise<void> {
  const { engine, work, call } = answer;
  // The checks stop at the first that fails, so the model isn't asked again twice for one call.
  if (!readCallOrAskAgain(answer) || !usableOrAskAgain(answer) || !heardOrAskAgain(answer)) return;
  const change = storyPreference(answer);
  if (change) return carryOutStoryChange(answer, change);
  if (engine.compiledDaily) return carryOutDailyRecognition(answer);

  if (engine.port.story) deleteStrayMessages(answer);
  const extensions = readExtensionsOrAskAgain(answer);
  if (!extensions) return;
  // A failed preference change ends the run before the caption is committed or the extensions
  // reach the turn.
  if (call.preferenceUpdate !== undefined && !(await changePreferenceOrEnd(answer))) return;
  commitCaption(engine, work);
  work.turn.extensions = extensions;
  const { story, turn } = work;
  const recognitionExecution = turn.storyRecognitionExecution;
  answerCall(engine, call, {
    ok: true,
    ...(engine.port.story && { storyAction: story?.action, recognitionExecution }),
  });
  // Speech is also the fallback when a story should continue silently but `continueSilently`
  // returns false.
  if (!story?.continuesSilently || !continueSilently(engine, work, { asked: true })) speakAnswer(engine, work);
}
