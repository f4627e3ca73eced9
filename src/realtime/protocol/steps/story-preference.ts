import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { READING_TOOL } from "../offered-tools";
import { speakAnswer } from "../requests/spoken-request";
import { compiledStoryMetadataSchema, storyRecognitionPlan } from "../story-protocol";
import { inBackground } from "../turn/background";
import { commitCaption, failTurn } from "../turn/settle-turn";

/** A change of settings that the learner asks for while listening to a compiled story. */
export function changeStoryPreference({ engine, work, call }: SilentAnswer): boolean {
  const { port } = engine;
  if (!engine.compiledStory || !port.changePreferences || call.name !== READING_TOOL) return false;
  const { data } = compiledStoryMetadataSchema.safeParse(call.arguments);
  if (!data) return false;
  const segmentCompleted = port.story?.segmentCompleted() === true;
  const { command, execution } = storyRecognitionPlan(data.recognition, work.words, { segmentCompleted });
  if (!command) return false;
  commitCaption(engine, work);
  work.dispatching = true;

  const change = async () => {
    const story = { recognition: execution.recognitionObservation, turnIndex: work.index };
    const receipt = await port.changePreferences?.(work.turn.id, command, work.words, story);
    if (!engine.isCurrent(work)) return;
    if (!receipt?.ok || !receipt.livePreferences) throw new Error("The settings were not changed");
    await engine.livePreferences.apply(receipt.livePreferences);
    if (!engine.isCurrent(work)) return;
    work.dispatching = false;
    work.turn.storyRecognitionExecution = execution;
    work.turn.extensions = [];
    work.storyAction = "wait";
    answerCall(engine, call, { ok: true, execution: receipt.recognitionExecution });
    speakAnswer(engine, work);
  };
  inBackground(engine, work, change, () => {
    work.dispatching = false;
    failTurn(engine, work, "Story setting could not be applied. Check Settings before retrying.");
  });
  return true;
}
