/*
 * Recognises a change of settings in a silent call during a compiled story, and carries it out.
 * The first step only plans and touches no state; the second takes that plan, sends the command
 * through the port, applies the returned preferences, and only then updates the turn, answers the
 * call and speaks.
 */
import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { READING_TOOL } from "../offered-tools";
import type { Recognition } from "../recognition/recognition-contract";
import { speakAnswer } from "../requests/spoken-request";
import type { SpokenPreferenceCommand } from "../spoken-preferences";
import { compiledStoryMetadataSchema, type StoryPlan } from "../story-protocol";
import { commitCaption, failTurn } from "../turn/settle-turn";
import { whileCurrent, whileDispatching } from "../turn/while-current";
import { planStoryWish } from "./story-wish";

type StoryChange = { command: SpokenPreferenceCommand; wish: Recognition; execution: StoryPlan["execution"] };

/** The change of settings that the learner asks for while listening to a compiled story. */
export function storyPreference(answer: SilentAnswer): StoryChange | undefined {
  const { engine, call } = answer;
  if (!engine.compiledStory || !engine.port.changePreferences || call.name !== READING_TOOL) return undefined;
  // The schema allows no extensions, so a call that lists one fails to parse and is not treated as
  // a change.
  const { data } = compiledStoryMetadataSchema.safeParse(call.arguments);
  if (!data) return undefined;
  const { command, wish, execution } = planStoryWish(answer, data.recognition);
  // A rejected or unclear wish has no command in its plan, so it yields undefined here.
  return command ? { command, wish, execution } : undefined;
}

export async function carryOutStoryChange(
  { engine, work, call }: SilentAnswer,
  { command, wish, execution }: StoryChange,
): Promise<void> {
  const { port } = engine;
  commitCaption(engine, work);

  const dispatch = async () => {
    const story = { recognition: wish, turnIndex: work.index };
    const receipt = await port.changePreferences?.(work.turn.id, command, work.words, story);
    // The turn may have been replaced during the wait. An undefined receipt then ends the change
    // quietly, before the live preferences are touched.
    if (!engine.isCurrent(work)) return undefined;
    if (!receipt?.ok || !receipt.livePreferences) throw new Error("The settings were not changed");
    await engine.livePreferences.apply(receipt.livePreferences);
    return receipt;
  };
  const change = async () => {
    const receipt = await whileDispatching(work, dispatch);
    if (!receipt || !engine.isCurrent(work)) return;
    // Recorded only once the preferences are applied, so a failed change leaves no execution on
    // the turn. The story waits meanwhile, and the call is answered before speech is requested.
    work.turn.storyRecognitionExecution = execution;
    work.turn.extensions = [];
    work.story = { action: "wait" };
    answerCall(engine, call, { ok: true, execution: receipt.recognitionExecution });
    speakAnswer(engine, work);
  };
  await whileCurrent(engine, work, change, () =>
    failTurn(engine, work, "Story setting could not be applied. Check Settings before retrying."),
  );
}
