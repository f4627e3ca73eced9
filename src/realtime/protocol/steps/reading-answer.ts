/*
 * Reads the offered extensions from a reading call and, with a story port, notes on the turn's
 * work how the story goes on. A compiled story is checked as a whole by its schema, another story
 * by its action and quote. Undefined marks an unreadable answer, which has the call refused.
 */
import { promptText } from "../../../prompt-policy/prompt-text";
import { extensionIds, type SilentAnswer } from "../calls/silent-answer";
import { refuseCalls } from "../calls/tool-call-repair";
import { READING_TOOL } from "../offered-tools";
import { compiledStoryMetadataSchema, storyAction } from "../story-protocol";
import { planStoryWish } from "./story-wish";

/** What the reply about an article or a story offers, and on a story what the listening does next. */
export function readExtensionsOrAskAgain(answer: SilentAnswer): string[] | undefined {
  const { engine, work, call } = answer;
  const extensions = call.name === READING_TOOL ? readExtensions(answer) : undefined;
  const error = engine.port.story && promptText("storyCallRejected");
  // An empty list is a valid answer that offers nothing; ?? lets it through and refuses only a
  // missing result.
  return extensions ?? refuseCalls(engine, work, [call], { error, incomplete: true });
}

function readExtensions(answer: SilentAnswer): string[] | undefined {
  const { engine, work, call } = answer;
  const { story } = engine.port;
  const args = call.arguments ?? {};
  if (!Array.isArray(args.extensions)) return undefined;
  if (story?.compiled()) {
    const { data } = compiledStoryMetadataSchema.safeParse(args);
    if (!data) return undefined;
    const { action, execution } = planStoryWish(answer, data.recognition);
    work.story = { action };
    work.turn.storyRecognitionExecution = execution;
    return data.extensions;
  }
  if (story) {
    const action = storyAction(args.storyAction);
    if (!action) return undefined;
    const { learnerContentQuote: quote, silentContinue, learnerIntent } = args;
    // A quote of mere spaces counts as no learner content, but a missing quote doesn't: the model
    // has to state that nothing was said.
    const continuesSilently =
      typeof quote === "string" &&
      quote.trim() === "" &&
      silentContinue === true &&
      learnerIntent === "continue" &&
      action === "advance";
    work.story = { action, continuesSilently };
  }
  return extensionIds(args.extensions, { max: 80, count: 2 });
}
