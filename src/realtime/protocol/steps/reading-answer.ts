import { promptText } from "../../../prompt-policy/prompt-text";
import { answerCall, deleteStrayMessages, extensionIds, type SilentAnswer } from "../calls/silent-answer";
import { refuseCalls } from "../calls/tool-call-repair";
import { READING_TOOL } from "../offered-tools";
import { speakAnswer } from "../requests/spoken-request";
import { compiledStoryMetadataSchema, storyAction, storyRecognitionPlan } from "../story-protocol";
import { continueSilently } from "../turn/story-turn";
import { backendFirst } from "./backend-first";

/** The last step about an article or a story: the call is accepted and the coach speaks, or the story just goes on. */
export function acceptReadingAnswer(answer: SilentAnswer): boolean {
  const { engine, work, call } = answer;
  const { story } = engine.port;
  if (story) deleteStrayMessages(answer);
  const extensions = call.name === READING_TOOL ? readExtensions(answer) : undefined;
  if (!extensions) {
    const error = story && promptText("storyCallRejected");
    return refuseCalls(engine, work, [call], { error, incomplete: true });
  }
  if (backendFirst(answer)) return true;
  work.turn.extensions = extensions;
  // What the story makes of it stands in the request for the reply, in words.
  answerCall(engine, call, { ok: true, ...(story && { storyAction: work.storyAction }) });
  if (!work.storyContinuesSilently || !continueSilently(engine, work, { asked: true })) {
    speakAnswer(engine, work);
  }
  return true;
}

/** What the reply offers, and on a story what the listening does next. Nothing when the call can't be accepted. */
function readExtensions({ engine, work, call }: SilentAnswer): string[] | undefined {
  const { story } = engine.port;
  const args = call.arguments ?? {};
  if (!Array.isArray(args.extensions)) return undefined;
  if (story?.compiled()) {
    const { data } = compiledStoryMetadataSchema.safeParse(args);
    if (!data) return undefined;
    const segmentCompleted = story.segmentCompleted() === true;
    const { action, execution } = storyRecognitionPlan(data.recognition, work.words, { segmentCompleted });
    work.storyAction = action;
    work.turn.storyRecognitionExecution = execution;
    return data.extensions;
  }
  if (story) {
    work.storyAction = storyAction(args.storyAction);
    if (!work.storyAction) return undefined;
    const { learnerContentQuote: quote, silentContinue, learnerIntent } = args;
    work.storyContinuesSilently =
      typeof quote === "string" &&
      quote.trim() === "" &&
      silentContinue === true &&
      learnerIntent === "continue" &&
      work.storyAction === "advance";
  }
  return extensionIds(args.extensions, { max: 80, count: 2 });
}
