import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { READING_TOOL } from "../offered-tools";
import type { Recognition } from "../recognition/recognition-contract";
import { speakAnswer } from "../requests/spoken-request";
import type { SpokenPreferenceCommand } from "../spoken-preferences";
import { compiledStoryMetadataSchema, type StoryPlan, storyRecognitionPlan } from "../story-protocol";
import { commitCaption, failTurn } from "../turn/settle-turn";
import { whileCurrent } from "../turn/while-current";

type StoryChange = { command: SpokenPreferenceCommand; recognition: Recognition; execution: StoryPlan["execution"] };

/** The change of settings that the learner asks for while listening to a compiled story. */
export function storyPreference({ engine, work, call }: SilentAnswer): StoryChange | undefined {
  const { port } = engine;
  if (!engine.compiledStory || !port.changePreferences || call.name !== READING_TOOL) return undefined;
  const { data } = compiledStoryMetadataSchema.safeParse(call.arguments);
  if (!data) return undefined;
  const plan = (recognition: Recognition) =>
    storyRecognitionPlan(recognition, work.words, { segmentCompleted: port.story?.segmentCompleted() === true });
  const { command, execution } = plan(atOnePace(data.recognition));
  if (!command) return undefined;
  // What is kept of the turn is what the learner said.
  const { recognizedIntent, recognitionObservation } = plan(data.recognition).execution;
  return {
    command,
    recognition: execution.recognitionObservation,
    execution: { ...execution, recognizedIntent, recognitionObservation },
  };
}

/** A story is read at the pace at which the coach speaks: who wants the one slower wants the other, too. */
function atOnePace(recognition: Recognition): Recognition {
  const { intent } = recognition;
  if (intent?.id !== "set_speech_rate") return recognition;
  return { ...recognition, intent: { ...intent, parameters: { ...intent.parameters, target: "future_speech" } } };
}

export async function carryOutStoryChange(
  { engine, work, call }: SilentAnswer,
  { command, recognition, execution }: StoryChange,
): Promise<void> {
  const { port } = engine;
  commitCaption(engine, work);
  work.dispatching = true;

  const change = async () => {
    const story = { recognition, turnIndex: work.index };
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
  await whileCurrent(engine, work, change, () => {
    work.dispatching = false;
    failTurn(engine, work, "Story setting could not be applied. Check Settings before retrying.");
  });
}
