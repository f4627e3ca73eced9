import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { READING_TOOL } from "../offered-tools";
import { speakAnswer } from "../requests/spoken-request";
import { compiledStoryMetadataSchema, storyRecognitionPlan } from "../story-protocol";
import { inBackground } from "../turn/background";
import { commitCaption, failTurn } from "../turn/settle-turn";

/** A change of settings that the learner asks for while listening to a compiled story. */
export function changeStoryPreference({ connection, work, call }: SilentAnswer): boolean {
  const { session } = connection;
  if (!connection.compiledStory || !session.changePreferences || call.name !== READING_TOOL) return false;
  const { data } = compiledStoryMetadataSchema.safeParse(call.arguments);
  if (!data) return false;
  const segmentCompleted = session.story?.segmentCompleted() === true;
  const { command, execution } = storyRecognitionPlan(data.recognition, work.words, { segmentCompleted });
  if (!command) return false;
  commitCaption(connection, work);
  work.dispatching = true;

  const change = async () => {
    const story = { recognition: execution.recognitionObservation, turnIndex: work.index };
    const receipt = await session.changePreferences?.(work.turn.id, command, work.words, story);
    if (!connection.isCurrent(work)) return;
    if (!receipt?.ok || !receipt.livePreferences) throw new Error("The settings were not changed");
    await connection.livePreferences.apply(receipt.livePreferences);
    if (!connection.isCurrent(work)) return;
    work.dispatching = false;
    work.turn.storyRecognitionExecution = execution;
    work.turn.extensions = [];
    work.storyAction = "wait";
    answerCall(connection, call, { ok: true, execution: receipt.recognitionExecution });
    speakAnswer(connection, work);
  };
  inBackground(connection, work, change, () => {
    work.dispatching = false;
    failTurn(connection, work, "Story setting could not be applied. Check Settings before retrying.");
  });
  return true;
}
