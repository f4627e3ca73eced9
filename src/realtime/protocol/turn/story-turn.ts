import { copyTurn, type TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

const CONTINUE =
  /^(?:continue|please continue|continue please|i understand[.!]? please continue|继续|请继续)[.!。！\s]*$/i;
const NO_WORDS = "[Voice question:";

/**
 * The learner only asks to go on: the story does, without a reply. The model may have heard that in a take (`asked`);
 * typed text must say so itself.
 */
export function continueSilently(engine: TurnEngine, work: TurnWork, { asked = false } = {}): boolean {
  const { turn } = work;
  const { story } = engine.port;
  const text = turn.user.trim();
  if (!story || story.compiled() || work.story?.opening || !text || text.startsWith(NO_WORDS)) return false;
  if (!asked && !CONTINUE.test(text)) return false;
  turn.done = true;
  turn.silentContinue = true;
  work.story = undefined;
  work.silent = false;
  work.saved = true;
  engine.publish();
  engine.port.completed(copyTurn(turn));
  engine.port.status("ready");
  story.action("advance");
  return true;
}

/** What follows a story's reply, once both its last response and its sound have ended, in either order. */
export function settleStory(engine: TurnEngine, work: TurnWork): void {
  const { turn, story: step } = work;
  const { story } = engine.port;
  if (!story || !turn.done || turn.failed || !step?.soundEnded) return;
  work.story = undefined;
  const { action, opening } = step;
  if (opening && turn.assistant.trim()) story.checkpoint(copyTurn(turn));
  if (opening?.introduction !== undefined) {
    story.introduced();
    return;
  }
  const heard = turn.user.trim() !== "" && !turn.user.startsWith(NO_WORDS);
  story.action(action === "advance" && !heard ? "wait" : action);
}
