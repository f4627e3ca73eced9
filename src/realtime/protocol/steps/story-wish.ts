import type { SilentAnswer } from "../calls/silent-answer";
import { ANSWERED_IN_TALK, type Recognition, type RecognitionIntent } from "../recognition/recognition-contract";
import { type StoryPlan, storyRecognitionPlan } from "../story-protocol";

/** What a learner's words do to the story, also where they want a thing that a story knows by another name. */
export function planStoryWish({ engine, work }: SilentAnswer, heard: Recognition): StoryPlan & { wish: Recognition } {
  const segmentCompleted = engine.port.story?.segmentCompleted() === true;
  const plan = (recognition: Recognition) => storyRecognitionPlan(recognition, work.words, { segmentCompleted });
  const { action, command, execution } = plan({ ...heard, intent: heard.intent && inStoryTerms(heard.intent) });
  // What is kept of the turn is what the learner said.
  const { recognizedIntent, recognitionObservation } = plan(heard).execution;
  return {
    action,
    command,
    execution: { ...execution, recognizedIntent, recognitionObservation },
    wish: execution.recognitionObservation,
  };
}

function inStoryTerms(intent: RecognitionIntent): RecognitionIntent {
  const { id, evidence } = intent;
  // A story is read at the pace at which the coach speaks: who wants the one slower wants the other, too.
  if (id === "set_speech_rate") return { ...intent, parameters: { ...intent.parameters, target: "future_speech" } };
  // Whoever only wants to listen gets the next part, and is asked no more.
  if (id === "pause_invitations") return { id: "control_playback", parameters: { action: "resume" }, evidence };
  const answered = id === "resume_invitations" || ANSWERED_IN_TALK.includes(id);
  return answered ? { id: "language_help", parameters: { quote: evidence }, evidence } : intent;
}
